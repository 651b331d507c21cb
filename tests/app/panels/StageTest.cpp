#include "tests/app/panels/MatchWithPanels.h"

#include "base/text/Ids.h"
#include "core/events/Events.h"
#include "core/events/Subscriptions.h"
#include "devtools/tour/Sight.h"
#include "feed/link/NetMgr.h"
#include "feed/model/MatchFacts.h"
#include "hud/status/UIWidgetPanel.h"
#include "panels/stage/RewardTiers.h"
#include "tables/NamedTables.h"
#include "tables/rows/MissionInfoTable.h"
#include "tests/app/Seen.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

constexpr int kWolves = String2ID("Q101");

class StageTest : public testing::Test
{
protected:
    void TearDown() override { EXPECT_EQ(match.Errors(), errors); }

    static UIWidgetPanel& Hub() { return need(RaceUI<UIWidgetPanel>(), "hub"); }
    void Tap(std::string_view path) { match.Tap(Seen(path)); }
    void Fall()
    {
        match.RunScript(R"(SendGuanQiaCMD("fall", 0, 0))");
        ASSERT_TRUE(match.RunUntil([] { return Sees("LevelRespawnPanel"); }, 30));
    }
    bool Rises()
    {
        return match.RunUntil([this] { return !match.Hero().IsDead(); }, 15);
    }

    MatchWithPanels match;
    std::string errors;
};

TEST_F(StageTest, APlayerFallsReturnsAndWins)
{
    ASSERT_TRUE(match.Begin({.match = "Stage"}));
    match.SkipSeconds(4.5);
    EXPECT_EQ(TextsAt("TaskList"), "驱赶狼群|0/4|无人阵亡|");
    EXPECT_EQ(TextsAt("UIGuanQiaTitle"), "河谷试炼|");

    Fall();
    Tap("dailyFreeRespawn/Button");
    EXPECT_TRUE(Rises());
    match.RunFrames(4);
    EXPECT_EQ(GlobalData().GetFreeRespawnCount(), 2);
    EXPECT_EQ(TextsAt("TaskList"), "驱赶狼群|0/4|无人阵亡|失败|");
    EXPECT_NE(TextsAt("UIRaceInfoPanel").find("剩余免费复活：2/3|"), std::string::npos);

    Tap("BtnTuoGuan");
    match.SkipSeconds(70);
    EXPECT_EQ(match.State(), GCS_STATICTIC);
    EXPECT_TRUE(Sees("Victory"));
}

TEST_F(StageTest, WithoutFreeReturnsItTakesForage)
{
    ASSERT_TRUE(match.Begin({.match = "Stage"}));
    UIConfig::Instance().UICanLevelVIPAddFreeReliveNumIsActive = true;
    GlobalData().SetFreeRespawnCount(0);
    GlobalData().SetPlayerForage(19);
    Fall();
    EXPECT_EQ(TextsAt("buyRespawn"), "消耗粮草：20|剩余粮草：19|复活|");
    Tap("BuyRelive");
    EXPECT_FALSE(Rises());

    Tap("Forage/Buy");
    match.SkipSeconds(1.1);
    EXPECT_EQ(TextsAt("buyRespawn"), "消耗粮草：20|剩余粮草：119|复活|");
    Tap("BuyRelive");
    EXPECT_TRUE(Rises());
    EXPECT_EQ(GlobalData().GetPlayerForage(), 99);
    EXPECT_FALSE(Sees("LevelRespawnPanel"));
    match.RunFrames(4);
    EXPECT_NE(TextsAt("UIRaceInfoPanel").find("剩余免费复活：2/3（2级贵宾"), std::string::npos);
}

TEST_F(StageTest, AReturnWithoutALinkCostsNothing)
{
    ASSERT_TRUE(match.Begin({.match = "Stage"}));
    Fall();
    NetMgr::Instance().Disconnect(NET_RACESERVER);
    Tap("dailyFreeRespawn/Button");
    ASSERT_TRUE(match.LoseLink());
    EXPECT_EQ(GlobalData().GetFreeRespawnCount(), 3);
    Tap("dailyFreeRespawn/Button");
    EXPECT_TRUE(Rises());
}

TEST_F(StageTest, AFinishedMissionLeavesUnlessItGoesOn)
{
    ASSERT_TRUE(match.Begin({.match = "Boss"}));
    Hub().FindChild("TaskPanel")->SetActive(true);
    Hub().HandleTask(kWolves, BQS_FINISH, 0, 4, 0, 0);
    match.RunFrames(10);
    Hub().HandleTask(kWolves, BQS_CANNT_FINISH, 0, 1, 0, 0);
    match.SkipSeconds(5);
    EXPECT_EQ(TextsAt("TaskList"), "驱赶狼群|1/4|");

    Hub().HandleTask(kWolves, BQS_FINISH, 0, 4, 0, 0);
    match.SkipSeconds(3);
    EXPECT_EQ(TextsAt("TaskList"), "驱赶狼群|完成|");
    match.SkipSeconds(1.5);
    EXPECT_EQ(TextsAt("TaskList"), "");
}

TEST_F(StageTest, AMissionLeavesThatWasFinishedWhileTheLinkWasLost)
{
    ASSERT_TRUE(
        match.Begin({.match = "Stage\noutage 10 16\nat 11: kill @wolf1\ndeath @wolf1 +0.1: kill @wolf2\n"
                              "death @wolf2 +0.1: kill @wolf3\ndeath @wolf3 +0.1: kill @wolf4"}));
    match.SkipSeconds(9);
    EXPECT_EQ(TextsAt("TaskList"), "驱赶狼群|0/4|无人阵亡|");
    match.SkipSeconds(16);
    EXPECT_TRUE(TextsAt("TaskList").starts_with("无人阵亡|讨伐首领|")) << TextsAt("TaskList");
}

TEST_F(StageTest, TheFlagGoesWithItsMission)
{
    ASSERT_TRUE(match.Begin({.match = "Stage"}));
    std::string flags;
    Subscriptions events;
    events.Add(events::ShowTaskFindFlag,
               [&](bool show, int x, int y) { flags += show ? Format("{0},{1}|", x, y) : "off|"; });
    events.Add(events::TaskFinish, [&] { flags += "finished|"; });
    const auto begin = [] { Hub().HandleTask(kWolves, BQS_CANNT_FINISH, 0, 0, 0, 0); };

    begin();
    Tap("btnFind");
    Tap("btnFind");
    Tap("btnFind");
    Hub().HandleTask(kWolves, BQS_FINISH, 0, 4, 0, 0);
    EXPECT_EQ(std::exchange(flags, ""), "8900,8800|off|8900,8800|off|finished|");

    auto& wolves = const_cast<MissionInfoTable&>(*MissionInfoTableMgr::Get().GetTable(kWolves));
    wolves.kGoods = RowText("I401");
    begin();
    Tap("btnFind");
    Tap("task_item");
    EXPECT_NE(TextsAt("taskDetail").find("治疗药水"), std::string::npos);
    Hub().RemoveTask(kWolves);
    EXPECT_FALSE(Sees("taskDetail"));
    EXPECT_EQ(std::exchange(flags, ""), "8900,8800|off|");

    wolves.kPosA = RowText("12,north");
    begin();
    Tap("btnFind");
    EXPECT_EQ(flags, "");
    errors = "the place of the mission Q101 is not two numbers: 12,north\n";
}

TEST_F(StageTest, DamageToTheWorldBossEarnsTierAfterTier)
{
    ASSERT_TRUE(match.Begin({.match = "Boss"}));
    const auto slots = [](const char* row) {
        return std::ranges::count_if(
            sight::Find(row)->GetAllInChildren<host::RectTransform>(),
            [](const auto* rect) { return rect->Owner().Name() == "WorldBossItem"; });
    };
    const struct
    {
        int damage;
        uint32_t next;
        long earned, coming;
        const char* missing;
    } steps[] = {{999, 1000, 0, 1, "1|"},
                 {1000, 3000, 1, 2, "2000|"},
                 {500, 0, 1, 2, "2500|"},
                 {5200, 5000, 3, 0, "0|"}};
    for (const auto& step : steps) {
        BeShareUIWindowData message;
        message.eWindowType = BWT_WORLDBOSSMAP_UI;
        message.iShowGroup = message.iShowPlayer = -1;
        message.iSkillID = step.damage;
        message.iValue1 = step.next;
        UIManager::Instance().AddNewWindowData(message);
        EXPECT_EQ(std::tuple(slots("CurrNode"), slots("NextNode"), TextsAt("DamageValue")),
                  std::tuple(step.earned, step.coming, step.missing));
        EXPECT_EQ(Sees("Bg/NoComplete"), step.earned == 0);
        EXPECT_EQ(Sees("Bg/Complete"), step.coming == 0);
    }
}

TEST(RewardTiers, ABrokenTierIsLeftOut)
{
    const std::vector<WorldItemConfig> tiers = {
        {5000, {{String2ID("AB01"), 1, 1}, {String2ID("AB02"), 3, 0}}}, {0, {}}, {0, {{'A', 0, 0}}}};
    EXPECT_EQ(ParseRewardTiers("5000#AB01#1#1#AB02#3#0|5000#AB01#1||much#A#x#"), tiers);
    EXPECT_NE(RunningClient::Errors().find("配置格式不对:5000#AB01#1"), std::string::npos);
}

} // namespace

} // namespace zolt
