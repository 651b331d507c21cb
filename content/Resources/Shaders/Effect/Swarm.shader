# Puts each copy of a bulk mesh on a way of its own round the node.
blend = Add
---
void main() { pixel = texture(_MainTex, uv) * _Color; }
--- vertex
void main()
{
    float height = secondUv.x * 2.0 - 1.0;
    float turn = secondUv.x * 9830.0 + Time;
    vec3 place = vec3(cos(turn), 0, sin(turn)) * sqrt(1.0 - height * height) + vec3(0, height, 0);
    PlaceVertex(meshToWorld * mat4(vec4(0.03, 0, 0, 0), vec4(0, 0.03, 0, 0), vec4(0, 0, 0.03, 0), vec4(place, 1)));
}
