#pragma once

#include "feed/records/TownRecords.h"
#include "items/rules/ItemLookup.h"
#include "items/rules/ItemRules.h"

#include <span>

namespace zolt {

struct SeEquipScore
{
    float fEquipScore = 0;        // of all that is owned
    float fMaxRealEquipScore = 0; // of what one hero can wear at once
};

struct OwnedItems
{
    const ItemRules& rules;
    const ItemPositions& outwardPositions;
    std::span<const SePtlItem> items;
    float petWashScore = 0;
    float otherSkillsScore = 0;
};

/// As if every item were strengthened to a level; at 0 each counts as it is.
SeEquipScore EquipScoreOf(const OwnedItems& owned, int level);

} // namespace zolt
