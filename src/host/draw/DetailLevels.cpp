#include "host/draw/DetailLevels.h"

#include "host/draw/Camera.h"
#include "host/scene/Node.h"

#include <algorithm>

namespace zolt::host {

void DetailLevels::Describe(ComponentType& type)
{
    type.Add<&DetailLevels::levels>("levels").Add<&DetailLevels::distances>("distances");
}

std::vector<Renderer*> DetailLevels::RenderersOf(size_t level) const
{
    if (level >= levels.size() || !levels[level]) return {};
    return levels[level]->GetAllInChildren<Renderer>(true);
}

void DetailLevels::OnEnable() { Show(WantedLevel()); }

void DetailLevels::OnLateFrame()
{
    if (const size_t wanted = WantedLevel(); wanted != m_shown) Show(wanted);
}

size_t DetailLevels::WantedLevel() const
{
    const Camera* camera = Camera::Main();
    if (!camera || levels.empty()) return 0;
    const float distance = Distance(camera->Owner().Position(), Owner().Position());
    const auto passed = std::ranges::upper_bound(distances, distance) - distances.begin();
    return std::min(static_cast<size_t>(passed), levels.size() - 1);
}

void DetailLevels::Show(size_t level)
{
    m_shown = level;
    for (size_t i = 0; i < levels.size(); ++i)
        for (Renderer* renderer : RenderersOf(i))
            renderer->isLeftOut = i != level;
}

} // namespace zolt::host
