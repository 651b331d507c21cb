#include "tests/native/FakeClient.h"

#include "base/text/Format.h"
#include "base/text/Ids.h"

#include <gtest/gtest.h>

#include <fstream>
#include <regex>
#include <sstream>

namespace zolt {
namespace {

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
        EXPECT_GT(away, farthest - 500) << second;
        farthest = std::max(farthest, away);
    }
    EXPECT_GT(farthest, 1000);
}

TEST(NativeMatch, AnAutomaticHeroBuysWhatHelpsItAndDrinksWhatHeals)
{
    for (const auto& [hero, item] : {std::pair("U101", "I501"), {"U103", "I503"}}) {
        FakeClient client;
        client.ConnectToOwn(Format("auto\nseat 1 {0} You", hero));
        client.RunFrames(30);
        EXPECT_EQ(client.items[0], static_cast<int>(String2ID(item)));
    }

    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nseat 2 U102 Fir\nguard 8100 7900");
    client.RunFrames(1);
    client.Buy("I402"); // gives mana
    client.Buy("I401");
    client.SwitchAutoPlay();
    client.RunFrames(15 * 30);
    EXPECT_NE(client.items[0], 0);
    EXPECT_EQ(client.items[1], 0);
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
    client.AttackUnit(client.heroes[1]);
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

TEST(NativeMatch, AnAutomaticHeroLearnsItsThirdSkillEarly)
{
    FakeClient client;
    client.ConnectToOwn("experience 500\nseat 1 U101 You");
    client.RunFrames(1);
    client.Learn(0);
    client.Learn(1);
    client.SwitchAutoPlay();
    client.RunFrames(15);
    EXPECT_EQ(client.skillLevels[0], 2);
    EXPECT_EQ(client.skillLevels[2], 1);
}

TEST(NativeMatch, AnAutomaticHeroKeepsItsUltimateForHeroes)
{
    constexpr int kUltimate = 3, kIcicle = 13;
    for (const bool isHero : {false, true}) {
        FakeClient client;
        client.ConnectToOwn(
            std::string("auto\nexperience 1050\nseat 1 U105 You\nguard 7900 7900\n") +
            (isHero ? "seat 2 U102 Fir\npost 8400 7900" : "at 0: spawn bowman US12 2 8400 7900"));
        client.RunFrames(5 * 30);
        EXPECT_GT(client.casts[kIcicle], 0);
        EXPECT_EQ(client.casts[kUltimate] > 0, isHero);
    }
}

TEST(NativeMatch, AnAutomaticHeroHealsItselfWhileItFlees)
{
    constexpr int kSweetRain = 12;
    FakeClient client;
    client.ConnectToOwn("seat 1 U105 You\npost 7900 7900\nseat 2 U103 Fir\nguard 8200 7900");
    client.RunFrames(30);
    for (int frame = 0; frame < 900 && client.Hero().data.fCurHp > 0.25f * client.Hero().data.fMaxHp; ++frame)
        client.RunFrames(1);
    client.SwitchAutoPlay();
    client.RunFrames(30);
    EXPECT_GT(client.casts[kSweetRain], 0);
}

TEST(NativeMatch, AnAutomaticHeroOnItsWayHomeDoesNotTurnBackForALittleLife)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nseat 2 U102 Fir\nguard 8300 7900\n"
                        "seat 2 U101 Elm\npost 8200 8000\ncommand death: kill @1");
    client.RunFrames(1);
    const BeShareUnitData& own = client.Hero().data;
    for (int frame = 0; frame < 900 && own.fCurHp > 0.29f * own.fMaxHp; ++frame)
        client.RunFrames(1);
    client.Order("death");
    for (int frame = 0; frame < 1800 && own.fCurHp < 0.295f * own.fMaxHp; ++frame)
        client.RunFrames(1);
    client.SwitchAutoPlay();
    client.RunFrames(4 * 30);
    EXPECT_GT(own.fCurHp, 0.3f * own.fMaxHp);
    EXPECT_GT(Distance(client.Hero().position, client.Hero(2).position), 1000);
}

TEST(NativeMatch, AnAutomaticHeroDrinksAtHomeWhileItIsShotAtFromAfar)
{
    FakeClient client;
    client.ConnectToOwn(
        "seat 1 U101 You\nhome 7900 7900\nseat 2 U103 Fir\nhome 12000 12000\nguard 8600 7900");
    client.RunFrames(1);
    client.Buy("I401");
    for (int frame = 0; frame < 900 && client.Hero().data.fCurHp > 0.5f * client.Hero().data.fMaxHp; ++frame)
        client.RunFrames(1);
    EXPECT_NE(client.items[0], 0);
    client.SwitchAutoPlay();
    client.RunFrames(15);
    EXPECT_EQ(client.items[0], 0);
}

TEST(NativeMatch, BothCampsSendTheSameHeroesToTheSameLaneOfTheTurnedMap)
{
    constexpr float kMap = 64 * 256;
    FakeClient client;
    client.Connect(1, "Race\nwatching");
    client.RunFrames(35 * 30);
    for (int seat = 0; seat < 5; ++seat) {
        const Vector2 place = client.Hero(seat).position, other = client.Hero(seat + 5).position;
        EXPECT_LT(Distance(place, Vector2{kMap, kMap} - other), 2000) << seat; // the lanes are 40 m apart
    }
}

TEST(NativeMatch, AHeroWhoBeginsToPlayByItselfStaysOnTheLaneWhereItIs)
{
    for (const bool isAtHome : {true, false}) { // at home it takes that of its seat, along x
        FakeClient client;
        client.files["Match/Own"] = "map M003\nlocal 1\nseat 1 U102 Ash\nseat 1 U101 You\n";
        if (!isAtHome) client.files["Match/Own"] += "post 7900 7900\n";
        client.Connect(1, "Own");
        client.RunFrames(20 * 30);
        client.SwitchAutoPlay();
        client.RunFrames(20 * 30);
        const Vector2 place = client.Hero(1).position;
        EXPECT_EQ(place.x > place.y + 1000, isAtHome);
    }
}

/// The ground of a race without the buildings whose lines match the pattern.
std::string GroundWithout(const std::string& pattern)
{
    std::ostringstream ground;
    ground << std::ifstream("content/Resources/Map/M003/Ground.txt").rdbuf();
    return std::regex_replace(ground.str(), std::regex(pattern), "");
}

TEST(NativeMatch, ThreeOfFiveHeroesDefendTheirBaseAlsoWhileTheEnemysLiesOpen)
{
    for (const char* fallen : {"building 1 1.*", "building (1 1|2 3).*"}) {
        FakeClient client;
        client.files["Map/M003/Ground"] = GroundWithout(fallen);
        client.Connect(1, "Race\nauto\nwithout waves monsters");
        client.RunFrames(6 * 60 * 30);
        int atHome = 0;
        for (int seat = 0; seat < 5; ++seat)
            atHome += Distance(client.Hero(seat).position, {1280, 1280}) < 600;
        EXPECT_EQ(atHome, 3) << fallen;
    }
}

TEST(NativeMatch, HeroesDoNotLeaveAnOpenLaneForAnother)
{
    FakeClient client;
    client.files["Map/M003/Ground"] = GroundWithout("building 2 [13].*");
    client.Connect(1, "Race\nauto\nwithout waves monsters");
    client.RunFrames(6 * 60 * 30);
    for (const int seat : {1, 4}) // theirs is the lane along x
        EXPECT_GT(client.Hero(seat).position.x, 9000) << seat;
}

TEST(NativeMatch, AHeroPassesByAMonsterThatWouldTakeItLong)
{
    for (const auto& [beast, isHunted] : {std::pair("M101", true), {"M102", false}}) {
        FakeClient client;
        client.ConnectToOwn(
            Format("auto\nseat 1 U104 You\nhome 7900 7900\nat 0: spawn beast {0} 14 8400 7900", beast));
        client.RunFrames(5 * 30);
        const BeShareUnitData& data = client.units.rbegin()->second.data;
        EXPECT_EQ(data.fCurHp < data.fMaxHp, isHunted) << beast;
    }
}

TEST(NativeMatch, AWeakHeroWalksAwayFromAMonsterBeforeItTakesTheSkillThatLeadsHome)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U102 You\npost 7900 7900\nat 0: spawn beast M102 14 8400 7900");
    client.RunFrames(10);
    client.AttackUnit(client.units.rbegin()->first);
    const BeShareUnitData& own = client.Hero().data;
    for (int frame = 0; frame < 1800 && own.fCurHp > 0.29f * own.fMaxHp; ++frame)
        client.RunFrames(1);
    const float life = own.fCurHp;
    client.SwitchAutoPlay();
    client.RunFrames(3 * 30);
    EXPECT_GE(own.fCurHp, life);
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
        client.AttackUnit(id);
        client.RunFrames(4 * 30);
        ASSERT_LT(beast.data.fCurHp, beast.data.fMaxHp - 50);
        falls ? client.Order("slain") : client.Steer(3.1f);
        client.RunFrames(4 * 30);
        EXPECT_EQ(beast.data.fCurHp == beast.data.fMaxHp, !falls);
        client.RunFrames(2 * 30);
        EXPECT_LT(Distance(beast.position, lair), 20) << "it goes home";
    }
}

TEST(NativeMatch, ABeastTurnsToTheNextHunterWhenItsTargetLeaves)
{
    for (const int frames : {0, 10, 20, 30}) { // since one of the runaway's blows, which may be the last one
        FakeClient client;
        client.ConnectToOwn("seat 1 U102 You\npost 7400 7900\nseat 1 U101 Ash\nguard 7600 7300\n"
                            "at 1: spawn beast M202 14 8200 7900");
        client.RunFrames(31);
        const auto& [id, beast] = *client.units.rbegin();
        client.AttackUnit(id);
        client.RunFrames(5 * 30 + frames);
        client.Steer(3.1f);
        const float life = beast.data.fCurHp;
        client.RunFrames(3 * 30);
        EXPECT_LT(beast.data.fCurHp, life) << frames;
    }
}

TEST(NativeMatch, ABeastStepsAsideAfterItsSwingAndWaitsWhileItsHomeIsTaken)
{
    for (const bool fights : {true, false}) {
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nat 0: spawn beast M102 14 8140 7900");
        client.RunFrames(30);
        const auto& [id, beast] = *client.units.rbegin();
        if (fights) client.AttackUnit(id);
        for (int frame = 0; fights && frame < 300 && beast.data.eActionName != BAN_attack; ++frame)
            client.RunFrames(1);
        client.Steer(0.0f); // into the beast
        client.RunFrames(21);
        EXPECT_EQ(beast.data.eActionName == BAN_attack, fights);
        client.LetGo();
        client.RunFrames(30);
        int walks = 0;
        for (int frame = 0; frame < 5 * 30; ++frame) {
            client.RunFrames(1);
            walks += beast.isWalking;
        }
        EXPECT_EQ(walks, 0);
    }
}

TEST(NativeMatch, ABeastRecoversFromWhoeverStrikesItFromAfar)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U103 You\npost 5361 11078\nat 0: spawn dragon M201 14 4608 11776");
    client.RunFrames(10);
    client.Learn(0);
    client.CastAt(0, {4608, 11776});
    const BeShareUnitData& dragon = client.units.rbegin()->second.data;
    for (int frame = 0; frame < 60 && dragon.fCurHp == dragon.fMaxHp; ++frame)
        client.RunFrames(1);
    EXPECT_LT(dragon.fCurHp, dragon.fMaxHp);
    client.RunFrames(10);
    EXPECT_EQ(dragon.fCurHp, dragon.fMaxHp);

    client.AttackUnit(client.units.rbegin()->first);
    client.RunFrames(5 * 30);
    client.Steer(-0.7854f);
    client.RunFrames(2 * 30);
    EXPECT_GT(Distance(client.Hero().position, client.units.rbegin()->second.position), 1000);
    EXPECT_LT(dragon.fCurHp, dragon.fMaxHp) << "who has fought it may step back";
}

TEST(NativeMatch, HeroesFightWhomTheySee)
{
    struct
    {
        const char *own, *enemy; // their places
        bool isShot, isEnemyHidden, hasFog = true;
    } constexpr kCases[] = {{"8320 14976", "8320 14400", false, false}, // in the grass
                            {"8320 7808", "7680 7808", true, false},    // in the river, below the plain
                            {"8320 7808", "5000 7808", false, true},
                            {"8320 7808", "5000 7808", false, false, false}};
    for (const auto& [own, enemy, isShot, isEnemyHidden, hasFog] : kCases) {
        SCOPED_TRACE(own);
        FakeClient client;
        client.hasFog = hasFog;
        client.ConnectToOwn(std::string("seat 1 U101 You\npost ") + own + "\nseat 2 U102 Fir\nguard " +
                            enemy);
        client.RunFrames(3 * 30);
        EXPECT_EQ(client.Hero().data.fCurHp < client.Hero().data.fMaxHp, isShot);
        EXPECT_EQ(client.Hero(1).isHidden, isEnemyHidden);
    }
}

} // namespace
} // namespace zolt
