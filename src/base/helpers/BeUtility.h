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
TargetProperties TranslateSkillTargetType(uint32_t skillTargetFlag);

/// The sprite of the frame around an item of this quality; empty for other levels.
std::string_view GetQualitySprite(uint32_t qualityLevel);

// The names of the buffs that can hold a hero, as keys of the table of texts.
inline constexpr uint64_t zt002 = String2ULongId("ZT002");
inline constexpr uint64_t zt003 = String2ULongId("ZT003");
inline constexpr uint64_t zt004 = String2ULongId("ZT004");
inline constexpr uint64_t zt005 = String2ULongId("ZT005");
inline constexpr uint64_t zt006 = String2ULongId("ZT006");
inline constexpr uint64_t zt007 = String2ULongId("ZT007");
inline constexpr uint64_t zt008 = String2ULongId("ZT008");
inline constexpr uint64_t zt009 = String2ULongId("ZT009");
inline constexpr uint64_t zt011 = String2ULongId("ZT011"); // transformed into something else
inline constexpr uint64_t zt012 = String2ULongId("ZT012");

/// The same, the most important first.
inline constexpr uint64_t kOverheadBuffNames[] = {zt002, zt004, zt003, zt008, zt005,
                                                  zt006, zt007, zt009, zt011, zt012};

} // namespace zolt
