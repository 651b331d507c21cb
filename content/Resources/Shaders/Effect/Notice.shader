# A warning on the ground, on the square Models/Square: a disc, or without a radius a lane that runs forwards.
# Sizes are metres, whatever the scale of the node, which only says how far it may reach.
blend = Alpha
_radius = Float 0
_Height = Float 0
_Width = Float 0
_Edge = Float 0   # pixels
---
uniform float _radius, _Edge;

float Pixels(float way) { return way / max(length(vec2(dFdx(way), dFdy(way))), 1e-6); }

void main()
{
    float inside = _radius > 0.0 ? Pixels(1.0 - length(uv)) : min(Pixels(1.0 - abs(uv.x)), Pixels(1.0 - abs(uv.y)));
    pixel = vec4(_Color.rgb, max(_Color.a, clamp(_Edge - inside, 0.0, 1.0)) * clamp(inside, 0.0, 1.0));
}
--- vertex
uniform float _radius, _Height, _Width;

void main()
{
    vec2 size = _radius > 0.0 ? vec2(2.0 * _radius) : max(vec2(_Width, _Height), 0.0);
    mat4 place = Place();
    vec4 ahead = normalize(place[2]);
    place[0] = normalize(place[0]) * size.x;
    place[2] = ahead * size.y;
    if (_radius <= 0.0) place[3] += ahead * size.y / 2.0;
    PlaceVertex(place);
    uv = position.xz * 2.0;
    LieOnTop();
}
