#include "tests/native/FakeClient.h"

#include "base/text/Format.h"
#include "base/text/Ids.h"

#include <gtest/gtest.h>

#include <array>

namespace zolt {
namespace {

/// The enemy is the hero of seat 1.
void CastAtEnemy(FakeClient& client, int slot, int frames = 0)
{
    client.Learn(slot);
    client.Cast(slot, client.heroes[1]);
    client.RunFrames(frames);
}

void CastAhead(FakeClient& client, int slot, float distance = 400)
{
    client.Learn(slot);
    client.CastAt(slot, client.Hero().position + Vector2{distance, 0});
}

TEST(NativeMatch, SkillsHitWhoStandsAheadForAsLongAsTheySay)
{
    FakeClient client;
    client.ConnectToOwn("experience 100000\nseat 1 U101 You\npost 7900 7900\n"
                        "seat 2 U102 Ahead\npost 8100 7900\nseat 2 U102 Behind\npost 7760 7900");
    client.RunFrames(1);
    const BeShareUnitData &ahead = client.Hero(1).data, &behind = client.Hero(2).data;
    for (int level = 1; level < 3; ++level)
        client.Learn(3);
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
        if (hasStaff) client.TakePrize("I513");
        CastAtEnemy(client, 2, 30);
        wounds[hasStaff] = client.Hero(1).data.fMaxHp - client.Hero(1).data.fCurHp;
    }
    EXPECT_GT(wounds[true], 1.5f * wounds[false]);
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
    client.Order("death");
    client.RunFrames(3);
    EXPECT_TRUE(client.buffs.empty());
    client.RunFrames(40);
    EXPECT_EQ(client.Hero(1).data.fMoveSpeed, speed);
}

TEST(NativeMatch, AShapeEndsWithTheLifeOfItsHero)
{
    FakeClient client;
    client.ConnectToOwn("returns 1\nseat 1 U105 You\ncommand death: kill @0");
    client.RunFrames(1);
    client.Order("SkillReplaceUnit#1211445301#1429286962#0"); // H505, U102
    client.RunFrames(1);
    EXPECT_EQ(client.Hero().data.iUnitTypeID, String2ID("U102"));
    client.Order("death");
    client.RunFrames(40);
    EXPECT_EQ(client.Hero().data.iUnitTypeID, String2ID("U105"));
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
        client.Learn(own);
        client.Cast(own, client.heroes[0]);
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
            client.Order("STOPATTACK", false);
        else
            client.Attack();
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
                client.AttackUnit(client.units.rbegin()->first);
            else
                client.Attack(attackType);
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
    client.AttackUnit(client.heroes[1]);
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
    client.Order("death");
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
        for (int sword = 0; sword < 5; ++sword) // one blow kills
            client.TakePrize("I511");
        client.RunFrames(10);
        const int id = client.units.rbegin()->first;
        const BeShareUnitData &soldier = client.units.at(id).data, &own = client.Hero().data;
        client.Learn(skill);
        client.AttackUnit(id);
        for (int frame = 0; frame < 90 && !(own.iUnitCarryFlag & BUCF_ACTION_DELAY); ++frame)
            client.RunFrames(1);
        client.Cast(skill, id);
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
        client.SwitchAutoPlay();
        CastAtEnemy(client, kHaste);
        if (takesOver) client.SwitchAutoPlay();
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
    client.SwitchAutoPlay();
    CastAtEnemy(client, 3, 3);
    client.Order("death");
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
    client.Order("death");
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
            client.Steer(isHeld || repeats == 0 ? 0.0f : STOP_DIRECTION);
            if (repeats == 0) client.AttackUnit(client.heroes[1]);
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
    client.Steer(0.0f);
    client.Attack();
    client.RunFrames(120);
    EXPECT_LT(bowman.fCurHp, bowman.fMaxHp);
    EXPECT_GT(client.casts[0], 0);
}

TEST(NativeMatch, ASpellDoesNotFollowARunawayToHisFountain)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\n"
                        "seat 2 U102 Fir\nguard 8300 7900\nhome 9000 14000");
    client.TakePrize("I514"); // a plate, so that he wins
    client.RunFrames(30);
    client.AttackUnit(client.heroes[1]);
    for (int frame = 0; frame < 900 && !client.Hero(1).isWalking; ++frame)
        client.RunFrames(1);
    client.Steer(-1.5f);
    client.RunFrames(20); // now he is out of reach
    client.LetGo();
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
        client.Cast(5, client.heroes[0]);
        client.RunFrames(320);
        EXPECT_EQ(client.Hero().position.x, 14000);
        EXPECT_EQ(client.Hero().data.fCurHp, client.Hero().data.fMaxHp);
    }
}

TEST(NativeMatch, AnAttackEndsARecall)
{
    constexpr int kRecall = 5;
    FakeClient client;
    client.ConnectToOwn("seat 1 U102 You\npost 7900 7900\nseat 2 U101 Fir\npost 8200 7900");
    client.RunFrames(1);
    client.Cast(kRecall);
    client.RunFrames(30);
    client.Attack();
    client.RunFrames(40);
    EXPECT_LT(client.Hero(1).data.fCurHp, client.Hero(1).data.fMaxHp);
}

TEST(NativeMatch, OnlyATurnOfTheHeldStickEndsARecall)
{
    constexpr int kRecall = 5;
    for (const float turned : {0.0f, 1.57f}) { // back, or further
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nhome 1792 9000");
        client.RunFrames(1);
        client.Steer(0.0f);
        client.RunFrames(10);
        client.Cast(kRecall);
        for (const float angle : {0.785f, turned}) { // one of two keys is let go first
            client.Steer(angle);
            client.RunFrames(3);
        }
        client.LetGo();
        client.RunFrames(8 * 30);
        EXPECT_EQ(client.Hero().position == Vector2(1792, 9000), turned < 1);
    }
}

TEST(NativeMatch, TheStickEndsARecallThatWaitsForABlow)
{
    constexpr int kRecall = 5;
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nseat 2 U103 Fir\npost 8100 7900");
    client.RunFrames(1);
    client.Attack();
    client.RunFrames(3);
    client.Cast(kRecall);
    for (int repeats = 0; repeats < 20; ++repeats) {
        client.Steer(3.0f);
        client.RunFrames(3);
    }
    EXPECT_LT(client.Hero().position.x, 7800);
}

TEST(NativeMatch, ARecallEndsAnAttack)
{
    constexpr int kRecall = 5;
    for (const auto& [foe, strikesBack] : {std::pair("post 8200 7900", false), {"guard 8500 7900", true}}) {
        FakeClient client;
        client.hasFog = false; // or else the hero would lose sight of its enemy
        client.ConnectToOwn(
            Format("seat 1 U101 You\npost 7900 7900\nhome 1792 9000\nseat 2 U103 Fir\n{0}", foe));
        client.RunFrames(1);
        client.Attack();
        client.RunFrames(10);
        client.Cast(kRecall);
        client.Attack(); // once more, before the recall has begun
        client.RunFrames(2);
        const Vector2 place = client.Hero().position;
        client.RunFrames(8 * 30);
        EXPECT_EQ(client.Hero().position, strikesBack ? place : (Vector2{1792, 9000})) << foe;
    }
}

} // namespace
} // namespace zolt
