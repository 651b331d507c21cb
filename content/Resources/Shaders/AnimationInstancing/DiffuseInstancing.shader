# Moves the vertices of each instance by its frame of the bone texture.
like = Materials/Shaders/Play
_BrightnessOfGpuAnimationInstance = Float 1
--- vertex
layout(location = 12) in float frameIndex;
layout(location = 13) in vec4 ColorIndex;
uniform highp sampler2D _boneTexture;
uniform int _boneTextureWidth, _boneTextureBlockWidth, _boneTextureBlockHeight;
uniform float _BrightnessOfGpuAnimationInstance;

mat4 Bone(int frame, int bone)
{
    int blocks = _boneTextureWidth / _boneTextureBlockWidth;
    ivec2 at = ivec2(frame % blocks * _boneTextureBlockWidth, frame / blocks * _boneTextureBlockHeight + bone);
    return mat4(texelFetch(_boneTexture, at, 0), texelFetch(_boneTexture, at + ivec2(1, 0), 0),
                texelFetch(_boneTexture, at + ivec2(2, 0), 0), texelFetch(_boneTexture, at + ivec2(3, 0), 0));
}

void main()
{
    int before = int(frameIndex), behind = int(ceil(frameIndex));
    float share = fract(frameIndex);
    mat4 skin = weights.x > 0.0 ? mat4(0) : mat4(1);
    for (int i = 0; i < 4; ++i)
        if (weights[i] > 0.0)
            skin += (Bone(before, int(bones[i])) * (1.0 - share) + Bone(behind, int(bones[i])) * share) * weights[i];
    PlaceVertex(meshToWorld * skin);
    vertexColor.rgb *= ColorIndex.rgb * _BrightnessOfGpuAnimationInstance;
}
