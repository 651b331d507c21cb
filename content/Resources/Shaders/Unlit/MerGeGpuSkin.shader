# Two skins in one draw. The second texture coordinates say to which of them a vertex belongs.
_Paint = Color 1 1 1
_Edge = Float 0
---
uniform vec4 _Paint;
uniform float _Edge;

void main() { pixel = vec4((texture(_MainTex, uv) * _Color * _Paint * vertexColor).rgb * Light() + _Edge * Rim(), 1); }
--- vertex
uniform mat4 _Matrices[40], _WorldMatrices[2];
uniform vec4 _OtherColor[2];
uniform float _Brightness[2];
uniform int _BonesCount;

void main()
{
    int slot = int(secondUv.x + 0.5);
    mat4 skin = weights == vec4(0) ? mat4(1) : mat4(0);
    for (int i = 0; i < 4; ++i)
        skin += _Matrices[slot * _BonesCount + int(bones[i])] * weights[i];
    PlaceVertex(_WorldMatrices[slot] * skin);
    vertexColor.rgb *= _OtherColor[slot].rgb * _Brightness[slot];
}
