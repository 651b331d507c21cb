#pragma once

#include "base/math/Numbers.h"
#include "tables/rows/HeroSkinConfigTable.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/MapInfoTable.h"
#include "tables/rows/SkillTable.h"

#include <algorithm>
#include <cstdint>

/// Queries about a row, which may be null. A null row has no properties, no origin and no target.
namespace zolt {

inline bool HasProperty(const ItemTable* row, uint32_t flags) { return row && row->uiItemProperty & flags; }
inline bool HasProperty(const SkillTable* row, uint32_t flags) { return row && row->uiSkillProperty & flags; }
inline bool HasProperty(const MapInfoTable* row, uint32_t flags) { return row && row->uiProperty & flags; }
inline bool HasProperty(const HeroSkinConfigTable* row, uint32_t flags)
{
    return row && row->uiProperty & flags;
}

/// Returns the skill from which this one derives, or the skill itself when it derives from none.
inline uint32_t GetOriginTypeID(const SkillTable* row)
{
    if (!row) return 0;
    return row->uiOriginTypeID ? row->uiOriginTypeID : row->uiTypeID;
}

/// Returns whether a skill can only target its caster or allies.
inline bool IsTargetOnlyToSelf(const SkillTable* row)
{
    constexpr uint32_t kFriends = SKILL_TARGETTYPE_YOUJUN | SKILL_TARGETTYPE_SELF;
    return row && row->uiTargetType != 0 && (row->uiTargetType & ~kFriends) == 0;
}

/// Returns the number of a skill's levels, for loops over them: at most 255, since messages hold a level in a
/// byte.
inline int LevelsOf(const SkillTable& row) { return std::min(row.iSkillMaxLevel, 255); }

/// Returns the mana cost at a level, which counts from 0. It is 0 for a level that the skill doesn't have.
inline int GetSkillMana(const SkillTable& row, int level) { return toInt(row.fManaSpend.At(level)); }

} // namespace zolt
