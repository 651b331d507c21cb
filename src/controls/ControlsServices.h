#pragma once

#include "base/Singleton.h"
#include "controls/operates/OperateTipConditionType.h"

#include <functional>

namespace zolt {

/// What the controls ask of the windows above them. The application fills it in.
struct ControlsServices : Singleton<ControlsServices>
{
    /// Tells the player why something can't be done.
    std::function<void(OperateTipConditionType, float seconds)> addOperateTip = [](auto, float) {};

    /// Hides the window that offers a skill's shapes, or shows it for this skill.
    std::function<void(int skill, int slot)> toggleMorphSelect = [](int, int) {};

    /// The minimap in its cast mode, in which the player picks a place.
    struct
    {
        std::function<bool()> isCasting = [] { return false; };
        /// False when the match has no minimap.
        std::function<bool()> beginCast = [] { return false; };
        /// Makes it small again.
        std::function<void()> endCast = [] {};
    } minimap;
};

inline void AddOperateTip(OperateTipConditionType tip, float seconds = 1)
{
    ControlsServices::Instance().addOperateTip(tip, seconds);
}

} // namespace zolt
