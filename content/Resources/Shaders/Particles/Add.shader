# Brightens what is behind it: fire, sparks, magic.
blend = Add
showsBacks = true
---
void main() { pixel = texture(_MainTex, uv) * _Color * vertexColor; }
