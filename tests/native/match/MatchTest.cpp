#include "tests/native/FakeClient.h"

#include "base/text/Ids.h"

#include <gtest/gtest.h>

#include <fstream>
#include <map>
#include <sstream>

namespace zolt {
namespace {

TEST(NativeMatch, IsPlayedToItsEndAndLeftFromInsideTheLastMessage)
{
    FakeClient client;
    for (const int seed : {1, 2, 3}) {
        client.events.clear();
        client.units.clear();
        client.messages = client.corrections = client.walks = 0;
        client.Connect(seed);
        ASSERT_EQ(client.seats.size(), 10u);
        EXPECT_EQ(client.seats[7].dwHeroTypeID, String2ID("U103"));

        client.RunToTheEnd();
        EXPECT_EQ(client.events, (Strings{"connected 1", "load", "start", "over"}));
        ASSERT_EQ(client.statistics.size(), 10u);
        const SeRaceSendInfo& own = client.statistics[0].kSendInfo;
        EXPECT_GT(own.dwRaceTime, 5 * 60u);
        EXPECT_NE(own.iRaceEndFlag, client.statistics[9].kSendInfo.iRaceEndFlag); // one camp has won
        EXPECT_EQ(own.iRaceEndFlag, client.statistics[4].kSendInfo.iRaceEndFlag);
        EXPECT_EQ(GetServerModle_GetCurFrameCount(), 0);
        EXPECT_LT(client.corrections * 20, client.walks); // units walk by themselves
    }
    EXPECT_EQ(client.log, Strings());
    std::set<int> all;
    for (int kind = SPRCT_UNITDISAPPEAR; kind <= SPRCT_USERDATA; ++kind)
        all.insert(kind);
    EXPECT_EQ(client.kinds, all) << "a match has something of everything";

    for (const BeRacePlayerData& death : client.deaths) {
        const SeFinalDeathRecordData& killer = death.akFinalDeathRecord[0];
        EXPECT_EQ(killer.iTypeID, death.iLastHitUnit);
        ASSERT_FALSE(killer.kMapDamage.empty());
        EXPECT_GE(death.fDeathRecordTotalDamage, killer.kMapDamage[0].fDamage);
        EXPECT_GE(death.iAllBeDamage, killer.kMapDamage[0].fDamage);
    }
}

TEST(NativeMatch, TakesItsCourseFromTheSeed)
{
    std::vector<uint64_t> checksums;
    for (const int seed : {7, 8, 7}) {
        FakeClient client;
        client.Connect(seed);
        client.RunFrames(30);
        client.Steer(0.8f);
        client.RunFrames(45);
        client.SwitchAutoPlay();
        client.RunFrames(3000);
        checksums.push_back(client.checksum);
    }
    EXPECT_EQ(checksums[0], checksums[2]);
    EXPECT_NE(checksums[0], checksums[1]);
}

TEST(NativeMatch, ObeysThePlayer)
{
    FakeClient client;
    client.Connect(1);
    client.RunFrames(1);
    const Vector2 home = client.Hero().position;

    client.Steer(0.5f);
    client.RunFrames(60);
    client.LetGo();
    client.RunFrames(1);
    const Vector2 place = client.Hero().position;
    const float walked = client.Hero().data.fMoveSpeed * 60 * 33 / 1000;
    EXPECT_NEAR(place.x, home.x + std::cos(0.5f) * walked, 3);
    EXPECT_NEAR(place.y, home.y + std::sin(0.5f) * walked, 3);
    client.RunFrames(60);
    EXPECT_EQ(client.Hero().position, place);

    client.Steer(-2.3f);
    client.RunFrames(60);
    client.Buy("I501");
    client.Learn(1);
    client.Learn(0); // there is only one point
    client.LetGo();
    client.RunFrames(1);
    EXPECT_GT(client.coolDowns[1], 0) << "the client would show it as not learned";
    client.Cast(1);
    client.RunFrames(1);
    EXPECT_EQ(client.items[0], static_cast<int>(String2ID("I501")));
    EXPECT_EQ(client.skillLevels[1], 1);
    EXPECT_EQ(client.skillLevels[0], 0);
    EXPECT_GT(client.casts[1], 0);
}

TEST(NativeMatch, EitherOfTwoEqualHeroesCanWin)
{
    int wins = 0;
    constexpr int kDuels = 10;
    for (int seed = 1; seed <= kDuels; ++seed) {
        FakeClient client;
        client.files["Match/Own"] = std::string(kEmptyBattlefield) +
                                    "without rest\nauto\nexperience 1050\n"
                                    "seat 1 U101 You\nguard 7900 7900\nseat 2 U101 Fir\nguard 8600 7900";
        client.Connect(seed, "Own");
        for (int frame = 0; frame < 3000 && client.kills.empty(); ++frame)
            client.RunFrames(1);
        wins += client.Hero(0).data.fCurHp > 0;
    }
    EXPECT_GT(wins, 0);
    EXPECT_LT(wins, kDuels);
}

TEST(NativeMatch, HeroesStayStrongerThanSoldiers)
{
    FakeClient client;
    client.Connect(1, "Race\nexperience 2350"); // level 11, as after 13 minutes
    client.RunFrames(11 * 30);                  // a wave has just set out
    const BeShareUnitData& hero = client.Hero(1).data;
    int soldiers = 0;
    for (const auto& [id, unit] : client.units) {
        if (unit.data.iUnitTypeID != String2ID("US11")) continue;
        ++soldiers;
        EXPECT_LT(unit.data.fMaxHp, 25 * hero.fMaxDamage);
        EXPECT_LT(unit.data.fMaxDamage, hero.fMaxHp / 12);
    }
    EXPECT_GT(soldiers, 0);
}

TEST(NativeMatch, SoldiersGetStrongerWithTheirHeroes)
{
    for (const std::string setup : {"seat 1 U101 You\nseat 2 U102 Fir\nat 1: kill @1 @0", // he gains a level
                                    "seat 1 U101 You\nseat 1 U102 Ash\nseat 2 U103 Fir\nexperience 2350"}) {
        FakeClient client;
        client.files["Match/Own"] = "map M003\n" + setup;
        client.Connect(1, "Own");
        client.RunFrames(11 * 30);
        std::map<uint32_t, float> lives;
        for (const auto& [id, unit] : client.units)
            lives[unit.data.iUnitTypeID] = unit.data.fMaxHp;
        EXPECT_GT(lives.at(String2ID("US01")), lives.at(String2ID("US11"))) << setup;
    }
}

TEST(NativeMatch, EndsWhenThePlayerGivesUp)
{
    FakeClient client;
    client.Connect(1);
    client.RunFrames(13 * 30);
    client.VoteToGiveUp(false);
    client.RunFrames(13 * 30);
    EXPECT_TRUE(client.statistics.empty());
    client.VoteToGiveUp(true);
    client.RunFrames(2);
    EXPECT_TRUE(std::ranges::none_of(client.units, [](const auto& unit) { return unit.second.isWalking; }));
    client.RunFrames(16 * 30);
    ASSERT_EQ(client.statistics.size(), 10u);
    EXPECT_LT(client.statistics[0].kSendInfo.dwRaceTime, 27u); // until the surrender
    EXPECT_EQ(client.statistics[0].kSendInfo.iRaceEndFlag, 0);
    EXPECT_EQ(client.statistics[9].kSendInfo.iRaceEndFlag, 1);
}

TEST(NativeMatch, IgnoresBrokenCommandsAndMessages)
{
    FakeClient client;
    client.Connect(1);
    client.RunFrames(10);
    std::string bytes(24, '\xFF');
    for (int kind = 0; kind < 128; ++kind) {
        bytes[3] = static_cast<char>(kind << 1);
        for (int length = 0; length <= 24; ++length)
            SendDataFromLua(NET_RACESERVER, CMD_CR_RACECMD, bytes.data(), length, 0);
        client.RunFrames(1);
    }
    EXPECT_FALSE(SendDataFromLua(NET_RACESERVER, CMD_CR_RACECMD, bytes.data(), -1, 0));
    EXPECT_FALSE(SendDataFromLua(99, 1, bytes.data(), 4, 0));
    client.RunFrames(300);
    EXPECT_EQ(client.state, 5);
}

TEST(NativeMatch, BeginsAfterTheLastLoad)
{
    FakeClient client;
    const auto connect = [] {
        Connect(NET_RACESERVER, "Race", 1, true);
        UpdateDll();
    };
    connect();
    client.Command(SRC_LOAD, uint8_t(100));
    Disconnect(NET_RACESERVER);
    connect();
    EXPECT_EQ(client.events, (Strings{"connected 1", "load", "connected 1", "load"}));
    client.Command(SRC_LOAD, uint8_t(100));
    UpdateDll();
    EXPECT_EQ(client.events.back(), "start");
}

TEST(NativeMatch, SignalsComeFromWhoHasSentThem)
{
    FakeClient client;
    client.Connect(1);
    client.RunFrames(1);
    constexpr int kAnotherPlayer = 3;
    client.Command(SRC_PLAYER_MAP_MESSAGE, kAnotherPlayer, uint8_t(0), uint8_t(1), client.heroes[0]);
    EXPECT_EQ(client.signaller, kOwnPlayer);
}

/// What the library can't catch up is dropped, but the client's cool-downs go on.
TEST(NativeMatch, TellsCoolDownsAgainAfterLongFramesButNotOnASlowDevice)
{
    FakeClient client;
    client.Connect(1);
    client.RunFrames(100);
    client.events.clear();
    client.coolDowns.clear();
    for (int frame = 0; frame < 10; ++frame)
        client.Pass(5000);
    EXPECT_TRUE(client.coolDowns.empty());
    for (int frame = 0; frame < 2; ++frame)
        client.Pass(33);
    EXPECT_FALSE(client.coolDowns.empty());
    EXPECT_EQ(GetServerModle_GetCurFrameCount(), 203);

    client.coolDowns.clear();
    for (int hitch = 0; hitch < 3; ++hitch) {
        client.Pass(1000);
        client.Pass(33);
    }
    client.Pass(33);
    EXPECT_FALSE(client.coolDowns.empty()) << "two thirds of a second each";
    EXPECT_EQ(client.events, Strings()) << "the link was never lost";
}

TEST(NativeMatch, IsRefusedOnceItHasFailed)
{
    FakeClient client;
    std::ostringstream ground;
    ground << std::ifstream("content/Resources/Map/M003/Ground.txt").rdbuf();
    client.files["Map/M003/Ground"] = ground.str() + "\nbuilding 2 1 B011 -1 14884\n"; // beside the map
    client.Connect(1);
    client.RunFrames(1);
    ASSERT_EQ(client.events.size(), 5u);
    const std::string refusal = client.events[3];
    EXPECT_PRED_FORMAT2(testing::IsSubstring, "message 1 on 1: ", refusal);
    EXPECT_EQ(client.events[4], "lost 1");

    client.events.clear();
    client.Connect(1);
    client.RunFrames(10);
    EXPECT_EQ(client.events, Strings{refusal});
    client.files.clear();
    client.Connect(2);
    EXPECT_EQ(client.events.back(), "start");
}

TEST(NativeMatch, CanBeGivenUpInItsFirstMessage)
{
    FakeClient client;
    client.runsAway = true;
    client.Connect(1);
    client.RunFrames(10);
    EXPECT_EQ(client.events.back(), "over");
    EXPECT_EQ(client.messages, 1);
    client.runsAway = false;
    client.Connect(2);
    client.RunFrames(10);
    EXPECT_EQ(GetServerModle_GetCurFrameCount(), 10);
}

} // namespace
} // namespace zolt
