#pragma once

#include "base/Ref.h"

#include <memory>

/// Effects on the ground that announce an event.
namespace zolt {

namespace host {
class Material;
class Node;
} // namespace host
struct BeShareEffectData;

/// Starts the animation that fills a warning area. The record has the area's sizes in the fields of the
/// target. Returns false while the actor isn't loaded.
bool StartNotice(int actor, const BeShareEffectData& data);

/// The clock on the ground that shows when a boss returns.
class RespawnRing
{
public:
    /// Updates the clock once a second, and only near the camera.
    void Update(int actor, const BeShareEffectData& data, int beginTime, int duration);

private:
    void Show(int actor, float progress);
    void FindParts(int actor);

    int m_lastProgressUpdateTime = 0;
    std::shared_ptr<host::Material> m_bossRefreshTimeMaterial;
    Ref<host::Node> m_bossPointTrans;
};

} // namespace zolt
