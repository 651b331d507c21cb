# Colour and texture as they are.
---
void main() { pixel = vec4((texture(_MainTex, uv) * _Color * vertexColor).rgb, 1); }
