# A picture that lies on the ground.
like = Shaders/Transparent
---
void main() { pixel = texture(_MainTex, uv) * _Color * vertexColor; }
--- vertex
void main()
{
    PlaceVertex(Place());
    LieOnTop();
}
