#pragma once

namespace zolt::host {

/// What stands in front of the code of every shader: the inputs of a vertex, what it hands to its pixels,
/// and what the painter tells of the view. VERTEX or PIXEL is defined; SKINNED, FACING and LIGHTMAP where
/// the shape has that.
constexpr const char* kShaderPrelude = R"(
precision highp float;
precision highp int;
precision highp sampler2DShadow;

uniform mat4 WorldToClip;
uniform vec3 CameraPosition;
uniform vec3 CameraRight;
uniform vec3 CameraUp;
uniform float Time;

uniform vec3 AmbientLight;
uniform vec3 SunDirection; // towards the sun
uniform vec3 SunColor;
uniform vec4 PointLights[4]; // the place and the reach
uniform vec4 PointLightColors[4];
uniform mat4 WorldToShadow;
uniform float HasShadows;
uniform sampler2DShadow ShadowMap;
uniform sampler2D LightMap;
uniform vec4 LightMapArea;

uniform sampler2D CameraDepth; // of the picture that an effect of a camera changes

uniform vec4 _Color;
uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST;

#ifdef VERTEX
#define SHARED out
#else
#define SHARED in
#endif
SHARED vec3 worldPosition;
SHARED vec3 worldNormal;
SHARED vec2 uv;
SHARED vec2 uv2;
SHARED vec4 vertexColor;

#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 textureUv;
layout(location = 3) in vec2 secondUv;
layout(location = 4) in vec4 color;
layout(location = 5) in vec4 tangent;
layout(location = 6) in vec4 bones;
layout(location = 7) in vec4 weights;
layout(location = 8) in mat4 meshToWorld;

#ifdef SKINNED
layout(std140) uniform Skeleton { mat4 boneToWorld[256]; };
#endif

mat4 Place()
{
#ifdef SKINNED
    if (weights != vec4(0)) // else it hangs on no bone
        return boneToWorld[int(bones.x)] * weights.x + boneToWorld[int(bones.y)] * weights.y +
               boneToWorld[int(bones.z)] * weights.z + boneToWorld[int(bones.w)] * weights.w;
#endif
    return meshToWorld;
}

void PlaceVertex(mat4 place)
{
    worldPosition = (place * vec4(position, 1)).xyz;
    worldNormal = mat3(place) * normal;
#ifdef FACING
    if (normal == vec3(0))
        worldPosition += CameraRight * secondUv.x + CameraUp * secondUv.y;
    else
        worldPosition += normalize(cross(worldNormal, CameraPosition - worldPosition)) * secondUv.x;
#endif
    uv = textureUv * _MainTex_ST.xy + _MainTex_ST.zw;
    uv2 = secondUv;
    vertexColor = color;
    gl_Position = WorldToClip * vec4(worldPosition, 1);
}

#else

out vec4 pixel;

float Sunshine(vec3 facing)
{
    if (HasShadows == 0.0) return 1.0;
    vec4 place = WorldToShadow * vec4(worldPosition + facing * 0.05, 1);
    vec3 onMap = place.xyz * 0.5 + 0.5;
    if (any(lessThan(onMap, vec3(0))) || any(greaterThan(onMap, vec3(1)))) return 1.0;
    vec2 texel = 1.0 / vec2(textureSize(ShadowMap, 0));
    float lit = 0.0;
    for (int x = -1; x <= 1; ++x)
        for (int y = -1; y <= 1; ++y)
            lit += texture(ShadowMap, vec3(onMap.xy + vec2(x, y) * texel, onMap.z - 0.002));
    return lit / 9.0;
}

/// All light that a surface gets.
vec3 Light()
{
    vec3 facing = normalize(worldNormal);
    vec3 light = AmbientLight * (0.8 + 0.2 * facing.y);
#ifdef LIGHTMAP
    light = texture(LightMap, uv2 * LightMapArea.xy + LightMapArea.zw).rgb * 2.0;
#else
    light += SunColor * max(dot(facing, SunDirection), 0.0) * Sunshine(facing);
#endif
    for (int i = 0; i < 4; ++i) {
        vec3 way = PointLights[i].xyz - worldPosition;
        float near = max(1.0 - length(way) / max(PointLights[i].w, 0.001), 0.0);
        light += PointLightColors[i].rgb * near * near * max(dot(facing, normalize(way)), 0.0);
    }
    return light;
}
#endif
)";

constexpr const char* kUsualVertexCode = "void main() { PlaceVertex(Place()); }\n";

/// For what has no shader, or one that is wrong.
constexpr const char* kMissingPixelCode = "void main() { pixel = vec4(1, 0, 1, 1); }\n";

} // namespace zolt::host
