/*
 * Shows a flat fan through a mesh on a child node. OnEnable builds the triangles, texture
 * coordinates and material once, and ToDrawSectorSolid derives the positions from the texture
 * coordinates, so a new angle or radius only moves vertices.
 */
#include "actors/effects/DrawSectorSolid.h"

namespace zolt {

void DrawSectorSolid::Describe(host::ComponentType& type)
{
    type.Add<&DrawSectorSolid::edges>("edges").Add<&DrawSectorSolid::radius>("radius");
    type.Add<&DrawSectorSolid::angle>("angle").Add<&DrawSectorSolid::bornPostionOffset>("bornPostionOffset");
    type.Add<&DrawSectorSolid::shader>("shader").Add<&DrawSectorSolid::texture>("texture");
    type.Add<&DrawSectorSolid::color>("color");
    type.AddMethod<&DrawSectorSolid::SetSectorAngle>("SetSectorAngle");
    type.AddMethod<&DrawSectorSolid::SetSectorRadius>("SetSectorRadius");
}

void DrawSectorSolid::OnEnable()
{
    // 24 edges give 22 steps and 24 vertices: the tip and 23 on the arc. Fewer than 3 edges still
    // give one triangle.
    const auto steps = static_cast<uint32_t>(std::max(edges, 3) - 2);
    m_mesh = std::make_shared<host::Mesh>();
    m_mesh->vertices.resize(steps + 2);
    m_mesh->vertices[0].uv = {0.5f, 0};
    for (uint32_t i = 0; i <= steps; ++i)
        m_mesh->vertices[i + 1].uv = {static_cast<float>(i) / static_cast<float>(steps), 1};
    std::vector<uint32_t>& triangles = m_mesh->groups.emplace_back();
    for (uint32_t i = 0; i < steps; ++i)
        triangles.insert(triangles.end(), {0, i + 1, i + 2});

    const auto material = std::make_shared<host::Material>(shader ? shader->name : "Transparent");
    material->SetMainTexture(texture);
    material->SetColor(color);

    // A child left from an earlier enabling is used again, so enabling repeatedly doesn't add
    // more.
    host::Node* child = Owner().Find("shanxing");
    if (!child) child = &host::Node::Create("shanxing", &Owner());
    child->SetPosition(Owner().Position() + bornPostionOffset);
    host::MeshRenderer& renderer = child->GetOrAdd<host::MeshRenderer>();
    renderer.mesh = m_mesh;
    renderer.castsShadows = false;
    renderer.SetSharedMaterial(material);
    ToDrawSectorSolid({}, angle, radius);
}

void DrawSectorSolid::OnLateFrame()
{
    // The setters just store their value; the mesh follows here. A direct call of
    // ToDrawSectorSolid with other values lasts until this check.
    if (m_drawn != Vector2{angle, radius}) ToDrawSectorSolid({}, angle, radius);
}

void DrawSectorSolid::ToDrawSectorSolid(Vector3 center, float degrees, float metres)
{
    if (!m_mesh) return;
    m_drawn = {degrees, metres};
    for (host::MeshVertex& vertex : m_mesh->vertices) {
        // At 60 degrees, x values of 0, 0.5 and 1 turn by -30, 0 and 30. The tip has y 0, so it
        // stays at the centre.
        const Quaternion turn = Quaternion::AngleAxis((vertex.uv.x - 0.5f) * degrees, {0, 1, 0});
        vertex.position = center + turn * Vector3{0, 0, metres * vertex.uv.y};
        vertex.normal = {0, 1, 0};
    }
    m_mesh->UpdateBounds();
    ++m_mesh->version;
}

} // namespace zolt
