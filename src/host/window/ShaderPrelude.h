#pragma once

namespace zolt::host {

/// The text in front of the code of every shader. It declares the inputs of a vertex, what a vertex passes to
/// its pixels, and the values that the painter sets. VERTEX or PIXEL is defined, and the material's keywords;
/// SKINNED, FACING and LIGHTMAP if the shape has these features; POINT_LIGHTS while there are any; and
/// SOFTWARE if the CPU does the work, which then computes both sides of each branch.
constexpr const char* kShaderPrelude = R"(
precision highp float;
precision highp int;
precision highp sampler2DShadow;

layout(std140) uniform View // as ViewValues has it
{
    mat4 WorldToClip;
    mat4 WorldToShadow;
    vec4 PointLights[4]; // the place and the reach
    vec4 PointLightColors[4];
    vec3 CameraPosition;
    float Time; // seconds; see kShaderSeconds
    vec3 CameraRight;
    float HasShadows;
    vec3 CameraUp;
    float ShadowBlur; // on the shadow map
    vec3 AmbientLight;
    int PointLightCount;
    vec3 SunDirection; // towards the sun
    vec3 SunColor;
};

uniform float ReceivesShadows;
uniform sampler2DShadow ShadowMap;
uniform sampler2D LightMap;
uniform vec4 LightMapArea;

uniform highp sampler2D CameraDepth; // of the picture that an effect of a camera changes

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
SHARED vec3 onShadowMap; // these three by LightFace
flat SHARED vec3 faceAmbient;
flat SHARED vec3 faceSun;

vec3 AmbientOn(vec3 facing) { return AmbientLight * (0.8 + 0.2 * facing.y); }
vec3 SunOn(vec3 facing) { return SunColor * max(dot(facing, SunDirection), 0.0); }

/// Outside of the shadow map where there are no shadows.
vec3 ShadowPlace(vec3 facing)
{
    if (HasShadows * ReceivesShadows == 0.0) return vec3(-1);
    return (WorldToShadow * vec4(worldPosition + facing * 0.07, 1)).xyz - vec3(0, 0, 0.0008);
}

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

/// After PlaceVertex, for what lies on the ground: only its depth comes nearer, so that a bank doesn't hide
/// the part of it that reaches out of the river.
void LieOnTop()
{
    vec4 nearer = WorldToClip * vec4(mix(worldPosition, CameraPosition, 0.04), 1.0);
    gl_Position.z = nearer.z / nearer.w * gl_Position.w;
}

/// After PlaceVertex, for FaceLight.
void LightFace()
{
    vec3 facing = normalize(worldNormal);
    faceAmbient = AmbientOn(facing);
    faceSun = SunOn(facing);
    onShadowMap = ShadowPlace(facing);
}

/// For a band that is about two pixels wide at any distance. The tangent is its way, with the vertex's side.
void PlaceLineVertex()
{
    vec3 toCamera = CameraPosition - position;
    vec3 side = normalize(cross(tangent.xyz, toCamera)) * tangent.w * length(toCamera) * 0.001;
    PlaceVertex(mat4(vec4(1, 0, 0, 0), vec4(0, 1, 0, 0), vec4(0, 0, 1, 0), vec4(side, 1)));
}

#else

out vec4 pixel;

float SunshineAt(vec3 onMap)
{
    if (any(greaterThan(abs(onMap - 0.5), vec3(0.5)))) return 1.0;
#ifndef SOFTWARE
    vec3 a = vec3(ShadowBlur, 0.4 * ShadowBlur, 0), b = vec3(-a.y, a.x, 0);
    return (texture(ShadowMap, onMap + a) + texture(ShadowMap, onMap - a) + texture(ShadowMap, onMap + b) +
            texture(ShadowMap, onMap - b)) / 4.0;
#else
    return texture(ShadowMap, onMap);
#endif
}

float Sunshine(vec3 facing) { return SunshineAt(ShadowPlace(facing)); }

/// From 0 where a surface faces the camera to 1 where it turns away: the edge that sets a figure off.
float Rim()
{
    float away = 1.0 - max(dot(normalize(worldNormal), normalize(CameraPosition - worldPosition)), 0.0);
    return away * away * away;
}

/// All light that a surface gets.
vec3 Light()
{
    vec3 facing = normalize(worldNormal);
    vec3 light = AmbientOn(facing);
#ifdef LIGHTMAP
    light = texture(LightMap, uv2 * LightMapArea.xy + LightMapArea.zw).rgb * 2.0;
#else
    light += SunOn(facing) * Sunshine(facing);
#endif
#ifdef POINT_LIGHTS
    for (int i = 0; i < PointLightCount; ++i) {
        vec3 way = PointLights[i].xyz - worldPosition;
        float near = max(1.0 - length(way) / max(PointLights[i].w, 0.001), 0.0);
        light += PointLightColors[i].rgb * near * near * max(dot(facing, normalize(way)), 0.0);
    }
#endif
    return light;
}

/// The same for a flat face whose vertices have called LightFace, at a fraction of the cost.
vec3 FaceLight()
{
#if defined(POINT_LIGHTS) || defined(LIGHTMAP)
    return Light();
#else
    return faceAmbient + faceSun * SunshineAt(onShadowMap);
#endif
}
#endif
)";

/// After so many seconds the time of the shaders begins again, since a float moves in steps after some days.
/// All waves of sin(Time * 0.1) and of fract(Time * 0.01) end then, and so do those of their multiples:
/// shaders that keep to such speeds show no jump.
constexpr double kShaderSeconds = 7100;

constexpr const char* kUsualVertexCode = "void main() { PlaceVertex(Place()); }\n";

/// For a missing or faulty shader.
constexpr const char* kMissingPixelCode = "void main() { pixel = vec4(1, 0, 1, 1); }\n";

} // namespace zolt::host
