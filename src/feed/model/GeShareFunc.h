#pragma once

#include <string>

namespace zolt {

/// Tables that the match and the town share.
struct GeShareFunc
{
    /// The node of a model that something is attached to (BeAttachPos), "-" for none.
    static const std::string& GetAttachName(int attachPos);
    /// The animation of an action (BeActionName), "-" for none.
    static const std::string& GetActionName(int action);
    /// How much of the damage of an attack type gets through a type of armour.
    static float GetAttackArmorScale(int attack, int armor);
};

} // namespace zolt
