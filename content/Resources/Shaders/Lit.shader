# Colour and texture in the light of the scene, with a rim of light as strong as _Edge. _Paint is the material's
# own colour, _Color a tint.
_Brightness = Float 1
_Paint = Color 1 1 1
_Edge = Float 0
---
uniform float _Brightness, _Edge;
uniform vec4 _Paint;

void main()
{
    vec4 color = texture(_MainTex, uv) * _Color * _Paint * vertexColor;
    pixel = vec4(color.rgb * _Brightness * Light() + _Edge * Rim(), 1);
}
