#pragma once

#include "base/Ref.h"

#include <ShowData.h>
#include <cstdint>
#include <optional>
#include <vector>

namespace zolt {

namespace host {
class Node;
class SpringBone;
} // namespace host
class AnimationEffectComponent;

enum TownUnitFlag : int32_t
{
    useSkill = 2,
    Fly = 4
};

/// Decides which actions a town unit plays, and updates the parts of its body that depend on them.
class TownUnitActing
{
public:
    bool HasFlag(int flags) const { return (m_curFlag & flags) == flags; }
    void AddFlag(int flags) { m_curFlag |= flags; }
    /// Removes the flags if all of them are set.
    void RemoveFlag(int flags) { m_curFlag &= HasFlag(flags) ? ~flags : ~0; }
    void ClearFlag() { m_curFlag = 0; }

    /// The action to play for a requested one; nothing when the request is refused.
    std::optional<BeActionName> Choose(BeActionName wanted, BeActionName current, int body, int mount) const;

    void TakeBody(host::Node& body, BeActionName current);
    void ForgetBody();
    void TellEffects(BeActionName action);
    void UpdateDynamicBones(bool areEnabled);

private:
    int m_curFlag = 0;
    Ref<AnimationEffectComponent> m_effectComp;
    std::vector<Ref<host::SpringBone>> m_dynamicBones;
};

bool HasAction(int actor, BeActionName action);

} // namespace zolt
