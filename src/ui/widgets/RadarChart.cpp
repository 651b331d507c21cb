#include "ui/widgets/RadarChart.h"

#include "base/text/Format.h"
#include "host/system/EngineLog.h"

namespace zolt {

namespace {

// The corners and the middle of a pentagon with sides of 1, anticlockwise from the lower left corner, and the
// corners' texture coordinates.
constexpr std::array<Vector2, 5> kCorners{
    {{0, 0}, {1, 0}, {1.30901697f, 0.95105654f}, {0.5f, 1.53884178f}, {-0.30901697f, 0.95105654f}}};
constexpr Vector2 kMiddle{0.5f, 0.68819095f};
constexpr std::array<Vector2, 5> kCornerUvs{{{0, 0}, {1, 0}, {1, 0.5f}, {0.5f, 1}, {0, 0.5f}}};

void WriteLog(std::string_view line) { host::EngineLog::Write(host::LogType::Log, line); }

} // namespace

void RadarChart::Describe(host::ComponentType& type)
{
    Graphic::Describe(type);
    type.Add<&RadarChart::edges>("edges").Add<&RadarChart::subRadarChart>("subRadarChart");
    type.Add<&RadarChart::vert1>("vert1").Add<&RadarChart::vert2>("vert2").Add<&RadarChart::vert3>("vert3");
    type.Add<&RadarChart::vert4>("vert4").Add<&RadarChart::vert5>("vert5");
}

void RadarChart::RebuildSubRadar()
{
    subRadarChart->SetRadarVertext(std::array{vert1, vert2, vert3, vert4, vert5}, edges);
    subRadarChart->VerticesChanged();
    VerticesChanged(); // the sides may have another length
}

void RadarChart::FillMesh(host::MeshBuilder& mesh)
{
    const Rect& rect = GetRect().LocalRect();
    WriteLog(
        Format("初始位置：x: {0}  y:{1}  height:{2}  width:{3}", rect.x, rect.y, rect.height, rect.width));

    const auto vertex = [&](Vector2 point, Vector2 uv) {
        return host::UiVertex{{rect.x + point.x * edges, rect.y + point.y * edges, 0}, GetColor(), uv};
    };
    const auto corner = [&](size_t index) { return vertex(kCorners[index], kCornerUvs[index]); };
    const host::UiVertex foot = vertex({0.5f, 0}, {0.5f, 0});
    mesh.AddQuad({corner(0), foot, corner(3), corner(4)});
    mesh.AddQuad({foot, corner(1), corner(2), corner(3)});
}

void SubRadarChart::SetRadarVertext(std::span<const float> vertArray, float edges)
{
    if (vertArray.size() != kCorners.size()) {
        WriteLog("传入的数据没有按照格式传递");
        throw FormatError("a radar chart takes five values");
    }
    const Vector2 origin{GetRect().LocalRect().x, GetRect().LocalRect().y};
    for (size_t i = 0; i < kCorners.size(); ++i)
        m_points[i] = origin + (kMiddle + (kCorners[i] - kMiddle) * vertArray[i]) * edges;
    m_points.back() = origin + kMiddle * edges;
    m_pointColor = GetColor();
}

void SubRadarChart::FillMesh(host::MeshBuilder& mesh)
{
    constexpr uint32_t kMiddleVertex = kCorners.size();
    for (uint32_t i = 0; i < m_points.size(); ++i) {
        const Vector2 uv = i < kMiddleVertex ? kCornerUvs[i] : Vector2{0, 0.5f};
        mesh.AddVertex({m_points[i].x, m_points[i].y, 0}, m_pointColor, uv);
    }
    for (uint32_t i = 0; i < kMiddleVertex; ++i)
        mesh.AddTriangle(kMiddleVertex, i, (i + 1) % kMiddleVertex);
    WriteLog("重绘制子雷达图");
}

} // namespace zolt
