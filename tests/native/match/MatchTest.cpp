#include "tests/native/FakeClient.h"

#include "base/text/Format.h"
#include "base/text/Ids.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>

namespace zolt {
namespace {

using Strings = std::vector<std::string>;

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
        EXPECT_LT(own.dwRaceTime, 20 * 60u);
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

constexpr float kStop = 36893488147419103232.0f; // 2^65, what the stick says when it is let go
constexpr int kAtPlace = 0x100;                  // is added to the slot of a spell that isn't aimed at a unit

/// The player does a few things and then leaves the rest to the library.
void Begin(FakeClient& client, int seed)
{
    client.Connect(seed);
    client.RunFrames(30);
    client.Command(SRC_HERO_DIRECT_MOVE, 0.8f);
    client.RunFrames(45);
    client.Command(SRC_PLAYER_TUOGUAN, 0);
}

TEST(NativeMatch, TakesItsCourseFromTheSeed)
{
    std::vector<uint64_t> checksums;
    for (const int seed : {7, 8, 7}) {
        FakeClient client;
        Begin(client, seed);
        client.RunFrames(3000);
        checksums.push_back(client.checksum);
    }
    EXPECT_EQ(checksums[0], checksums[2]);
    EXPECT_NE(checksums[0], checksums[1]);
}

TEST(NativeMatch, IsTheSameFromItsRecording)
{
    std::string folder = std::filesystem::temp_directory_path() / "native-match-XXXXXX";
    ASSERT_NE(mkdtemp(folder.data()), nullptr);
    FakeClient live;
    live.Connect(7, "Race\nhero U103\nauto\nrecord " + folder + "/Replay/Last");
    live.RunFrames(100);
    EXPECT_EQ(live.Hero().data.iUnitTypeID, String2ID("U103"));
    live.Command(SRC_PLAYER_TUOGUAN, 0); // takes the hero over, and leaves it standing
    live.RunToTheEnd();

    FakeClient replay;
    replay.ViewReplay(folder + "/Replay/Last");
    EXPECT_GT(GetServerModle_GetLastFrameCount(), 5 * 60 * 30);
    replay.RunToTheEnd();
    EXPECT_EQ(replay.checksum, live.checksum);
    EXPECT_EQ(replay.log, Strings());
    std::filesystem::remove_all(folder);
}

TEST(NativeMatch, ObeysThePlayer)
{
    FakeClient client;
    client.Connect(1);
    client.RunFrames(1);
    const Vector2 home = client.Hero().position;

    client.Command(SRC_HERO_DIRECT_MOVE, 0.5f);
    client.RunFrames(60);
    client.Command(SRC_HERO_DIRECT_MOVE, kStop);
    client.RunFrames(1);
    const Vector2 place = client.Hero().position;
    const float walked = client.Hero().data.fMoveSpeed * 60 * 33 / 1000;
    EXPECT_NEAR(place.x, home.x + std::cos(0.5f) * walked, 3);
    EXPECT_NEAR(place.y, home.y + std::sin(0.5f) * walked, 3);
    client.RunFrames(60);
    EXPECT_EQ(client.Hero().position, place);

    client.Command(SRC_HERO_DIRECT_MOVE, -2.3f);
    client.RunFrames(60);
    client.Command(SRC_UNIT_DIRECTBUY_ITEM, String2ID("I501"));
    client.Command(SRC_UNIT_LEARN_SKILL, client.heroes[0], uint8_t(1), 0);
    client.Command(SRC_UNIT_LEARN_SKILL, client.heroes[0], uint8_t(0), 0); // there is only one point
    client.Command(SRC_HERO_DIRECT_MOVE, kStop);
    client.RunFrames(1);
    EXPECT_GT(client.coolDowns[1], 0) << "the client would show it as not learned";
    client.Command(SRC_UNIT_SPELL, client.heroes[0], 0, uint8_t(1), uint32_t(0), int32_t(0));
    client.RunFrames(1);
    EXPECT_EQ(client.items[0], static_cast<int>(String2ID("I501")));
    EXPECT_EQ(client.skillLevels[1], 1);
    EXPECT_EQ(client.skillLevels[0], 0);
    EXPECT_GT(client.casts[1], 0);
}

/// Of the setups that listen to it; its name has five letters.
void Order(FakeClient& client, const char* command, int value = 0)
{
    std::array<char, 5> name;
    std::copy_n(command, name.size(), name.begin());
    client.Command(SRC_PLAYER_GUANQIA_CMD, uint16_t(name.size()), name, value, 0.0f);
}

TEST(NativeMatch, EachAttackButtonHasItsTargets)
{
    struct
    {
        const char* scene; // of the practice
        uint8_t attackType;
        const char* target;
    } constexpr kCases[] = {
        {"fight", 2, "U101"}, {"fight", 3, "US11"}, {"fight", 4, "US01"}, {"tower", 2, "B009"}};
    for (const auto& [scene, attackType, target] : kCases) {
        SCOPED_TRACE(target);
        FakeClient client;
        client.Connect(1, "Practice");
        client.RunFrames(1);
        Order(client, scene);
        client.RunFrames(8 * 30); // until the own soldier is weak
        client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), attackType);
        client.Command(SRC_HERO_ATTACK_UNIT, client.heroes[1]); // a friend, who is never a target
        client.RunFrames(1);
        EXPECT_EQ(client.units[client.seatData[0].iAttackedID].data.iUnitTypeID, String2ID(target));
    }
}

TEST(NativeMatch, AttacksIncludeTheBuildingAtWhichAHeroStandsAndMonsters)
{
    struct
    {
        const char* scene;
        uint8_t attackType;
        const char* target;
    } constexpr kCases[] = {
        {"at 0: spawn tower B009 2 8130 7900\nat 0: spawn catapult US13 2 7700 7900", 2, "B009"},
        {"at 0: spawn wolf M101 14 8100 7900", 3, "M101"}};
    for (const auto& [scene, attackType, target] : kCases) {
        FakeClient client;
        client.ConnectToOwn(Format("seat 1 U101 You\npost 7900 7900\n{0}", scene));
        client.RunFrames(1);
        client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), attackType);
        client.RunFrames(1);
        EXPECT_EQ(client.units[client.seatData[0].iAttackedID].data.iUnitTypeID, String2ID(target));
    }
}

TEST(NativeMatch, AnAttackGoesAsFarAsTheClientsRingFindsATarget)
{
    for (const auto& [distance, isFound] : {std::pair(640, true), std::pair(800, false)}) {
        SCOPED_TRACE(distance);
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nseat 2 U101 Fir\npost 7900 " +
                            std::to_string(7900 - distance));
        client.RunFrames(10);
        for (int tap = 0; tap < 4; ++tap) { // a player taps again while the hero is on its way
            client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(2));
            client.RunFrames(20);
        }
        EXPECT_EQ(client.Hero(1).data.fCurHp < client.Hero(1).data.fMaxHp, isFound);
    }
}

TEST(NativeMatch, ATowerShootsAtWhoIsInItsReachAndNotAtASoldierBeyond)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nseat 2 U101 Fir\n"
                        "at 0: spawn tower B009 2 8200 7600\nat 0: spawn soldier US01 1 7300 8100");
    client.RunFrames(5 * 30);
    EXPECT_LT(client.Hero().data.fCurHp, client.Hero().data.fMaxHp);
}

TEST(NativeMatch, AutomaticHeroesDoNotTurnBackForTheFirstSoldiers)
{
    FakeClient client;
    client.Connect(1, "Race\nauto");
    client.RunFrames(1);
    const Vector2 home = client.Hero().position;
    float farthest = 0;
    for (int second = 0; second < 25; ++second) {
        client.RunFrames(30);
        const float away = Distance(client.Hero().position, home);
        EXPECT_GT(away, farthest - 100) << second;
        farthest = std::max(farthest, away);
    }
    EXPECT_GT(farthest, 1000);
}

TEST(NativeMatch, AnAutomaticHeroHitsBackAtAnEnemyUnderATower)
{
    FakeClient client;
    client.ConnectToOwn(
        "seat 1 U101 You\nseat 1 U102 Ash\nguard 7300 7900\nseat 2 U102 Fir\nguard 7900 7900\n"
        "at 0: spawn tower B009 2 8400 7900");
    client.RunFrames(5 * 30);
    EXPECT_LT(client.Hero(2).data.fCurHp, client.Hero(2).data.fMaxHp);
}

TEST(NativeMatch, AnAutomaticHeroStepsBackFromWhomItCannotAttack)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U102 You\npost 7300 7900\nseat 2 U101 Fir\nguard 7950 7900\n"
                        "at 0: spawn tower B001 1 6900 7900");
    client.RunFrames(1);
    client.Command(SRC_HERO_ATTACK_UNIT, client.heroes[1]);
    client.RunFrames(3 * 30);
    EXPECT_GT(client.Hero(1).position.x, 8200);
}

TEST(NativeMatch, AnAutomaticHeroKeepsASkillThatCannotHit)
{
    constexpr int kFrostRing = 1, kFallingStar = 3; // too short for a bowman, and only for heroes
    for (const auto& [hero, skill] : {std::pair("U103", kFrostRing), {"U102", kFallingStar}}) {
        FakeClient client;
        client.ConnectToOwn(Format("auto\nexperience 1050\nseat 1 {0} You\nguard 7900 7900\n"
                                   "at 0: spawn bowman US12 2 8600 7900",
                                   hero));
        client.RunFrames(10 * 30);
        EXPECT_GT(client.casts[0], 0) << hero;
        EXPECT_EQ(client.casts[skill], 0) << hero;
    }
}

TEST(NativeMatch, BothCampsSendTheSameHeroesToTheSameLaneOfTheTurnedMap)
{
    constexpr float kMap = 64 * 256;
    FakeClient client;
    client.Connect(1, "Race\nwatching");
    client.RunFrames(25 * 30);
    for (int seat = 0; seat < 5; ++seat) {
        const Vector2 place = client.Hero(seat).position, other = client.Hero(seat + 5).position;
        EXPECT_LT(Distance(place, Vector2{kMap, kMap} - other), 5) << seat;
    }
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

TEST(NativeMatch, AHeroFightsOnAfterAKillButGivesOneLastHit)
{
    struct
    {
        const char* hero;
        const char* soldier; // a bowman stays where he is
        uint8_t attackType;  // 0 for an attack on a chosen unit
        int left;            // of two soldiers
    } constexpr kCases[] = {
        {"U102", "US11", 2, 0}, {"U102", "US11", 3, 1}, {"U101", "US12", 2, 0}, {"U102", "US11", 0, 0}};
    for (const auto& [hero, soldier, attackType, left] : kCases) {
        SCOPED_TRACE(Format("{0} {1}", hero, attackType));
        FakeClient client;
        client.ConnectToOwn(Format("experience 4000\n"
                                   "seat 1 {0} You\npost 7900 7900\nseat 2 U101 Fir\n"
                                   "at 0: spawn one {1} 2 8100 7900\nat 0: spawn other {1} 2 7900 8100",
                                   hero, soldier));
        client.RunFrames(30);
        if (attackType)
            client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), attackType);
        else
            client.Command(SRC_HERO_ATTACK_UNIT, client.units.rbegin()->first);
        client.RunFrames(20 * 30);
        EXPECT_EQ(std::ranges::count_if(client.units,
                                        [&](const auto& unit) {
                                            return unit.second.data.iUnitTypeID == String2ID(soldier) &&
                                                   unit.second.data.fCurHp > 0;
                                        }),
                  left);
    }
}

TEST(NativeMatch, AHeroGoesAFewStepsToTheNextEnemyAfterAKill)
{
    struct
    {
        const char *hero, *next; // a monster that stays where it is, or a tower
        int distance;
        bool isHurt;
    } constexpr kCases[] = {{"U101", "M103 14", 740, true}, {"U101", "M103 14", 800, false},
                            {"U103", "M103 14", 850, true}, {"U103", "M103 14", 1000, false},
                            {"U102", "B009 2", 940, true},  {"U102", "B009 2", 1000, false}};
    for (const auto& [hero, next, distance, isHurt] : kCases) {
        SCOPED_TRACE(Format("{0} {1} {2}", hero, next, distance));
        FakeClient client;
        client.ConnectToOwn(Format("experience 4000\nseat 1 {0} You\npost 7900 7900\n"
                                   "at 0: spawn soldier US12 2 8050 7900\nat 0: spawn next {1} 7900 {2}",
                                   hero, next, 7900 + distance));
        client.RunFrames(1);
        const BeShareUnitData& other = client.units.rbegin()->second.data;
        client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(2));
        client.RunFrames(15 * 30);
        EXPECT_EQ(other.fCurHp < other.fMaxHp, isHurt);
    }
}

TEST(NativeMatch, AHeroWhoAttacksByItselfAlsoGoesToWhoComesAfterATap)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nat 1: spawn bowman US12 2 7900 8600");
    client.RunFrames(1);
    constexpr std::array kStopsAttack{'S', 'T', 'O', 'P', 'A', 'T', 'T', 'A', 'C', 'K'};
    client.Command(SRC_PLAYER_GUANQIA_CMD, uint16_t(kStopsAttack.size()), kStopsAttack, 0, 0.0f);
    client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(2));
    client.RunFrames(10 * 30);
    const BeShareUnitData& bowman = client.units.rbegin()->second.data;
    EXPECT_LT(bowman.fCurHp, bowman.fMaxHp);
}

TEST(NativeMatch, AnEnemyUnderATowerDoesNotKeepAHeroFromTheOthers)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nseat 2 U103 Fir\npost 7900 8448\n"
                        "at 0: spawn tower B008 2 7900 9300\nat 0: spawn bowman US12 2 7510 7900");
    client.RunFrames(1);
    const BeShareUnitData& bowman = client.units.rbegin()->second.data;
    client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(2));
    client.RunFrames(5 * 30);
    EXPECT_LT(bowman.fCurHp, bowman.fMaxHp);
}

TEST(NativeMatch, ABlowMeetsTheTargetForWhichItBegan)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U102 You\npost 7900 7900\n"
                        "seat 2 U101 Fir\npost 8200 7900\nseat 2 U101 Elm\npost 7600 7900");
    client.RunFrames(30);
    const auto attack = [&](int seat) { client.Command(SRC_HERO_ATTACK_UNIT, client.heroes[seat]); };
    const auto lifeOf = [&](int seat) { return client.Hero(seat).data.fCurHp; };
    const float full = lifeOf(2);
    attack(1);
    client.RunFrames(4);
    attack(2);
    for (int frame = 0; frame < 60 && lifeOf(1) == full && lifeOf(2) == full; ++frame)
        client.RunFrames(1);
    EXPECT_LT(lifeOf(1), full);
    EXPECT_EQ(lifeOf(2), full);
}

TEST(NativeMatch, ABeastRecoversWhenItIsLuredAwayButNotWhenAHunterFalls)
{
    for (const bool falls : {false, true}) {
        FakeClient client;
        client.ConnectToOwn("seat 1 U102 You\npost 7900 7900\nseat 1 U102 Witness\npost 8400 8400\n"
                            "command slain: kill @0\nat 1: spawn beast M102 14 8400 7900");
        client.RunFrames(2 * 30);
        auto& [id, beast] = *std::ranges::find(client.units, String2ID("M102"),
                                               [](const auto& unit) { return unit.second.data.iUnitTypeID; });
        const Vector2 lair = beast.position;
        client.Command(SRC_HERO_ATTACK_UNIT, id);
        client.RunFrames(4 * 30);
        ASSERT_LT(beast.data.fCurHp, beast.data.fMaxHp - 50);
        falls ? Order(client, "slain") : client.Command(SRC_HERO_DIRECT_MOVE, 3.1f);
        client.RunFrames(4 * 30);
        EXPECT_EQ(beast.data.fCurHp == beast.data.fMaxHp, !falls);
        client.RunFrames(2 * 30);
        EXPECT_LT(Distance(beast.position, lair), 20) << "it goes home";
    }
}

TEST(NativeMatch, ABeastStepsAsideAfterItsSwingAndWaitsWhileItsHomeIsTaken)
{
    for (const bool fights : {true, false}) {
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nat 0: spawn beast M102 14 8140 7900");
        client.RunFrames(30);
        const auto& [id, beast] = *client.units.rbegin();
        if (fights) client.Command(SRC_HERO_ATTACK_UNIT, id);
        for (int frame = 0; fights && frame < 300 && beast.data.eActionName != BAN_attack; ++frame)
            client.RunFrames(1);
        client.Command(SRC_HERO_DIRECT_MOVE, 0.0f); // into the beast
        client.RunFrames(21);
        EXPECT_EQ(beast.data.eActionName == BAN_attack, fights);
        client.Command(SRC_HERO_DIRECT_MOVE, kStop);
        client.RunFrames(30);
        int walks = 0;
        for (int frame = 0; frame < 5 * 30; ++frame) {
            client.RunFrames(1);
            walks += beast.isWalking;
        }
        EXPECT_EQ(walks, 0);
    }
}

TEST(NativeMatch, OneAttackLeadsFromEnemyToEnemyUntilThePlayerSteers)
{
    for (const bool steers : {false, true}) {
        FakeClient client;
        client.ConnectToOwn("experience 20000\nseat 1 U101 You\npost 6500 6500\n"
                            "at 0: spawn one M101 14 6800 6800\nat 0: spawn two M101 14 7150 7150\n"
                            "at 0: spawn three M101 14 7500 7500\nat 0: spawn four M101 14 7850 7850");
        client.RunFrames(1);
        client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(2));
        client.RunFrames(5 * 30);
        if (steers) client.Command(SRC_HERO_DIRECT_MOVE, -2.4f);
        client.RunFrames(10);
        client.Command(SRC_HERO_DIRECT_MOVE, kStop);
        client.RunFrames(40 * 30);
        EXPECT_EQ(client.units.rbegin()->second.data.iUnitTypeID == String2ID("M101"), steers);
    }
}

TEST(NativeMatch, ABeastRecoversFromWhoeverStrikesItFromAfar)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U103 You\npost 5361 11078\nat 0: spawn dragon M201 14 4608 11776");
    client.RunFrames(10);
    client.Command(SRC_UNIT_LEARN_SKILL, client.heroes[0], uint8_t(0), 0);
    client.Command(SRC_UNIT_SPELL, client.heroes[0], 0, uint16_t(kAtPlace), uint16_t(0), int16_t(4608),
                   int16_t(11776));
    const BeShareUnitData& dragon = client.units.rbegin()->second.data;
    for (int frame = 0; frame < 60 && dragon.fCurHp == dragon.fMaxHp; ++frame)
        client.RunFrames(1);
    EXPECT_LT(dragon.fCurHp, dragon.fMaxHp);
    client.RunFrames(10);
    EXPECT_EQ(dragon.fCurHp, dragon.fMaxHp);

    client.Command(SRC_HERO_ATTACK_UNIT, client.units.rbegin()->first);
    client.RunFrames(5 * 30);
    client.Command(SRC_HERO_DIRECT_MOVE, -0.7854f);
    client.RunFrames(2 * 30);
    EXPECT_GT(Distance(client.Hero().position, client.units.rbegin()->second.position), 1000);
    EXPECT_LT(dragon.fCurHp, dragon.fMaxHp) << "who has fought it may step back";
}

TEST(NativeMatch, AHeroDoesNotFollowARunawayToHisFountain)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\n"
                        "seat 2 U102 Fir\nguard 8300 7900\nhome 9000 14000");
    client.RunFrames(30);
    const Vector2 place = client.Hero().position;
    client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(2));
    client.RunFrames(30 * 30); // the enemy runs home when he has lost most of his life
    EXPECT_GT(Distance(client.Hero(1).position, place), 1500);
    EXPECT_LT(Distance(client.Hero().position, place), 1200);
}

TEST(NativeMatch, AHeroFollowsARunawayWhomItStillStrikes)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\n"
                        "seat 2 U104 Fir\nguard 8250 7900\nhome 9000 14000");
    client.RunFrames(30);
    const Vector2 place = client.Hero().position;
    client.Command(SRC_UNIT_DIRECTBUY_ITEM, String2ID("I506")); // boots
    client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(2));
    int steps = 0, shortWalks = 0;
    for (int frame = 0; frame < 30 * 30; ++frame) {
        client.RunFrames(1);
        shortWalks += !client.Hero().isWalking && steps > 0 && steps <= 5;
        steps = client.Hero().isWalking ? steps + 1 : 0;
    }
    EXPECT_GT(Distance(client.Hero().position, place), 1000);
    EXPECT_LT(shortWalks, 3) << "it doesn't stop after each step";
}

TEST(NativeMatch, AHeroStrikesBackWhenTheRunawayTurnsRound)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nseat 2 U103 Fir\nguard 8300 7900\nhome 9700 7900");
    client.RunFrames(30);
    client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(2));
    client.RunFrames(20 * 30); // the enemy turns near his home
    EXPECT_EQ(client.Hero(1).data.fCurHp, 0);
}

TEST(NativeMatch, AnAttackDoesNotLeadUnderATower)
{
    constexpr Vector2 kTower{9000, 9000};
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nseat 2 U102 Fir\nguard 8100 8100\nhome 9300 9300\n"
                        "at 0: spawn tower B009 2 9000 9000");
    client.RunFrames(30);
    float nearest = Distance(client.Hero().position, kTower);
    for (int second = 0; second < 40; ++second) {
        client.Command(SRC_HERO_ATTACK_UNIT, client.heroes[1]); // who runs home when he is weak
        client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(2));
        client.RunFrames(30);
        nearest = std::min(nearest, Distance(client.Hero().position, kTower));
    }
    EXPECT_LT(Distance(client.Hero(1).position, kTower), 600);
    EXPECT_GT(nearest, 850);
    EXPECT_LT(nearest, 1200) << "he has followed as far as he may";
}

TEST(NativeMatch, AHeroWhoGoesOnAfterARunawayStaysOutOfATowersReach)
{
    for (const char* hero : {"U101", "U102"}) {
        SCOPED_TRACE(hero);
        FakeClient client;
        client.ConnectToOwn(
            Format("seat 1 {0} You\npost 7800 7800\nseat 2 U104 Fir\nguard 8100 8100\nhome 10000 10000\n"
                   "seat 1 U103 Ash\nguard 7900 8100\nat 0: spawn tower B009 2 8900 8900",
                   hero));
        client.RunFrames(30);
        client.Command(SRC_UNIT_DIRECTBUY_ITEM, String2ID("I506")); // boots
        client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(2));
        float nearest = 2000;
        for (int frame = 0; frame < 30 * 30; ++frame) {
            client.RunFrames(1);
            nearest = std::min(nearest, Distance(client.Hero().position, {8900, 8900}));
        }
        EXPECT_GT(nearest, 970);
        EXPECT_LT(nearest, 1200) << "he has followed as far as he may";
    }
}

TEST(NativeMatch, AHeroAttacksAcrossTheEdgeOfATowersReach)
{
    struct
    {
        const char* hero;
        int own, enemy; // their places; the tower stands at 9000
    } constexpr kCases[] = {{"U102", 7300, 8150}, {"U101", 8300, 8000}};
    for (const auto& [hero, own, enemy] : kCases) {
        SCOPED_TRACE(hero);
        FakeClient client;
        client.ConnectToOwn(Format("seat 1 {0} You\npost {1} 7900\nseat 2 U101 Fir\npost {2} 7900\n"
                                   "at 0: spawn tower B009 2 9000 7900",
                                   hero, own, enemy));
        client.RunFrames(30);
        client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(2));
        client.RunFrames(90);
        EXPECT_LT(client.Hero(1).data.fCurHp, client.Hero(1).data.fMaxHp);
    }
}

/// The stick repeats its direction as long as it is held.
TEST(NativeMatch, AHeroFightsOnWhileTheStickIsHeld)
{
    struct
    {
        float stick;      // an enemy stands at 0
        int leastStrikes; // in four seconds
        bool stays;
    } constexpr kCases[] = {{0, 3, true}, {3.1f, 2, false}};
    for (const auto& [stick, leastStrikes, stays] : kCases) {
        SCOPED_TRACE(stick);
        FakeClient client;
        client.ConnectToOwn("seat 1 U102 You\npost 7900 7900\nseat 2 U101 Fir\npost 8200 7900");
        const auto steer = [&](int frames) {
            for (; frames > 0; frames -= 3) {
                client.Command(SRC_HERO_DIRECT_MOVE, stick);
                client.RunFrames(3);
            }
        };
        steer(3);
        const Vector2 place = client.Hero().position;
        client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(2));
        int strikes = 0;
        for (int frames = 0; frames < 120; frames += 3) {
            const float life = client.Hero(1).data.fCurHp;
            steer(3);
            strikes += client.Hero(1).data.fCurHp < life - 10;
        }
        EXPECT_GE(strikes, leastStrikes);
        EXPECT_EQ(Distance(client.Hero().position, place) < 50, stays);
    }
}

TEST(NativeMatch, LifeIsStolenByThoseWhoLackIt)
{
    FakeClient client;
    client.Connect(1, "Practice");
    client.RunFrames(1);
    Order(client, "Prize", static_cast<int>(String2ID("I511")));
    client.Command(SRC_HERO_ATTACK_UNIT, client.heroes[2]); // who doesn't strike back
    client.RunFrames(3 * 30);
    EXPECT_LT(client.Hero(2).data.fCurHp, client.Hero(2).data.fMaxHp);
    EXPECT_EQ(client.heals, 0);
    Order(client, "fight");
    client.RunFrames(20 * 30);
    EXPECT_GT(client.heals, 0);
}

TEST(NativeMatch, HeroesFightWhomTheySee)
{
    struct
    {
        const char *own, *enemy; // their places
        bool isShot, isEnemyHidden;
    } constexpr kCases[] = {{"8320 14976", "8320 14400", false, false}, // in the grass
                            {"8320 7808", "7680 7808", true, false},    // in the river, below the plain
                            {"8320 7808", "5000 7808", false, true}};
    for (const auto& [own, enemy, isShot, isEnemyHidden] : kCases) {
        SCOPED_TRACE(own);
        FakeClient client;
        client.ConnectToOwn(std::string("seat 1 U101 You\npost ") + own + "\nseat 2 U102 Fir\nguard " +
                            enemy);
        client.RunFrames(3 * 30);
        EXPECT_EQ(client.Hero().data.fCurHp < client.Hero().data.fMaxHp, isShot);
        EXPECT_EQ(client.Hero(1).isHidden, isEnemyHidden);
    }
}

TEST(NativeMatch, HeroesStayStrongerThanSoldiers)
{
    FakeClient client;
    client.Connect(1);
    client.RunFrames(10 * 60 * 30);
    const BeShareUnitData& hero = client.Hero(1).data;
    int soldiers = 0;
    for (const auto& [id, unit] : client.units) {
        if (unit.data.iUnitTypeID != String2ID("US11")) continue;
        ++soldiers;
        EXPECT_LT(unit.data.fMaxHp, 50 * hero.fMaxDamage);
        EXPECT_LT(unit.data.fMaxDamage, hero.fMaxHp / 5);
    }
    EXPECT_GT(soldiers, 0);
}

TEST(NativeMatch, UnitsInACrowdNeitherTurnToAndFroNorGlide)
{
    struct Last
    {
        Vector2 position;
        float face = 0, turn = 0;
    };
    std::map<int, Last> lasts;
    FakeClient client;
    client.Connect(1, "Race\nauto");
    client.RunFrames(60 * 30);
    int turnsBack = 0, glides = 0;
    for (int frame = 0; frame < 120 * 30; ++frame) {
        client.RunFrames(1);
        for (const auto& [id, unit] : client.units) {
            Last& last = lasts[id];
            const float turn = std::remainder(unit.data.fTarFace - last.face, 6.283185f);
            const float way = Distance(unit.position, last.position);
            turnsBack += turn * last.turn < -0.03f;
            glides += way > 2 && way < 30 && unit.data.eActionName == BAN_attack;
            last = {unit.position, unit.data.fTarFace, turn != 0 ? turn : last.turn};
        }
    }
    EXPECT_LT(turnsBack, 800);
    EXPECT_LT(glides, 30);
}

TEST(NativeMatch, ASoldierGetsRoundFellowsWhoStandBeforeItsEnemy)
{
    FakeClient client;
    std::string setup = "seat 2 U101 Fir\npost 8450 8000\n";
    for (const char* place : {"7850 7750", "8000 7850", "8040 8000", "8000 8150", "7850 8250"})
        setup += Format("seat 1 U102 Ash\npost {0}\n", place);
    client.ConnectToOwn(setup + "at 0: spawn soldier US01 1 7900 8000");
    client.RunFrames(10 * 30);
    EXPECT_LT(client.Hero().data.fCurHp, client.Hero().data.fMaxHp);
}

TEST(NativeMatch, AHeroWhoBeginsToPlayByItselfStaysOnTheLaneWhereItIs)
{
    for (const bool isAtHome : {true, false}) { // at home it takes that of its seat, along x
        FakeClient client;
        client.files["Match/Own"] = "map M003\nlocal 1\nseat 1 U102 Ash\nseat 1 U101 You\n";
        if (!isAtHome) client.files["Match/Own"] += "post 7900 7900\n";
        client.Connect(1, "Own");
        client.RunFrames(20 * 30);
        client.Command(SRC_PLAYER_TUOGUAN, 1);
        client.RunFrames(20 * 30);
        const Vector2 place = client.Hero(1).position;
        EXPECT_EQ(place.x > place.y + 1000, isAtHome);
    }
}

TEST(NativeMatch, AnAutomaticHeroOnItsWayLeavesADeadEndAtOnce)
{
    FakeClient client;
    std::string setup = "auto\nseat 1 U101 You\npost 7500 7900\nhome 8300 7900\n";
    for (const char* place : {"7800 7880", "7810 7970", "7760 8050", "7670 8070", "7590 8030"})
        setup += Format("seat 1 U102 Ash\npost {0}\n", place);
    client.ConnectToOwn(setup);
    client.RunFrames(15);
    for (int frame = 0; frame < 8 * 30 && client.Hero().position.x < 8200; ++frame) {
        client.RunFrames(1);
        ASSERT_EQ(client.Hero().data.eActionName, BAN_walk) << frame;
    }
    EXPECT_GE(client.Hero().position.x, 8200);
}

TEST(NativeMatch, TheStickNeverLeadsBackwardsOrToAndFro)
{
    struct
    {
        const char* place;
        float stick;
    } constexpr kCorners[] = {{"3784 2904", -0.47f}, {"2904 3784", 2.15f},  {"5176 6026", 2.67f},
                              {"11811 6538", 3.0f},  {"2500 10062", 0.16f}, {"3498 6468", 4.9f},
                              {"4998 10683", -3.06f}};
    for (const auto& [place, stick] : kCorners) {
        SCOPED_TRACE(place);
        FakeClient client;
        client.ConnectToOwn(std::string("seat 1 U101 You\npost ") + place);
        client.RunFrames(1);
        client.Command(SRC_HERO_DIRECT_MOVE, stick);
        Vector2 at = client.Hero().position, step;
        float face = client.Hero().data.fTarFace, lastTurn = 0;
        int turnsBack = 0, wobbles = 0;
        for (int frame = 0; frame < 150; ++frame) {
            client.RunFrames(1);
            const Vector2 next = client.Hero().position - at;
            EXPECT_GT(Dot(next, {std::cos(stick), std::sin(stick)}), -1);
            turnsBack += Dot(next, step) < 0;
            step = next;
            at += next;
            const float turn = std::remainder(client.Hero().data.fTarFace - face, 6.283185f);
            if (std::abs(turn) < 0.05f) continue;
            wobbles += turn * lastTurn < 0;
            face += turn;
            lastTurn = turn;
        }
        EXPECT_LT(turnsBack, 3);
        EXPECT_LT(wobbles, 15);
    }
}

TEST(NativeMatch, TheStickLeadsPastTheCornerOfARock)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You");
    client.RunFrames(1);
    client.Command(SRC_HERO_DIRECT_MOVE, 1.5708f);
    client.RunFrames(300);
    EXPECT_GT(client.Hero().position.y, 4000);
}

TEST(NativeMatch, AChargeIntoACornerDoesNotLeadThroughTheRock)
{
    constexpr Vector2 kCorner{7936, 9984}; // where two rocks touch
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7836 9884");
    client.RunFrames(1);
    client.Command(SRC_UNIT_LEARN_SKILL, client.heroes[0], uint8_t(2), 0);
    client.Command(SRC_UNIT_SPELL, client.heroes[0], 0, uint16_t(2 | kAtPlace), uint16_t(0), int16_t(8136),
                   int16_t(10184));
    client.RunFrames(40);
    client.Command(SRC_HERO_DIRECT_MOVE, 0.7854f);
    client.RunFrames(60);
    EXPECT_LT(Distance(client.Hero().position, kCorner), 100);
}

TEST(NativeMatch, TheStickLeadsPastEachBuilding)
{
    const auto enter = [](FakeClient& client, int camp, Vector2 place) {
        client.files["Match/Own"] =
            Format("map M003\nwithout waves monsters fruits\nseat {0} U101 You\npost {1:0} {2:0}", camp,
                   place.x, place.y);
        client.Connect(1, "Own");
        client.RunFrames(1);
    };
    std::vector<FakeClient::Unit> buildings;
    {
        FakeClient client;
        enter(client, 1, {});
        for (const auto& [id, unit] : client.units)
            if (id != client.heroes[0]) buildings.push_back(unit);
    }
    EXPECT_EQ(buildings.size(), 22u);
    for (const FakeClient::Unit& building : buildings) {
        for (int eighth = 0; eighth < 8; ++eighth) {
            const float stick = static_cast<float>(eighth) * 0.785398f;
            const Vector2 ahead{std::cos(stick), std::sin(stick)}, aside{-ahead.y, ahead.x};
            const Vector2 start = building.position - ahead * 400 + aside * 40;
            FakeClient client;
            enter(client, building.data.iCamp, start);
            if (GetMapPointIsObstacle(start.x, start.y, 1, 1)) continue;
            client.Command(SRC_HERO_DIRECT_MOVE, stick);
            client.RunFrames(90);
            EXPECT_GT(Dot(client.Hero().position - building.position, ahead), 0)
                << building.position.x << ", " << building.position.y << " at " << 45 * eighth << " degrees";
        }
    }
}

TEST(NativeMatch, ItemsStrengthenTheirHeroOrAreUsed)
{
    FakeClient client;
    client.Connect(1);
    client.RunFrames(1);
    const BeShareUnitData before = client.Hero().data;
    client.Command(SRC_UNIT_DIRECTBUY_ITEM, String2ID("I501"));
    client.Command(SRC_UNIT_DIRECTBUY_ITEM, String2ID("I401"));
    Order(client, "Prize", static_cast<int>(String2ID("I507"))); // a bell
    client.RunFrames(1);
    EXPECT_GT(client.Hero().data.fMaxDamage, before.fMaxDamage);
    EXPECT_GT(client.Hero().data.fRegenMp, before.fRegenMp);
    EXPECT_EQ(client.items[1], static_cast<int>(String2ID("I401")));

    constexpr uint8_t kOfItem = 255, kUnit = 0, kChosen = 0, kPlace = 1;
    client.Command(SRC_UNIT_SPELL, client.heroes[0], 0, kOfItem, kUnit, kChosen, kPlace, 0);
    client.RunFrames(1);
    EXPECT_EQ(client.items[1], 0) << "a potion is drunk once";
    EXPECT_TRUE(client.kinds.contains(SPRCT_BUFFERDATA));

    client.Command(SRC_UNIT_DIRECTBUY_ITEM, String2ID("I401"));
    client.Command(SRC_UNIT_SPELL, client.heroes[0], 0, kOfItem, kUnit, kChosen, kPlace, 0);
    client.RunFrames(1);
    EXPECT_NE(client.items[1], 0) << "the next potion cools down, too";
    client.Command(SRC_UNIT_DIRECTSELL_ITEM, kPlace);

    client.Command(SRC_UNIT_DIRECTBUY_ITEM, String2ID("I101"));
    client.Command(SRC_UNIT_SPELL, client.heroes[0], 0, kOfItem, kUnit, kChosen, kPlace, 0);
    client.RunFrames(10);
    client.Command(SRC_UNIT_DIRECTSELL_ITEM, kPlace); // while it is being used
    client.RunFrames(300);
    EXPECT_EQ(client.log, Strings());
}

TEST(NativeMatch, PotionsAreDrunkOneByOneDuringARecall)
{
    constexpr uint32_t kRecall = 5;
    FakeClient client;
    client.Connect(1);
    for (int potion = 0; potion < 6; ++potion) // five fill a slot
        client.Command(SRC_UNIT_DIRECTBUY_ITEM, String2ID("I401"));
    client.Command(SRC_UNIT_SPELL, client.heroes[0], 0, kRecall, 0);
    client.RunFrames(5);

    constexpr uint8_t kOfItem = 255, kUnit = 0, kChosen = 0;
    for (const uint8_t place : {0, 1})
        client.Command(SRC_UNIT_SPELL, client.heroes[0], 0, kOfItem, kUnit, kChosen, place, 0);
    client.RunFrames(14);
    EXPECT_TRUE(client.kinds.contains(SPRCT_BUFFERDATA));
    EXPECT_TRUE(client.Hero().data.iUnitCarryFlag & BUCF_ACTION_DELAY) << "the recall goes on";
    EXPECT_NE(client.items[1], 0);
}

TEST(NativeMatch, SharesOfAttackSpeedAddUp)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U102 You");
    client.RunFrames(1);
    const int slow = client.Hero().data.iAttackCD;
    for (int feather = 0; feather < 5; ++feather) // 40% each
        Order(client, "Prize", static_cast<int>(String2ID("I512")));
    client.RunFrames(1);
    EXPECT_NEAR(client.Hero().data.iAttackCD, slow / 3, 1);
}

void CastAtEnemy(FakeClient& client, int slot, int frames = 0)
{
    constexpr uint8_t kAtUnit = 0, kChosen = 0, kNoItem = 0;
    client.Command(SRC_UNIT_LEARN_SKILL, client.heroes[0], uint8_t(slot), 0);
    client.Command(SRC_UNIT_SPELL, client.heroes[0], 0, uint8_t(slot), kAtUnit, kChosen, kNoItem,
                   client.heroes[1]);
    client.RunFrames(frames);
}

TEST(NativeMatch, SkillsHitWhoStandsAheadForAsLongAsTheySay)
{
    FakeClient client;
    client.ConnectToOwn("experience 100000\nseat 1 U101 You\npost 7900 7900\n"
                        "seat 2 U102 Ahead\npost 8100 7900\nseat 2 U102 Behind\npost 7760 7900");
    client.RunFrames(1);
    const BeShareUnitData &ahead = client.Hero(1).data, &behind = client.Hero(2).data;
    for (int level = 1; level < 3; ++level)
        client.Command(SRC_UNIT_LEARN_SKILL, client.heroes[0], uint8_t(3), 0);
    CastAtEnemy(client, 3, 20); // stuns for 1.8 seconds
    CastAtEnemy(client, 0, 36); // for 0.9 seconds, which are over
    EXPECT_TRUE(ahead.iUnitCarryFlag & BUCF_DIZZY);
    client.RunFrames(20);
    EXPECT_FALSE(ahead.iUnitCarryFlag & BUCF_DIZZY);

    const float speed = ahead.fMoveSpeed;
    CastAtEnemy(client, 2, 20); // slows for 1.5 seconds
    EXPECT_LT(ahead.fMoveSpeed, speed);
    client.RunFrames(34);
    EXPECT_EQ(ahead.fMoveSpeed, speed);
    EXPECT_EQ(behind.fCurHp, behind.fMaxHp);
}

TEST(NativeMatch, AStaffStrengthensTheSpellsOfItsHero)
{
    std::array<float, 2> wounds{};
    for (const bool hasStaff : {false, true}) {
        FakeClient client;
        client.ConnectToOwn("seat 1 U103 You\npost 7900 7900\nseat 2 U101 Fir\npost 8100 7900");
        client.RunFrames(1);
        if (hasStaff) Order(client, "Prize", static_cast<int>(String2ID("I513")));
        CastAtEnemy(client, 2, 30);
        wounds[hasStaff] = client.Hero(1).data.fMaxHp - client.Hero(1).data.fCurHp;
    }
    EXPECT_GT(wounds[true], 1.5f * wounds[false]);
}

TEST(NativeMatch, ACloakAgainstSpellsStopsNoArrow)
{
    std::array<float, 2> wounds{};
    for (const bool hasCloak : {false, true}) {
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nseat 2 U102 Fir\nguard 8100 7900");
        client.RunFrames(1);
        if (hasCloak) Order(client, "Prize", static_cast<int>(String2ID("I505")));
        const BeShareUnitData& hero = client.Hero().data;
        for (int frame = 0; frame < 90 && wounds[hasCloak] == 0; ++frame) {
            client.RunFrames(1);
            wounds[hasCloak] = hero.fMaxHp - hero.fCurHp;
        }
    }
    EXPECT_GT(wounds[false], 0);
    EXPECT_EQ(wounds[true], wounds[false]);
}

void CastAhead(FakeClient& client, int slot, int distance = 400)
{
    client.Command(SRC_UNIT_LEARN_SKILL, client.heroes[0], uint8_t(slot), 0);
    client.Command(SRC_UNIT_SPELL, client.heroes[0], 0, uint16_t(slot | kAtPlace), uint16_t(0),
                   int16_t(client.Hero().position.x + static_cast<float>(distance)),
                   int16_t(client.Hero().position.y));
}

TEST(NativeMatch, SkillsHitWhoTouchesTheirMarks)
{
    struct
    {
        const char* hero;
        int slot;
        int ahead, aside; // the enemy's place; his radius is 56
        bool isHit;
    } constexpr kCases[] = {
        {"U102", 0, 1150, 0, true},  {"U102", 0, 1170, 0, false}, // a strip of 1100 by 180
        {"U102", 0, 500, 140, true}, {"U102", 0, 500, 150, false}, {"U102", 0, -70, 80, false},
        {"U104", 1, 80, 80, true},   {"U104", 1, 50, 100, false},  // a fan of 60 degrees
        {"U101", 3, 0, 105, true},   {"U101", 3, -20, 105, false}, // one of 120
    };
    for (const auto& [hero, slot, ahead, aside, isHit] : kCases) {
        FakeClient client;
        client.ConnectToOwn(
            Format("experience 1050\nseat 1 {0} You\npost 7900 7900\nseat 2 U101 Fir\npost {1} {2}", hero,
                   7900 + ahead, 7900 + aside));
        client.RunFrames(1);
        CastAhead(client, slot);
        client.RunFrames(40);
        EXPECT_EQ(client.Hero(1).data.fCurHp < client.Hero(1).data.fMaxHp, isHit)
            << hero << ' ' << slot << ": " << ahead << ' ' << aside;
    }
}

TEST(NativeMatch, ASkillKeepsTheDirectionThatItWasGivenDuringACharge)
{
    FakeClient client;
    client.ConnectToOwn("experience 1050\nseat 1 U101 You\npost 7400 7900\nseat 2 U102 Fir\npost 8400 7900");
    client.RunFrames(1);
    CastAhead(client, 2, 600);
    client.RunFrames(8);
    CastAhead(client, 1);
    CastAhead(client, 3); // waits for the others
    client.RunFrames(40);
    EXPECT_LT(client.Hero(1).data.fCurHp, client.Hero(1).data.fMaxHp);
}

TEST(NativeMatch, AChargeEndsAtATowerAndWithTheLifeOfItsHero)
{
    for (const std::string end : {"at 0: spawn tower B009 2 7700 7900", "at 0.5: kill @0"}) {
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\npost 7400 7900\nseat 2 U102 Fir\npost 7950 8000\n" + end);
        client.RunFrames(8);
        CastAhead(client, 2, 600);
        client.RunFrames(40);
        EXPECT_LT(client.Hero().position.x, 7700);
        EXPECT_EQ(client.Hero(1).data.fCurHp, client.Hero(1).data.fMaxHp);
    }
}

TEST(NativeMatch, AStunEndsABlowThatHasBegun)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nseat 2 U101 Fir\nguard 8100 7900");
    client.RunFrames(1);
    const BeShareUnitData &own = client.Hero().data, &enemy = client.Hero(1).data;
    for (int frame = 0; frame < 90 && own.fCurHp == own.fMaxHp; ++frame)
        client.RunFrames(1);
    client.RunFrames(54); // the next blow has begun
    CastAtEnemy(client, 0);
    for (int frame = 0; frame < 30 && !(enemy.iUnitCarryFlag & BUCF_DIZZY); ++frame)
        client.RunFrames(1);
    ASSERT_TRUE(enemy.iUnitCarryFlag & BUCF_DIZZY);
    const float life = own.fCurHp;
    client.RunFrames(32); // a little longer than the stun
    EXPECT_GE(own.fCurHp, life);
}

TEST(NativeMatch, AHeroWhoFellSlowedReturnsAtFullSpeed)
{
    FakeClient client;
    client.ConnectToOwn("returns 1\nseat 1 U101 You\npost 7900 7900\nseat 2 U102 Fir\npost 8100 7900\n"
                        "command death: kill @1 @0");
    client.RunFrames(1);
    const float speed = client.Hero(1).data.fMoveSpeed;
    CastAtEnemy(client, 2, 20);
    EXPECT_LT(client.Hero(1).data.fMoveSpeed, speed);
    EXPECT_FALSE(client.buffs.empty());
    Order(client, "death");
    client.RunFrames(3);
    EXPECT_TRUE(client.buffs.empty());
    client.RunFrames(40);
    EXPECT_EQ(client.Hero(1).data.fMoveSpeed, speed);
}

TEST(NativeMatch, ANewMaximumOfLifeDoesNotHeal)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U105 You\npost 7900 7900\nseat 2 U102 Fir\nguard 8100 7900");
    client.RunFrames(120);
    const BeShareUnitData& hero = client.Hero().data;
    const float life = hero.fCurHp, most = hero.fMaxHp;
    EXPECT_LT(life, most);
    client.Command(SRC_UNIT_DIRECTBUY_ITEM, String2ID("I504"));
    client.RunFrames(1);
    EXPECT_GT(hero.fMaxHp, most);
    EXPECT_NEAR(hero.fCurHp / hero.fMaxHp, life / most, 0.01f);
}

TEST(NativeMatch, OnlyAWoundedHeroEatsAFruit)
{
    FakeClient client;
    client.files["Match/Own"] =
        "map M003\nwithout waves buildings monsters\nseat 1 U101 You\npost 6400 9984\n"
        "at 62: spawn foe US11 2 6600 9984"; // two seconds after the fruit
    client.Connect(1, "Own");
    client.RunFrames(66 * 30);
    EXPECT_EQ(client.heals, 1);
}

TEST(NativeMatch, AShapeEndsWithTheLifeOfItsHero)
{
    FakeClient client;
    client.ConnectToOwn("returns 1\nseat 1 U105 You\ncommand death: kill @0");
    client.RunFrames(1);
    const auto shape = std::to_array("SkillReplaceUnit#1211445301#1429286962#0"); // H505, U102
    client.Command(SRC_PLAYER_GUANQIA_CMD, uint16_t(shape.size()), shape, 0, 0.0f);
    client.RunFrames(1);
    EXPECT_EQ(client.Hero().data.iUnitTypeID, String2ID("U102"));
    Order(client, "death");
    client.RunFrames(40);
    EXPECT_EQ(client.Hero().data.iUnitTypeID, String2ID("U105"));
}

TEST(NativeMatch, WhoKillsFromAfarIsShownTheRightExperience)
{
    for (const std::string setup : {"", "experience 1050\n"}) {
        FakeClient client;
        client.ConnectToOwn("seat 1 U105 You\npost 2000 2000\nseat 2 U102 Fir\npost 7900 7900\n" + setup +
                            "command death: kill @1 @0");
        client.RunFrames(1);
        Order(client, "death");
        client.RunFrames(3);
        // The 700 for the second hero don't fit into the message.
        EXPECT_EQ(client.experience, setup.empty() ? std::vector{120} : std::vector<int>());
    }
}

TEST(NativeMatch, ThreeQuickKillsAreAnnouncedInPlaceOfThoseInALife)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\nseat 2 U101 Fir\nseat 2 U102 Ash\nseat 2 U103 Elm\n"
                        "at 1: kill @1 @0\nat 2: kill @2 @0\nat 3: kill @3 @0");
    client.RunFrames(4 * 30);
    std::string told;
    for (const BeShareKillHeroData& kill : client.kills)
        told += Format("{0} {1}, ", kill.iComboKill, kill.iAttackerContinueKill);
    EXPECT_EQ(told, "1 1, 2 2, 3 0, ");
}

TEST(NativeMatch, AHeroThatPlaysByItselfLeavesASkillOn)
{
    FakeClient client;
    client.ConnectToOwn("auto\nseat 1 U105 You\npost 7900 7900\nseat 2 U101 Fir\nguard 8100 7900");
    client.RunFrames(120);
    const int cast = client.casts[0];
    EXPECT_GT(cast, 0);
    client.RunFrames(120);
    EXPECT_EQ(client.casts[0], cast);
}

TEST(NativeMatch, EachSpellWaitsForTheOneBeforeIt)
{
    constexpr int kUltimate = 3, kHaste = 1, kSlow = 2;
    FakeClient client;
    client.ConnectToOwn("experience 1050\nseat 1 U102 You\npost 7900 7900\nseat 2 U101 Fir\npost 8150 7950");
    client.RunFrames(1);
    const float life = client.Hero(1).data.fCurHp;
    CastAtEnemy(client, kUltimate, 4);
    CastAtEnemy(client, kHaste);
    CastAtEnemy(client, kSlow, 45);
    EXPECT_LT(client.Hero(1).data.fCurHp, life);
    EXPECT_GT(client.casts[kHaste], 0);
    EXPECT_GT(client.casts[kSlow], 0);
}

TEST(NativeMatch, ASkillOnTheHeroItselfIsCastOnTheWayToTheTargetOfAnother)
{
    struct
    {
        const char* hero;
        int far, own, distance;
    } constexpr kCases[] = {{"U101", 0, 1, 600}, {"U105", 13, 0, 1200}, {"U104", 1, 0, 900}};
    for (const auto& [hero, far, own, distance] : kCases) {
        SCOPED_TRACE(hero);
        FakeClient client;
        client.ConnectToOwn(Format("experience 1050\nseat 1 {0} You\npost 7900 7900\n"
                                   "seat 2 U101 Fir\npost {1} 7900",
                                   hero, 7900 + distance));
        client.RunFrames(1);
        CastAtEnemy(client, far, 5);
        client.Command(SRC_UNIT_LEARN_SKILL, client.heroes[0], uint8_t(own), 0);
        client.Command(SRC_UNIT_SPELL, client.heroes[0], 0, uint16_t(own), uint16_t(0), client.heroes[0]);
        client.RunFrames(5);
        EXPECT_GT(client.casts[own], 0);
        EXPECT_EQ(client.casts[far], 0);
        client.RunFrames(150);
        EXPECT_GT(client.casts[far], 0);
    }
}

TEST(NativeMatch, WhatAStunnedHeroCastsOnItselfDoesntEndItsWayEither)
{
    constexpr int kBash = 0, kHold = 1;
    FakeClient client;
    client.ConnectToOwn("experience 1050\nseat 1 U101 You\npost 7900 7900\nseat 2 U102 Fir\npost 9100 7900\n"
                        "seat 2 U101 Near\nguard 8300 7950");
    client.RunFrames(1);
    CastAtEnemy(client, kBash, 3);
    for (int frame = 0; frame < 90 && !(client.Hero().data.iUnitCarryFlag & BUCF_DIZZY); ++frame)
        client.RunFrames(1);
    const float x = client.Hero().position.x;
    CastAtEnemy(client, kHold, 120);
    EXPECT_GT(client.casts[kHold], 0);
    EXPECT_GT(client.Hero().position.x, x + 300);
}

TEST(NativeMatch, AHeroAttacksWhereItsChargeHasLedIt)
{
    for (const bool attacksByItself : {false, true}) {
        FakeClient client;
        client.ConnectToOwn("experience 1050\nseat 1 U101 You\npost 7900 7900\n"
                            "seat 2 U103 Fir\npost 8500 7900\nat 0: spawn bowman US12 2 7800 8000");
        client.RunFrames(1);
        if (attacksByItself)
            client.Command(SRC_PLAYER_GUANQIA_CMD, uint16_t(10), std::to_array("STOPATTACK"), 0, 0.0f);
        else
            client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(2));
        client.RunFrames(30); // it strikes the bowman, who is near
        CastAtEnemy(client, 2, 5 * 30);
        EXPECT_GT(client.Hero().position.x, 8300) << attacksByItself;
    }
}

TEST(NativeMatch, AHeroGoesOverToTheOneItHasBashedOrChargedAtUnlessItsTargetIsLocked)
{
    for (const int skill : {0, 2}) {
        // A charge ends even a last hit.
        const uint8_t attackType = skill == 0 ? E_AT_ADVANCED_ATTACK : E_AT_ADVANCED_BUBING;
        for (const bool isLocked : {false, true}) {
            FakeClient client;
            client.ConnectToOwn("experience 1050\nseat 1 U101 You\npost 7900 7900\nseat 2 U103 Fir\n"
                                "post 8500 7900\nat 0: spawn catapult US13 2 7800 8000");
            client.RunFrames(1);
            if (isLocked)
                client.Command(SRC_HERO_ATTACK_UNIT, client.units.rbegin()->first);
            else
                client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), attackType);
            client.RunFrames(30);
            CastAtEnemy(client, skill, 5 * 30);
            EXPECT_EQ(client.Hero().position.x < 8100, isLocked) << skill;
        }
    }
}

TEST(NativeMatch, SoldiersDontStopAChargeBeforeItsTarget)
{
    for (const char* soldier : {"US01 1", "US12 2"}) {
        FakeClient client;
        client.ConnectToOwn(Format("experience 1050\nseat 1 U101 You\npost 7900 7900\nseat 2 U103 Fir\n"
                                   "post 8480 7900\nat 0: spawn soldier {0} 8350 7920",
                                   soldier));
        client.RunFrames(1);
        const float speed = client.Hero(1).data.fMoveSpeed;
        CastAtEnemy(client, 2, 30);
        EXPECT_LT(client.Hero(1).data.fMoveSpeed, speed) << soldier; // the charge slows
    }
}

TEST(NativeMatch, AHeroFollowsItsTargetAlsoAfterAChargeThatEndsShortOfIt)
{
    FakeClient client;
    client.ConnectToOwn("experience 1050\nseat 1 U101 You\npost 7900 7900\nseat 2 U103 Fir\npost 9100 7900\n"
                        "at 0: spawn bowman US12 2 8550 8000");
    client.RunFrames(1);
    client.Command(SRC_HERO_ATTACK_UNIT, client.heroes[1]);
    CastAhead(client, 2, 600);
    client.RunFrames(3 * 30);
    EXPECT_GT(client.Hero().position.x, 8800);
}

TEST(NativeMatch, ASpellThatIsPaidForIsCastThoughItsTargetFalls)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U102 You\npost 7900 7900\nseat 2 U101 Fir\npost 8100 7900\n"
                        "seat 2 U101 Behind\npost 8400 7900\ncommand death: kill @1");
    client.RunFrames(1);
    CastAtEnemy(client, 0, 3);
    Order(client, "death");
    client.RunFrames(30);
    EXPECT_LT(client.Hero(2).data.fCurHp, client.Hero(2).data.fMaxHp);
}

TEST(NativeMatch, ASpellIsNotSpentOnWhomTheBlowBeforeItKills)
{
    constexpr int kBash = 0, kFrostRing = 1, kCharge = 2, kOfMage = 2;
    struct
    {
        const char* hero;
        int skill;
        bool hasNeighbour, isCast;
    } constexpr kCases[] = {{"U101", kBash, false, false},   {"U101", kBash, true, false},
                            {"U101", kCharge, false, false}, {"U101", kCharge, true, true},
                            {"U103", kOfMage, false, false}, // whose blow flies
                            {"U103", kFrostRing, true, true}};
    for (const auto& [hero, skill, hasNeighbour, isCast] : kCases) {
        SCOPED_TRACE(Format("{0} {1} {2}", hero, skill, hasNeighbour));
        FakeClient client;
        client.ConnectToOwn(Format("experience 1050\nseat 1 {0} You\npost 7900 7900\n{1}"
                                   "at 0: spawn soldier US12 2 8080 7900",
                                   hero, hasNeighbour ? "at 0: spawn other M101 14 8350 7900\n" : ""));
        client.RunFrames(10);
        const int id = client.units.rbegin()->first;
        const BeShareUnitData& soldier = client.units.at(id).data;
        client.Command(SRC_UNIT_LEARN_SKILL, client.heroes[0], uint8_t(skill), 0);
        client.Command(SRC_HERO_ATTACK_UNIT, id);
        for (int frame = 0; frame < 900 && soldier.fCurHp > 50; ++frame)
            client.RunFrames(1);
        const BeShareUnitData& own = client.Hero().data;
        for (int frame = 0; frame < 90 && !(own.iUnitCarryFlag & BUCF_ACTION_DELAY); ++frame)
            client.RunFrames(1);
        ASSERT_GT(soldier.fCurHp, 0); // the last blow has begun
        client.Command(SRC_UNIT_SPELL, client.heroes[0], 0, uint16_t(skill), uint16_t(0), id);
        client.RunFrames(20);
        EXPECT_EQ(soldier.fCurHp, 0);
        EXPECT_EQ(client.casts[skill] > 0, isCast);
    }
}

TEST(NativeMatch, AFanHitsTheOneToWhomItsHeroHasWalked)
{
    FakeClient client;
    client.ConnectToOwn("experience 1050\nseat 1 U101 You\npost 7900 7900\nseat 2 U102 Fir\npost 8800 7900");
    client.RunFrames(1);
    CastAtEnemy(client, 3, 60);
    EXPECT_LT(client.Hero(1).data.fCurHp, client.Hero(1).data.fMaxHp);
}

TEST(NativeMatch, AHeroThatPlaysByItselfCastsWhatThePlayerTapsAlsoWhenHeTakesOver)
{
    constexpr int kHaste = 1;
    for (const bool takesOver : {false, true}) {
        FakeClient client;
        client.ConnectToOwn("seat 1 U102 You\n");
        client.Command(SRC_PLAYER_TUOGUAN);
        CastAtEnemy(client, kHaste);
        if (takesOver) client.Command(SRC_PLAYER_TUOGUAN);
        client.RunFrames(10);
        EXPECT_GT(client.casts[kHaste], 0) << takesOver;
    }
}

TEST(NativeMatch, AWeakHeroThatPlaysByItselfIsNotHomeAtOnce)
{
    FakeClient client;
    client.ConnectToOwn("experience 1050\nseat 1 U102 You\npost 7900 7900\n"
                        "seat 2 U101 Fir\nguard 8150 7950\ncommand death: kill @1");
    client.RunFrames(1);
    for (int frame = 0; frame < 900 && client.Hero().data.fCurHp > 0.25f * client.Hero().data.fMaxHp; ++frame)
        client.RunFrames(1);
    const Vector2 place = client.Hero().position;
    client.Command(SRC_PLAYER_TUOGUAN);
    CastAtEnemy(client, 3, 3);
    Order(client, "death");
    client.RunFrames(10);
    EXPECT_LT(Distance(client.Hero().position, place), 500);
}

TEST(NativeMatch, AHeroStaysWhereItsRecallHasLedIt)
{
    FakeClient client;
    client.ConnectToOwn("auto\nseat 1 U102 You\npost 7900 7900\nhome 1792 9000\n"
                        "seat 2 U101 Fir\nguard 8150 7950\ncommand death: kill @1");
    client.RunFrames(30);
    for (int frame = 0; frame < 900 && !client.Hero().isWalking; ++frame) // until it is weak and runs home
        client.RunFrames(1);
    client.RunFrames(20);
    Order(client, "death");
    client.RunFrames(8 * 30);
    EXPECT_EQ(client.Hero().position, (Vector2{1792, 9000}));
}

TEST(NativeMatch, ASpellIsCastAtWhomTheStickLeadsToAlsoAfterItIsLetGo)
{
    struct
    {
        const char* hero;
        int slot;
        bool isHeld;
    } constexpr kCases[] = {
        {"U101", 0, true}, {"U101", 0, false}, {"U104", 1, true}}; // the last one's attack reaches as far
    for (const auto& [hero, slot, isHeld] : kCases) {
        SCOPED_TRACE(Format("{0} {1}", hero, isHeld));
        FakeClient client;
        client.ConnectToOwn(Format("seat 1 {0} You\npost 7900 7900\nseat 2 U101 Fir\npost 8700 7900", hero));
        client.RunFrames(1);
        CastAtEnemy(client, slot);
        for (int repeats = 0; repeats < 20; ++repeats) {
            client.Command(SRC_HERO_DIRECT_MOVE, isHeld || repeats == 0 ? 0.0f : kStop);
            if (repeats == 0) client.Command(SRC_HERO_ATTACK_UNIT, client.heroes[1]);
            client.RunFrames(3);
        }
        EXPECT_GT(client.casts[slot], 0);
    }
}

TEST(NativeMatch, AChargeCatchesARunaway)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\n"
                        "at 0: spawn prey US01 1 8950 7900\nat 0: spawn runner US11 2 8300 7900");
    client.RunFrames(10);
    const auto& [id, runner] = *client.units.rbegin();
    client.heroes[1] = id; // the target
    CastAtEnemy(client, 2, 20);
    EXPECT_LT(runner.data.fCurHp, runner.data.fMaxHp);
}

TEST(NativeMatch, WhoIsLedToTheTargetOfASpellStrikesOnTheWay)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nseat 2 U101 Fir\npost 8700 7900\n"
                        "at 0: spawn bowman US12 2 8050 7950");
    client.RunFrames(1);
    const BeShareUnitData& bowman = client.units.rbegin()->second.data;
    CastAtEnemy(client, 0);
    client.Command(SRC_HERO_DIRECT_MOVE, 0.0f);
    client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(2));
    client.RunFrames(120);
    EXPECT_LT(bowman.fCurHp, bowman.fMaxHp);
    EXPECT_GT(client.casts[0], 0);
}

TEST(NativeMatch, ASpellDoesNotFollowARunawayToHisFountain)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\n"
                        "seat 2 U102 Fir\nguard 8300 7900\nhome 9000 14000");
    client.RunFrames(30);
    client.Command(SRC_HERO_ATTACK_UNIT, client.heroes[1]);
    for (int frame = 0; frame < 900 && client.Hero(1).data.fCurHp > 0.3f * client.Hero(1).data.fMaxHp;
         ++frame)
        client.RunFrames(1);
    client.Command(SRC_HERO_DIRECT_MOVE, -1.5f);
    client.RunFrames(20); // now he is out of reach
    client.Command(SRC_HERO_DIRECT_MOVE, kStop);
    const Vector2 place = client.Hero().position;
    CastAtEnemy(client, 0, 20 * 30);
    EXPECT_GT(Distance(client.Hero(1).position, place), 1500);
    EXPECT_LT(Distance(client.Hero().position, place), 1200);
}

TEST(NativeMatch, NoBlowFollowsAHeroHome)
{
    for (const char* second : {"6.2", "6.6"}) { // the tower's shot is in the air, or has just begun
        FakeClient client;
        client.ConnectToOwn(Format("seat 1 U101 You\npost 7900 7900\nhome 14000 7900\n"
                                   "at {0}: spawn tower B009 2 7900 8800",
                                   second));
        client.RunFrames(30);
        client.Command(SRC_UNIT_SPELL, client.heroes[0], 0, uint32_t(5), client.heroes[0]);
        client.RunFrames(320);
        EXPECT_EQ(client.Hero().position.x, 14000);
        EXPECT_EQ(client.Hero().data.fCurHp, client.Hero().data.fMaxHp);
    }
}

TEST(NativeMatch, NoShotFollowsAHeroWhoReturnsFromDeath)
{
    FakeClient client;
    client.ConnectToOwn(
        "seat 1 U101 You\npost 7900 7900\nhome 9500 7900\nat 0: spawn tower B009 2 7900 8800\n"
        "at 0.8: kill @0\nat 0.8: revive @0");
    client.RunFrames(75);
    EXPECT_EQ(client.Hero().position.x, 9500);
    EXPECT_EQ(client.Hero().data.fCurHp, client.Hero().data.fMaxHp);
}

TEST(NativeMatch, AnAttackEndsARecall)
{
    constexpr uint32_t kRecall = 5;
    FakeClient client;
    client.ConnectToOwn("seat 1 U102 You\npost 7900 7900\nseat 2 U101 Fir\npost 8200 7900");
    client.RunFrames(1);
    client.Command(SRC_UNIT_SPELL, client.heroes[0], 0, kRecall, 0);
    client.RunFrames(30);
    client.Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(2));
    client.RunFrames(40);
    EXPECT_LT(client.Hero(1).data.fCurHp, client.Hero(1).data.fMaxHp);
}

TEST(NativeMatch, EndsWhenThePlayerGivesUp)
{
    FakeClient client;
    client.Connect(1);
    client.RunFrames(13 * 30);
    client.Command(SRC_SYSTEM_SURRENDER, uint8_t(0));
    client.RunFrames(13 * 30);
    EXPECT_TRUE(client.statistics.empty());
    client.Command(SRC_SYSTEM_SURRENDER, uint8_t(1));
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

TEST(NativeMatch, GoesOnWithoutTheClientAndTellsAllAnewWhenItIsBack)
{
    FakeClient client;
    client.Connect(1);
    client.RunFrames(600);
    Disconnect(NET_RACESERVER);
    const int messages = client.messages;
    client.RunFrames(600);
    EXPECT_EQ(client.messages, messages);

    const size_t units = client.units.size();
    client.units.clear();
    client.events.clear();
    client.Connect(1);
    EXPECT_EQ(client.events, (Strings{"connected 1", "relink begins", "relink ends"}));
    EXPECT_GE(client.units.size(), units);
    EXPECT_EQ(client.Hero().data.iUnitTypeID, String2ID("U101"));
    client.RunToTheEnd();
    EXPECT_EQ(client.statistics.size(), 10u);
}

TEST(NativeMatch, WhoIsAwayDoesNotWalkOn)
{
    const std::string file = std::filesystem::temp_directory_path() / ("walk-" + std::to_string(getpid()));
    Vector2 place;
    {
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\nrecord " + file);
        client.RunFrames(10);
        client.Command(SRC_HERO_DIRECT_MOVE, 0.7f);
        client.RunFrames(30);
        place = client.Hero().position;
        Disconnect(NET_RACESERVER);
        client.RunFrames(90);
        client.Connect(1, "Own");
        EXPECT_LT(Distance(client.Hero().position, place), 50);

        client.Command(SRC_HERO_DIRECT_MOVE, 0.7f);
        client.RunFrames(30);
        place = client.Hero().position;
    }
    FakeClient restarted;
    restarted.Connect(0, "continue " + file);
    restarted.RunFrames(90);
    EXPECT_LT(Distance(restarted.Hero().position, place), 50);
    std::filesystem::remove(file + ".kept");
}

/// What a client is told of the setup in its first ten frames after a return: type, skill and resource of
/// each message to a window.
std::string ToldOnReturn(FakeClient& client)
{
    EXPECT_TRUE(client.windows.empty()) << "of each type the client would only keep the last";
    for (int frame = 0; frame < 10; ++frame)
        client.RunFrames(1);
    std::string told;
    for (const BeShareUIWindowData& window : client.windows)
        told += Format("{0} {1} {2}, ", static_cast<int>(window.eWindowType), window.iSkillID, window.iResID);
    return told;
}

TEST(NativeMatch, WhoReturnsIsToldWhatStillHolds)
{
    const std::pair<std::string, std::string> cases[] = {
        {"at 1: window BWT_RACEMISSIONUI iSkillID=1\nat 1: window BWT_RACEMISSIONUI iSkillID=2\n"
         "at 2: window BWT_RACEMISSIONUI iSkillID=1 iResID=7",
         "39 2 0, 39 1 7, "},
        {"at 1: window BWT_WORLDBOSSMAP_UI iID=1 iResID=5\nat 2: window BWT_WORLDBOSSMAP_UI iSkillID=6",
         "59 0 5, 59 6 0, "},
        {"at 1: window BWT_TALKUI iUnitID=1 iSkillID=1 iRemoveTime=+1\n"
         "at 1: window BWT_TALKUI iUnitID=2 iSkillID=2 iRemoveTime=+9",
         "54 2 0, "},
        {"at 1: window BWT_DEBUGSTR iSkillID=1", ""},
        {"at 1: spawn wolf M101 14 9000 9000\nat 1: window BWT_RACEFBOSS_NUQIUI iUnitID=@wolf\nat 1: kill "
         "@wolf",
         ""},
    };
    const std::string file = std::filesystem::temp_directory_path() / ("return-" + std::to_string(getpid()));
    for (const auto& [lines, told] : cases) {
        SCOPED_TRACE(lines);
        {
            FakeClient client;
            client.ConnectToOwn("seat 1 U101 You\nrecord " + file + "\n" + lines);
            client.RunFrames(10);
            Disconnect(NET_RACESERVER);
            client.RunFrames(5 * 30);
            client.Connect(1, "Own");
            EXPECT_EQ(ToldOnReturn(client), told);
        }
        FakeClient restarted;
        restarted.Connect(0, "continue " + file);
        EXPECT_EQ(ToldOnReturn(restarted), told);
    }
    std::filesystem::remove(file + ".kept");
}

TEST(NativeMatch, WhoReturnsIsToldWhenHeCanBuyTheNextRevival)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\nat 1: kill @0");
    client.RunFrames(40);
    client.Command(SRC_PLAYER_RELIVEHERO);
    client.RunFrames(1);
    ASSERT_EQ(client.windows.size(), 1u);
    const uint32_t time = std::exchange(client.windows, {})[0].iValue1;
    client.RunFrames(30);
    Disconnect(NET_RACESERVER);
    client.Connect(1, "Own");
    ASSERT_EQ(client.windows.size(), 1u);
    EXPECT_EQ(client.windows[0].iValue1, time);
}

TEST(NativeMatch, TheStateOnReturnIncludesWhatTheSetupHasChanged)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\nat 1: unit @0 iUnitTypeID=M101");
    client.RunFrames(40);
    client.units.clear();
    Disconnect(NET_RACESERVER);
    client.Connect(1, "Own");
    EXPECT_EQ(client.events.back(), "relink ends");
    EXPECT_EQ(client.Hero().data.iUnitTypeID, String2ID("M101"));
}

TEST(NativeMatch, IsKeptWhenTheLibraryEndsAndGoesOnFromThere)
{
    std::string folder = std::filesystem::temp_directory_path() / "native-match-XXXXXX";
    ASSERT_NE(mkdtemp(folder.data()), nullptr);
    const std::string file = folder + "/Last";
    Vector2 place;
    {
        FakeClient client;
        client.Connect(1, "Race\nrecord " + file);
        client.RunFrames(10);
        client.Command(SRC_HERO_DIRECT_MOVE, 0.7f);
        client.RunFrames(90);
        client.Command(SRC_HERO_DIRECT_MOVE, 1000.0f); // the stick is let go
        client.RunFrames(100);
        place = client.Hero().position;
    }
    for (const auto& [ends, isAway] : {std::pair(false, false), {true, false}, {true, true}}) {
        SCOPED_TRACE(isAway);
        std::filesystem::copy_file(file + ".kept", file + "2.kept");
        FakeClient client;
        client.Connect(0, "continue " + file + "2");
        client.RunFrames(1);
        EXPECT_EQ(GetServerModle_GetCurFrameCount(), 201);
        EXPECT_NEAR(client.Hero().position.x, place.x, 1);
        EXPECT_NEAR(client.Hero().position.y, place.y, 1);
        EXPECT_TRUE(std::filesystem::exists(file + "2.kept")) << "the client may still be killed";

        client.Command(SRC_SYSTEM_SURRENDER, uint8_t(ends));
        if (isAway) Disconnect(NET_RACESERVER);
        client.RunFrames(2);
        if (!ends || isAway) FinilizeRace(); // the player's own choice, or that of a client without a link
        EXPECT_FALSE(std::filesystem::exists(file + "2.kept"));
    }
    std::filesystem::remove_all(folder);
}

TEST(NativeMatch, IsKeptToTheSecondWhenTheClientIsKilled)
{
    const std::string file = std::filesystem::temp_directory_path() / ("killed-" + std::to_string(getpid()));
    Vector2 place;
    {
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\nrecord " + file);
        client.RunFrames(10);
        client.Command(SRC_HERO_DIRECT_MOVE, 0.7f);
        client.RunFrames(30);
        client.Command(SRC_HERO_DIRECT_MOVE, 1000.0f); // the stick is let go
        client.RunFrames(60);
        place = client.Hero().position;
        std::filesystem::copy_file(file + ".kept", file + "2.kept");
        FinilizeRace();
        EXPECT_FALSE(std::filesystem::exists(file + ".kept")) << "the player has left on purpose";
    }
    for (const int frame : {91, 121}) {
        std::ofstream(file + "2.kept", std::ios::app) << "99 0 0000"; // a line that was cut off
        FakeClient restarted;
        restarted.Connect(0, "continue " + file + "2");
        restarted.RunFrames(1);
        EXPECT_EQ(GetServerModle_GetCurFrameCount(), frame);
        EXPECT_LT(Distance(restarted.Hero().position, place), 1);
        restarted.RunFrames(30);
        std::filesystem::copy_file(file + "2.kept", file + ".kept");
        FinilizeRace();
        std::filesystem::rename(file + ".kept", file + "2.kept");
    }
    std::filesystem::remove(file + "2.kept");
}

TEST(NativeMatch, LeavesAnOlderOneThatWaitsAlone)
{
    const std::string file = std::filesystem::temp_directory_path() / ("older-" + std::to_string(getpid()));
    {
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\nrecord " + file);
        client.RunFrames(10);
    }
    FakeClient client;
    client.ConnectToOwn("seat 1 U102 You\nrecord " + file);
    client.RunFrames(40);
    FinilizeRace();
    Disconnect(NET_RACESERVER);
    client.Connect(0, "continue " + file);
    client.RunFrames(1);
    EXPECT_EQ(client.Hero().data.iUnitTypeID, String2ID("U101"));
    FinilizeRace();
}

TEST(NativeMatch, AFileThatClaimsTooMuchIsRefused)
{
    const std::string file = std::filesystem::temp_directory_path() / ("claims-" + std::to_string(getpid()));
    const std::string setup = std::string(kEmptyBattlefield) + "seat 1 U101 You\n";
    for (const char* claim : {"commands 2000000000", "commands 524288", "commands -1", "commands 9\n1 -1 00",
                              "commands 9\n1 1 00", "commands 9\n524288 0 00"}) {
        SCOPED_TRACE(claim);
        std::ofstream(file + ".kept") << setup << claim << '\n';
        FakeClient client;
        client.Connect(0, "continue " + file);
        client.RunFrames(1);
        EXPECT_EQ(client.events.back(), "lost 1");
        client.ViewReplay(file + ".kept");
        EXPECT_EQ(client.state, 0);
    }
    std::filesystem::remove(file + ".kept");
}

TEST(NativeMatch, AnAnswerEndsTheOffer)
{
    const std::string file = std::filesystem::temp_directory_path() / ("offer-" + std::to_string(getpid()));
    constexpr int kDeclines = 2;
    {
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\nrecord " + file +
                            "\nat 1: player 0 aiRandSkillTypeID=0,0,0,H104");
        const auto offersOnReturn = [&] {
            client.offers = 0;
            Disconnect(NET_RACESERVER);
            client.RunFrames(30);
            client.Connect(1, "Own");
            return client.offers;
        };
        client.RunFrames(60);
        EXPECT_EQ(offersOnReturn(), 1);
        client.Command(SRC_OPERATEUI, kDeclines, int16_t(BHWD_RandomSkillUI_Report), 0);
        client.RunFrames(30);
        EXPECT_EQ(offersOnReturn(), 0);
    }
    FakeClient restarted;
    restarted.Connect(0, "continue " + file);
    restarted.RunFrames(10);
    EXPECT_EQ(GetServerModle_GetCurFrameCount(), 160);
    EXPECT_EQ(restarted.offers, 0);
    std::filesystem::remove(file + ".kept");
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

TEST(NativeMatch, NeedsNoPlaceForItsRecording)
{
    FakeClient client;
    client.Connect(1, "Race\nrecord /dev/null/Last");
    client.RunFrames(10);
    EXPECT_EQ(GetServerModle_GetCurFrameCount(), 10);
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
