#pragma once

#include "controls/operates/OperateTypes.h"

namespace zolt {

// The three ways to number buttons. Each type converts to an int, but none converts to another by itself.

/// A skill slot of the hero (BeHeroSkillPos), or an item slot.
enum LogicSlot : int
{
};
/// The position of a button: from its skill's row, or its item slot.
enum UiPosition : int
{
};
/// An index of the player's skill data, in which the items' skills follow the hero's.
enum DataSlot : int
{
};

/// Identifies a button by its kind and its slot.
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
