#include "actors/animation/AnimationInstancing.h"
#include "core/nodes/Common.h"
#include "host/draw/Camera.h"
#include "host/motion/Animation.h"
#include "items/rules/ItemLookup.h"
#include "match/camera/FeGamera.h"
#include "match/components/AnimationEffectInfo.h"
#include "match/motion/Ground.h"
#include "match/units/UnitTargets.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/HeroSkinConfigTable.h"
#include "tables/rows/ManualTable.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/UnitTable.h"
#include "tests/match/SceneFixture.h"

namespace zolt {
namespace {

using Unit = SceneFixture;

host::AnimationState& ClipOf(const GeUnit& unit, std::string_view name)
{
    host::Node& body = need(FeActorManager::GetActor(unit.Body.GetActor()), "body");
    return need(need(body.GetInChildren<host::Animation>(true), "animation").FindState(name), "clip");
}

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

TEST_F(Unit, WhoReturnsOutOfSightIsNotShownWhereHeFell)
{
    GeUnit& enemy = Add(2, "U101", 2);
    Send(enemy, {.iChangeFlag = BSUDCF_FLAG | BSUDCF_NOTINVISION, .iFlag = BUF_DEAD | BUF_RELIVE});
    Run();
    SetFlags(enemy, 0);
    Run();
    EXPECT_FALSE(Actors::IsVisible(enemy.Body.GetActor()));
    Send(enemy, {.iChangeFlag = BSUDCF_INVISION});
    Run();
    EXPECT_TRUE(Actors::IsVisible(enemy.Body.GetActor()));
}

TEST_F(Unit, AFootStandsStillWhileTheOtherStepsAhead)
{
    int id = 40;
    for (const char* type :
         {"U101", "U102", "U103", "U104", "U105", "US01", "US02", "M101", "M102", "M103", "M202"}) {
        const GeUnit& unit = Add(++id, type, 1);
        const float speed = unit.Row().fOrgMoveSpeed;
        Send(unit, {.iChangeFlag = BSUDCF_ACTIONNAME | BSUDCF_MOVESPEED,
                    .fMoveSpeed = speed,
                    .eActionName = BAN_walk});
        Run(500);
        const host::Node& body = need(Actors::GetActor(unit.Body.GetActor()), "body");
        const host::Node* left = body.Find("Body/Leg_Left");
        const host::Node& leg = left ? *left : need(body.Find("Body/Leg_FrontLeft"), "leg");
        const float length = 100 * leg.LocalPosition().y * leg.WorldScale().y;
        const auto sole = [&] { return -length * Dot(leg.Up(), body.Forward()); };
        float way = 0;
        for (int frame = 0; frame < 60; ++frame) {
            const float before = sole();
            Run();
            way += std::abs(sole() - before);
        }
        EXPECT_NEAR(way / (60 * kFrame / 1000.0f), speed, speed / 5) << type;
    }
}

TEST_F(Unit, ABakedWalkGoesOnOutsideFights)
{
    Common::CheckAnimationInstanceCapacity();
    host::Node::Create("Camera").Add<host::Camera>().isMain = true; // without one nothing is animated
    const auto baked = host::Assets::Load<instancing::AnimationSerialize>("Showcase/Soldier");
    need(baked.get(), "baked clips").ListAnimatioInfo.at(1).animationName = "walk";
    Edit(FindModelRes(GetUnitTable(String2ID("US01"))->iModelFile)).kPath = "Showcase/Instanced/US01";

    GeUnit& walker = Add(kSelf, "US01", 1);
    Send(walker, {.iChangeFlag = BSUDCF_ACTIONNAME | BSUDCF_PATHFINDER, .eActionName = BAN_walk});
    for (int frame = 0; frame < 5; ++frame) {
        walker.ShowUpdate({kSelf, time + 60000}, kFrame);
        UpdateWorld();
    }
    const host::Node& body = need(Actors::GetActor(walker.Body.GetActor()), "body");
    EXPECT_GT(need(body.Get<AnimationInstancing>(), "baked animation").CurrentFrame(), 1);
}

TEST_F(Unit, ASpellHoldsOtherActionsBack)
{
    GeUnit& hero = Add(2, "U101", 1);
    const int spellTime = hero.Action.GetActionTime(BAN_spell);
    const struct
    {
        int action;
        bool must;
        int wait;
    } cases[] = {
        {BAN_walk, false, 50}, {BAN_stand, false, spellTime}, {BAN_death, false, 0}, {BAN_walk, true, 0}};
    for (const auto& [action, must, wait] : cases) {
        hero.Action.SetUnitAction(BAN_spell, 1, 0.2f, true);
        const int start = time;
        hero.Action.SetUnitAction(action, 1, 0.2f, must);
        for (; hero.Action.GetCurAction() != action && time < start + 5000; hero.Action.Update())
            ++time;
        EXPECT_EQ(time - start, wait) << action;
    }
    EXPECT_FALSE(hero.Action.SetUnitAction(BAN_ActionNum));
}

TEST_F(Unit, AFasterAttackPlaysFasterAndEndsInAStand)
{
    GeUnit& hero = Add(2, "U101", 1);
    for (const auto& [interval, speed] : {std::pair(750, 2), std::pair(0, 1)}) {
        hero.Data.iAttackCD = interval;
        hero.Action.SetUnitAction(BAN_attack);
        EXPECT_EQ(ClipOf(hero, "attack").speed, speed);
        time += hero.Action.GetActionTime(BAN_attack) / speed - 1;
        hero.Action.Update();
        EXPECT_EQ(hero.Action.GetCurAction(), BAN_attack);
        ++time;
        hero.Action.Update();
        EXPECT_EQ(hero.Action.GetCurAction(), BAN_stand);
    }
}

TEST_F(Unit, AnAttackThatWaitedBehindASpellEndsInAStandToo)
{
    GeUnit& hero = Add(2, "U101", 1);
    hero.Action.SetUnitAction(BAN_spell);
    hero.Action.SetUnitAction(BAN_attack);
    Run(100);
    EXPECT_EQ(hero.Action.GetCurAction(), BAN_attack);
    Run(hero.Action.GetActionTime(BAN_attack));
    EXPECT_EQ(hero.Action.GetCurAction(), BAN_stand);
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

TEST_F(Unit, IsSeenByItsFlagsAndTheFog)
{
    UseFog();
    Add(kSelf, "U101", 1);
    GeUnit& ally = Add(2, "U102", 1);
    GeUnit& enemy = Add(3, "U103", 2, {100, 0});
    GeUnit& tower = Add(30, "B009", 2, {5000, 0});
    EXPECT_TRUE(enemy.IsShow(false));
    EXPECT_TRUE(tower.IsShow(false)) << "buildings show in the fog";

    SetFlags(ally, BUF_HASINVISIBLE);
    SetFlags(enemy, BUF_HASINVISIBLE);
    SetFlags(tower, BUF_HIDE);
    Run();
    EXPECT_EQ(ally.Tint.Current().color, 0x50FFFFFFu);
    const host::Node& body = need(Actors::GetActor(ally.Body.GetActor()), "body");
    EXPECT_LT(need(body.GetInChildren<host::Renderer>(), "renderer").SharedMaterial()->GetColor().a, 0.5f);
    EXPECT_FALSE(Actors::IsVisible(enemy.Body.GetActor()));
    EXPECT_FALSE(tower.IsShow(false));
    for (const uint32_t flags : {BUCF_HASICED, BeUnitCarryFlag()})
        Send(ally, {.iChangeFlag = BSUDCF_CARRYFLAG, .iUnitCarryFlag = flags});
    EXPECT_EQ(ally.Tint.Current().color, 0x50FFFFFFu) << "it has thawed";

    SetFlags(ally, 0);
    Send(enemy, {.iChangeFlag = BSUDCF_INVISFLAG, .iUnitInvisibleFlag = 1 << 1});
    Run();
    EXPECT_EQ(ally.Tint.Current(), UnitColor());
    EXPECT_TRUE(Actors::IsVisible(enemy.Body.GetActor())) << "detected";
    SetFlags(ally, BUF_HASINVISIBLE);
    Run();
    Units().PureReLinkBegin();
    Send(Newcomer(2, "U102", 1));
    Run();
    EXPECT_EQ(ally.Tint.Current(), UnitColor()) << "it ended during the relink";
    MoveTo(enemy, {5000, 0});
    Run();
    EXPECT_FALSE(enemy.IsShow(false));
}

TEST_F(Unit, AppearsSoonWhereTheCameraIs)
{
    UseFog();
    const GeUnit& mate = Add(2, "U102", 1, {2000, 0});
    GeUnit& soldier = Add(50, "US11", 2, {5000, 0});
    FeGamera::Instance().SetFoucsPos(soldier.GetX(), soldier.GetY());
    EXPECT_FALSE(soldier.IsShow(false));
    MoveTo(mate, {4900, 0});
    Run(500);
    EXPECT_TRUE(soldier.IsShow(false));

    FeGamera::Instance().SetFoucsPos(kMiddle.x, kMiddle.y);
    for (const uint32_t change : {BSUDCF_NOTINVISION, BSUDCF_INVISION}) {
        Send(soldier, {.iChangeFlag = change});
        Run();
        EXPECT_EQ(soldier.IsShow(false), change == BSUDCF_INVISION) << "it is told, wherever the camera is";
    }
}

TEST_F(Unit, ATintLastsItsTimeAlsoOnWhoStandsStill)
{
    GeUnit& tower = Add(30, "B009", 1);
    tower.Tint.SetUnitColor(0xFFFF0000, 0, 2000, 1);
    Run(1900);
    EXPECT_EQ(tower.Tint.Current().color, 0xFFFF0000);
    Run(200);
    EXPECT_EQ(tower.Tint.Current(), UnitColor());
}

TEST_F(Unit, OneThatIsOnlyForItsOwnerIsDrawnForNobodyElse)
{
    GeUnit& own = Add(kSelf, "U101", 1);
    GeUnit& other = Add(2, "U102", 1);
    const auto isDrawn = [](const GeUnit& unit) { return unit.Tint.Current().color == COLOR_DEFAULT; };
    for (const uint32_t flag : {BUCF_ONLY_SELF_CAN_SEE, BeUnitClientFlag(), BUCF_ONLY_SELF_CAN_SEE}) {
        for (const GeUnit* unit : {&own, &other})
            Send(*unit, {.iChangeFlag = BSUDCF_CLIENTFLAG, .iClientFlag = flag});
        EXPECT_TRUE(isDrawn(own));
        EXPECT_EQ(isDrawn(other), flag == 0);
    }
    SetFlags(other, BUF_HASINVISIBLE);
    Run();
    SetFlags(other, 0);
    Run();
    EXPECT_FALSE(isDrawn(other));
}

TEST_F(Unit, ATargetIsMarkedUntilItIsTooFarAway)
{
    IndicatorMgr::Instance().Init();
    const IndicatorObject& mark = IndicatorMgr::Instance().Get(E_FORCE_LOCK);
    Add(kSelf, "U101", 1);
    GeUnit& enemy = Add(2, "U102", 2, {500, 0});
    EXPECT_FALSE(mark.visible());
    RaceData().SetTargetUnitID(2, true, true);
    MoveTo(enemy, {1200, 0});
    Run(5 * kFrame);
    EXPECT_TRUE(mark.visible());
    EXPECT_NEAR(PlaceOf(mark.iIndex()).x, kMiddle.x + 1200, 1);
    EXPECT_TRUE(GeChain::Instance().AllChains().at(0).visible);

    GeUnit &soldier = Add(30, "US01", 2), &ally = Add(31, "U103", 1);
    const auto markForSkill = [&](GeUnit& unit, const BeShareUnitData& change) {
        unit.TouchSelected(UNIT_SELECTED_SKILLTARGET);
        Send(unit, change);
        Run(5 * kFrame);
        return IndicatorMgr::Instance().Get(E_SELECTE).visible();
    };
    EXPECT_TRUE(markForSkill(ally, {}));
    EXPECT_FALSE(markForSkill(ally, {.iChangeFlag = BSUDCF_FLAG, .iFlag = BUF_HIDE}));
    EXPECT_FALSE(markForSkill(
        soldier,
        {.iChangeFlag = BSUDCF_FLAG | BSUDCF_ACTIONNAME, .iFlag = BUF_DEAD, .eActionName = BAN_death}));
    EXPECT_TRUE(mark.visible()) << "only these have lost their mark";

    Send(enemy, {.iChangeFlag = BSUDCF_TYPEID, .iUnitTypeID = String2ID("M101")});
    MoveTo(enemy, {900, 0});
    Run(5 * kFrame);
    EXPECT_TRUE(mark.visible());
    EXPECT_NEAR(PlaceOf(mark.iIndex()).x, kMiddle.x + 900, 1) << "it goes with another shape";

    MoveTo(enemy, {1201, 0});
    Run();
    EXPECT_EQ(RaceData().GetTargetUnitID(true), 0);
    EXPECT_FALSE(mark.visible());
    MoveTo(enemy, {500, 0});
    RaceData().SetTargetUnitID(2, true, true);
    EXPECT_TRUE(GeChain::Instance().AllChains().at(0).visible);
    RaceData().SetCurrentControlID(31);
    Run();
    EXPECT_FALSE(GeChain::Instance().AllChains().at(0).visible) << "the player controls another unit";
    EXPECT_TRUE(GeChain::Instance().AllChains().at(1).visible);
    RaceData().SetTargetUnitID(0, true, true);
    EXPECT_FALSE(GeChain::Instance().AllChains().at(1).visible);

    Units().PureDelUnit(kSelf, true);
    Run(2 * kFrame);
    EXPECT_EQ(GeChain::Instance().AllChains().size(), 1u) << "the line goes with its unit";
    EXPECT_EQ(Errors(), "");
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

TEST_F(Unit, ATargetIsMarkedAgainWhenItReappears)
{
    IndicatorMgr::Instance().Init();
    Add(kSelf, "U101", 1);
    GeUnit& enemy = Add(2, "U102", 2, {500, 0});
    RaceData().SetAttackingUnitID(0, 2);
    RaceData().SetTargetUnitID(2, false, true);
    for (const bool isHidden : {true, false, true, false}) {
        SetFlags(enemy, isHidden ? BUF_HIDE : 0);
        Run(5 * kFrame);
        EXPECT_EQ(IndicatorMgr::Instance().Get(E_CIRCLE_LOCK).visible(), !isHidden);
    }
}

TEST_F(Unit, ATowerWarnsOfItsReachInRedAfterAShot)
{
    GeUnit& hero = Add(kSelf, "U101", 1, {1165, 0});
    GeUnit& tower = Add(30, "B009", 2);
    const IndicatorObject& circle = tower.Marks.TowerCircle();
    Run(1100);
    EXPECT_EQ(circle.color(), "#FFFFFF80");
    EXPECT_NEAR(need(circle.go(), "circle").LocalScale().x, 2 * (160 + 750 + 56) / 100.0f, 0.01f);

    Effects().DoAddEffect(
        {.iChangeFlag = BECF_CASTMISSILE, .iEffectLogicID = 1, .iOwnUnitID = 30, .iTarUnitID = kSelf});
    Run(900);
    EXPECT_EQ(circle.color(), "#FF000080");
    Run(300);
    EXPECT_EQ(circle.color(), "#FFFFFF80");
    MoveTo(hero, {1166, 0});
    Run(200);
    EXPECT_FALSE(circle.visible());
}

TEST_F(Unit, AMorphKeepsBuffsAndSurvivesAnUnknownType)
{
    GeUnit& hero = Add(2, "U101", 1);
    hero.Buffs.AddShowBuffer({.iBufferID = 1, .iTypeID = String2ID("BU05"), .iRemoveTime = -1});
    const int effect = hero.Attachments.All().at(0).iEngineActor;
    for (const char* type : {"M101", "????", "U102"}) {
        Send(hero, {.iChangeFlag = BSUDCF_TYPEID | BSUDCF_ACTIONNAME,
                    .iUnitTypeID = String2ID(type),
                    .eActionName = BAN_walk});
        Run(200);
    }
    EXPECT_EQ(Actors::GetActorName(hero.Body.GetActor()), "Hero/U102");
    EXPECT_TRUE(Actors::IsVisible(hero.Body.GetActor()));
    EXPECT_EQ(Actors::GetParentActor(effect), hero.Body.GetActor());
    EXPECT_EQ(Units().GetUnitByActorID(hero.Body.GetActor()), &hero);
    EXPECT_EQ(Errors(), "");
}

TEST_F(Unit, AnotherShapeShowsTheSameState)
{
    const BeShareUnitData states[] = {
        {.iChangeFlag = BSUDCF_CARRYFLAG, .iUnitCarryFlag = BUCF_HASICED},
        {.iChangeFlag = BSUDCF_FLAG, .iFlag = BUF_ISDIVIDMAN},
        {.iChangeFlag = BSUDCF_FLAG, .iFlag = BUF_HASINVISIBLE},
        {.iChangeFlag = BSUDCF_CLIENTFLAG, .iClientFlag = BUCF_ONLY_SELF_CAN_SEE},
        {.iChangeFlag = BSUDCF_CARRYFLAG, .iUnitCarryFlag = BUCF_ISTETANIC},
        {.iChangeFlag = BSUDCF_ACTIONNAME | BSUDCF_PATHFINDER, .eActionName = BAN_walk},
        {.iChangeFlag = BSUDCF_FLAG | BSUDCF_ACTIONNAME, .iFlag = BUF_DEAD, .eActionName = BAN_death}};
    const auto look = [](const GeUnit& unit) {
        const auto& player =
            need(Actors::GetActor(unit.Body.GetActor()), "body").GetInChildren<host::Animation>(true);
        std::string clips = player->IsEnabled() ? "" : "paused ";
        for (const host::AnimationState& state : player->States())
            if (state.IsPlaying() || state.time > 0) clips += state.Name() + " ";
        return Format("{0} {1}", unit.Tint.Current().color, clips);
    };
    int id = 2;
    for (const BeShareUnitData& state : states) {
        GeUnit& hero = Add(id++, "U101", 1);
        Send(hero, state);
        Run(400);
        const std::string before = look(hero);
        Send(hero, {.iChangeFlag = BSUDCF_TYPEID, .iUnitTypeID = String2ID("U102")});
        Run(400);
        EXPECT_EQ(look(hero), before) << id;
    }
}

TEST_F(Unit, AnEffectThatTurnsWithItsUnitStaysOnAnotherShape)
{
    GeUnit& hero = Add(2, "U101", 1);
    for (const int owner : {0, 2}) {
        const int id = 100 + owner;
        Effects().DoAddEffect({.iChangeFlag = BECF_MODEL | BECF_FLAG | BECF_OWNERID | BECF_TARUNITID,
                               .iEffectLogicID = id,
                               .eRace = BET_ATTACH,
                               .iModleName = 22005,
                               .iOwnUnitID = owner,
                               .iTarUnitID = 2,
                               .iFlag = BEF_CHANGEFACEWITHUNIT});
        Run(100);
        Send(hero, {.iChangeFlag = BSUDCF_TYPEID, .iUnitTypeID = String2ID(owner ? "M101" : "U102")});
        Run(100);
        EXPECT_EQ(Actors::GetParentActor(Effects().GetEffectByID(id)->GetEngineID()), hero.Body.GetActor());
    }
}

TEST_F(Unit, ATowerThatRevivesStandsAsBefore)
{
    GeUnit& tower = Add(30, "B009", 1);
    const host::Node& body = need(Actors::GetActor(tower.Body.GetActor()), "body");
    const auto height = [&] { return need(Common::FindChild(&body, "Crystal"), "crystal").Position().y; };
    const auto isDusty = [&] {
        return std::ranges::any_of(need(body.Find("Dust"), "dust").Children(),
                                   [](const host::Node* cloud) { return cloud->IsActive(); });
    };
    const float before = height();
    for (int fall = 1; fall <= 2; ++fall) {
        Send(tower, {.iChangeFlag = BSUDCF_FLAG | BSUDCF_ACTIONNAME,
                     .iFlag = BUF_DEAD | BUF_RELIVE,
                     .eActionName = BAN_death});
        Run(tower.Action.GetDeathTime() - 50);
        EXPECT_LT(height(), before - 3);
        EXPECT_TRUE(isDusty()) << fall;
        Run(2000);
        Send(tower, {.iChangeFlag = BSUDCF_FLAG | BSUDCF_ACTIONNAME, .eActionName = BAN_stand});
        Run(500);
        EXPECT_NEAR(height(), before, 0.01f);
        EXPECT_TRUE(body.IsActive());
        EXPECT_FALSE(isDusty());
    }
}

TEST_F(Unit, EachTowerWithAPooledBodyFallsInDust)
{
    const host::Node* first = nullptr;
    for (const bool playsOnce : {true, true, false, false}) {
        GeUnit& tower = Add(30, "B009", 1);
        const host::Node& body = need(Actors::GetActor(tower.Body.GetActor()), "body");
        if (!first) first = &body;
        ASSERT_EQ(&body, first);
        host::Node& dust = need(body.Find("Dust"), "dust");
        const auto isDusty = [&] {
            return std::ranges::any_of(dust.Children(),
                                       [](const host::Node* cloud) { return cloud->IsActive(); });
        };
        EXPECT_FALSE(isDusty()) << "of the last fall";
        dust.Get<AnimationEffectInfo>()->playOnce = playsOnce;
        Send(tower,
             {.iChangeFlag = BSUDCF_FLAG | BSUDCF_ACTIONNAME, .iFlag = BUF_DEAD, .eActionName = BAN_death});
        Run(1200);
        EXPECT_TRUE(isDusty());
        Units().DeleteUnit(tower);
    }
}

TEST_F(Unit, OneWithoutAModelIsNamedInTheLogOnce)
{
    Edit(GetUnitTable(String2ID("M101"))).iModelFile = 987654;
    for (const int id : {30, 31})
        Add(id, "M101", 1);
    const auto isWarning = [](const host::LogEntry& entry) {
        return entry.text.find("987654") != entry.text.npos;
    };
    EXPECT_EQ(std::ranges::count_if(host::EngineLog::Entries(), isWarning), 1);
}

TEST_F(Unit, AMountCarriesItsRider)
{
    Edit(ManualTableMgr::Get().GetTable(String2ID("U101"))).iDeafultEquip = {23019, 0, 1301, 0};
    GeUnit& hero = Add(2, "U101", 1);
    EXPECT_EQ(Actors::GetActorName(hero.Body.GetOrgActor()), "Monster/M101");
    EXPECT_EQ(Actors::GetParentActor(hero.Body.GetActor()), hero.Body.GetOrgActor());
    const std::array<int, 5> actors = hero.Body.Actors();
    EXPECT_EQ(Actors::GetParentActor(actors[1]), hero.Body.GetActor());
    Units().DeleteUnit(hero);
    EXPECT_TRUE(std::ranges::all_of(actors, IsGone));
}

TEST_F(Unit, WearsItsSeatsWeaponUnlessThatIsHidden)
{
    Edit(ManualTableMgr::Get().GetTable(String2ID("U101"))).iDeafultEquip = {23019, 0, 0, 0};
    Edit(TownItemTableMgr::Get().GetTable(String2ID("W101"))).uiAttachModel1 = 23020;
    const UnitModels& models = Add(2, "U101", 1).Body.Models;
    FeedServices::Instance().equipSlot = GetEquipCoteByTypeID;
    RaceData().SetEquipItem(1, {{.dwItemTypeID = String2ID("W101")}});
    EXPECT_EQ(models.ChooseEquip(GUDET_WEAPON_R), 23020);
    RaceData().SetRacePlayerHeroState(1, 4);
    EXPECT_EQ(models.ChooseEquip(GUDET_WEAPON_R), 23019);
}

TEST_F(Unit, WearsItsSeatsWingOrMountWhereItsModelHasAPlaceForIt)
{
    FeedServices::Instance().equipSlot = GetEquipCoteByTypeID;
    TownItemTable& item = Edit(TownItemTableMgr::Get().GetTable(String2ID("W101")));
    item.uiAttachModel1 = 1301;
    constexpr int kNone = -1, kWing = 2, kMount = 4; // among the body's actors
    const struct
    {
        uint32_t subClass, hasWingBone, state;
        int worn;
    } cases[] = {{TOWNITEM_SUBCLASS_WING, 1, 0, kWing},
                 {TOWNITEM_SUBCLASS_WING, 0, 0, kNone},
                 {TOWNITEM_SUBCLASS_CAVALRY, 0, 0, kMount},
                 {TOWNITEM_SUBCLASS_CAVALRY, 0, 8, kNone}};
    for (const auto& [subClass, hasWingBone, state, worn] : cases) {
        item.uiSubClass = subClass;
        Edit(ManualTableMgr::Get().GetTable(String2ID("U101"))).uiSepcailType = hasWingBone;
        RaceData().SetEquipItem(1, {{.dwItemTypeID = String2ID("W101")}});
        RaceData().SetRacePlayerHeroState(1, state);
        GeUnit& hero = Add(2, "U101", 1);
        for (const int part : {kWing, kMount})
            EXPECT_EQ(Actors::GetActorName(hero.Body.Actors()[size_t(part)]),
                      part == worn ? "Monster/M101" : "");
        Units().DeleteUnit(hero);
    }
}

TEST_F(Unit, ASkinChangesItsBodyAndTheBuffsThatItGives)
{
    HeroSkinConfigTable& skin = Edit(HeroSkinConfigTableMgr::Get().GetTable(String2ID("P101")));
    skin.uiProperty &= ~HEROSKINCONFIG_PROPERTY_SKILLEFFECT; // only items need it
    skin.uiBuffID2 = String2ID("BU05");
    skin.iBuffConf2 = {0, 0, 22001, 150, 0, 0, 0};
    RaceData().SetPlayerSkin(1, String2ID("P101"));
    EXPECT_EQ(Actors::GetActorName(Add(2, "U101", 1).Body.GetActor()), FindModelRes(1011)->kPath.View());

    GeUnit& ally = Add(3, "U102", 1);
    for (const auto& [giver, model] : {std::pair(2, 22001u), std::pair(3, 22005u)}) {
        ally.Buffs.AddShowBuffer(
            {.iBufferID = giver, .iTypeID = String2ID("BU05"), .iSrcUnitLogicID = giver});
        EXPECT_EQ(ally.Attachments.All().back().model->uiID, model);
    }
}

TEST_F(Unit, ATowersLineLastsAsLongAsItsShotMayFly)
{
    Add(kSelf, "U101", 1);
    GeUnit& tower = Add(30, "B009", 2, {400, 0});
    Edit(tower.GetUnitTableData()).fMissileSpeed = 1000;
    const auto linesAfter = [&](int milliseconds) {
        Run(milliseconds);
        tower.Marks.UpdateTowerLine(UnitUpdateContext::Init());
        Run(100);
        return GeChain::Instance().AllChains().size();
    };
    EXPECT_EQ(linesAfter(0), 0u);
    tower.SetPureFlag(GePureFlag::TowerDamageHero);
    EXPECT_EQ(linesAfter(0), 1u);
    EXPECT_EQ(linesAfter(750), 1u);
    EXPECT_EQ(linesAfter(100), 0u);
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
