# A mark on the ground, on the square Models/Square: a disc, a part of one that opens forwards, or the whole
# square. Its edge is bright, with a dark rim, and stands out on water and on sand.
blend = Alpha
_TintColor = Color 1 1 1 0.5
_Degrees = Float 360   # of the disc; 0 is the square
_Fill = Float 0.3      # how much of the colour the inside has
_Edge = Float 4        # pixels
_Dashes = Float 0      # so many, which go round, in place of a closed edge
---
uniform vec4 _TintColor;
uniform float _Degrees, _Fill, _Edge, _Dashes;
const float kRim = 1.5; // pixels

float Pixels(float way) { return way / max(length(vec2(dFdx(way), dFdy(way))), 1e-6); }

void main()
{
    float angle = atan(uv.x, uv.y);
    float reach = _Degrees > 0.0 ? length(uv) : uv.y * 0.5 + 0.5;
    float inside = _Degrees > 0.0 ? Pixels(1.0 - reach) : min(Pixels(1.0 - abs(uv.x)), Pixels(1.0 - abs(uv.y)));
    if (_Degrees > 0.0 && _Degrees < 360.0)
        inside = min(inside, Pixels((radians(_Degrees) / 2.0 - abs(angle)) * reach));

    float rim = clamp(kRim + 0.5 - inside, 0.0, 1.0);
    float core = clamp(_Edge / 2.0 - abs(inside - kRim - _Edge / 2.0), 0.0, 1.0);
    float edge = clamp(kRim + _Edge + 1.0 - inside, 0.0, 1.0);
    if (_Dashes > 0.0) edge *= step(-0.3, sin((angle + Time * 1.5) * _Dashes));
    float alpha = max(edge * 1.8, _Fill * (0.35 + reach * reach * reach)) * _TintColor.a;
    vec3 color = mix(_TintColor.rgb, vec3(1), core * 0.6) * (1.0 - rim);
    pixel = vec4(color, min(alpha, 1.0) * mix(1.0, 0.5, rim) * clamp(inside, 0.0, 1.0));
}
--- vertex
void main()
{
    PlaceVertex(Place());
    uv = position.xz * 2.0;
    LieOnTop();
}
