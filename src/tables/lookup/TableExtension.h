#pragma once

#include "base/math/Numbers.h"
#include "tables/rows/HeroSkinConfigTable.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/MapInfoTable.h"
#include "tables/rows/SkillTable.h"

#include <cstdint>

/// Common questions about a row. One that is missing has none of what is asked for.
namespace zolt {

inline bool HasProperty(const ItemTable* row, uint32_t flags) { return row && row->uiItemProperty & flags; }
inline bool HasProperty(const SkillTable* row, uint32_t flags) { return row && row->uiSkillProperty & flags; }
inline bool HasProperty(const MapInfoTable* row, uint32_t flags) { return row && row->uiProperty & flags; }
inline bool HasProperty(const HeroSkinConfigTable* row, uint32_t flags)
{
    return row && row->uiProperty & flags;
}

/// The skill that this one derives from, which can be itself.
inline uint32_t GetOriginTypeID(const SkillTable* row)
{
    if (!row) return 0;
    return row->uiOriginTypeID ? row->uiOriginTypeID : row->uiTypeID;
}

/// Whether a skill is for its caster, for allies or for both, and for nobody else.
inline bool IsTargetOnlyToSelf(const SkillTable* row)
{
    constexpr uint32_t kFriends = SKILL_TARGETTYPE_YOUJUN | SKILL_TARGETTYPE_SELF;
    return row && row->uiTargetType != 0 && (row->uiTargetType & ~kFriends) == 0;
}

/// Level 0 is the first one. A level that the skill doesn't have costs nothing.
inline int GetSkillMana(const SkillTable& row, int level) { return toInt(row.fManaSpend.At(level)); }

} // namespace zolt
