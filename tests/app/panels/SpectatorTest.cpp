#include "base/flow/TaskMsg.h"
#include "base/text/Ids.h"
#include "core/frame/GameThreadMgr.h"
#include "hud/minimap/FeMapFow.h"
#include "match/camera/GeRaceCamera.h"
#include "panels/notices/UIRaceInfoPanel.h"
#include "panels/score/UIRaceHeroPropertyPanel.h"
#include "panels/spectator/UIWatchRacePanel.h"
#include "panels/spectator/UIWatchSkillItemSubPanel.h"
#include "tests/app/Seen.h"
#include "tests/app/panels/MatchWithPanels.h"

#include <chrono>
#include <thread>

namespace zolt {
namespace {

class Spectator : public testing::Test, public MatchWithPanels
{
protected:
    void SetUp() override
    {
        ASSERT_TRUE(Begin({.match = "Watch\nat 9: kill @7 @0"})) << Errors();
        ASSERT_TRUE(RunUntil([] { return RaceUI<UIWatchRacePanel>()->IsVisible(); }, 30));
        RunFrames(10);
    }
    void TearDown() override { EXPECT_EQ(Errors(), ""); }

    static host::Node& At(std::string_view path) { return Part("UIWatchRacePanel", path); }
    static UISkillSubPanel& Skills() { return RaceUI<UIWatchRacePanel>()->MiddleAll.Skills(); }
    void Select(int seat)
    {
        Tap(At(Format("Seat_{0}/BG", seat)));
        RunFrames(8); // for the bars
    }
    void Press(std::string_view control) { Tap(At(Format("MiddleSimple/{0}", control))); }
};

TEST_F(Spectator, TakesAnotherSeatWithAllThatItHasAlsoDuringAPause)
{
    Select(4);
    ASSERT_TRUE(Skills().GetSkillButtonAt(12));
    Press("Play");
    Race().SetItemTypeId(4, static_cast<int>(String2ID("I501")), 3);
    ASSERT_TRUE(Skills().ItemButtonAt(3)) << "an item that can't be used has a button too";
    Race().SetPlayerCurrentHp(6, 123);
    Race().SetPlayerBaseAgi(6, 31);
    Race().SetPlayerAddAgi(6, 7);
    Race().SetSkillLevelAt(6, 3, 0);
    Race().SetSkillLevelAt(6, 0, 1);
    ASSERT_FALSE(Hero(6).Sight.IsShown());
    const auto silence = [](int seat) {
        Receive(SPRCT_UNITSHOWDATA, ByteWriter()
                                        .U8(1)
                                        .U32(BSUDCF_CARRYFLAG)
                                        .I16(Race().GetHeroIDBySeat(seat))
                                        .U32(BUCF_ISFORBIDSKILL)
                                        .U32(0));
    };
    silence(4);
    silence(6);

    Select(6);
    EXPECT_EQ(Race().GetSelfUnit(), &Hero(6));
    EXPECT_TRUE(Hero(6).Sight.IsShown());
    EXPECT_FALSE(Hero(4).Sight.IsShown());
    EXPECT_EQ(At("Text_EnemyScore").Get<host::Text>()->GetColor(), (Color{0, 1, 0, 1}));

    EXPECT_PRED2(Has, Texts(At("LevelProgress")), Hero(6).GetName());
    EXPECT_EQ(Texts(At("HPProgress")), Format("123 / {0}|", toInt(Hero(6).GetMaxHp())));
    EXPECT_PRED2(Has, Texts(At("AGIText")), " 31<color=#22BB22FF>+7</color>");
    EXPECT_PRED2(Has, Texts(At("YiDongSuDu")), Format(" {0}|", Hero(6).GetMoveSpeed()));

    EXPECT_EQ(Skills().GetSkillButtonAt(0)->InitSkillID, String2ID("H201"));
    EXPECT_EQ(Texts(At("skillButton_0/Level")), "3|");
    EXPECT_TRUE(Skills().GetSkillButtonAt(0)->View.IsForbid());
    EXPECT_FALSE(Race().IsSkillForbid(0, 4)) << "nobody would see the end of it";
    EXPECT_EQ(Texts(At("skillButton_1/Level")), "");
    EXPECT_FALSE(Skills().GetSkillButtonAt(12));
    EXPECT_FALSE(Skills().ItemButtonAt(3));
}

TEST_F(Spectator, FindsADeadHeroAndSeesAllOfItsManaWhenItReturns)
{
    ASSERT_TRUE(RunUntil([] { return Hero(7).IsDead(); }));
    Select(7);
    EXPECT_EQ(GeRaceCamera::Instance().GetCurrentX(), Hero(7).GetDisplayX());
    ASSERT_TRUE(RunUntil([] { return !Hero(7).IsDead(); }));
    RunFrames(8);
    EXPECT_EQ(Texts(At("MPProgress")), Format("{0} / {0}|", toInt(Hero(7).GetMaxMp())));
}

TEST_F(Spectator, ReadsTheCastOfNobodyButTheWatchedHero)
{
    const int now = GeMain::Instance().GetGameTime();
    BeShareUIWindowData recall{.eWindowType = BWT_TPBAR,
                               .iSkillID = static_cast<int>(String2ID("IA01")),
                               .iRemoveTime = now + 6000,
                               .fValue3 = static_cast<float>(now)};
    UIManager::Instance().AddNewWindowData(recall);
    const host::Node& bar = Part("HUDPanel", "SkillCastBar");
    EXPECT_TRUE(IsSeen(bar));
    EXPECT_GT(bar.GetRect()->ScreenBounds().y, At("Middle_All/SwitchBtn").GetRect()->ScreenBounds().YMax());
    Select(6);
    EXPECT_FALSE(IsSeen(bar));
}

TEST_F(Spectator, SeesTheSoldiersOfEachSideAlsoDuringAPause)
{
    SkipSeconds(35);
    Press("Play");
    for (const int seat : {6, 1, 7}) {
        Select(seat);
        int own = 0;
        for (const GeUnit* unit : GeUnitMgr::Instance().AllUnits()) {
            if (unit->GetClass() != UNIT_CLASSTYPE_SOLIDER || unit->IsDead()) continue;
            EXPECT_EQ(unit->Sight.IsShown(), IsInOwnSight(*unit)) << unit->GetID() << " for " << seat;
            if (unit->GetCamp() != Race().GetSelfCamp()) continue;
            ++own;
            EXPECT_TRUE(Sees(Format("UIMinimap/SoldierNode/{0}", unit->GetID()))) << "for " << seat;
        }
        EXPECT_GT(own, 5);
    }
}

TEST_F(Spectator, SeesOnlyTheItemsOfTheWatchedSideCoolDown)
{
    Race().SetItemTypeId(0, static_cast<int>(String2ID("I401")), 2);
    Race().SetItemInfoCoolDown(0, 60000, 2);
    Race().SetItemInfoLastUseTime(0, GeMain::Instance().GetGameTime(), 2);
    for (const int seat : {0, 6, 0}) {
        Select(seat);
        RaceUI<UIRaceHeroPropertyPanel>()->Open();
        RunFrames(4);
        EXPECT_EQ(IsSeen(Part("UIRaceHeroPropertyPanel", "Seat_0/Items/Item_2/CDMask/CDText")), seat == 0);
        RaceUI<UIRaceHeroPropertyPanel>()->Close();
    }
}

TEST_F(Spectator, KeepsItsOwnOrderingWhomeverItWatches)
{
    const auto stored = [](int player) {
        return host::Settings::GetInt(Format("{0}_UI_HERO_PROPERTY_PLAYER_PREFS_SORT_STATE_KEY", player));
    };
    const int first = Race().GetSelfCurPlayerID();
    Select(6);
    ASSERT_NE(Race().GetSelfCurPlayerID(), first);
    RaceUI<UIRaceHeroPropertyPanel>()->Open();
    Tap(Part("UIRaceHeroPropertyPanel", "SortBtn"));
    EXPECT_EQ(stored(Race().GetSelfCurPlayerID()), 0);
    EXPECT_EQ(stored(first), static_cast<int>(SortBtnStateType::Gold));
}

TEST_F(Spectator, StepsThroughTheSpeedsOnBothControls)
{
    const struct
    {
        const char *button, *label;
        float speed;
    } steps[] = {{"Slow", "x 1/2|", 0.5}, {"Slow", "x 1/2|", 0.5}, {"Play", "x 0|", 0},
                 {"Slow", "x 1/2|", 0.5}, {"Fast", "x 1|", 1},     {"Play", "x 0|", 0},
                 {"Fast", "x 1|", 1},     {"Fast", "x 2|", 2},     {"Fast", "x 3|", 3},
                 {"Fast", "x 4|", 4},     {"Fast", "x 4|", 4},     {"Slow", "x 3|", 3},
                 {"Play", "x 0|", 0},     {"Play", "x 1|", 1},     {"Fast", "x 2|", 2}};
    for (const auto& step : steps) {
        Press(step.button);
        EXPECT_EQ(Texts(At("MiddleSimple/Speed")), step.label);
        EXPECT_EQ(Texts(At("Middle_Simple/Speed")), step.label);
        EXPECT_EQ(Clock::timeScale, step.speed);
        const int before = GeMain::Instance().GetGameTime();
        RunFrames(6);
        EXPECT_NEAR(GeMain::Instance().GetGameTime() - before, 200 * step.speed, 34) << step.label;
    }

    Press("Play");
    for (int life = 100; life < 130; ++life) {
        Race().SetPlayerCurrentHp(0, life);
        RunFrames(1);
    }
    EXPECT_NEAR(std::stoi(Texts(At("HPProgress"))), 124, 6) << "a bar follows a value that never rests";

    Press("Fast");
    Press("Fast");
    ASSERT_EQ(Clock::timeScale, 2);
    Race().SetViewReplaySpeed(0.5f); // a library that falls behind
    EXPECT_TRUE(RunUntil([] { return Clock::timeScale == 1; }, 70));
    EXPECT_EQ(Texts(At("Middle_Simple/Speed")), "x 1|");
}

TEST_F(Spectator, OnlyTheMatchStandsStillDuringAPause)
{
    Press("Play");
    const int time = GeMain::Instance().GetGameTime();
    const Vector3 place = Hero(4).GetDisplayPosition();
    RunScript("Timer.Wait(1, function() hasWaited = true end)");
    UIRaceInfoPanel::AddInfo(RaceInfoLineType::Text, "soon gone", 2);
    GameThreadMsgMgr& queues = GameThreadMsgMgr::Instance();
    const auto task = TaskMsg::WaitTask([] {}, queues.WorkerThreadQueue, queues.MainThreadJobsQueue, "task");
    RunFrames(30);
    EXPECT_PRED2(Has, Texts(Part("UIRaceInfoPanel", "Info")), "soon gone");
    RunFrames(40);
    EXPECT_FALSE(Has(Texts(Part("UIRaceInfoPanel", "Info")), "soon gone"));
    EXPECT_TRUE(LuaManage::Instance().mkLuaEnv().Get<std::optional<bool>>("hasWaited"));
    EXPECT_TRUE(RunUntil([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(2)); // the worker keeps real time
        return task->IsDone();
    }));
    EXPECT_EQ(GeMain::Instance().GetGameTime(), time);
    EXPECT_EQ(Hero(4).GetDisplayPosition(), place);
}

} // namespace
} // namespace zolt
