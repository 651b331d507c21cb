#pragma once

#include <cstdint>
#include <optional>

namespace zolt {

enum class ShopType
{
    BigShop,
    BigWideShop, // sells at any distance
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

/// What decides the kind of a unit that has a row among the shops.
struct ShopFacts
{
    uint32_t type = 0;
    uint32_t property = 0; // M_RACESHOPDATATABLE_PROPERTY
    bool isOwnCamp = false;
    bool hasBigShop = false; // the player has one already
    bool isGuanDuMap = false, isGuanDuCorpsMap = false;
};

/// Null for a unit that is no shop after all.
std::optional<ShopType> KindOfShop(const ShopFacts& shop);

bool IsBaseStationOf(int camp, uint32_t type);

} // namespace zolt
