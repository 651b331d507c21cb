#include "actors/animation/AnimationInstancing.h"
#include "core/nodes/Common.h"
#include "host/draw/Camera.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/UnitTable.h"
#include "tests/match/SceneFixture.h"

namespace zolt {
namespace {

using Unit = SceneFixture;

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

} // namespace
} // namespace zolt
