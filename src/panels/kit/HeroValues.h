#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace zolt {

class GeUnit;
class ValueBar;
struct UnitTable;

/// The damage as "40-50", with the bonus behind it in green.
std::string DamageText(const GeUnit& hero);

/// Shows a level beside the highest one of the local player's hero, which others may exceed.
void ShowLevel(ValueBar& bar, int level);

struct HeroAttribute
{
    uint32_t primary; // the value in the unit's row
    std::string_view sprite;
    std::string title; // green for the hero's primary one
    std::string value; // with its bonus
    float total;
};

/// Strength, agility and intelligence. While the match has sent no base value for a seat, the row's is used.
std::array<HeroAttribute, 3> AttributesOf(const GeUnit& hero, int seat, const UnitTable& row);

} // namespace zolt
