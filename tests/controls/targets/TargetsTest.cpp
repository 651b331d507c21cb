#include "controls/targets/AutoTarget.h"
#include "controls/targets/BestArea.h"
#include "controls/targets/BestDirection.h"
#include "tests/controls/ControlledScene.h"
#include "ui/windows/UIConfig.h"

#include <gtest/gtest.h>

#include <random>

namespace zolt {
namespace {

TEST(AutoTarget, TiesAreBrokenByTheFirstRuleThatIsSet)
{
    constexpr TieValues kBest{
        .hp = 50, .maxHp = 100, .hpShare = 0.6f, .mpShare = 0.5f, .squaredDistance = 400 * 400};
    const auto with = [&](float TieValues::* field, float value, float distance) {
        TieValues unit = kBest;
        unit.*field = value;
        unit.squaredDistance = distance * distance;
        return unit;
    };
    const struct
    {
        uint32_t rule;
        TieValues unit;
        bool wins;
    } cases[] = {
        {TARGETSELECTION_HEROSELECTION_MINCURHP | TARGETSELECTION_HEROSELECTION_MINDISTANCE,
         with(&TieValues::hp, 49, 900), true},
        {TARGETSELECTION_HEROSELECTION_MINCURHP, with(&TieValues::hp, 50, 399), true},
        {TARGETSELECTION_HEROSELECTION_MINCURHP, kBest, false},
        {TARGETSELECTION_HEROSELECTION_MAXCURHP, with(&TieValues::hp, 49, 10), false},
        {TARGETSELECTION_HEROSELECTION_MINCURHPPER, with(&TieValues::hpShare, 0.605f, 10), true},
        {TARGETSELECTION_HEROSELECTION_MAXMAXHP, with(&TieValues::maxHp, 101, 900), true},
        {TARGETSELECTION_HEROSELECTION_MINMAXHP, with(&TieValues::maxHp, 101, 10), false},
        {TARGETSELECTION_HEROSELECTION_MINCURMPPER, with(&TieValues::mpShare, 0.4f, 900), true},
        {TARGETSELECTION_HEROSELECTION_HPPER50FIRST, with(&TieValues::hpShare, 0.4f, 900), true},
        {TARGETSELECTION_HEROSELECTION_HPPER50FIRST, with(&TieValues::hpShare, 0.55f, 900), false},
        {TARGETSELECTION_HEROSELECTION_HPPER50FIRST, with(&TieValues::hpShare, 0.9f, 10), true},
        {TARGETSELECTION_HEROSELECTION_ATTACKRANGEFIRST, with(&TieValues::hpShare, 0.1f, 600), false},
        {TARGETSELECTION_HEROSELECTION_ATTACKRANGEFIRST, with(&TieValues::hpShare, 0.1f, 450), true},
        {TARGETSELECTION_HEROSELECTION_WITHIN90, with(&TieValues::hp, 1, 10), false},
    };
    for (const auto& one : cases)
        EXPECT_EQ(WinsTie(one.rule, one.unit, kBest, 500), one.wins) << "case " << &one - cases;
}

TEST(AutoTarget, ClassComesBeforeConeAndTheLockBeforeAll)
{
    ControlledScene scene;
    scene.Hold("H303", 650, -1);
    scene.Add(21, "US11", 2, {200, 0});
    scene.Add(22, "US11", 2, {-100, 0});
    EXPECT_EQ(scene.Tap(), "unit 21");

    scene.Add(6, "U102", 2, {-800, 0}); // behind the hero, and out of reach
    EXPECT_EQ(scene.Tap(), "unit 6");
    scene.Add(7, "U102", 2, {300, 100});
    EXPECT_EQ(scene.Tap(), "unit 7");
    scene.Add(8, "U102", 2, {800, 100}).SetCurHp(1); // weaker, but out of reach
    EXPECT_EQ(scene.Tap(), "unit 7");

    RaceData().SetTargetUnitID(21, true, true); // only heroes stay locked for skills
    EXPECT_EQ(scene.Tap(), "unit 7");
    RaceData().SetTargetUnitID(6, true, true);
    EXPECT_EQ(scene.Tap(), "unit 6");

    RaceData().SetTargetUnitID(0, true, true);
    scene.Rule("T001").uiHeroSelection = 0;
    EXPECT_EQ(scene.Tap(), "unit 21");
}

TEST(AutoTarget, ASkillForHeroesWaitsWhileOneMayBeNear)
{
    ControlledScene scene;
    scene.Hold("H303", 650, -1);
    scene.Rule("T001").uiSkillTargetPosType |= TARGETSELECTION_SKILLTARGETPOSTYPE_DISAPPEARCHECK;
    UIConfig::Instance().EnemyDisappearCheckRadius = 1200;
    FeedServices::Instance().enemyDisappearTime = 500;
    scene.Add(21, "US11", 2, {200, 0});

    RaceData().SetEnemyDisappearTime(scene.time);
    EXPECT_EQ(scene.Tap(), "");
    scene.Run(600);
    EXPECT_EQ(scene.Tap(), "unit 21");
    scene.Add(6, "U102", 2, {1100, 0});
    EXPECT_EQ(scene.Tap(), "");
}

TEST(AutoTarget, AHealGoesToTheWeakestEvenBehindTheHero)
{
    ControlledScene scene;
    scene.Hold("H401", 700, -1);
    scene.skill->uiTargetSelectionID = String2ID("T003");
    scene.Add(2, "U102", 1, {300, 0});
    GeUnit& wounded = scene.Add(3, "U102", 1, {-400, 0});
    wounded.SetCurHp(wounded.GetMaxHp() / 2);
    EXPECT_EQ(scene.Tap(), "unit 3");
}

TEST(BestArea, CircleCentresComeInOrder)
{
    using Points = std::vector<Vector2>;
    const auto centres = [](Vector2 a, Vector2 b, float radius) {
        Points rounded;
        for (const Vector2 center : CircleCenter(a, b, radius))
            rounded.push_back({std::round(center.x), std::round(center.y)});
        return rounded;
    };
    EXPECT_EQ(centres({0, 0}, {0, 60}, 50), (Points{{40, 30}, {-40, 30}}));
    EXPECT_EQ(centres({60, 0}, {0, 0}, 50), (Points{{30, 40}, {30, -40}}));
    EXPECT_EQ(centres({9000, 9000}, {9060, 9080}, 50), (Points{{9030, 9040}}));
    EXPECT_EQ(centres({0, 0}, {0, 101}, 50), Points());
    EXPECT_EQ(centres({5, 5}, {5, 5}, 50), Points());
}

TEST(BestArea, NoCircleOverTheTargetCoversMore)
{
    constexpr float kRadius = 250;
    std::minstd_rand random(7);
    for (int round = 0; round < 10; ++round) {
        std::vector<Vector2> units(30);
        for (Vector2& unit : units)
            unit = {static_cast<float>(8000 + random() % 1200), static_cast<float>(8000 + random() % 1200)};
        BestArea search;
        search.Begin(units[0], kRadius);
        for (const Vector2 unit : units)
            search.Add(unit);
        const auto crowd = search.FindCrowd({8000, 8000});
        ASSERT_EQ(std::ranges::count(crowd, units[0]), 1);

        std::ptrdiff_t most = 0;
        for (float x = -kRadius; x <= kRadius; x += 10)
            for (float y = -kRadius; y <= kRadius; y += 10) {
                const auto isCovered = [&](Vector2 unit) {
                    return Distance(unit, units[0] + Vector2{x, y}) <= kRadius;
                };
                if (isCovered(units[0])) most = std::max(most, std::ranges::count_if(units, isCovered));
            }
        EXPECT_GE(std::ssize(crowd), most);
        for (const Vector2 unit : crowd)
            EXPECT_LE(Distance(unit, units[0]), 2 * kRadius + 1);
    }
}

TEST(BestDirection, TurnsNoFurtherThanItMust)
{
    const auto best = [](std::initializer_list<float> degrees) {
        BestDirection search;
        for (const float unit : degrees)
            search.Add(Heading(unit / kDegreesPerRadian) * 500);
        return std::lround(search.Find({500, 0}, 200) * kDegreesPerRadian); // 11.5 degrees either way
    };
    EXPECT_EQ(best({0, 5, -5}), 0);
    EXPECT_EQ(best({0, 15}), 4);
    EXPECT_EQ(best({0, 15, -15}), -4);
    EXPECT_EQ(best({0, 40}), 0);
}

} // namespace
} // namespace zolt
