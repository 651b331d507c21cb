blend = Alpha
testsDepth = false
showsBacks = true
mixesTextures = true
---
uniform sampler2D _MainTex1, _MainTex2, _MainTex3;

vec4 Picture()
{
#ifndef SOFTWARE
    if (uv2.x < -0.5) return vec4(1);
    if (uv2.x > 2.5) return texture(_MainTex3, uv);
    if (uv2.x > 1.5) return texture(_MainTex2, uv);
    if (uv2.x > 0.5) return texture(_MainTex1, uv);
#endif
    return texture(_MainTex, uv);
}

void main() { pixel = Picture() * _Color * vertexColor; }
