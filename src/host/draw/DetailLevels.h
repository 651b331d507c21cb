#pragma once

#include "host/draw/Renderer.h"

#include <vector>

namespace zolt::host {

/// Shows one of several forms of a model, by its distance from the main camera. The renderers of the other
/// forms are left out, whether they are enabled or not.
class DetailLevels : public Component
{
public:
    static void Describe(ComponentType& type);

    /// The finest first. The renderers on a level's node and below it are those of the level.
    std::vector<Ref<Node>> levels;
    /// From each of these distances on, the next level is shown.
    std::vector<float> distances;

    std::vector<Renderer*> RenderersOf(size_t level) const;

    void OnEnable() override;
    void OnLateFrame() override;

private:
    size_t WantedLevel() const;
    void Show(size_t level);

    size_t m_shown = 0;
};

} // namespace zolt::host
