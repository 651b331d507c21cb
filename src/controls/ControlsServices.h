#pragma once

#include "base/Singleton.h"
#include "controls/operates/OperateTipConditionType.h"

#include <functional>

namespace zolt {

/// The functions of the windows above that the controls call. The application fills them in.
struct ControlsServices : Singleton<ControlsServices>
{
    /// Shows the player why an action isn't possible.
    std::function<void(OperateTipConditionType, float seconds)> addOperateTip = [](auto, float) {};

    /// Hides the window with the units into which a skill can turn the hero, or shows it for this skill.
    std::function<void(int skill, int slot)> toggleMorphSelect = [](int, int) {};

    /// The minimap in its cast mode, in which the player chooses a target point.
    struct
    {
        std::function<bool()> isCasting = [] { return false; };
        /// Returns false when the match has no minimap.
        std::function<bool()> beginCast = [] { return false; };
        /// Makes the minimap small again.
        std::function<void()> endCast = [] {};
    } minimap;
};

inline void AddOperateTip(OperateTipConditionType tip, float seconds = 1)
{
    ControlsServices::Instance().addOperateTip(tip, seconds);
}

} // namespace zolt
