#pragma once

#include "feed/records/TownRecords.h"
#include "items/rules/ItemRules.h"

#include <optional>
#include <span>

namespace zolt {

struct UnitTable;

/// A hero outside a match, with all that it wears.
struct EquippedHero
{
    const ItemRules& rules;
    const UnitTable* unit;          // may be null
    std::optional<uint32_t> weapon; // the sub-class of the weapons that it can wield
    std::span<const SePtlItem> items;
    bool countsSuits;
    const ItemProperties& extra; // added to the result of their kind
};

/// What the hero's row gives, with its items, their skills, cards and strengthening, its suits and a full
/// set.
float AttributeOf(const EquippedHero& hero, ItemDataKind kind);

/// The level of an item's skill, which grows with every five levels of strengthening, up to three.
int GetRealLevel(int level, int strengthening);

} // namespace zolt
