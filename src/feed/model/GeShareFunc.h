#pragma once

#include <string>

namespace zolt {

/// Tables that the match and the town share.
struct GeShareFunc
{
    /// The name of the node for an attachment (BeAttachPos); "-" for none.
    static const std::string& GetAttachName(int attachPos);
    /// The name of the animation for an action (BeActionName); "-" for none.
    static const std::string& GetActionName(int action);
    /// The share of an attack type's damage that an armour type lets through.
    static float GetAttackArmorScale(int attack, int armor);
};

} // namespace zolt
