# A ring on a square, filled from its middle up to a share of its radius.
blend = Alpha
_radius = Float 1
---
uniform float _radius;

void main()
{
    float away = length(uv * 2.0 - 1.0);
    pixel = vec4(_Color.rgb, _Color.a * step(away, 1.0) * max(step(0.93, away) * 1.5, step(away, _radius)));
}
