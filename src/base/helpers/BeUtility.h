#pragma once

#include "base/text/Ids.h"

#include <cstdint>
#include <string_view>

/// Small facts about units, skills and items that the rooms of a match share.
namespace zolt {

enum BeUnitStaticProperty : uint32_t
{
    BUSP_CLASS_NORMAL = 0x1,
    BUSP_CLASS_HERO = 0x2,
    BUSP_CLASS_BUILDING = 0x4,
    BUSP_PROP_NONE = 0x20,
    BUSP_PROP_MACHINE = 0x40,
    BUSP_PROP_GUARD = 0x100,
    BUSP_PROP_ANCIENT = 0x200,
    BUSP_WEAPON_MELEE = 0x400,
    BUSP_WEAPON_MISSILE = 0x800,
    BUSP_CLASS_BOSS = 0x2000,
    BUSP_CLASS_YEGUAI = 0x4000,
    BUSP_CLASS_ZDYEGUAI = 0x8000
};

enum BeUnitDynamicProperty : uint32_t
{
    BUDP_SUMMON = 0x1,
    BUDP_NOTSUMMON = 0x2,
    BUDP_CAMP_ENEMY = 0x4,
    BUDP_CAMP_NATURE = 0x8,
    BUDP_CAMP_SELF = 0x10,
    BUDP_CAMP_ALLY = 0x20,
    BUDP_INVISIBLE = 0x40,
    BUDP_VISION_OUTSIGHT = 0x80,
    BUDP_DEAD = 0x100,
    BUDP_ALIVE = 0x200,
    BUDP_MAGIC_IMMUNITY = 0x400,
    BUDP_PHYSIC_IMMUNITY = 0x800,
    BUDP_INVINCIBLE = 0x1000,
    BUDP_CASTER = 0x2000,
    BUDP_NOTCASTER = 0x4000
};

/// The properties that a unit may have to be a valid target.
struct TargetProperties
{
    uint32_t iStaticProcFlag; // of BeUnitStaticProperty
    uint32_t iDynaPropFlag;   // of BeUnitDynamicProperty
};
/// Converts the target flags of a skill's row, M_SKILLTABLE_TARGETTYPE.
TargetProperties TranslateSkillTargetType(uint32_t iSkillTargetFlag);

/// The sprite of the frame around an item of this quality; empty for other levels.
std::string_view GetQualitySprite(uint32_t qualityLevel);

/// The buffs whose names are shown over a unit's head, the most important first.
inline constexpr uint64_t kOverheadBuffNames[] = {
    String2ULongId("ZT002"), String2ULongId("ZT004"), String2ULongId("ZT003"), String2ULongId("ZT008"),
    String2ULongId("ZT005"), String2ULongId("ZT006"), String2ULongId("ZT007"), String2ULongId("ZT009"),
    String2ULongId("ZT011"), String2ULongId("ZT012")};

} // namespace zolt
