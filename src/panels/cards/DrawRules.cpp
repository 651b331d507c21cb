#include "panels/cards/DrawRules.h"

#include "feed/model/GeCardData.h"

#include <algorithm>

namespace zolt {

namespace {

using Racks = std::array<std::array<std::string_view, 4>, kBagKinds.size()>; // the racks by bag and step
constexpr Racks kRacks = {{{"IS79", "IS80", "IS81", "IS82"},
                           {"IS83", "IS84", "IS85", "IS86"},
                           {"IS87", "IS88", "IS89", "IS90"},
                           {"IS91", "IS92", "IS93", "IS94"}}};
constexpr Racks kLegionRacks = {{{},
                                 {"JG33", "JG34", "JG35", "JG36"},
                                 {"JS03", "JS04", "JS05", "JS06"},
                                 {"JG37", "JG38", "JG39", "JG40"}}};

bool IsDearer(int item, int other, const PriceOf& priceOf)
{
    const std::optional<int> price = priceOf(item), otherPrice = priceOf(other);
    return price && otherPrice && *price > *otherPrice;
}

/// The numbers below `end` that the list doesn't contain.
std::vector<int> Missing(const ZoltList<int32_t>& list, int end)
{
    std::vector<int> missing;
    for (int number = 0; number < end; ++number)
        if (!list.Contains(number)) missing.push_back(number);
    return missing;
}

} // namespace

uint32_t FlipRackId(int bagKind, int step, bool isLegionMap)
{
    const auto kind = static_cast<size_t>(std::ranges::find(kBagKinds, bagKind) - kBagKinds.begin());
    if (kind == kBagKinds.size() || step < 0 || step >= std::ssize(kRacks[kind])) return 0;
    const std::string_view rack = (isLegionMap ? kLegionRacks : kRacks)[kind][static_cast<size_t>(step)];
    return rack.empty() ? 0 : String2ID(rack);
}

int PremiumItem(const GeCardData& draw, const PriceOf& priceOf)
{
    int premium = 0;
    for (const int item : draw.akJinNangItemTypeID)
        if (premium == 0 || IsDearer(item, premium, priceOf)) premium = item;
    return premium;
}

std::vector<DrawnCard> FlippedCards(const GeCardData& draw)
{
    std::vector<DrawnCard> cards;
    for (int i = 0; i < std::min(draw.akVecJinNangSelIndex.Count(), draw.akVecJinNangItemIndex.Count());
         ++i) {
        const DrawnCard card{draw.akVecJinNangSelIndex[i], draw.akVecJinNangItemIndex[i]};
        if (card.position >= 0 && card.position < kCardsOnTable && card.itemIndex >= 0 &&
            card.itemIndex < draw.akJinNangItemTypeID.Count())
            cards.push_back(card);
    }
    return cards;
}

std::optional<int> BestFlipped(const GeCardData& draw, const PriceOf& priceOf)
{
    const auto& items = draw.akJinNangItemTypeID;
    std::optional<int> best;
    for (const DrawnCard& card : FlippedCards(draw))
        if (!best || IsDearer(items[card.itemIndex], items[*best], priceOf)) best = card.itemIndex;
    return best;
}

std::vector<DrawnCard> RemainingCards(const GeCardData& draw)
{
    const std::vector<int> positions = Missing(draw.akVecJinNangSelIndex, kCardsOnTable);
    const std::vector<int> items = Missing(draw.akVecJinNangItemIndex, draw.akJinNangItemTypeID.Count());
    std::vector<DrawnCard> cards;
    if (positions.size() != items.size()) return cards;
    for (size_t i = 0; i < positions.size(); ++i)
        cards.push_back({positions[i], items[i]});
    return cards;
}

} // namespace zolt
