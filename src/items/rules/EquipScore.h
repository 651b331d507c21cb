#pragma once

#include "feed/records/TownRecords.h"
#include "items/rules/ItemLookup.h"
#include "items/rules/ItemRules.h"

#include <span>

namespace zolt {

struct SeEquipScore
{
    float fEquipScore = 0;        // for everything that the player owns
    float fMaxRealEquipScore = 0; // for the equipment that one hero can wear at the same time
};

struct OwnedItems
{
    const ItemRules& rules;
    const ItemPositions& outwardPositions;
    std::span<const SePtlItem> items;
    float petWashScore = 0;
    float otherSkillsScore = 0;
};

/// The scores if every item were strengthened to this level; with 0 each item has its own level.
SeEquipScore EquipScoreOf(const OwnedItems& owned, int level);

} // namespace zolt
