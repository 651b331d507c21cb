# The colours of the vertices in the light of the scene, and nothing else: for what fills much of the picture.
---
void main() { pixel = vec4(vertexColor.rgb * FaceLight(), 1); }
--- vertex
void main()
{
    PlaceVertex(Place());
    LightFace();
}
