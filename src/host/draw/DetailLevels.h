#pragma once

#include "host/draw/Renderer.h"

#include <vector>

namespace zolt::host {

/// Shows one of several versions of a model, depending on its distance from the main camera. The renderers of
/// the other versions aren't drawn, even if they are enabled.
class DetailLevels : public Component
{
public:
    static void Describe(ComponentType& type);

    /// The most detailed version first. All renderers on a level's node and below it belong to the level.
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
