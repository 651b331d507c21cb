#pragma once

#include "base/Singleton.h"
#include "host/art/Material.h"
#include "host/art/Mesh.h"

#include <array>
#include <vector>

namespace zolt::host {

/// Lines in the scene that help developers.
class DebugLines : public Singleton<DebugLines>
{
public:
    /// Shows a line for some real seconds, and at least for this frame. With a depth test it is hidden by
    /// what stands in front of it.
    void Add(Vector3 start, Vector3 end, Color color, float seconds, bool testsDepth);
    /// Called once a frame: draws the lines, and removes those whose time is over.
    void Draw();

private:
    struct Line
    {
        Vector3 start;
        Vector3 end;
        Color color;
        double endTime;
    };
    struct Kind
    {
        std::shared_ptr<Material> material;
        std::shared_ptr<Mesh> mesh = std::make_shared<Mesh>();
        std::vector<Line> lines{};
    };
    static void Draw(Kind& kind);

    Kind m_inScene{std::make_shared<Material>("Debug/Line")};
    Kind m_onTop{std::make_shared<Material>("Debug/LineOnTop")};
};

} // namespace zolt::host
