#include "match/units/UnitTargets.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/UnitTable.h"
#include "tests/match/SceneFixture.h"

namespace zolt {
namespace {

using Unit = SceneFixture;

TEST_F(Unit, WalksOnBetweenRecordsAndTurnsOnTheWay)
{
    GeUnit& hero = Add(2, "U101", 1);
    Edit(GetUnitTable(String2ID("US01"))).iFlyHeight = 300;
    GeUnit& soldier = Add(30, "US01", 1, {500, 0});
    Send(soldier, {.iChangeFlag1 = BSUDCF_MOVETYPE, .iMoveType = 3});
    EXPECT_TRUE(Actors::IsVisible(hero.Body.GetActor()));
    for (GeUnit* unit : {&hero, &soldier})
        Send(*unit,
             {.iChangeFlag = BSUDCF_TARGET_FACE | BSUDCF_PATHFINDER | BSUDCF_ACTIONNAME | BSUDCF_MOVESPEED,
              .fTarFace = kPi / 2,
              .fMoveSpeed = 1000,
              .eActionName = BAN_walk});
    Run(kFrame);
    EXPECT_NEAR(hero.GetFace(), 33 * kFullTurn / 300, 0.001f);
    Run(kFrame);
    EXPECT_EQ(soldier.GetDisplayY(), hero.GetDisplayY()) << "it doesn't leap after it stood";
    Run(8 * kFrame);
    EXPECT_NEAR(hero.GetY(), kMiddle.y + 330, 0.1f);
    EXPECT_NEAR(PlaceOf(hero.Body.GetActor()).y, hero.GetY() - 30, 30);
    EXPECT_EQ(hero.GetFace(), kPi / 2);
    EXPECT_NEAR(soldier.GetZ(), GroundHeight(soldier.GetPosition()) + 300, 0.1f) << "it flies";
    EXPECT_EQ(ClipOf(hero, "walk").speed, 1.6f);

    Send(hero, {.iChangeFlag = BSUDCF_PATHFINDER | BSUDCF_STOPPATHFIND | BSUDCF_PATHFINDERSUCESS,
                .iPathSucessTime = 20});
    Run();
    EXPECT_NEAR(PlaceOf(hero.Body.GetActor()).y, kMiddle.y + 350, 0.1f);

    for (const float step : {29.9f, 30.0f}) {
        Send(hero, {.iChangeFlag = BSUDCF_POSX, .fPosX = hero.GetX() + step, .fPosY = hero.GetY()});
        EXPECT_EQ(hero.HasPureFlag(GePureFlag::NoPathFinderCurFrame), step == 30);
    }
    EXPECT_EQ(Errors(), "");
}

TEST_F(Unit, TellsOfChangesOnlyAndRegenerates)
{
    GeUnit& hero = Add(kSelf, "U101", 1);
    Listen(events::OnChangeHp, events::OnChangeMaxHp, events::OnChangeLv, events::OnChangeExp,
           events::OnChangeMp);
    const BeShareUnitData record{.iChangeFlag = BSUDCF_CURHP | BSUDCF_MAXHP | BSUDCF_UNITLEVEL |
                                                BSUDCF_REGENMP | BSUDCF_REGENHP | BSUDCF_CURMP,
                                 .iUnitLevel = 2,
                                 .fCurHp = 5000,
                                 .fMaxHp = 900,
                                 .fRegenHP = 10,
                                 .fCurMp = -3,
                                 .fRegenMp = 50};
    Send(hero, record);
    EXPECT_EQ(Told(), "OnChangeMaxHp OnChangeHp OnChangeLv OnChangeMp ");
    EXPECT_EQ(hero.GetCurHp(), 900);
    Send(hero, record);
    EXPECT_EQ(Told(), "");

    hero.SetCurHp(100);
    Run(10000);
    EXPECT_NEAR(hero.GetCurHp(), 200, 6);
    EXPECT_NEAR(hero.GetCurMp(), 50, 3);
}

TEST_F(Unit, RegeneratesFromItsFirstRecordOnAndOnlyWhileItLives)
{
    time = 300 * 1000;
    BeShareUnitData wounded = Newcomer(2, "U101", 1);
    wounded.iChangeFlag |= BSUDCF_MAXHP | BSUDCF_CURHP | BSUDCF_REGENHP | BSUDCF_FLAG;
    wounded.fMaxHp = 900;
    wounded.fCurHp = 100;
    wounded.fRegenHP = 10;
    Send(wounded);
    const GeUnit& hero = *Units().GetUnitByID(2);
    Run(3000);
    EXPECT_NEAR(hero.GetCurHp(), 130, 6);

    Units().PureReLinkBegin();
    Run(600);
    time += 60 * 1000;
    Send(wounded);
    Units().PureReLinkEnd();
    Run(3000);
    EXPECT_NEAR(hero.GetCurHp(), 130, 6);

    Send(hero, {.iChangeFlag = BSUDCF_FLAG | BSUDCF_CURHP, .iFlag = BUF_DEAD});
    Run(20000);
    EXPECT_EQ(hero.GetCurHp(), 0);
    Send(wounded);
    Run(3000);
    EXPECT_NEAR(hero.GetCurHp(), 130, 6);
}

TEST_F(Unit, DiesAndReturnsByTheEdgesOfItsFlags)
{
    Listen(events::OnUnitDead, events::OnUnitRespawn);
    BeShareUnitData corpse = Newcomer(30, "US01", 2);
    corpse.iChangeFlag |= BSUDCF_FLAG;
    corpse.iFlag = BUF_DEAD;
    Send(corpse);
    EXPECT_EQ(Told(), "");

    GeUnit& hero = Add(kSelf, "U101", 1);
    Send(hero, {.iChangeFlag = BSUDCF_FLAG | BSUDCF_ACTIONNAME,
                .iFlag = BUF_DEAD | BUF_RELIVE,
                .eActionName = BAN_death});
    EXPECT_EQ(Told(), "OnUnitDead ");
    EXPECT_EQ(RaceData().GetHeroLastDeathTime(), time);
    hero.Action.SetUnitAction(BAN_stand);
    hero.ShowUpdate({kSelf, time + hero.Action.GetDeathTime()}, kFrame);
    EXPECT_EQ(hero.Action.GetCurAction(), BAN_death);
    EXPECT_TRUE(Actors::IsVisible(hero.Body.GetActor()));
    hero.ShowUpdate({kSelf, time + hero.Action.GetDeathTime() + 1}, kFrame);
    EXPECT_FALSE(Actors::IsVisible(hero.Body.GetActor()));

    Subscriptions listener;
    listener.Add(events::SelfHeroRelive, [&] { EXPECT_FALSE(hero.IsDead()); });
    SetFlags(hero, 0);
    EXPECT_EQ(Told(), "OnUnitRespawn ");
    EXPECT_TRUE(Actors::IsVisible(hero.Body.GetActor()));
    EXPECT_FALSE(hero.IsDeath());

    SetFlags(hero, BUF_DEAD | BUF_RELIVE);
    Units().PureReLinkBegin();
    SetFlags(hero, 0);
    EXPECT_EQ(Told(), "OnUnitDead OnUnitRespawn ") << "while the link was lost";

    SetFlags(hero, BUF_DEAD | BUF_RELIVE);
    Units().PureReLinkBegin();
    SetFlags(hero, BUF_DEAD);
    EXPECT_EQ(Told(), "OnUnitDead OnUnitDead ") << "he is dead for good";
}

TEST_F(Unit, TheControlledOneTurnsWithTheJoystickUnlessThatIsCloseToItsWay)
{
    GeUnit& hero = Add(kSelf, "U101", 1);
    hero.Action.SetUnitAction(BAN_walk);
    for (const auto& [degrees, follows] : {std::pair(14.0f, false), std::pair(16.0f, true)}) {
        hero.SimulateMove(degrees * kPi / 180);
        hero.Mover.PreExeTurn(1000);
        EXPECT_EQ(hero.GetFace(), follows ? degrees * kPi / 180 : 0);
    }

    Send(hero, {.iChangeFlag = BSUDCF_CARRYFLAG, .iUnitCarryFlag = BUCF_DIZZY});
    hero.SimulateMove(SmoothComponent::kNoDirection);
    Send(hero, {.iChangeFlag = BSUDCF_CARRYFLAG | BSUDCF_TARGET_FACE, .fTarFace = kPi / 2});
    Run(1000);
    EXPECT_EQ(hero.GetFace(), kPi / 2) << "the stick was released while it was stunned";
}

TEST_F(Unit, AFlyingUnitStaysUpAfterALostLink)
{
    GeUnit& bird = Add(50, "US11", 2);
    Edit(&bird.Row()).iFlyHeight = 200;
    const float ground = bird.GetZ();
    Units().PureReLinkBegin();
    Send(bird, {.iChangeFlag1 = BSUDCF_MOVETYPE, .iMoveType = 3});
    EXPECT_EQ(bird.GetZ(), ground + 200);
    Send(bird, {.iChangeFlag = BSUDCF_POSX, .fPosX = kMiddle.x, .fPosY = kMiddle.y});
    EXPECT_EQ(bird.GetZ(), ground + 200);
}

TEST_F(Unit, IsNoGiantAnyMoreAfterALostLink)
{
    GeUnit& hero = Add(kSelf, "U101", 1);
    Send(hero, {.iChangeFlag1 = BSUDCF_CHANGE_SCALE, .fScale = 2});
    Units().PureReLinkBegin();
    EXPECT_EQ(Actors::GetActor(hero.Body.GetActor())->LocalScale().x, 1);
}

TEST_F(Unit, TargetsAreThoseWithNoPropertyThatIsForbidden)
{
    const GeUnit& self = Add(kSelf, "U101", 1);
    GeUnit& other = Add(2, "U102", 2);
    const TargetProperties enemyHeroes{BUSP_CLASS_HERO | BUSP_WEAPON_MELEE | BUSP_WEAPON_MISSILE,
                                       BUDP_NOTSUMMON | BUDP_NOTCASTER | BUDP_CAMP_ENEMY};
    const struct
    {
        BeShareUnitData state;
        uint32_t needs;
    } cases[] = {{{.iCamp = 2}, 0},
                 {{.iCamp = 1}, BUDP_CAMP_ALLY},
                 {{.iCamp = 13}, BUDP_CAMP_NATURE},
                 {{.iCamp = 2, .iPlayer = 0}, BUDP_CAMP_SELF},
                 {{.iCamp = 2, .iFlag = BUF_ISSUMMONPER}, BUDP_SUMMON},
                 {{.iCamp = 2, .iFlag = BUF_HASINVISIBLE}, BUDP_INVISIBLE},
                 {{.iCamp = 2, .iUnitCarryFlag = BUCF_ISINVINCIBLE}, BUDP_INVINCIBLE},
                 {{.iCamp = 2, .iUnitCarryFlag = BUCF_ISPHYSICIMMUNITY}, BUDP_PHYSIC_IMMUNITY}};
    for (const auto& [state, needs] : cases) {
        other.Data = state;
        EXPECT_EQ(IsTargetUnit(self, &other, enemyHeroes), needs == 0) << needs;
        EXPECT_TRUE(
            IsTargetUnit(self, &other, {enemyHeroes.iStaticProcFlag, enemyHeroes.iDynaPropFlag | needs}))
            << needs;
    }
    EXPECT_FALSE(IsTargetUnit(self, &Add(30, "US01", 2), enemyHeroes));

    const uint32_t allyHeroes = MODELRES_ISHOWTYPE_HERO | MODELRES_ISHOWTYPE_YOUJUN |
                                MODELRES_ISHOWTYPE_LOWSET | MODELRES_ISHOWTYPE_MEDIUMSET |
                                MODELRES_ISHOWTYPE_HIGHSET;
    other.Data.iCamp = 1;
    for (const GeUnit* unit : {&self, &std::as_const(other)}) {
        EXPECT_EQ(IsEffectTarget(*unit, allyHeroes | MODELRES_ISHOWTYPE_CREAT), unit == &other);
        EXPECT_EQ(IsEffectTarget(*unit, allyHeroes | MODELRES_ISHOWTYPE_NOTCREAT), unit != &other);
    }
}

} // namespace
} // namespace zolt
