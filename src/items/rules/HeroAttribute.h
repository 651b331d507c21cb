#pragma once

#include "feed/records/TownRecords.h"
#include "items/rules/ItemRules.h"

#include <optional>
#include <span>

namespace zolt {

struct UnitTable;

/// A hero outside a match, with its equipment.
struct EquippedHero
{
    const ItemRules& rules;
    const UnitTable* unit;          // may be null
    std::optional<uint32_t> weapon; // the sub-class of the weapons that the hero can use
    std::span<const SePtlItem> items;
    bool countsSuits;
    const ItemProperties& extra; // added to the results by kind
};

/// The value of an attribute from the hero's row, its items with their skills, cards and strengthening, its
/// suits and a full set.
float AttributeOf(const EquippedHero& hero, ItemDataKind kind);

/// The level of an item's skill, which grows by one with every five levels of strengthening, by at most
/// three.
int GetRealLevel(int level, int strengthening);

} // namespace zolt
