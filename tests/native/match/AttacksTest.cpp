#include "tests/native/FakeClient.h"

#include "base/text/Format.h"
#include "base/text/Ids.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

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
        client.Order(scene);
        client.RunFrames(8 * 30); // until the own soldier is weak
        client.Attack(attackType);
        client.AttackUnit(client.heroes[1]); // a friend, who is never a target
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
        client.Attack(attackType);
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
            client.Attack();
            client.RunFrames(20);
        }
        EXPECT_EQ(client.Hero(1).data.fCurHp < client.Hero(1).data.fMaxHp, isFound);
    }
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
            client.Attack(attackType);
        else
            client.AttackUnit(client.units.rbegin()->first);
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
        client.Attack();
        client.RunFrames(15 * 30);
        EXPECT_EQ(other.fCurHp < other.fMaxHp, isHurt);
    }
}

TEST(NativeMatch, AHeroWhoAttacksByItselfAlsoGoesToWhoComesAfterATap)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nat 1: spawn bowman US12 2 7900 8600");
    client.RunFrames(1);
    client.Order("STOPATTACK", false);
    client.Attack();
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
    client.Attack();
    client.RunFrames(5 * 30);
    EXPECT_LT(bowman.fCurHp, bowman.fMaxHp);
}

TEST(NativeMatch, ABlowMeetsTheTargetForWhichItBegan)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U102 You\npost 7900 7900\n"
                        "seat 2 U101 Fir\npost 8200 7900\nseat 2 U101 Elm\npost 7600 7900");
    client.RunFrames(30);
    const auto attack = [&](int seat) { client.AttackUnit(client.heroes[seat]); };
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

TEST(NativeMatch, OneAttackLeadsFromEnemyToEnemyUntilThePlayerSteers)
{
    for (const bool steers : {false, true}) {
        FakeClient client;
        client.ConnectToOwn("experience 20000\nseat 1 U101 You\npost 6500 6500\n"
                            "at 0: spawn one M101 14 6800 6800\nat 0: spawn two M101 14 7150 7150\n"
                            "at 0: spawn three M101 14 7500 7500\nat 0: spawn four M101 14 7850 7850");
        client.RunFrames(1);
        client.Attack();
        client.RunFrames(5 * 30);
        if (steers) client.Steer(-2.4f);
        client.RunFrames(10);
        client.LetGo();
        client.RunFrames(40 * 30);
        EXPECT_EQ(client.units.rbegin()->second.data.iUnitTypeID == String2ID("M101"), steers);
    }
}

TEST(NativeMatch, AHeroDoesNotFollowARunawayToHisFountain)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\n"
                        "seat 2 U102 Fir\nguard 8300 7900\nhome 9000 14000");
    client.TakePrize("I514"); // a plate, so that he wins
    client.RunFrames(30);
    const Vector2 place = client.Hero().position;
    client.Attack();
    client.RunFrames(30 * 30); // the enemy runs home when he has lost most of his life
    EXPECT_GT(Distance(client.Hero(1).position, place), 1500);
    EXPECT_LT(Distance(client.Hero().position, place), 1400);
}

TEST(NativeMatch, AHeroFollowsARunawayWhomItStillStrikes)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\n"
                        "seat 2 U104 Fir\nguard 8250 7900\nhome 9000 14000");
    client.RunFrames(30);
    const Vector2 place = client.Hero().position;
    client.Buy("I506"); // boots
    client.Attack();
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
    client.Attack();
    client.RunFrames(20 * 30); // the enemy turns near his home
    EXPECT_EQ(client.Hero(1).data.fCurHp, 0);
}

TEST(NativeMatch, AnAttackDoesNotLeadUnderATower)
{
    constexpr Vector2 kTower{9000, 9000};
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nseat 2 U102 Fir\nguard 8100 8100\nhome 9300 9300\n"
                        "at 0: spawn tower B009 2 9000 9000");
    client.TakePrize("I514"); // a plate, so that he wins
    client.RunFrames(30);
    float nearest = Distance(client.Hero().position, kTower);
    for (int second = 0; second < 40; ++second) {
        client.AttackUnit(client.heroes[1]); // who runs home when he is weak
        client.Attack();
        client.RunFrames(30);
        nearest = std::min(nearest, Distance(client.Hero().position, kTower));
    }
    EXPECT_LT(Distance(client.Hero(1).position, kTower), 600);
    EXPECT_GT(nearest, 850);
    EXPECT_LT(nearest, 1350) << "he has followed as far as he may";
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
        client.Buy("I506"); // boots
        client.Attack();
        float nearest = 2000;
        for (int frame = 0; frame < 30 * 30; ++frame) {
            client.RunFrames(1);
            nearest = std::min(nearest, Distance(client.Hero().position, {8900, 8900}));
        }
        EXPECT_GT(nearest, 970);
        EXPECT_LT(nearest, 1350) << "he has followed as far as he may";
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
        client.Attack();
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
                client.Steer(stick);
                client.RunFrames(3);
            }
        };
        steer(3);
        const Vector2 place = client.Hero().position;
        client.Attack();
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

TEST(NativeMatch, WhoKillsFromAfarIsShownTheRightExperience)
{
    for (const std::string setup : {"", "experience 1050\n"}) {
        FakeClient client;
        client.ConnectToOwn("seat 1 U105 You\npost 2000 2000\nseat 2 U102 Fir\npost 7900 7900\n" + setup +
                            "command death: kill @1 @0");
        client.RunFrames(1);
        client.Order("death");
        client.RunFrames(3);
        // The 700 for the second hero don't fit into the message.
        EXPECT_EQ(client.experience, setup.empty() ? std::vector{120} : std::vector<int>());
    }
}

TEST(NativeMatch, WhoIsNearWhenAHeroOrTowerFallsEarnsGoldToo)
{
    FakeClient client;
    client.ConnectToOwn(
        "seat 1 U101 You\npost 7900 7900\nseat 1 U102 Ash\npost 2000 2000\n"
        "seat 1 U104 Cedar\npost 3000 3000\nseat 2 U103 Fir\npost 8300 7900\n"
        "at 0: spawn tower B009 2 7900 8800\ncommand fall: kill @3 @1\ncommand fall: kill @tower @1");
    client.RunFrames(1);
    client.Order("fall");
    client.RunFrames(3);
    const auto gold = [&](int seat) {
        return client.seatData[seat].iAllMoney - client.seatData[2].iAllMoney;
    };
    EXPECT_EQ(std::pair(gold(0), gold(1)), std::pair(100 + 90, 200 + 180));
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

} // namespace
} // namespace zolt
