#include "panels/shop/ShopKinds.h"

#include "base/text/IdSets.h"
#include "tables/rows/RaceShopDataTable.h"

namespace zolt {

std::optional<ShopType> KindOfShop(const ShopFacts& shop)
{
    using enum ShopType;
    const auto is = [&](auto... ids) { return IsOneOf(shop.type, {ids...}); };
    if (shop.isOwnCamp && !shop.hasBigShop && shop.property & RACESHOPDATA_PROPERTY_BIGSHOP)
        return shop.property & RACESHOPDATA_PROPERTY_NODISTANCELIMIT ? BigWideShop : BigShop;

    const bool isWild = shop.property & RACESHOPDATA_PROPERTY_WILDSHOP;
    const bool isBatMan = (shop.isGuanDuMap && is("B070")) || (shop.isGuanDuCorpsMap && is("GH55"));
    if (shop.isOwnCamp && isBatMan && isWild) return BatMan;
    if ((isWild && is("B066")) || is("B067", "GH70", "GH78")) return WildTowerShop;
    if ((isWild && !is("US30")) || is("B066")) return WildShop;
    return std::nullopt;
}

bool IsBaseStationOf(int camp, uint32_t type)
{
    return (camp == 1 && IsOneOf(type, {"B007", "B056"})) || (camp == 2 && IsOneOf(type, {"B015", "B063"}));
}

} // namespace zolt
