# As Lit, seen through by its alpha.
blend = Alpha
_Brightness = Float 1
---
uniform float _Brightness;

void main()
{
    vec4 color = texture(_MainTex, uv) * _Color * vertexColor;
    pixel = vec4(color.rgb * _Brightness * Light(), color.a);
}
