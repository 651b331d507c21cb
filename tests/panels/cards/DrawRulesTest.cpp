#include "panels/cards/DrawRules.h"

#include "feed/model/GeCardData.h"

#include <gtest/gtest.h>

namespace zolt {

namespace {

using Numbers = std::vector<int>;

/// An item costs its tens; those below 10 aren't known.
std::optional<int> Price(int item) { return item < 10 ? std::nullopt : std::optional(item / 10); }

GeCardData DrawOf(const Numbers& items, const Numbers& positions = {}, const Numbers& indexes = {})
{
    GeCardData draw;
    for (const int item : items)
        draw.akJinNangItemTypeID.Add(item);
    for (const int position : positions)
        draw.akVecJinNangSelIndex.Add(position);
    for (const int index : indexes)
        draw.akVecJinNangItemIndex.Add(index);
    return draw;
}

TEST(DrawRules, AFlipBuysTheRackOfItsBagAndStep)
{
    const struct
    {
        const char* bag;
        int step;
        bool isLegion;
        uint32_t rack;
    } cases[] = {
        {"IS03", 0, false, String2ID("IS79")},
        {"IS06", 3, false, String2ID("IS94")},
        {"IS05", 1, true, String2ID("JS04")},
        {"IS03", 0, true, 0},
        {"IS04", 4, false, 0},
        {"IS04", -1, false, 0},
        {"I501", 0, false, 0},
    };
    for (const auto& [bag, step, isLegion, rack] : cases)
        EXPECT_EQ(FlipRackId(static_cast<int>(String2ID(bag)), step, isLegion), rack) << bag << " " << step;
}

TEST(DrawRules, ThePremiumIsTheFirstOfTheDearest)
{
    const std::pair<Numbers, int> cases[] = {
        {{}, 0}, {{0, 0}, 0}, {{0, 20, 51, 50, 30}, 51}, {{20, 5, 0}, 20}, {{5, 90}, 5}};
    for (const auto& [items, premium] : cases)
        EXPECT_EQ(PremiumItem(DrawOf(items), Price), premium) << testing::PrintToString(items);
}

TEST(DrawRules, FlipsOutOfRangeDontCount)
{
    const GeCardData draw = DrawOf({90, 20, 51, 50}, {8, -1, 0, 1, 2, 3, 4, 5}, {0, 0, 4, -1, 1, 3, 2});
    EXPECT_EQ(FlippedCards(draw), (std::vector<DrawnCard>{{2, 1}, {3, 3}, {4, 2}}));
    EXPECT_EQ(BestFlipped(draw, Price), 3);
    EXPECT_EQ(BestFlipped(DrawOf({90}), Price), std::nullopt);
}

TEST(DrawRules, TheRestIsTurnedOnlyWhenItFillsTheTable)
{
    EXPECT_EQ(RemainingCards(DrawOf(Numbers(8, 10), {7, 0, 1, 2, 4, 5}, {0, 1, 2, 3, 4, 6})),
              (std::vector<DrawnCard>{{3, 5}, {6, 7}}));
    EXPECT_TRUE(RemainingCards(DrawOf(Numbers(7, 10), {7}, {0})).empty());
}

} // namespace

} // namespace zolt
