#pragma once

#include "controls/operates/OperateTypes.h"

namespace zolt {

// The three ways to count buttons. Each reads as a number, and none turns into another by itself.

/// A skill slot of the hero (BeHeroSkillPos), or an item slot.
enum LogicSlot : int
{
};
/// Where a button stands: what its skill's row says, or its item slot.
enum UiPosition : int
{
};
/// Into the player's skill data, in which the items' skills follow the hero's.
enum DataSlot : int
{
};

/// Whose button it is.
struct UISkillButtonId
{
    static constexpr bool kIsValue = true;

    AttackFromType From = AttackFromType::Skill;
    LogicSlot LogicIndex{};

    DataSlot DataArrayIndex() const
    {
        return DataSlot{LogicIndex + (From == AttackFromType::Skill ? 0 : kFirstItemSlot)};
    }
    bool operator==(const UISkillButtonId&) const = default;
};

} // namespace zolt
