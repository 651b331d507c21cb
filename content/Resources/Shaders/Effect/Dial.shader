# A ring on the square Models/Square that fills like a clock.
blend = Alpha
_Postion = Float 0   # the share that is filled
---
uniform float _Postion;

void main()
{
    float away = length(uv);
    float ring = smoothstep(0.72, 0.74, away) * (1.0 - smoothstep(0.98, 1.0, away));
    float filled = step(fract(atan(uv.x, uv.y) / radians(360.0)), _Postion);
    pixel = mix(vec4(0.0, 0.0, 0.0, 0.35), _Color, filled) * vec4(1.0, 1.0, 1.0, ring);
}
--- vertex
void main()
{
    PlaceVertex(Place());
    uv = position.xz * 2.0;
    LieOnTop();
}
