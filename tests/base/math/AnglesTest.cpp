/*
 * Checks the geometry helpers, and with them two small tables of game data and the list of extreme
 * samples. Most tests run rows of input and expected results, chosen at borders, where a changed
 * comparison would show first. Shapes are also tested turned round or with their corners in the
 * opposite order, since neither may change the answer.
 */
#include "base/math/Angles.h"
#include "base/helpers/BeUtility.h"
#include "base/math/Shapes.h"
#include "base/probe/Samples.h"

#include <gtest/gtest.h>

#include <array>
#include <limits>

namespace zolt {
namespace {

constexpr float kInfinity = std::numeric_limits<float>::infinity();

TEST(Angles, WrapIntoATurn)
{
    // The shorter way round is taken: 3.5 is more than half a turn, so the result is about -2.78.
    EXPECT_FLOAT_EQ(AntiClockWiseDelta(0, 3.5f), 3.5f - kFullTurn);
    EXPECT_FLOAT_EQ(AntiClockWiseDelta(1, 0), -1);
    EXPECT_NEAR(AdjustRadian(-20), -20 + 3 * kFullTurn, 1e-5f);
    // The range holds -pi but not pi, so each direction has one value.
    EXPECT_EQ(AdjustRadian(kPi), kPi - kFullTurn);
    // Angles too large to be wrapped with any meaning give 0 instead of NaN or noise.
    for (const float tooFar : {kInfinity, -kInfinity, 1e30f})
        EXPECT_EQ(AdjustRadian(tooFar), 0);
}

TEST(Angles, LieInAnArc)
{
    // An arc runs anticlockwise from its start, which belongs to it, to its end, which doesn't;
    // equal ends make it empty. From 3 to -3 it crosses pi and so leaves out 0. An angle of 6 is
    // about -0.28 and lies between -1 and 1.
    const struct
    {
        float start, end, angle;
        bool isBetween;
    } cases[] = {
        {0, 1, 0, true},    {0, 1, 1, false},         {0, 1, 0.5f + kFullTurn, true},
        {3, -3, kPi, true}, {3, -3, 0, false},        {1, 1, 1, false},
        {-1, 1, 6, true},   {kInfinity, 1, 0, false}, {0, 1, 1e30f, true},
    };
    for (const auto& [start, end, angle, isBetween] : cases)
        EXPECT_EQ(IsAngleBetween(start, end, angle), isBetween) << start << ' ' << end << ' ' << angle;
}

TEST(Angles, AParabolaPassesThroughItsPoints)
{
    // Halfway, at x = 50, -0.008 * 2500 + 0.8 * 50 = 20, the height of the middle point.
    const Parabola flight = GetParabolaParamater(0, 0, 50, 20, 100, 0);
    EXPECT_NEAR(flight.a, -0.008f, 1e-6f);
    EXPECT_NEAR(flight.b, 0.8f, 1e-6f);
    EXPECT_NEAR(flight.c, 0, 1e-6f);
}

TEST(Shapes, TrianglesHoldTheirBorder)
{
    const struct
    {
        int x, y;
        bool isInside;
    } cases[] = {{1, 1, true}, {5, 5, true}, {10, 0, true}, {11, 0, false}, {6, 6, false}, {-1, 5, false}};
    for (const auto& [x, y, isInside] : cases) {
        EXPECT_EQ(IsInTriangle(0, 0, 10, 0, 0, 10, x, y), isInside) << x << ' ' << y;
        EXPECT_EQ(IsInTriangle(0, 0, 0, 10, 10, 0, x, y), isInside) << x << ' ' << y;
    }
    // Products of such distances reach 4e12, far more than 32 bits hold, so the sums need a wider
    // type.
    constexpr int kFar = 1'000'000;
    EXPECT_TRUE(IsInTriangle(-kFar, -kFar, kFar, -kFar, 0, kFar, 0, 0));
    EXPECT_FALSE(IsInTriangle(-kFar, -kFar, kFar, -kFar, 0, kFar, kFar, kFar));
    EXPECT_TRUE(IsInQuadrangle(0, 0, 0, 10, 10, 10, 10, 0, 10, 10));
    EXPECT_FALSE(IsInQuadrangle(0, 0, 0, 10, 10, 10, 10, 0, 11, 5));
}

TEST(Shapes, ARectangleGrowsByTheRadiusOfAUnit)
{
    // The rectangle starts at the origin, reaches 200 ahead and 50 to each side. A radius of 10
    // widens it with round corners: (-9, 55) is about 10.3 from the corner (0, 50) and so outside,
    // though it is within 10 of each edge's line.
    const struct
    {
        float x, y, radius;
        bool isInside;
    } cases[] = {
        {100, 0, 0, true},  {0, 49, 0, true},  {-1, 0, 0, false},   {0, 51, 0, false},   {-9, 0, 10, true},
        {205, 0, 10, true}, {0, 59, 10, true}, {-9, 55, 10, false}, {100, 58, 10, true},
    };
    for (const auto& [x, y, radius, isInside] : cases) {
        EXPECT_EQ(IsInRect(x, y, 0, 0, 100, 200, 0, radius), isInside) << x << ' ' << y;
        // The same, facing along y.
        EXPECT_EQ(IsInRect(-y, x, 0, 0, 100, 200, kPi / 2, radius), isInside) << x << ' ' << y;
    }
}

TEST(Samples, KeepTheLargestAndTheSmallest)
{
    using Values = std::array<int, 3>;
    const struct
    {
        bool isLargest;
        std::array<int, 5> given;
        std::array<Values, 5> kept;
    } cases[] = {
        {true, {5, 7, 6, 6, 4}, {{{5, 5, 5}, {7, 5, 5}, {7, 6, 5}, {7, 6, 6}, {7, 6, 6}}}},
        {false, {5, 3, 4, 1, 3}, {{{5, 5, 5}, {5, 5, 3}, {5, 4, 3}, {4, 3, 1}, {3, 3, 1}}}},
    };
    // The first value fills all three places, and the list stays in falling order. For the
    // largest, a new value pushes out the last; for the smallest, it pushes out the first, as when
    // 1 turns 5, 4, 3 into 4, 3, 1.
    for (const auto& [isLargest, given, kept] : cases) {
        Values values{};
        for (size_t i = 0; i < given.size(); ++i) {
            CollectSortingValues(given[i], isLargest, values);
            EXPECT_EQ(values, kept[i]) << i;
        }
    }
}

TEST(BeUtility, TranslatesTheTargetsOfASkill)
{
    const struct
    {
        uint32_t flags, fixed, changing;
    } cases[] = {{0, 0, 3}, {1 << 4, 0xC000, 3}, {1 << 7 | 1 << 23, 0, 0x207}, {0xFFFFFFFF, 0xEF47, 0x7FFF}};
    // The two lowest changing bits are set in each row, even when no flag is given.
    for (const auto& [flags, fixed, changing] : cases) {
        const TargetProperties allowed = TranslateSkillTargetType(flags);
        EXPECT_EQ(allowed.iStaticProcFlag, fixed);
        EXPECT_EQ(allowed.iDynaPropFlag, changing);
    }
    EXPECT_EQ(GetQualitySprite(6), "pinjikuang_anjin");
    // A quality beyond the table gives an empty name.
    EXPECT_EQ(GetQualitySprite(7), "");
    EXPECT_EQ(kOverheadBuffNames[1], 387959500852u);
}

} // namespace
} // namespace zolt
