#pragma once

#include "base/Ref.h"

#include <memory>

/// Effects that tell on the ground of what is to come.
namespace zolt {

namespace host {
class Material;
class Node;
} // namespace host
struct BeShareEffectData;

/// Lets a warning fill up to the sizes that its record has in place of a target. False while the actor
/// isn't ready.
bool StartNotice(int actor, const BeShareEffectData& data);

/// The clock on the ground that shows when a boss returns.
class RespawnRing
{
public:
    /// Turns it once a second, and only near the camera.
    void Update(int actor, const BeShareEffectData& data, int beginTime, int duration);

private:
    void Show(int actor, float progress);
    void FindParts(int actor);

    int m_lastProgressUpdateTime = 0;
    std::shared_ptr<host::Material> m_bossRefreshTimeMaterial;
    Ref<host::Node> m_bossPointTrans;
};

} // namespace zolt
