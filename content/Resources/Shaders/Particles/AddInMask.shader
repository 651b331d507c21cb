# Particles/Add inside the rectangle that a CommonMask above it names.
blend = Add
showsBacks = true
---
uniform float _MinX;
uniform float _MinY;
uniform float _MaxX;
uniform float _MaxY;

void main()
{
    vec2 place = worldPosition.xy;
    if (place != clamp(place, vec2(_MinX, _MinY), vec2(_MaxX, _MaxY))) discard;
    pixel = texture(_MainTex, uv) * _Color * vertexColor;
}
