#include "tables/lookup/TableLookup.h"
#include "tables/rows/UnitTable.h"
#include "tests/match/SceneFixture.h"

namespace zolt {
namespace {

using Unit = SceneFixture;

TEST_F(Unit, ATargetIsMarkedUntilItIsTooFarAway)
{
    IndicatorMgr::Instance().Init();
    const IndicatorObject& mark = IndicatorMgr::Instance().Get(E_FORCE_LOCK);
    Add(kSelf, "U101", 1);
    GeUnit& enemy = Add(2, "U102", 2, {500, 0});
    EXPECT_FALSE(mark.visible());
    RaceData().SetTargetUnitID(2, true, true);
    MoveTo(enemy, {1200, 0});
    Run(5 * kFrame);
    EXPECT_TRUE(mark.visible());
    EXPECT_NEAR(PlaceOf(mark.iIndex()).x, kMiddle.x + 1200, 1);
    EXPECT_TRUE(GeChain::Instance().AllChains().at(0).visible);

    GeUnit &soldier = Add(30, "US01", 2), &ally = Add(31, "U103", 1);
    const auto markForSkill = [&](GeUnit& unit, const BeShareUnitData& change) {
        unit.TouchSelected(UNIT_SELECTED_SKILLTARGET);
        Send(unit, change);
        Run(5 * kFrame);
        return IndicatorMgr::Instance().Get(E_SELECTE).visible();
    };
    EXPECT_TRUE(markForSkill(ally, {}));
    EXPECT_FALSE(markForSkill(ally, {.iChangeFlag = BSUDCF_FLAG, .iFlag = BUF_HIDE}));
    EXPECT_FALSE(markForSkill(
        soldier,
        {.iChangeFlag = BSUDCF_FLAG | BSUDCF_ACTIONNAME, .iFlag = BUF_DEAD, .eActionName = BAN_death}));
    EXPECT_TRUE(mark.visible()) << "only these have lost their mark";

    Send(enemy, {.iChangeFlag = BSUDCF_TYPEID, .iUnitTypeID = String2ID("M101")});
    MoveTo(enemy, {900, 0});
    Run(5 * kFrame);
    EXPECT_TRUE(mark.visible());
    EXPECT_NEAR(PlaceOf(mark.iIndex()).x, kMiddle.x + 900, 1) << "it goes with another shape";

    MoveTo(enemy, {1201, 0});
    Run();
    EXPECT_EQ(RaceData().GetTargetUnitID(true), 0);
    EXPECT_FALSE(mark.visible());
    MoveTo(enemy, {500, 0});
    RaceData().SetTargetUnitID(2, true, true);
    EXPECT_TRUE(GeChain::Instance().AllChains().at(0).visible);
    RaceData().SetCurrentControlID(31);
    Run();
    EXPECT_FALSE(GeChain::Instance().AllChains().at(0).visible) << "the player controls another unit";
    EXPECT_TRUE(GeChain::Instance().AllChains().at(1).visible);
    RaceData().SetTargetUnitID(0, true, true);
    EXPECT_FALSE(GeChain::Instance().AllChains().at(1).visible);

    Units().PureDelUnit(kSelf, true);
    Run(2 * kFrame);
    EXPECT_EQ(GeChain::Instance().AllChains().size(), 1u) << "the line goes with its unit";
    EXPECT_EQ(Errors(), "");
}

TEST_F(Unit, ATargetIsMarkedAgainWhenItReappears)
{
    IndicatorMgr::Instance().Init();
    Add(kSelf, "U101", 1);
    GeUnit& enemy = Add(2, "U102", 2, {500, 0});
    RaceData().SetAttackingUnitID(0, 2);
    RaceData().SetTargetUnitID(2, false, true);
    for (const bool isHidden : {true, false, true, false}) {
        SetFlags(enemy, isHidden ? BUF_HIDE : 0);
        Run(5 * kFrame);
        EXPECT_EQ(IndicatorMgr::Instance().Get(E_CIRCLE_LOCK).visible(), !isHidden);
    }
}

TEST_F(Unit, ATowerWarnsOfItsReachInRedAfterAShot)
{
    GeUnit& hero = Add(kSelf, "U101", 1, {1165, 0});
    GeUnit& tower = Add(30, "B009", 2);
    const IndicatorObject& circle = tower.Marks.TowerCircle();
    Run(1100);
    EXPECT_EQ(circle.color(), "#FFFFFF80");
    EXPECT_NEAR(need(circle.go(), "circle").LocalScale().x, 2 * (160 + 750 + 56) / 100.0f, 0.01f);

    Effects().DoAddEffect(
        {.iChangeFlag = BECF_CASTMISSILE, .iEffectLogicID = 1, .iOwnUnitID = 30, .iTarUnitID = kSelf});
    Run(900);
    EXPECT_EQ(circle.color(), "#FF000080");
    Run(300);
    EXPECT_EQ(circle.color(), "#FFFFFF80");
    MoveTo(hero, {1166, 0});
    Run(200);
    EXPECT_FALSE(circle.visible());
}

TEST_F(Unit, ATowersLineLastsAsLongAsItsShotMayFly)
{
    Add(kSelf, "U101", 1);
    GeUnit& tower = Add(30, "B009", 2, {400, 0});
    Edit(tower.GetUnitTableData()).fMissileSpeed = 1000;
    const auto linesAfter = [&](int milliseconds) {
        Run(milliseconds);
        tower.Marks.UpdateTowerLine(UnitUpdateContext::Init());
        Run(100);
        return GeChain::Instance().AllChains().size();
    };
    EXPECT_EQ(linesAfter(0), 0u);
    tower.SetPureFlag(GePureFlag::TowerDamageHero);
    EXPECT_EQ(linesAfter(0), 1u);
    EXPECT_EQ(linesAfter(750), 1u);
    EXPECT_EQ(linesAfter(100), 0u);
}

} // namespace
} // namespace zolt
