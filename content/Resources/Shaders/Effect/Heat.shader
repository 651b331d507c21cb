# An effect of a camera: lets its picture waver where the mask of the distortions names a page.
---
uniform sampler2D _DistortionMask;
uniform vec4 _DistortionInfo[16];

void main()
{
    int page = int(texture(_DistortionMask, uv).r * 255.0 + 0.5);
    vec2 heat = page >= 1 && page <= 16 ? _DistortionInfo[page - 1].xy : vec2(0);
    pixel = texture(_MainTex, uv + heat.x * sin(uv.yx * 260.0 + Time * heat.y));
}
