#pragma once

#include "base/text/Ids.h"

#include <array>
#include <functional>
#include <optional>
#include <vector>

/// The rules of the card draw, without a window. They accept data of the server that is out of range.
namespace zolt {

struct GeCardData;

inline constexpr int kCardsOnTable = 8;
inline constexpr std::array<int, 4> kBagKinds = {String2ID("IS03"), String2ID("IS04"), String2ID("IS05"),
                                                 String2ID("IS06")};

/// The price of an item; nothing for an unknown item.
using PriceOf = std::function<std::optional<int>(int item)>;

/// A place on the table, and the index of its item among the drawn items.
struct DrawnCard
{
    int position = 0;
    int itemIndex = 0;
    bool operator==(const DrawnCard&) const = default;
};

/// The entry of the rack for the next flip, after so many flips; 0 when there is none.
uint32_t FlipRackId(int bagKind, int step, bool isLegionMap);

/// The most expensive item of the draw, the first one of equal price; 0 when there is none.
int PremiumItem(const GeCardData& draw, const PriceOf& priceOf);

/// The flipped cards, in the order of the flips.
std::vector<DrawnCard> FlippedCards(const GeCardData& draw);
/// The index of the most expensive item that was flipped, the first one of equal price.
std::optional<int> BestFlipped(const GeCardData& draw, const PriceOf& priceOf);
/// Deals the hidden items to the face-down places, in order. Empty when there aren't as many items as places.
std::vector<DrawnCard> RemainingCards(const GeCardData& draw);

} // namespace zolt
