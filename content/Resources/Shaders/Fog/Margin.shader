# The fog round the map. At the map's edge it is as thick as over the map, and four metres farther out as thick as _Color.
like = Shaders/Fog/Overlay
queue = 3500
---
uniform sampler2D _BaseTexture0; // the fog over the map
uniform vec4 _MapSize;

void main()
{
    vec2 place = worldPosition.xz, edge = clamp(place, vec2(0), _MapSize.xy), onMap = edge / _MapSize.xy;
    vec4 fogAtEdge = texture(_BaseTexture0, vec2(onMap.x, 1.0 - onMap.y));
    pixel = mix(fogAtEdge, _Color, min(distance(place, edge) / 4.0, 1.0));
}
