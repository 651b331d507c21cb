# A frame on a square, filled from its near edge up to shares of its length and width.
blend = Alpha
_Height = Float 1
_Width = Float 1
---
uniform float _Height, _Width;

void main()
{
    vec2 away = abs(uv * 2.0 - 1.0);
    float filled = step(uv.y, _Height) * step(away.x, _Width);
    pixel = vec4(_Color.rgb, _Color.a * max(step(0.92, max(away.x, away.y)) * 1.5, filled));
}
