# Thin clouds that drift over the world.
blend = Alpha
_TintColor = Color 1 1 1 0.5
---
uniform vec4 _TintColor;

void main()
{
    vec2 at = worldPosition.xz * 0.3 + vec2(Time * 0.4, 0.0);
    at += 0.6 * sin(at.yx * 1.75) + 0.25 * sin(at.yx * 4.0 + 1.0);
    pixel = vec4(_TintColor.rgb, _TintColor.a * smoothstep(0.0, 0.9, sin(at.x) * sin(at.y * 1.4)));
}
--- vertex
uniform vec4 _TintColor;

void main()
{
    PlaceVertex(Place());
    if (_TintColor.a == 0.0) gl_Position = vec4(2, 2, 2, 1); // a clear sky costs no pixels
}
