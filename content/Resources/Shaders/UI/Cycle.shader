# A picture of its own texture, cut to a disc.
blend = Alpha
testsDepth = false
showsBacks = true
---
void main()
{
    float outside = length(uv - 0.5) - 0.5;
    pixel = texture(_MainTex, uv) * _Color * vertexColor;
    pixel.a *= clamp(0.5 - outside / fwidth(outside), 0.0, 1.0);
}
