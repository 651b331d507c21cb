# Without its colours, as what can't be used is shown. It is darker too, or a golden button would be the brightest.
blend = Alpha
testsDepth = false
showsBacks = true
---
void main()
{
    vec4 color = texture(_MainTex, uv) * _Color * vertexColor;
    pixel = vec4(vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11)) * 0.75), color.a);
}
