#pragma once

#include "hud/buttons/UISkillButtonId.h"

#include <array>

namespace zolt {

enum class SkillRole
{
    Hero,
    Attribute, // has no button
    Teleport,
    PuYuan, // replaces one of the hero's first three
    Extend,
    Light // is on an item slot
};

/// The role of each position of the panel, in the order of BeHeroSkillPos.
inline constexpr std::array kSkillRoles = [] {
    using enum SkillRole;
    return std::array{Hero,   Hero,   Hero,   Hero,   Attribute, Teleport, Teleport, PuYuan,
                      PuYuan, PuYuan, Extend, Extend, Light,     Light,    Extend,   Extend};
}();
inline constexpr int MaxSkillNum = kSkillRoles.size();
inline constexpr UiPosition kUltimatePosition{3};

constexpr bool HasRole(int index, SkillRole role)
{
    return index >= 0 && index < MaxSkillNum && kSkillRoles[static_cast<size_t>(index)] == role;
}
constexpr bool LooksLikeAnItem(UiPosition position)
{
    return HasRole(position, SkillRole::Teleport) || HasRole(position, SkillRole::Extend);
}

} // namespace zolt
