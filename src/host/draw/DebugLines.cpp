#include "host/draw/DebugLines.h"

#include "base/flow/Clock.h"
#include "host/draw/FrameDraws.h"

namespace zolt::host {

void DebugLines::Add(Vector3 start, Vector3 end, Color color, float seconds, bool testsDepth)
{
    if (start != end)
        (testsDepth ? m_inScene : m_onTop).lines.push_back({start, end, color, Clock::realtime + seconds});
}

void DebugLines::Draw()
{
    Draw(m_inScene);
    Draw(m_onTop);
}

void DebugLines::Draw(Kind& kind)
{
    if (kind.lines.empty()) return;
    Mesh& mesh = *kind.mesh;
    mesh.vertices.clear();
    mesh.groups.clear();
    for (const Line& line : kind.lines) {
        std::array<MeshVertex, 4> band;
        for (size_t i = 0; i < band.size(); ++i) { // the shader widens the band
            const Vector3 way = line.end - line.start;
            band[i].position = i < 2 ? line.start : line.end;
            band[i].tangent = {way.x, way.y, way.z, i % 3 == 0 ? -1.0f : 1.0f};
            band[i].color = line.color;
        }
        mesh.AddFace(band);
    }
    ++mesh.version;
    const Matrix4 identity;
    FrameDraws::DrawInstances(kind.mesh, 0, kind.material, {&identity, 1});
    std::erase_if(kind.lines, [](const Line& line) { return line.endTime <= Clock::realtime; });
}

} // namespace zolt::host
