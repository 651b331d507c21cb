# An effect of a camera: fogs each pixel by the place on the map that it shows.
name = "Fog/Post"
---
uniform sampler2D _BaseTexture0;
uniform mat4 _FrustumCornersRay[1];
uniform vec4 _Eye, _DepthRange;

void main()
{
    mat4 corners = transpose(_FrustumCornersRay[0]);
    vec3 ray = mix(mix(corners[0], corners[1], uv.x), mix(corners[3], corners[2], uv.x), uv.y).xyz;
    float near = _DepthRange.x, far = _DepthRange.y;
    float depth = near * far / (far - texture(CameraDepth, uv).r * (far - near));
    vec2 onMap = (_Eye.xyz + ray * depth).xz / 0.64 / vec2(textureSize(_BaseTexture0, 0));
    vec4 fog = texture(_BaseTexture0, vec2(onMap.x, 1.0 - onMap.y));
    pixel = vec4(mix(texture(_MainTex, uv).rgb, fog.rgb, fog.a), 1);
}
