#include "host/art/Solids.h"

#include "base/math/Angles.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

namespace zolt::host {

namespace {

/// Adds the faces of a body to a mesh, at the body's place.
class SolidBuilder
{
public:
    SolidBuilder(Mesh& mesh, const Solid& solid)
        : m_mesh(mesh), m_solid(solid),
          m_place(Matrix4::Place(solid.position, Quaternion::FromDegrees(solid.degrees), solid.size))
    {
    }

    void AddBox()
    {
        constexpr Vector3 kNormals[] = {{1, 0, 0}, {-1, 0, 0}, {0, 1, 0}, {0, -1, 0}, {0, 0, 1}, {0, 0, -1}};
        for (const Vector3 normal : kNormals) {
            const Vector3 up = normal.y != 0 ? Vector3{0, 0, 1} : Vector3{0, 1, 0};
            const Vector3 right = Cross(normal, up);
            for (const Vector2 uv : {Vector2{0, 0}, Vector2{0, 1}, Vector2{1, 1}, Vector2{1, 0}})
                AddCorner(normal / 2 + right * (uv.x - 0.5f) + up * (uv.y - 0.5f), uv);
            EndFace();
        }
    }

    /// Adds the surface that a line makes when it turns round the upright axis. Both ends are given as
    /// distance from the axis and height, the lower end first.
    void AddTurned(Vector2 low, Vector2 high)
    {
        for (int side = 0; side < m_solid.sides; ++side) {
            AddCorner(low, side);
            AddCorner(high, side);
            if (high.x > 0) AddCorner(high, side + 1);
            if (low.x > 0) AddCorner(low, side + 1);
            EndFace();
        }
    }

    /// Closes the body at its top (0.5) or its bottom (-0.5).
    void AddLid(float height)
    {
        for (int side = 0; side < m_solid.sides; ++side)
            AddCorner({0.5f, height}, height > 0 ? m_solid.sides - side : side);
        EndFace();
    }

    void AddSphere()
    {
        const int rings = std::max(m_solid.sides / 2, 2);
        const auto point = [rings](int ring) {
            const float angle = kPi * (static_cast<float>(ring) / static_cast<float>(rings) - 0.5f);
            return Vector2{ring % rings == 0 ? 0 : std::cos(angle), std::sin(angle)} / 2;
        };
        for (int ring = 0; ring < rings; ++ring)
            AddTurned(point(ring), point(ring + 1));
    }

private:
    /// One face points along z, so that the left and right halves are alike with any number of sides.
    void AddCorner(Vector2 point, int side)
    {
        const float share = static_cast<float>(side) / static_cast<float>(m_solid.sides);
        const float angle = kPi / 2 + kFullTurn * share + kPi / static_cast<float>(m_solid.sides);
        AddCorner({point.x * std::cos(angle), point.y, point.x * std::sin(angle)}, {share, point.y + 0.5f});
    }

    void AddCorner(Vector3 point, Vector2 uv)
    {
        const float width = 1 + (m_solid.taper - 1) * (point.y + 0.5f);
        MeshVertex& corner = m_face.emplace_back();
        corner.position = m_place.Point({point.x * width, point.y, point.z * width});
        corner.uv = uv;
        corner.color = m_solid.color;
        if (m_solid.bone < 0) return;
        corner.bones[0] = static_cast<uint8_t>(m_solid.bone);
        corner.weights[0] = 1;
    }

    void EndFace()
    {
        m_mesh.AddFace(m_face, static_cast<size_t>(m_solid.group));
        m_face.clear();
    }

    Mesh& m_mesh;
    const Solid& m_solid;
    Matrix4 m_place;
    std::vector<MeshVertex> m_face;
};

} // namespace

std::span<const std::string_view> NamesOf(Solid::Kind)
{
    static constexpr std::array<std::string_view, 4> kNames{"Box", "Cylinder", "Cone", "Sphere"};
    return kNames;
}

Solid Solid::Mirrored() const
{
    Solid image = *this;
    image.position.x = -position.x;
    image.degrees = {degrees.x, -degrees.y, -degrees.z};
    return image;
}

void AddSolid(Mesh& mesh, const Solid& solid)
{
    SolidBuilder builder(mesh, solid);
    switch (solid.kind) {
    case Solid::Kind::Box:
        return builder.AddBox();
    case Solid::Kind::Cylinder:
        builder.AddLid(-0.5f);
        builder.AddTurned({0.5f, -0.5f}, {0.5f, 0.5f});
        return builder.AddLid(0.5f);
    case Solid::Kind::Cone:
        builder.AddLid(-0.5f);
        return builder.AddTurned({0.5f, -0.5f}, {0, 0.5f});
    case Solid::Kind::Sphere:
        return builder.AddSphere();
    }
}

} // namespace zolt::host
