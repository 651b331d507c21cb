# A model in the light of the scene, with the looks that its actor can take.
_Brightness = Float 1
_Paint = Color 1 1 1
_Edge = Float 0
_Alpha = Float 1
_IsRim = Float 0
_RimColor = Color 1 1 1
_RimPower = Float 2
_IsFreeze = Float 0
_Tone = Float 0.9
_Blue = Float 0.2
---
uniform float _Brightness, _Edge, _Alpha, _IsRim, _RimPower, _IsFreeze, _Tone, _Blue;
uniform vec4 _Paint, _RimColor;

void main()
{
    vec4 color = texture(_MainTex, uv) * _Color * _Paint * vertexColor;
    float edge = 1.0 - clamp(dot(normalize(worldNormal), normalize(CameraPosition - worldPosition)), 0.0, 1.0);
    vec3 ice = vec3(0.35 + 0.6 * dot(color.rgb, vec3(0.3, 0.6, 0.1))) + vec3(-_Blue, 0.3 * _Blue, 2.0 * _Blue);
    vec3 surface = mix(color.rgb, ice, _IsFreeze * _Tone) * _Brightness * Light() + _Edge * Rim();
    vec3 shine = _IsRim * _RimColor.rgb * pow(edge, _RimPower) + _IsFreeze * 0.4 * edge * edge;
    pixel = vec4(surface + shine, color.a * _Alpha);
}
