# As Cycle, but grey and darker.
blend = Alpha
testsDepth = false
showsBacks = true
---
void main()
{
    float outside = length(uv - 0.5) - 0.5;
    vec4 color = texture(_MainTex, uv) * _Color * vertexColor;
    color.a *= clamp(0.5 - outside / fwidth(outside), 0.0, 1.0);
    pixel = vec4(vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11)) * 0.75), color.a);
}
