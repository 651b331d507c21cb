#pragma once

#include <cstdint>
#include <optional>

namespace zolt {

enum class ShopType
{
    BigShop,
    BigWideShop, // sells to heroes at any distance
    WildShop,
    WildTowerShop,
    BatMan
};

/// A unit that sells.
struct WildUnit
{
    int iLogicID = 0;
    int iTypeID = 0;
    ShopType eType = ShopType::BigShop;
};

/// The facts that decide the kind of a shop. The unit has a row in the table of shops.
struct ShopFacts
{
    uint32_t type = 0;
    uint32_t property = 0; // M_RACESHOPDATATABLE_PROPERTY
    bool isOwnCamp = false;
    bool hasBigShop = false; // the player already has a big shop
    bool isGuanDuMap = false, isGuanDuCorpsMap = false;
};

/// Returns nothing for a unit that isn't a shop after all.
std::optional<ShopType> KindOfShop(const ShopFacts& shop);

bool IsBaseStationOf(int camp, uint32_t type);

} // namespace zolt
