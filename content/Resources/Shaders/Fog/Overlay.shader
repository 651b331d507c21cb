# The fog over the map, and over all that stands on it. The corners have colours of their own, which it ignores.
like = Shaders/Transparent
testsDepth = false
queue = 3500
---
void main() { pixel = texture(_MainTex, uv) * _Color; }
