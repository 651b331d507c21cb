#include "tests/native/FakeClient.h"

#include "base/text/Ids.h"
#include "tables/TableManager.h"
#include "tables/rows/UnitTable.h"

#include <ClientDLL.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <set>

namespace zolt {
namespace {

constexpr const char* kModes[] = {"Stage", "Boss", "Forest", "Duel", "Brawl", "Guide", "Gallery", "Test"};
constexpr const char* kHeroes[] = {"U101", "U102", "U103", "U104", "U105"};
constexpr int kSecond = 30; // frames
const std::string kAlone = "seat 1 U101 You\n";

void Begin(FakeClient& client, const std::string& lines) { client.ConnectToOwn(kAlone + lines); }

TEST(Setups, EndWithAResultForEachSeat)
{
    for (const std::string mode : kModes) {
        if (mode == "Guide") continue; // waits for the player
        SCOPED_TRACE(mode);
        FakeClient client;
        client.Connect(1, mode + "\nauto");
        client.RunToTheEnd();
        EXPECT_EQ(client.log, std::vector<std::string>());
        ASSERT_EQ(client.results.size(), client.seats.size());
        for (const SeLoadSeat& seat : client.seats) {
            EXPECT_EQ(client.results[seat.iSeatIndex].hero, seat.dwHeroTypeID);
        }
    }
}

TEST(Setups, GiveThePlayersHeroToNoFellow)
{
    for (const auto& [mode, hero] : {std::pair("Race", "U103"), {"Boss", "U101"}, {"Brawl", "U101"}}) {
        FakeClient client;
        client.Connect(1, std::string(mode) + "\nhero " + hero);
        std::set<uint32_t> heroes;
        for (const SeLoadSeat& seat : client.seats)
            if (seat.eCamp == client.seats[0].eCamp)
                EXPECT_TRUE(heroes.insert(seat.dwHeroTypeID).second) << mode;
        EXPECT_EQ(client.seats[0].dwHeroTypeID, String2ID(hero));
    }
}

TEST(Setups, AreNotWonByAnIdlePlayer)
{
    for (const std::string mode : {"Stage", "Boss", "Duel", "Guide"}) {
        for (const std::string hero : kHeroes) {
            FakeClient client;
            client.Connect(1, mode + "\nhero " + hero);
            client.Order("STOPATTACK", false); // it attacks by itself, as for every new player
            client.RunFrames(120 * kSecond);
            EXPECT_EQ(client.results.empty(), mode == "Guide") << mode;
            EXPECT_FALSE(client.results[client.localSeat].hasWon) << mode << hero;
        }
    }
}

TEST(Setups, TheGuidesTowerFallsToEachHero)
{
    for (const char* hero : kHeroes) {
        SCOPED_TRACE(hero);
        FakeClient client;
        client.Connect(1, std::string("Guide\nhero ") + hero + "\t");
        client.RunFrames(5 * kSecond);
        const auto tower = std::ranges::find(client.units, String2ID("B008"),
                                             [](const auto& unit) { return unit.second.data.iUnitTypeID; });
        ASSERT_NE(tower, client.units.end());
        client.AttackUnit(tower->first);
        client.RunFrames(60 * kSecond);
        EXPECT_TRUE(client.results[client.localSeat].hasWon);
        EXPECT_EQ(client.deaths.size(), 0u);
    }
}

TEST(Setups, TheDuelWaitsForAPlayerWhoIsStillLearning)
{
    constexpr float kToRival = 0.4f, kBack = kToRival - 3.14f;
    for (const std::string hero : kHeroes) {
        FakeClient client;
        client.Connect(1, "Duel\nhero " + hero);
        client.Order("STOPATTACK", false); // it attacks by itself, as for every new player
        for (int slot = 0; slot < 4; ++slot)
            client.Learn(slot);
        for (const float way : {kToRival, kBack}) {
            client.Steer(way);
            client.RunFrames(6);
            client.LetGo();
            client.RunFrames(10 * kSecond);
        }
        EXPECT_EQ(client.Hero().data.fCurHp, client.Hero().data.fMaxHp) << hero;
    }
}

TEST(Setups, HelpersInTheDuelFightAlsoAfterAStepBack)
{
    FakeClient client;
    client.Connect(1, "Duel");
    client.Steer(0.4f - 3.14f); // away from the rival
    client.RunFrames(18);
    client.LetGo();
    client.Operate(1, BHWD_ZhuJiuMap_SUI_Report);
    client.RunFrames(5 * kSecond);
    EXPECT_LT(client.Hero(1).data.fCurHp, client.Hero(1).data.fMaxHp);
}

TEST(Setups, CanBeWonByEachHero)
{
    constexpr int kTrials = 20;
    for (const std::string mode : {"Stage", "Boss", "Duel", "Brawl"}) {
        for (const std::string hero : kHeroes) {
            bool hasWon = false;
            for (int seed = 1; seed <= kTrials && !hasWon; ++seed) {
                FakeClient client;
                client.Connect(seed, mode + "\nauto\nhero " + hero);
                client.RunToTheEnd();
                hasWon = client.results[client.localSeat].hasWon;
            }
            EXPECT_TRUE(hasWon) << mode << hero;
        }
    }
}

TEST(Setups, AreWonByWhoStepsBackBeforeTheHeroPlaysByItself)
{
    constexpr float kAway = -2.36f; // from wolves and dragon
    for (const std::string mode : {"Stage", "Boss"}) {
        FakeClient client;
        client.Connect(1, mode);
        client.Steer(kAway);
        client.RunFrames(kSecond / 2);
        client.LetGo();
        client.SwitchAutoPlay();
        client.RunToTheEnd();
        EXPECT_TRUE(client.results[client.localSeat].hasWon) << mode;
    }
}

TEST(Setups, KillsDecideAContest)
{
    const struct
    {
        std::string kills;
        bool hasWon;
        uint32_t seconds;
        int own, others;
    } cases[] = {
        {"at 1: kill @1 @0\nat 4: kill @1 @0", true, 4, 2, 0},
        {"at 1: kill @0 @1", false, 6, 0, 1},
        {"at 1: kill @0 @1\nat 4: kill @1 @0\nat 8: kill @1 @0", true, 8, 2, 1},
    };
    for (const auto& [kills, hasWon, seconds, own, others] : cases) {
        FakeClient client;
        Begin(client, "kills 2 6\nreturns 1\nseat 2 U102 Fir\npost 12000 12000\n" + kills);
        client.RunFrames(2 * kSecond);
        Disconnect(NET_RACESERVER);
        client.windows.clear();
        client.Connect(1, "Own"); // hears the aim and the kills so far, then of each further one
        client.RunToTheEnd();
        const FakeClient::Result& result = client.results[client.localSeat];
        EXPECT_EQ(std::pair(result.hasWon, result.seconds), std::pair(hasWon, seconds)) << kills;
        std::erase_if(client.windows,
                      [](const auto& window) { return window.eWindowType != BWT_DALUANDOU_CAMPSCORE; });
        ASSERT_EQ(client.windows.size(), static_cast<size_t>(own + others + 1)) << kills;
        const BeShareUIWindowData &aim = client.windows.front(), &scores = client.windows.back();
        EXPECT_EQ(std::pair(aim.iValue1, aim.iRemoveTime), std::pair(2u, 6000));
        EXPECT_EQ(std::pair(scores.iID, scores.iUnitID), std::pair(own, others)) << kills;
    }
}

TEST(Setups, ASpectatorLosesNoMatch)
{
    FakeClient client;
    Begin(client, "watching\nat 1: win 2");
    client.RunToTheEnd();
    const auto end = std::ranges::find(client.windows, BWT_RACEOVERUI, &BeShareUIWindowData::eWindowType);
    ASSERT_NE(end, client.windows.end());
    EXPECT_EQ(end->iSkillID, 2) << "the bit for everybody";
}

TEST(Setups, NobodyScoresLessThanNothing)
{
    FakeClient client;
    Begin(client, "at 1: kill @0\nat 2: win 2");
    client.RunToTheEnd();
    ASSERT_EQ(client.statistics.size(), 1u);
    EXPECT_EQ(client.statistics[0].kSendInfo.iScore, 0);
}

TEST(Setups, ACueCanDependOnHeroesWhoHaveNotFallen)
{
    for (const std::string fallen : {"", "at 1: kill @0\n", "at 1: kill @1\n"}) {
        FakeClient client;
        Begin(client, "seat 1 U102 Ash\npost 7900 7900\nreturns 1\n" + fallen +
                          "at 0: spawn wolf M101 14 5000 5000\nat 3: kill @wolf\n"
                          "death @wolf unless\t@0 @1: window BWT_NOTICE_SPECIAL\n");
        client.RunFrames(4 * kSecond);
        EXPECT_EQ(client.windows.empty(), !fallen.empty());
    }
}

TEST(Setups, WhoBringsDownTheLastEnemyInTheLastMomentWins)
{
    for (const std::string setup : {"Boss\nat 59: kill @dragon",
                                    "Stage\nat 9: spawn wolf4 M101 14 9000 9000\nat 69.9: kill @wolf4\n"
                                    "death @wolf4 +42: kill @chieftain",
                                    "Duel\npost 12000 12000\nat 44.97: kill @1"}) {
        FakeClient client;
        client.Connect(1, setup);
        client.RunToTheEnd();
        EXPECT_TRUE(client.results[client.localSeat].hasWon) << setup;
    }
}

TEST(Setups, AMatchThatEndsByTheClockLastsThatLong)
{
    FakeClient client;
    Begin(client, "at 45: win 1\nat 46: win 2"); // too late
    client.RunToTheEnd();
    EXPECT_TRUE(client.results[client.localSeat].hasWon);
    EXPECT_EQ(client.results[client.localSeat].seconds, 45u);
}

TEST(Setups, HomeDoesNotHealWhoeverIsAttackedThere)
{
    FakeClient client;
    Begin(client, "post 7900 7900\nseat 2 U104 Fir\npost 8100 7900\nhome 8100 7900\n");
    client.RunFrames(kSecond);
    client.AttackUnit(client.heroes[1]);
    client.RunFrames(40 * kSecond);
    ASSERT_FALSE(client.kills.empty());
    EXPECT_EQ(client.kills[0].iDeathID, client.heroes[1]);
}

TEST(Setups, OnlyTheKillersCampAssists)
{
    const std::string tower = "at 0: spawn tower B009 2 3000 3000\nat 5: kill @0 @tower";
    using Types = std::vector<int32_t>;
    for (const auto& [end, helpers] :
         {std::pair(std::string(), Types()), std::pair(tower, Types{String2ID("U102")})}) {
        FakeClient client;
        Begin(client, "post 7900 7900\nseat 2 U102 Fir\nguard 8200 7900\nhome 9000 9000\n"
                      "seat 3 U103 Larch\nguard 7900 8200\nhome 7000 9000\n" +
                          end);
        client.RunFrames(40 * kSecond);
        ASSERT_FALSE(client.kills.empty());
        EXPECT_EQ(client.kills[0].aiAssistTypeID, helpers);
    }
}

TEST(Setups, HelpComesToTheHeroAtHisLevel)
{
    FakeClient client;
    Begin(client, "post 5000 5000\nseat 2 U102 Fir\nat 0: kill @1 @0\nat 1: spawn helper U102 1 @0");
    client.RunFrames(kSecond + 1);
    const FakeClient::Unit& helper = client.units.rbegin()->second;
    EXPECT_EQ(helper.data.iUnitLevel, 2);
    EXPECT_NEAR(Distance(helper.position, client.Hero().position), 100, 5);
}

std::set<int> Numbers(std::initializer_list<std::pair<int, int>> ranges)
{
    std::set<int> numbers;
    for (const auto& [first, last] : ranges)
        for (int number = first; number <= last; ++number)
            numbers.insert(number);
    return numbers;
}

TEST(Setups, SendAllThatTheClientCanShow)
{
    std::set<int> windows = Numbers({{1, 1},
                                     {3, 3},
                                     {7, 14},
                                     {18, 22},
                                     {24, 25},
                                     {27, 30},
                                     {32, 36},
                                     {38, 39},
                                     {41, 50},
                                     {52, 66},
                                     {72, 72},
                                     {76, 77},
                                     {82, 87},
                                     {89, 90}});
    std::set<int> races = Numbers({{BET_ORIGIN, BET_ATTACH},
                                   {BET_LINE_FOLLOWEARTH, BET_CURVE_TRACE_MID},
                                   {BET_LINE_TRACE_BACK, BET_BEZIER_TRACE},
                                   {BET_NOTICE_CIRCLE, BET_NOTICE_RELIVETIME}});
    std::set<int> chains = Numbers({{0, 14}});
    ASSERT_EQ(windows.size(), 64u);
    for (const std::string mode : kModes) {
        FakeClient client;
        client.Connect(1, mode + "\nauto");
        client.RunFrames(10 * kSecond);
        for (const auto& [id, unit] : client.units)
            client.Operate(id, BHWD_QueryUnitAtrr);
        client.Operate(0, BHWD_SelectMapArea);
        client.Operate(1, BHWD_XinShouLead_Report);
        client.Order("fall");
        client.RunToTheEnd();

        for (const BeShareUIWindowData& window : client.windows)
            windows.erase(window.eWindowType);
        if (client.hasGainedCard) windows.erase(BWT_GET_JINNANGITEM); // the client makes that one itself
        std::erase_if(races, [&](int race) { return client.effectRaces.contains(race); });
        std::erase_if(chains, [&](int type) { return client.chainTypes.contains(type); });
    }
    EXPECT_EQ(windows, std::set<int>());
    EXPECT_EQ(races, std::set<int>());
    EXPECT_EQ(chains, std::set<int>());
}

TEST(Setups, AnswerTheirTriggers)
{
    FakeClient client;
    Begin(client, R"(
        returns 600
        at 1:           spawn wolf M101 13 2000 2000
                        window 9 iID=1 iUnitID=@wolf iRemoveTime=+2 aiDatas=I501,-3 kDebugStr="a, b=c"
        ui 7 @wolf:     kill @wolf @0
        ui 8 +1:        window 9 iID=5
        ui 9:           window 9 iID=2 iValue1=?
        death @wolf +1: window 9 iID=3
                        kill @0
        command open:   window 9 iID=4
        item AQ99:      revive @0
                        win 2)");
    const auto heard = [&](int seconds) {
        client.windows.clear();
        client.RunFrames(seconds * kSecond);
        std::string ids;
        for (const BeShareUIWindowData& window : client.windows)
            if (window.eWindowType == BWT_DEBUGSTR) ids += std::to_string(window.iID);
        return ids;
    };

    ASSERT_EQ(heard(2), "1");
    const BeShareUIWindowData first = client.windows.back();
    EXPECT_EQ(client.units.at(first.iUnitID).data.iUnitTypeID, String2ID("M101"));
    EXPECT_NEAR(first.iRemoveTime, 3000, 33);
    EXPECT_EQ(first.aiDatas, (std::vector<int32_t>{String2ID("I501"), -3}));
    EXPECT_EQ(first.kDebugStr, "a, b=c");

    client.Operate(first.iUnitID + 1, 7);
    client.Operate(5, 9);
    client.Order("shut");
    client.Command(SRC_PLAYER_GUANQIA_CMD, uint16_t(50), 'o', 'p', 'e', 'n'); // cut off
    ASSERT_EQ(heard(2), "2");
    EXPECT_EQ(client.windows.back().iValue1, 5u);

    client.Operate(5, 8);
    client.RunFrames(10);
    client.Operate(5, 8);
    EXPECT_EQ(heard(3), "5") << "a chest that is tapped again opens once";

    client.Operate(first.iUnitID, 7);
    client.Order("open1");
    EXPECT_EQ(heard(20), "43");
    EXPECT_TRUE(client.Hero().data.iFlag & BUF_DEAD);

    client.Command(SRC_UNIT_BUY_ITEM, String2ID("AQ99"));
    client.RunToTheEnd();
    EXPECT_FALSE(client.Hero().data.iFlag & BUF_DEAD);
    EXPECT_FALSE(client.results.at(0).hasWon);
}

TEST(Setups, StayInTheirRecordings)
{
    const std::string file = std::filesystem::temp_directory_path() / ("setup-" + std::to_string(getpid()));
    uint64_t checksum = 0;
    {
        FakeClient live;
        Begin(live, "ui 1: spawn wolf M101 14 1400 1400\ncommand x: win 2\nat 3: win 1\nrecord " + file);
        live.RunFrames(kSecond);
        live.Operate(0, 1);
        live.RunToTheEnd();
        checksum = live.checksum;
    }
    FakeClient replay;
    replay.ViewReplay(file);
    replay.RunToTheEnd();
    std::filesystem::remove(file);
    EXPECT_EQ(replay.units.size(), 4u) << "the hero, the wolf and two fountains";
    EXPECT_EQ(replay.checksum, checksum);
}

TEST(Setups, WriteNoFileThatARecordingNames)
{
    const std::string file = std::filesystem::temp_directory_path() / ("foreign-" + std::to_string(getpid()));
    std::ofstream(file) << kEmptyBattlefield << kAlone << "at 1: win 1\nrecord " << file
                        << ".victim\ncommands 400\n";
    FakeClient replay;
    replay.ViewReplay(file);
    replay.RunToTheEnd();
    std::filesystem::remove(file);
    ASSERT_EQ(replay.results.size(), 1u);
    EXPECT_FALSE(std::filesystem::remove(file + ".victim"));
}

TEST(Setups, NeedAHomeForEachSeat)
{
    const std::string ground = "ground\n....\n....\nend\n", first = "home 1 300 300\n";
    struct
    {
        std::string map, seat, complaint;
    } const cases[] = {
        {ground, "", "the map needs a line \"home 1 X Y\""},
        {ground + first, "seat 2 U102 Ash", "the map needs a line \"home 2 X Y\""},
        {ground + first, "seat 2 U102 Ash\nhome 500 300", ""},
        {"\xEF\xBB\xBF" + ground + first, "", ""}, // from an editor that begins so
        {ground + first + "wave 1 US01", "", "the map needs a line \"home 2 X Y\""},
        {ground + "home 3 300 300", "", "line 5: expected 1 to 2, found \"3\""},
        {"ground\n....\n...\nend\n" + first, "", "the drawing of the ground needs lines of one length"},
    };
    for (const auto& [map, seat, complaint] : cases) {
        SCOPED_TRACE(map + seat);
        FakeClient client;
        client.files["Map/M003/Ground"] = map;
        Begin(client, seat);
        client.RunFrames(2 * kSecond);
        ASSERT_EQ(client.log.empty(), complaint.empty());
        if (!complaint.empty()) EXPECT_PRED_FORMAT2(testing::IsSubstring, complaint, client.log[0]);
    }
}

TEST(Setups, SayWhatIsWrongWithThem)
{
    const std::pair<std::string, std::string> cases[] = {
        {"win 1", "an action needs a trigger, in: win 1"},
        {"at 1 win 1", "expected :"},
        {"at 1: win 1 2", "expected nothing more"},
        {"at 1: dance", "nothing of a match is called \"dance\""},
        {"at 1: kill @wolf", "no unit is called \"wolf\""},
        {"at 1: window 9 iUnitID=@1", "no unit is called \"1\""},
        {"at 1: window BWT_NOTHING", "no value is called \"BWT_NOTHING\""},
        {"at 1: window 9\tcolour=1", "window has no field \"colour\""},
        {"at 1: hero 0 aiItemTypeID=1,I501,2", "aiItemTypeID can't take 3 values"},
        {"at 1: window 9 iID=I501", "iID has no room for I501"},
        {"at 1: window BWT_TALKUI iUnitID=", "iUnitID can't take 0 values"},
        {"at 1: window 9 iID=1 iID=2", "iID is given twice"},
        {"at 1: window 9 kDebugStr=\"a iID=1", "a quote isn't closed"},
        {"local 1", "a match has up to 20 seats, one of them the player's own"},
        {"seat 3 U102 Ash", "camp 3 has no home: its seats need a line \"home X Y\""},
        {"seat 2 B001 Tower", "there is no hero B001"},
        {"seat 2 U102", "U102 of camp 2 needs a name"},
        {"at 50: spawn wolf XXXX 14 100 100", "there is no unit XXXX"},
        {"at 50: drop XXXX 100 100", "there is no item XXXX"},
    };
    for (const auto& [line, complaint] : cases) {
        FakeClient client;
        Begin(client, line);
        ASSERT_EQ(client.log.size(), 1u) << line;
        EXPECT_PRED_FORMAT2(testing::IsSubstring, complaint, client.log[0]);
        EXPECT_TRUE(client.seats.empty()) << line;
    }
}

TEST(Setups, NameWhatTheTablesLack)
{
    struct
    {
        const char *file, *text, *complaint;
    } constexpr kCases[] = {
        {"Map/M003/Ground", "ground\n....\n....\nend\nhome 1 300 300\nmonster M999 0 300 300", "unit M999"},
        {"Excel/Xml/Client/Skill", "<table/>", "skill H101"},
    };
    for (const auto& [file, text, complaint] : kCases) {
        FakeClient client;
        client.files = {{file, text}, {"Match/Own", "map M003\n" + kAlone}};
        client.Connect(1, "Own");
        client.RunFrames(2);
        ASSERT_EQ(client.log.size(), 1u) << file;
        EXPECT_PRED_FORMAT2(testing::IsSubstring, complaint, client.log[0]);
    }
}

TEST(Setups, GoByTheBinaryFormOfATable)
{
    TableManager<UnitTable> units("Unit", LayoutOf<UnitTable>());
    units.ReLoad();
    FakeClient client;
    client.files = {{"Excel/Xml/Client/Unitbin", WriteBinaryTable(units.Layout(), units.AllRows())},
                    {"Excel/Xml/Client/Unit", "<table/>"}};
    Begin(client, "");
    client.RunFrames(1);
    EXPECT_EQ(client.log, std::vector<std::string>());
}

TEST(Setups, AHeroMayHavePlacesWithoutASkill)
{
    std::ifstream file("content/Resources/Excel/Xml/Client/Unit.xml");
    std::string units(std::istreambuf_iterator<char>(file), {});
    const std::string empty = "SkillList6=\"0\"";
    units.replace(units.find(empty), empty.size(), "SkillList6=\"-1\"");
    FakeClient client;
    client.files = {{"Excel/Xml/Client/Unit", units}};
    Begin(client, "");
    client.RunFrames(1);
    EXPECT_EQ(client.log, std::vector<std::string>());
}

} // namespace
} // namespace zolt
