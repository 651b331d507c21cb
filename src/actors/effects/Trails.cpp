#include "actors/effects/Trails.h"

#include "base/flow/Clock.h"

namespace zolt {

void Q7TrailRender::Describe(host::ComponentType& type)
{
    type.Add<&Q7TrailRender::maxDisappearDistance>("maxDisappearDistance");
}

void Q7TrailRender::OnEnable()
{
    m_trail = Owner().Get<host::TrailRenderer>();
    m_lastPosition = Owner().Position();
}

void Q7TrailRender::OnLateFrame()
{
    const Vector3 position = Owner().Position();
    const bool hasJumped = Distance(std::exchange(m_lastPosition, position), position) > maxDisappearDistance;
    if (hasJumped && m_trail) m_trail->Clear();
}

void Q7TrailRender::OnDisable()
{
    if (m_trail) m_trail->Clear();
}

void WeaponTrail::Describe(host::ComponentType& type)
{
    using Self = WeaponTrail;
    Renderer::Describe(type);
    type.Add<&Self::StartPointer>("StartPointer")
        .Add<&Self::EndPointer>("EndPointer")
        .Add<&Self::Emit>("Emit");
    type.Add<&Self::MinVertexDistance>("MinVertexDistance")
        .Add<&Self::MaxNumberOfPoints>("MaxNumberOfPoints");
    type.Add<&Self::Lifetime>("Lifetime")
        .Add<&Self::StartColor>("StartColor")
        .Add<&Self::EndColor>("EndColor");
    type.Add<&Self::StretchColorToFit>("StretchColorToFit")
        .Add<&Self::MaterialTileLength>("MaterialTileLength");
}

void WeaponTrail::OnLateFrame()
{
    const bool isEmitting = Emit && StartPointer && EndPointer;
    if (isEmitting && m_wasEmitting) {
        FollowBlade();
    } else if (isEmitting) {
        m_start = {StartPointer->Position()};
        m_end = {EndPointer->Position()};
    }
    m_wasEmitting = isEmitting;
    std::erase_if(m_points, [this](const Point& point) { return Clock::time - point.time > Lifetime; });
}

void WeaponTrail::OnDisable()
{
    m_points.clear();
    m_wasEmitting = false;
    Renderer::OnDisable();
}

void WeaponTrail::FollowBlade()
{
    m_start.MoveTo(StartPointer->Position());
    m_end.MoveTo(EndPointer->Position());
    if (m_start.moved == 0 || std::max(m_start.moved, m_end.moved) < MinVertexDistance) return;
    AddPoint();
    m_start.moved = m_end.moved = 0;
}

void WeaponTrail::AddPoint()
{
    const Vector3 position = Owner().Position();
    const float distance =
        m_points.empty() ? 0
                         : m_points.back().distanceFromStart + Distance(m_points.back().position, position);
    m_points.push_back({position, m_start.position, m_end.position, distance, Clock::time});
    if (std::ssize(m_points) > MaxNumberOfPoints) m_points.erase(m_points.begin());
}

void WeaponTrail::Prepare()
{
    if (m_points.size() >= 2) GenerateMesh();
}

host::Shape WeaponTrail::GetShape() { return {.mesh = m_points.size() >= 2 ? m_mesh : nullptr}; }

void WeaponTrail::GenerateMesh()
{
    std::vector<host::MeshVertex>& vertices = m_mesh->vertices;
    vertices.clear();
    const auto nextShare = [&] {
        return 0.5f * static_cast<float>(vertices.size()) / static_cast<float>(m_points.size());
    };
    for (const Point& point : m_points) {
        const float age = static_cast<float>(Clock::time - point.time) / Lifetime;
        host::MeshVertex vertex;
        vertex.color = Lerp(StartColor, EndColor, StretchColorToFit ? 1 - nextShare() : age);
        for (const float side : {0.0f, 1.0f}) {
            vertex.position = side == 0 ? point.StartPos : point.EndPos;
            vertex.uv = {MaterialTileLength > 0 ? point.distanceFromStart / MaterialTileLength : nextShare(),
                         side};
            vertices.push_back(vertex);
        }
    }

    m_mesh->groups.resize(1);
    std::vector<uint32_t>& triangles = m_mesh->groups[0];
    triangles.clear();
    for (uint32_t i = 0; i + 3 < vertices.size(); i += 2)
        triangles.insert(triangles.end(), {i, i + 1, i + 2, i + 3, i + 2, i + 1});
    m_mesh->UpdateBounds();
    ++m_mesh->version;
}

} // namespace zolt
