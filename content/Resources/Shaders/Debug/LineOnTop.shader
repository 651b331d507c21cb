blend = Alpha
queue = 4000
showsBacks = true
testsDepth = false
---
void main() { pixel = vertexColor; }
--- vertex
void main() { PlaceLineVertex(); }
