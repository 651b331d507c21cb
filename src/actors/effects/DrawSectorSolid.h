#pragma once

#include "host/art/Shader.h"
#include "host/draw/MeshRenderer.h"
#include "host/scene/Node.h"

namespace zolt {

/// A flat fan that opens forwards, such as the cone of a skill. The child "shanxing" draws it.
class DrawSectorSolid : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    int edges = 24;
    float radius = 3;
    float angle = 60; // degrees
    Vector3 bornPostionOffset{0, 0.1f, 0};
    std::shared_ptr<host::Shader> shader;
    std::shared_ptr<host::Texture> texture;
    Color color;

    void SetSectorAngle(float degrees) { angle = degrees; }
    void SetSectorRadius(float metres) { radius = metres; }
    void ToDrawSectorSolid(Vector3 center, float degrees, float metres);

    void OnEnable() override;
    void OnLateFrame() override;

private:
    std::shared_ptr<host::Mesh> m_mesh;
    Vector2 m_drawn; // the angle and the radius of the drawn mesh
};

} // namespace zolt
