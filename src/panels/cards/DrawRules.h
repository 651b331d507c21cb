#pragma once

#include "base/text/Ids.h"

#include <array>
#include <functional>
#include <optional>
#include <vector>

/// The rules of the card draw, without a window. What the server sent is not trusted to be in range.
namespace zolt {

struct GeCardData;

inline constexpr int kCardsOnTable = 8;
inline constexpr std::array<int, 4> kBagKinds = {String2ID("IS03"), String2ID("IS04"), String2ID("IS05"),
                                                 String2ID("IS06")};

/// What an item costs; nothing for one that isn't known.
using PriceOf = std::function<std::optional<int>(int item)>;

/// A place on the table and the index of its item among those that were drawn.
struct DrawnCard
{
    int position = 0;
    int itemIndex = 0;
    bool operator==(const DrawnCard&) const = default;
};

/// The entry of the rack that a flip buys, by the bag and the flips made so far; 0 where there is none.
uint32_t FlipRackId(int bagKind, int step, bool isLegionMap);

/// The dearest item of the draw, the first among equals; 0 where there is none.
int PremiumItem(const GeCardData& draw, const PriceOf& priceOf);

/// In the order of the flips.
std::vector<DrawnCard> FlippedCards(const GeCardData& draw);
/// The index of the dearest item that was flipped, the first among equals.
std::optional<int> BestFlipped(const GeCardData& draw, const PriceOf& priceOf);
/// The hidden items dealt to the face-down places in order; none unless there are as many of both.
std::vector<DrawnCard> RemainingCards(const GeCardData& draw);

} // namespace zolt
