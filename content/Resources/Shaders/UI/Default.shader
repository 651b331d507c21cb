blend = Alpha
testsDepth = false
showsBacks = true
---
void main() { pixel = texture(_MainTex, uv) * _Color * vertexColor; }
