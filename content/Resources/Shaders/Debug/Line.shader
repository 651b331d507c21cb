blend = Alpha
queue = 4000
showsBacks = true
---
void main() { pixel = vertexColor; }
--- vertex
void main() { PlaceLineVertex(); }
