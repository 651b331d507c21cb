# Many copies of a mesh in one, for devices without instancing. The second texture coordinates number them.
like = Shaders/Lit
--- vertex
uniform mat4 _Matrices[32];

void main() { PlaceVertex(_Matrices[int(secondUv.x + 0.5)]); }
