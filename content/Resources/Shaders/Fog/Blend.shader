# Fades from the last texture of the fog to the current one, and softens the edges of their cells. The fog round the map
# begins within it, so that its edge is soft too.
_fblendvalue = Float 1
_BlurRadius = Float 1
---
uniform sampler2D _BaseTexture0, _BaseTexture1;
uniform float _fblendvalue, _BlurRadius;
uniform vec4 _MainTex_TexelSize;

float FogAt(vec2 cells)
{
    vec2 at = uv + cells * _BlurRadius * _MainTex_TexelSize.xy;
    return mix(texture(_BaseTexture1, at).r, texture(_BaseTexture0, at).r, _fblendvalue);
}

float FogRoundMap()
{
    vec2 cells = min(uv, 1.0 - uv) / _MainTex_TexelSize.xy - 0.5; // from the edge
    return 0.45 * max(1.0 - min(cells.x, cells.y) / 6.0, 0.0);
}

void main()
{
    // Each of these samples lies between four cells, and so takes their mean.
    float fog = FogAt(vec2(1.5, 0.5)) + FogAt(vec2(-0.5, 1.5)) + FogAt(vec2(-1.5, -0.5)) + FogAt(vec2(0.5, -1.5));
    pixel = vec4(_Color.rgb, max((fog + FogAt(vec2(0))) / 5.0, FogRoundMap()));
}
