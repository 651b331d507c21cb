# Moves the vertices by the matrices that the component GPUSkinning sets.
like = Materials/Shaders/Play
--- vertex
uniform mat4 _Matrices[48];

void main()
{
    mat4 skin = weights == vec4(0) ? mat4(1) : mat4(0);
    for (int i = 0; i < 4; ++i)
        skin += _Matrices[int(bones[i])] * weights[i];
    PlaceVertex(meshToWorld * skin);
}
