#include "devtools/tour/Sight.h"
#include "match/effects/GeEffectMgr.h"
#include "match/effects/ModelRes.h"
#include "tables/rows/ModelResTable.h"
#include "tests/support/RunningMatch.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(LeavingAMatch, IsSafeInWhateverScriptsHearOf)
{
    struct Case
    {
        const char *setup, *scripts, *whatHappens;
    };
    constexpr auto kFinishTask =
        "hub:HandleTask(Util.String2ID('Q101'), BeQuestStatus.BQS_FINISH, 0, 4, 0, 0)";
    const Case cases[] = {
        {"Stage", "Listen('TaskFinish', Match.Leave)", kFinishTask},
        {"Stage", "Listen('TaskFinish', function() hub:OnFinialize() Match.Leave() end)", kFinishTask},
        {"Stage", "Listen('SelfHeroDeadTime', Match.Leave)", "SendGuanQiaCMD('fall', 0, 0)"},
        {"Market", "function RefreshWildShop() Match.Leave() end", // the hero walks away from the pedlar
         "Match.Send(SeRaceCmdType.SRC_HERO_DIRECT_MOVE, 'f', 0)"},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.scripts);
        RunningMatch match;
        ASSERT_TRUE(match.Begin({.match = one.setup})) << match.Errors();
        match.RunFrames(30);
        match.RunScript("Listen = QEngine.EventManager.AddListener "
                        "hub = UIManager.Instance:GetRaceUI('UIWidgetPanel')");
        match.RunScript(one.scripts);
        match.RunScript(one.whatHappens);
        EXPECT_TRUE(match.RunUntil([] { return RunningMatch::State() == GCS_TOWN; }, 200));
        match.RunFrames(30);
        EXPECT_TRUE(GeUnitMgr::Instance().AllUnits().empty());
        EXPECT_EQ(match.Errors(), "");
    }
}

TEST(LeavingAMatch, LeadsHomeAlsoWhileTheMapIsLoaded)
{
    RunningMatch match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    match.RunScript("Match.Leave()");
    const auto isHome = [] { return sight::Find("Town/Play") != nullptr; };
    ASSERT_TRUE(match.RunUntil(isHome, 200));
    match.RunScript(R"(
        QEngine.EventManager.addEventListener(QEngine.EventType.SceneLoading, function()
            if GeDataMgr.Instance.Global:GetClientState() == GE_CLIENT_STATE.GCS_LOAD then Match.Leave() end
        end)
        Match.Enter('Race'))");
    ASSERT_TRUE(match.RunUntil([] { return RunningMatch::State() == GCS_LOAD; }, 200));
    EXPECT_TRUE(match.RunUntil(isHome, 200));
    match.RunFrames(30);
    EXPECT_EQ(match.Errors(), "");
}

TEST(LeavingAMatch, EndsAMissileThatTheMinimapShows)
{
    RunningMatch match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    match.RunFrames(10);
    const_cast<ModelResTable&>(need(FindModelRes(23011), "model")).kPathG = "UI_minimap";
    BeShareEffectData missile{.iChangeFlag = BECF_MODEL | BECF_FLAG | BECF_CAMP,
                              .iEffectLogicID = 9999,
                              .eRace = BET_LINE_TRACE,
                              .iModleName = 23011};
    missile.iFlag = BEF_IN_MAP_SHOW_CYCLE;
    missile.iCamp = 1;
    ASSERT_TRUE(GeEffectMgr::Instance().DoAddEffect(missile));
    match.RunFrames(2);
    match.RunScript("Match.Leave()");
    EXPECT_TRUE(match.RunUntil([] { return RunningMatch::State() == GCS_TOWN; }, 200));
    match.RunFrames(30);
    EXPECT_EQ(match.Errors(), "");
}

} // namespace
} // namespace zolt
