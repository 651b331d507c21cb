# A texture of the fog in a window: its red is how thick the fog is.
blend = Alpha
testsDepth = false
showsBacks = true
---
void main() { pixel = vec4(_Color.rgb, texture(_MainTex, uv).r * _Color.a * vertexColor.a); }
