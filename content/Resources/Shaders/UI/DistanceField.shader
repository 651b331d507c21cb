# Glyphs whose texture tells how far each point is from their edge, which lies at a half. The edge stays
# sharp at every size; an outline may go round it.
blend = Alpha
testsDepth = false
showsBacks = true
_Softness = Float 0
_OutlineWidth = Float 0
_OutlineColor = Color 0 0 0 1
---
uniform float _Softness;
uniform float _OutlineWidth;
uniform vec4 _OutlineColor;

void main()
{
    float inside = texture(_MainTex, uv).a - 0.5;
    float edge = max(fwidth(inside), 0.001) * 0.7 + _Softness;
    float glyph = smoothstep(-edge, edge, inside);
    float outline = (smoothstep(-edge, edge, inside + _OutlineWidth) - glyph) * _OutlineColor.a;
    float covered = glyph + outline;
    vec4 color = _Color * vertexColor;
    pixel = vec4(mix(_OutlineColor.rgb, color.rgb, glyph / max(covered, 0.001)), color.a * covered);
}
