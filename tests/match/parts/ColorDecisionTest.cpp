#include "match/parts/ColorDecision.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

constexpr uint32_t kRed = 0xFFFF0000;

uint32_t ColorOf(ColorSources& sources, const ColorFacts& facts, int milliseconds = 0)
{
    return DecideColor(sources, facts, milliseconds).color;
}

TEST(ColorDecision, EachSourceGivesWayToThoseBeforeIt)
{
    ColorSources sources{
        .alphaTimeLeft = 1000, .tint = {.to = kRed, .timeLeft = 100}, .deathFade = {1, 5, 2}};
    ColorFacts facts{true, true, true, true, true, 0xFF00FF00, true, true, 3};
    EXPECT_EQ(ColorOf(sources, facts), 0xFF8080EE);
    facts.isFrozen = false;
    EXPECT_EQ(ColorOf(sources, facts), 0x77DD0000u);
    facts.isSpecialIllusion = false;
    EXPECT_EQ(ColorOf(sources, facts), 0xDD60CC40);
    facts.isOwnIllusion = false;
    EXPECT_EQ(ColorOf(sources, facts), 0x50FFFFFFu);
    facts.isHalfTransparent = false;
    EXPECT_EQ(ColorOf(sources, facts, 500), 0xA8FFFFFF);
    EXPECT_EQ(ColorOf(sources, facts, 500), 0x50FFFFFFu);
    EXPECT_EQ(ColorOf(sources, facts), 0xFF00FF00);
    facts.buffTint.reset();
    EXPECT_EQ(ColorOf(sources, facts, 100), kRed);
    EXPECT_EQ(ColorOf(sources, facts), 0x00FFFFFFu) << "the corpse has faded";
    facts.isDead = facts.isOnlyForItsOwner = false;
    EXPECT_EQ(ColorOf(sources, facts), COLOR_DEFAULT);

    EXPECT_EQ(ColorOf(sources, {.isFrozen = true}), 0x508080EEu);
    EXPECT_EQ(ColorOf(sources, {.isOwnIllusion = true}), 0x508080FFu);
    EXPECT_EQ(ColorOf(sources, {.isOnlyForItsOwner = true}), 0x00FFFFFFu);
}

TEST(ColorDecision, ATimedTintFadesInAndIsHeld)
{
    ColorSources sources{.tint = {COLOR_DEFAULT, kRed, 500, 500, 2000, 1.5f}};
    EXPECT_NEAR(ColorOf(sources, {}, 250) & 0xFF, 127, 1);
    EXPECT_EQ(DecideColor(sources, {}, 250), (UnitColor{kRed, 1.5f}));
    EXPECT_EQ(ColorOf(sources, {}, 1500), kRed);
    EXPECT_EQ(DecideColor(sources, {}, 16), UnitColor());
}

} // namespace
} // namespace zolt
