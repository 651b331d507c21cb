// The arithmetic of shields and of a boss's layers.

#include "hud/bars/UIBossHp.h"
#include "hud/bars/UI_HPBase.h"

#include <gtest/gtest.h>

namespace zolt {

namespace {

TEST(Bars, ShieldsFollowTheLifeOrLeanOnTheEnd)
{
    EXPECT_EQ(PlaceShields(50, 200, 25, 50), (ShieldSegments{0.25f, 0.125f, 0.375f, 0.25f}));
    EXPECT_EQ(PlaceShields(150, 200, 25, 50), (ShieldSegments{0.625f, 0.125f, 0.75f, 0.25f}));
    EXPECT_EQ(PlaceShields(10, 200, 900, 0), (ShieldSegments{0, 1, 1, 0}));
    EXPECT_EQ(PlaceShields(0, 0, 5, 5).shieldWidth, 0);
}

TEST(Bars, ABossLosesLayerAfterLayer)
{
    const struct
    {
        float shown, max;
        bool isWorldBoss;
        std::array<int, 4> countCurrentAndColors;
    } kCases[] = {
        {1e6f, 1e6f, false, {9, 9, 0, 1}}, {5e5f, 1e6f, false, {9, 5, 0, 1}},
        {6e5f, 1e6f, false, {9, 6, 3, 4}}, {2e5f, 1e6f, false, {9, 2, 3, 5}},
        {0, 1e6f, false, {9, 1, 5, -1}},   {1e5f, 1e5f, false, {5, 5, 0, 1}},
        {1e5f, 1e5f, true, {1, 1, 5, -1}},
    };
    for (const auto& each : kCases) {
        const BossLayers layers = BossLayers::Of(each.shown, each.max, 200000, each.isWorldBoss);
        EXPECT_EQ((std::array{layers.count, layers.current, layers.color, layers.colorBelow}),
                  each.countCurrentAndColors)
            << each.shown;
    }
    EXPECT_NEAR(BossLayers::Of(5e5f, 1e6f, 200000, false).fill, 0.5f, 1e-4f);
}

} // namespace

} // namespace zolt
