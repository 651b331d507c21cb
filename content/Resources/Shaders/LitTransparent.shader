# As Lit, seen through by its alpha.
blend = Alpha
_Brightness = Float 1
_Paint = Color 1 1 1
---
uniform float _Brightness;
uniform vec4 _Paint;

void main()
{
    vec4 color = texture(_MainTex, uv) * _Color * _Paint * vertexColor;
    pixel = vec4(color.rgb * _Brightness * Light(), color.a);
}
