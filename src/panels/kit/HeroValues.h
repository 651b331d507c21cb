#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace zolt {

class GeUnit;
struct UnitTable;

/// "40-50", and in green what comes on top.
std::string DamageText(const GeUnit& hero);

struct HeroAttribute
{
    uint32_t primary; // as the unit's row names it
    std::string_view sprite;
    std::string title; // green for the hero's primary one
    std::string value; // with its bonus
    float total;
};

/// Strength, agility and intelligence. Until the match has told a seat's base value, the row's stands in.
std::array<HeroAttribute, 3> AttributesOf(const GeUnit& hero, int seat, const UnitTable& row);

} // namespace zolt
