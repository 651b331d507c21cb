# Colour and texture as they are, seen through by their alpha.
blend = Alpha
showsBacks = true
---
void main() { pixel = texture(_MainTex, uv) * _Color * vertexColor; }
