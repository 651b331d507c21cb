#include "town/map/TownGrid.h"
#include "town/movement/Steps.h"

#include <gtest/gtest.h>
#include <numbers>

namespace zolt {

namespace {

constexpr float kHalf = std::numbers::pi_v<float>;

struct Spot final : IGridMgrUnit
{
    explicit Spot(Vector2 where) : place(where) {}
    Vector2 Pos() const override { return place; }

    Vector2 place;
};
using Spots = std::vector<std::shared_ptr<Spot>>;

Spots Around(const TownGrid& grid, Vector2 place, int cells, float metres)
{
    Spots found;
    grid.GetUnitsByVision(place, cells, metres, found);
    return found;
}

TEST(TownGrid, FindsByColumnRowAndArrivalWithinTheDistance)
{
    TownGrid grid({100, 100}, {25, 25});
    Spots spots;
    for (const Vector2 place : {Vector2{112, 101}, {101, 112}, {103, 100}, {100, 100}})
        ASSERT_TRUE(grid.AddUnit(spots.emplace_back(std::make_shared<Spot>(place))));
    EXPECT_FALSE(grid.AddUnit(spots[0]));
    EXPECT_FALSE(grid.AddUnit(std::make_shared<Spot>(Vector2{121, 100}))) << "only whole cells count";
    EXPECT_FALSE(grid.AddUnit(std::make_shared<Spot>(Vector2{99.99f, 100})));

    EXPECT_EQ(Around(grid, {100, 100}, 1, 15), (Spots{spots[2], spots[3], spots[1], spots[0]}));
    EXPECT_EQ(Around(grid, {100, 100}, 0, 15), (Spots{spots[2], spots[3]}));
    EXPECT_EQ(Around(grid, {100, 100}, 1, 3), Spots{spots[3]});
    Spots others;
    grid.GetUnitsByVision(*spots[3], 0, 15, others);
    EXPECT_EQ(others, Spots{spots[2]});
}

TEST(TownGrid, TakesAUnitBackThatHadLeftIt)
{
    TownGrid grid({}, {20, 20});
    const auto spot = std::make_shared<Spot>(Vector2{15, 5});
    EXPECT_FALSE(grid.MoveUnit(spot));
    spot->place = {50, 5};
    EXPECT_FALSE(grid.MoveUnit(spot));
    EXPECT_EQ(Around(grid, {}, 1, 100), Spots());
    spot->place = {5, 5};
    EXPECT_TRUE(grid.MoveUnit(spot));
    EXPECT_FALSE(grid.MoveUnit(spot));
    EXPECT_EQ(Around(grid, {}, 1, 100), Spots{spot});
}

TEST(TownGrid, ATownWithoutLimitsHasItsPeople)
{
    for (const float size : {1e7f, std::numeric_limits<float>::infinity()}) {
        TownGrid grid({}, {size, size});
        const auto spot = std::make_shared<Spot>(Vector2{2000, 30});
        EXPECT_TRUE(grid.AddUnit(spot));
        EXPECT_EQ(Around(grid, {2000, 30}, 1, 100), Spots{spot});
    }
}

TEST(Steps, ATurnBlendsTheRotationsTheShortWayRound)
{
    const struct
    {
        float face, target, degrees, expected;
    } cases[] = {{0, 1, 0, 0},
                 {0, 1, 500, 1},
                 {1, 1, 0, 1},
                 {0, kHalf / 2, 45, kHalf / 4},
                 {0, kHalf / 2, 22.5f, 0.37696f}, // an even turn would be at 0.3927
                 {0, kHalf, 500, -kHalf},
                 {-3, 3, 500, 3 - 2 * kHalf}};
    for (const auto& turn : cases)
        EXPECT_NEAR(TurnTowards(turn.face, turn.target, turn.degrees), turn.expected, 1e-4)
            << turn.target << " " << turn.degrees;
}

TEST(Steps, TheProbeRaisesTheShorterPartOfAStep)
{
    const std::pair<Vector2, Vector2> cases[] = {{{10, 0}, {32, 0}},   {{0, -10}, {0, -32}},
                                                 {{8, 16}, {32, 64}},  {{1, 20}, {1, 20}},
                                                 {{40, 50}, {40, 50}}, {{0, 0}, {0, 0}}};
    for (const auto& [step, probe] : cases)
        EXPECT_EQ(ProbeOf(step), probe) << step.x << " " << step.y;
}

} // namespace

} // namespace zolt
