#pragma once

#include <cstdint>

namespace zolt {

/// The kind of the slot of an operate.
enum class AttackFromType
{
    ItemSkill = 0,
    Skill = 1,
    Attack = 3
};

enum class TargetType : uint8_t
{
    Unit = 0,
    Range = 3 // a point of the ground
};

// Operate types beside those of the skill table, E_SKILLTABLE_OPERATETYPE.
constexpr int kAttackOperateType = 100;
constexpr int kStageOperateType = 101;
constexpr int kStageMoveOperateType = 102;

/// The slots from here on are the player's items.
constexpr int kFirstItemSlot = 16;

} // namespace zolt
