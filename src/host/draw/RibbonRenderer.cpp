#include "host/draw/RibbonRenderer.h"

#include "base/flow/Clock.h"
#include "host/scene/Node.h"

#include <algorithm>
#include <limits>

namespace zolt::host {

namespace {

constexpr float kLongest = std::numeric_limits<float>::max(); // also where a distance is infinite

} // namespace

void RibbonRenderer::Describe(ComponentType& type)
{
    Renderer::Describe(type);
    type.Add<&RibbonRenderer::startWidth>("startWidth").Add<&RibbonRenderer::endWidth>("endWidth");
    type.Add<&RibbonRenderer::startColor>("startColor").Add<&RibbonRenderer::endColor>("endColor");
    type.Add<&RibbonRenderer::tileLength>("tileLength");
}

float RibbonRenderer::WidthAt(float share) const
{
    const float steps = share * static_cast<float>(innerWidths.size() + 1);
    const size_t step = std::min(static_cast<size_t>(steps), innerWidths.size());
    const float from = step == 0 ? startWidth : innerWidths[step - 1];
    const float to = step == innerWidths.size() ? endWidth : innerWidths[step];
    return from + (to - from) * (steps - static_cast<float>(step));
}

void RibbonRenderer::FillBand(std::span<const Vector3> points)
{
    std::vector<MeshVertex>& vertices = m_mesh->vertices;
    vertices.clear();
    float length = 0;
    for (size_t i = 0; i < points.size(); ++i) {
        const Vector3 point = points[i];
        if (i > 0 && point == points[i - 1]) continue;
        if (i > 0) length = std::min(kLongest, length + Distance(points[i - 1], point));
        const Vector3 before = points[i > 0 ? i - 1 : 0];
        const Vector3 behind = points[std::min(i + 1, points.size() - 1)];
        MeshVertex vertex;
        vertex.position = point;
        vertex.normal = Normalized(behind - before);
        vertex.uv.x = length;
        vertices.push_back(vertex);
        vertices.push_back(vertex);
    }
    for (size_t i = 0; i < vertices.size(); ++i) {
        MeshVertex& vertex = vertices[i];
        const float share = length > 0 ? vertex.uv.x / length : 0;
        const float side = i % 2 == 0 ? -0.5f : 0.5f;
        vertex.uv = {tileLength > 0 ? vertex.uv.x / tileLength : share, side + 0.5f};
        vertex.uv2 = {side * WidthAt(share), 0};
        vertex.color = startColor + (endColor - startColor) * share;
    }

    m_mesh->groups.resize(1);
    std::vector<uint32_t>& triangles = m_mesh->groups[0];
    triangles.clear();
    for (uint32_t i = 0; i + 3 < vertices.size(); i += 2)
        triangles.insert(triangles.end(), {i, i + 1, i + 3, i + 3, i + 2, i});

    m_mesh->UpdateBounds();
    float reach = std::max(startWidth, endWidth) / 2;
    for (const float width : innerWidths)
        reach = std::max(reach, width / 2);
    m_mesh->bounds.extents += {reach, reach, reach};
    ++m_mesh->version;
}

Bounds RibbonRenderer::WorldBounds() const { return m_mesh->bounds; }

Shape RibbonRenderer::GetShape()
{
    if (m_mesh->vertices.size() < 4) return {};
    return {.mesh = m_mesh, .facesCamera = true, .isStreamed = true};
}

void LineRenderer::Describe(ComponentType& type)
{
    RibbonRenderer::Describe(type);
    type.Add<&LineRenderer::usesWorldSpace>("usesWorldSpace").Add<&LineRenderer::m_positions>("positions");
}

Matrix4 LineRenderer::Place() const { return usesWorldSpace ? Matrix4() : Owner().LocalToWorld(); }

Bounds LineRenderer::WorldBounds() const { return Moved(RibbonRenderer::WorldBounds(), Place()); }

void LineRenderer::Prepare() { FillBand(m_positions); }

Shape LineRenderer::GetShape()
{
    Shape shape = RibbonRenderer::GetShape();
    shape.place = Place();
    shape.isStreamed = usesWorldSpace;
    return shape;
}

void TrailRenderer::Describe(ComponentType& type)
{
    RibbonRenderer::Describe(type);
    type.Add<&TrailRenderer::lifetime>("lifetime").Add<&TrailRenderer::minDistance>("minDistance");
    type.Add<&TrailRenderer::isEmitting>("isEmitting");
}

void TrailRenderer::OnDisable()
{
    Clear();
    RibbonRenderer::OnDisable();
}

void TrailRenderer::Prepare()
{
    std::erase_if(m_points, [this](const Point& point) { return Clock::time - point.time > lifetime; });
    const Vector3 position = Owner().Position();
    if (isEmitting && (m_points.empty() || Distance(m_points.back().position, position) >= minDistance))
        m_points.push_back({position, Clock::time});

    m_band.clear();
    if (isEmitting) m_band.push_back(position);
    for (size_t i = m_points.size(); i-- > 0;)
        m_band.push_back(m_points[i].position);
    FillBand(m_band);
}

} // namespace zolt::host
