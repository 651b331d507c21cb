#include "actors/effects/DrawSectorSolid.h"
#include "actors/effects/LineRender.h"
#include "base/math/Random.h"
#include "match/camera/FeGamera.h"
#include "match/motion/Ground.h"
#include "tables/rows/ModelResTable.h"
#include "tests/match/SceneFixture.h"

namespace zolt {
namespace {

// Models by their level
constexpr int kCheap = 23018, kMiddling = 23001, kCostly = 23004, kImportant = 21018;
constexpr int kBeam = 8001, kFirstNotice = 24000, kBossClock = 41054;

class Effect : public SceneFixture
{
protected:
    static BeShareEffectData At(int id, int model, Vector2 offset = {})
    {
        return {.iChangeFlag = BECF_POS | BECF_MODEL,
                .iEffectLogicID = id,
                .iModleName = model,
                .fPosX = kMiddle.x + offset.x,
                .fPosY = kMiddle.y + offset.y};
    }
    static float ValueOf(const host::Node& model, std::string_view part, std::string_view name)
    {
        return model.Find(part)->Get<host::Renderer>()->SharedMaterial()->Get<float>(name);
    }
    static size_t Count() { return Effects().GetAllEffect().size(); }
    static GeChain& Chains() { return GeChain::Instance(); }
};

TEST_F(Effect, CheapOnesAreSpreadOverFiveFramesAndADeleteWaitsBehindThem)
{
    Effects().UpdateEffectData(At(100, kCostly));
    EXPECT_EQ(Count(), 1u);
    for (int id = 1; id <= 19; ++id)
        Effects().UpdateEffectData(At(id, kCheap));
    Effects().DelEffectByID(100);
    std::vector<size_t> counts;
    for (int frame = 0; frame < 6; ++frame) {
        Run();
        counts.push_back(Count());
    }
    EXPECT_EQ(counts, (std::vector<size_t>{6, 10, 13, 15, 17, 19}));
}

TEST_F(Effect, AnIdHasOneViewWhateverComesWhileItsAddWaits)
{
    Effects().UpdateEffectData(At(1, kCheap));
    Effects().UpdateEffectData({.iChangeFlag = BECF_FACE, .iEffectLogicID = 1, .fFace = 2});
    Run(200);
    const Ref<GeEffect> older = Effects().GetEffectByID(1);
    EXPECT_EQ(older->GetFace(), 2);
    EXPECT_EQ(Errors(), "");

    Effects().DoAddEffect(At(1, kMiddling));
    EXPECT_FALSE(older);
    EXPECT_EQ(Count(), 1u);
    EXPECT_NE(Errors().find("重复的特效逻辑ID"), std::string::npos);
}

TEST_F(Effect, WhatConcernsAnIdHappensInTheOrderInWhichItCame)
{
    const auto turn = [](int id, float face) {
        Effects().UpdateEffectData({.iChangeFlag = BECF_FACE, .iEffectLogicID = id, .fFace = face});
    };
    Effects().UpdateEffectData(At(1, kCheap));
    turn(1, 1);
    Run();
    turn(1, 2);
    Run(200);
    EXPECT_EQ(need(Effects().GetEffectByID(1), "effect").GetFace(), 2);

    for (const int model : {kCheap, kCostly}) {
        for (const int id : {10, 11, 12, 13})
            Effects().UpdateEffectData(At(id, kCheap));
        Effects().DelEffectByID(1);
        Run();
        Effects().UpdateEffectData(At(1, model, {300, 0}));
        Run(300);
        const GeEffect& next = need(Effects().GetEffectByID(1), "the next effect with this id");
        EXPECT_EQ(next.GetPosX(), kMiddle.x + 300);
        for (const int id : {10, 11, 12, 13})
            Effects().DoDelEffectByID(id);
    }
    EXPECT_EQ(Errors(), "");
}

TEST_F(Effect, TheClientsOwnEndByThemselvesAndRunOutOfIds)
{
    const auto add = [] { return Effects().AddClientEffect(100, kImportant, 0, kMiddle.x, kMiddle.y, 1); };
    for (int id = 65537; id <= 66535; ++id)
        ASSERT_EQ(add(), id);
    EXPECT_EQ(add(), 0);
    time += 100;
    Effects().UpdateEffectShow(kFrame);
    EXPECT_EQ(Count(), 0u);
    EXPECT_EQ(add(), 65537);
}

TEST_F(Effect, InASlowGameTheLesserOnesOfOthersMakeRoom)
{
    MatchServices::Instance().cheats.OpenEffectLevel = true;
    Add(kSelf, "U101", 1);
    Run(1100);
    ASSERT_LT(GeDataMgr::Instance().Global.GetFPS(), 18);
    Effects().DoAddEffect(At(1, kMiddling));
    Run();
    EXPECT_FALSE(Effects().DoAddEffect(At(2, kCheap))) << "nothing lesser is there";

    BeShareEffectData own = At(3, kCheap);
    own.iChangeFlag |= BECF_OWNERID;
    own.iOwnUnitID = kSelf;
    EXPECT_TRUE(Effects().DoAddEffect(own));
    EXPECT_TRUE(Effects().DoAddEffect(At(4, kImportant)));
    Run();
    EXPECT_TRUE(Effects().DoAddEffect(At(5, kCostly)));
    Run();
    EXPECT_FALSE(Effects().GetEffectByID(1));
    EXPECT_EQ(Count(), 3u);
}

TEST_F(Effect, AnArrowFollowsItsTargetAndStaysUntilItIsDeleted)
{
    Add(2, "U102", 1);
    const GeUnit& target = Add(3, "U101", 2, {500, 0});
    const GeEffect& arrow = *Effects().DoAddEffect(
        {.iChangeFlag = BECF_CASTMISSILE, .iEffectLogicID = 1, .iOwnUnitID = 2, .iTarUnitID = 3});
    EXPECT_EQ(Actors::GetActorName(arrow.GetEngineID()), "Effect/Arrow");
    Run(100);
    MoveTo(target, {500, 300});
    Run(2000);
    EXPECT_TRUE(arrow.NeedDelete());
    EXPECT_LT(Distance(PlaceOf(arrow.GetEngineID()), target.Body.GetAttachPos("Chest_Ref")), 15);
    EXPECT_EQ(Count(), 1u);
    EXPECT_EQ(Errors(), "");
}

TEST_F(Effect, AMissileWithoutATargetFliesAheadOfItsOwnerInHisSkin)
{
    UnitTable& row = Edit(UnitTableMgr::Get().GetTable(String2ID("U103")));
    row.iMissileModel = 23011, row.fMissileArc = 45;
    GeUnit& hero = Add(kSelf, "U103", 1);
    hero.Mover.SetUnitFace(kPi / 2);
    const GeEffect& missile = need(Effects().DoAddEffect({.iChangeFlag = BECF_CASTNOTARGET,
                                                          .iEffectLogicID = 1,
                                                          .iSkinID = String2ID("P301"),
                                                          .iOwnUnitID = kSelf}),
                                   "missile");
    EXPECT_EQ(missile.GetEffectName(), "Effect/PolarNight");
    Run(200);
    EXPECT_GT(PlaceOf(missile.GetEngineID()).z, hero.Body.GetAttachPos("Chest_Ref").z + 50) << "on its arc";
    Run(2000);
    EXPECT_TRUE(missile.NeedDelete());
    const float reach = hero.GetAttackRange() + hero.Row().fCollision * 16;
    EXPECT_LT(Distance(OnGround(PlaceOf(missile.GetEngineID())), kMiddle + Vector2{0, reach}), 6);
}

TEST_F(Effect, AThrowAtAPointFliesInAnArc)
{
    BeShareEffectData record = At(1, kCostly);
    record.iChangeFlag |= BECF_MOVESPEED | BECF_MISSILEARC;
    record.eRace = BET_CAST_TRACE;
    record.fPosZ = 100, record.fTarX = kMiddle.x + 990, record.fTarY = kMiddle.y, record.fTarZ = 300;
    record.fMoveSpeed = 1000, record.fMissileArc = kPi / 4;
    const GeEffect& stone = need(Effects().DoAddEffect(record), "stone");
    Run(15 * kFrame); // half of its way
    EXPECT_NEAR(PlaceOf(stone.GetEngineID()).z, 200 + 495, 20);

    Run(16 * kFrame);
    record.iChangeFlag = BECF_POS | BECF_BUMPCOUNT;
    record.iBumpCount = 1;
    record.fPosX = kMiddle.x + 990, record.fTarX = kMiddle.x + 1320, record.fTarZ = 100;
    Effects().UpdateEffectData(record);
    Run(5 * kFrame);
    EXPECT_NEAR(PlaceOf(stone.GetEngineID()).z, 100 + 165, 20) << "half of the way after a bounce";

    record.iChangeFlag = BECF_POS;
    record.fPosX = kMiddle.x + 1155, record.fTarX = kMiddle.x + 1650;
    Effects().UpdateEffectData(record);
    Run(5 * kFrame);
    EXPECT_NEAR(PlaceOf(stone.GetEngineID()).z, 100 + 330, 20)
        << "half of the way to a target that has moved";
}

TEST_F(Effect, AMissileFliesOnAfterARecordAndABounce)
{
    Add(2, "U101", 2, {1500, 0});
    const GeUnit& next = Add(3, "B001", 2, {600, 800}); // a tower, to whose chest it rises
    Run(100);
    for (const auto [kind, bounceAfter] : {std::pair(BET_CAST_TRACE, 3500), {BET_CURVE_TRACE_MID, 2000}}) {
        BeShareEffectData record = At(1, kCostly);
        record.iChangeFlag |=
            BECF_ATTACH | BECF_TARUNITID | BECF_MOVESPEED | BECF_MOVETIME | BECF_MISSILEARC | BECF_CURVESTYLE;
        record.eRace = kind, record.eCurveStyle = BECS_MIDBIG, record.iTarUnitID = 2;
        record.eAttach = BAP_ChestRef;
        record.fMoveSpeed = 150, record.iMoveTime = 4000, record.fMissileArc = 0.8f;
        const int actor = Effects().DoAddEffect(record)->GetEngineID();
        Run(3 * kFrame); // until its model is there
        Vector3 place = PlaceOf(actor);
        const auto fly = [&](int milliseconds) {
            for (const int end = time + milliseconds; time < end; place = PlaceOf(actor)) {
                Run();
                ASSERT_LT(Distance(place, PlaceOf(actor)), 45) << kind << " at " << time;
            }
        };
        fly(500);
        for (int frame = 0; frame < 10; ++frame) {
            const Vector3 ahead = Actors::GetActor(actor)->Forward();
            Effects().UpdateEffectData({.iChangeFlag = BECF_CAMP, .iEffectLogicID = 1, .eRace = kind});
            fly(kFrame);
            EXPECT_LT(Distance(ahead, Actors::GetActor(actor)->Forward()), 0.2f) << kind;
        }
        fly(bounceAfter);
        BeShareEffectData bounce{
            .iChangeFlag = BECF_BUMPCOUNT | BECF_TARUNITID, .iEffectLogicID = 1, .eRace = kind};
        bounce.iTarUnitID = 3, bounce.iBumpCount = 1;
        Effects().UpdateEffectData(bounce);
        fly(7000);
        EXPECT_LT(Distance(OnGround(place), next.GetPosition()), 50) << kind;
        Effects().DoDelEffectByID(1);
    }
}

TEST_F(Effect, AMissileReturnsToItsStartWhenItsCatcherWasNeverSeen)
{
    BeShareEffectData record = At(1, kCostly);
    record.iChangeFlag |= BECF_BACKUNITID | BECF_BACKPOS | BECF_MOVESPEED;
    record.eRace = BET_LINE_TRACE_BACK, record.iBackUnitID = 99, record.fMoveSpeed = 1000;
    record.fTarX = kMiddle.x + 500, record.fTarY = kMiddle.y;
    const GeEffect& missile = need(Effects().DoAddEffect(record), "missile");
    Run(700);
    record.iChangeFlag = BECF_BACKUNITID | BECF_BACKPOS;
    Effects().UpdateEffectData(record);
    Run(600);
    EXPECT_LT(Distance(OnGround(missile.GetEffectPos()), kMiddle), 6);
}

TEST_F(Effect, AWarningFillsUpToItsEdgeInItsTime)
{
    const auto warn = [this](BeEffectRace kind, float x) -> const host::Node& {
        BeShareEffectData record = At(kind, kFirstNotice + kind - BET_NOTICE_CIRCLE);
        record.iChangeFlag |= BECF_ACTIONTIME;
        record.eRace = kind, record.fTarX = x, record.fTarY = 400, record.iActionTime = 1000;
        Effects().UpdateEffectData(record);
        Run(550);
        return need(Actors::GetActor(Effects().GetEffectByID(kind)->GetEngineID()), "warning");
    };
    const host::Node& circle = warn(BET_NOTICE_CIRCLE, 200);
    EXPECT_NEAR(ValueOf(circle, "Inside", "_radius"), 3, 0.2f);
    EXPECT_EQ(ValueOf(circle, "Outside", "_radius"), 4);
    const host::Node& lane = warn(BET_NOTICE_RECT, 150);
    EXPECT_NEAR(ValueOf(lane, "Inside", "_Height"), 1, 0.6f);
    EXPECT_EQ(ValueOf(lane, "Outside", "_Width"), 1.5f);
    const DrawSectorSolid& fan = *warn(BET_NOTICE_SECTOR, 90).Find("Inside")->Get<DrawSectorSolid>();
    EXPECT_EQ(fan.angle, 90);
    EXPECT_NEAR(fan.radius, 2, 0.4f);

    Effects().DoDelEffectByID(BET_NOTICE_CIRCLE);
    BeShareEffectData again = At(1, kFirstNotice);
    again.iChangeFlag |= BECF_ACTIONTIME;
    again.eRace = BET_NOTICE_CIRCLE, again.fTarX = 200, again.fTarY = 400, again.iActionTime = 1000;
    const int pooled = Effects().DoAddEffect(again)->GetEngineID();
    UpdateViews(); // before the model's own first frame
    EXPECT_NEAR(ValueOf(need(Actors::GetActor(pooled), "the same model"), "Inside", "_radius"), 2, 0.2f);
    EXPECT_EQ(Errors(), "");
}

TEST_F(Effect, TheClockOfABossBeginsAtZeroEachTime)
{
    FeGamera::Instance().SetFoucsPos(kMiddle.x, kMiddle.y);
    for (int round = 0; round < 2; ++round) {
        const int id = Effects().AddClientEffect(4000, kBossClock, 0, kMiddle.x, kMiddle.y, 0, 0, true);
        Run(200);
        const host::Node& clock = need(Actors::GetActor(Effects().GetEffectByID(id)->GetEngineID()), "clock");
        EXPECT_EQ(ValueOf(clock, "Clock/mod_yuan", "_Postion"), 0);
        Run(1000);
        EXPECT_NEAR(ValueOf(clock, "Clock/mod_yuan", "_Postion"), 0.26f, 0.02f);
        EXPECT_NEAR(clock.Find("Clock/zz")->Degrees().y, 95, 6);
        Run(3000);
        EXPECT_EQ(Count(), 0u);
    }
}

TEST_F(Effect, TheFogHidesThoseOfOthers)
{
    UseFog();
    Add(kSelf, "U101", 1);
    Add(2, "U102", 2, {4000, 0});
    Add(30, "M101", 13, {4300, 0});
    const int near = Effects().DoAddEffect(At(1, kCostly))->GetEngineID();
    const int far = Effects().DoAddEffect(At(2, kCostly, {4000, 0}))->GetEngineID();
    Run(200);
    EXPECT_TRUE(Actors::IsVisible(near));
    EXPECT_FALSE(Actors::IsVisible(far));

    const GeEffect* arrow = Effects().DoAddEffect(
        {.iChangeFlag = BECF_CASTMISSILE, .iEffectLogicID = 3, .iOwnUnitID = 2, .iTarUnitID = 30});
    EXPECT_EQ(need(arrow, "arrow").GetEngineID(), kNoActor);
    arrow = Effects().DoAddEffect(
        {.iChangeFlag = BECF_CASTMISSILE, .iEffectLogicID = 5, .iOwnUnitID = 2, .iTarUnitID = kSelf});
    EXPECT_NE(need(arrow, "arrow").GetEngineID(), kNoActor) << "shots at the own camp are seen";
    BeShareEffectData forAnother = At(4, kCostly);
    forAnother.iChangeFlag |= BECF_SHOWPLAYER;
    forAnother.iShowPlayer = 5;
    EXPECT_FALSE(Effects().DoAddEffect(forAnother));
}

TEST_F(Effect, OneThatFadesKeepsItsSizeAndDirection)
{
    Add(2, "U101", 1);
    BeShareEffectData record{.iChangeFlag = BECF_TARUNITID | BECF_MODEL | BECF_FLAG | BECF_SCALE,
                             .iEffectLogicID = 1,
                             .eRace = BET_ATTACH,
                             .iModleName = kMiddling,
                             .iTarUnitID = 2};
    record.iFlag = BEF_CHANGEFACEWITHUNIT;
    record.fScale = 2;
    const int actor = Effects().DoAddEffect(record)->GetEngineID();
    Run(100);
    const host::Node& model = need(Actors::GetActor(actor), "model");
    const Vector3 ahead = model.Forward();
    Effects().DoDelEffectByID(1);
    ASSERT_TRUE(Actors::IsDelete(actor));
    EXPECT_LT(Distance(model.Forward(), ahead), 0.01f);
    EXPECT_NEAR(model.WorldScale().x, 2, 0.01f);
}

TEST_F(Effect, OneOnAUnitGoesWithItAndOrbitersKeepTheirDistance)
{
    GeUnit& unit = Add(2, "U101", 1);
    BeShareEffectData record{.iChangeFlag = BECF_TARUNITID | BECF_MODEL | BECF_PROPERTY | BECF_MAXATTACHNUM,
                             .iEffectLogicID = 1,
                             .eRace = BET_ATTACH,
                             .iModleName = kCostly,
                             .iTarUnitID = 2};
    const int aura = Effects().DoAddEffect(record)->GetEngineID();
    record.iProperty = BEP_ONCYCLEROUND;
    record.iMaxAttachNum = 2;
    for (const int id : {2, 3}) {
        record.iEffectLogicID = id;
        Effects().DoAddEffect(record);
    }
    Run(200);
    EXPECT_EQ(Actors::GetParentActor(aura), unit.Body.GetActor());
    EXPECT_NEAR(
        Distance(Effects().GetEffectByID(2)->GetEffectPos(), Effects().GetEffectByID(3)->GetEffectPos()), 100,
        0.1f);

    Units().DeleteUnit(unit);
    Run();
    EXPECT_FALSE(Effects().GetEffectByID(1));
}

TEST_F(Effect, OneWithARandomFaceHasItOnAUnitToo)
{
    Add(2, "U101", 1);
    Edit(FindModelRes(kCostly)).uiiShowType = MODELRES_ISHOWTYPE_RANDFACE;
    Random::Seed(1);
    const GeEffect* aura = Effects().DoAddEffect({.iChangeFlag = BECF_TARUNITID | BECF_MODEL,
                                                  .iEffectLogicID = 1,
                                                  .eRace = BET_ATTACH,
                                                  .iModleName = kCostly,
                                                  .iTarUnitID = 2});
    EXPECT_GT(need(aura, "aura").GetFace(), 0);
}

TEST_F(Effect, TheMinimapHearsOfThoseOfTheOwnCamp)
{
    Listen(events::AddMapShowEffect, events::UpDateMapPos, events::DelMapShowEffect);
    Edit(FindModelRes(kCostly)).kPathG = "arrow";
    BeShareEffectData record = At(1, kCostly);
    record.iChangeFlag |= BECF_FLAG | BECF_CAMP;
    record.iFlag = BEF_IN_MAP_SHOW_CYCLE;
    record.eRace = BET_LINE_TRACE;
    for (const int camp : {1, 2}) {
        record.iCamp = camp;
        Effects().DoAddEffect(record);
        Run();
        Effects().DoDelEffectByID(1);
    }
    EXPECT_EQ(Told(), "AddMapShowEffect UpDateMapPos DelMapShowEffect DelMapShowEffect ");

    record.iCamp = 1;
    Effects().DoAddEffect(record);
    for (const uint32_t flag : {0u, uint32_t{BEF_IN_MAP_SHOW_CYCLE}})
        Effects().UpdateEffectData(
            {.iChangeFlag = BECF_FLAG, .iEffectLogicID = 1, .eRace = BET_LINE_TRACE, .iFlag = flag});
    EXPECT_EQ(Told(), "AddMapShowEffect DelMapShowEffect AddMapShowEffect ");
}

TEST_F(Effect, ThoseForOneCampAreHiddenFromOthers)
{
    Add(2, "U101", 1);
    BeShareEffectData record{.iChangeFlag = BECF_TARUNITID | BECF_MODEL | BECF_SHOWGROUP,
                             .iEffectLogicID = 1,
                             .eRace = BET_ATTACH,
                             .iModleName = kCostly,
                             .iTarUnitID = 2};
    const auto isSeenBy = [&](int camp) {
        record.iShowGroup = camp;
        Effects().UpdateEffectData(record);
        Run(200);
        return Actors::IsVisible(Effects().GetEffectByID(1)->GetEngineID());
    };
    EXPECT_FALSE(isSeenBy(2));
    EXPECT_TRUE(isSeenBy(1));
    EXPECT_FALSE(isSeenBy(2));
    EXPECT_TRUE(isSeenBy(0)) << "for all";
}

TEST_F(Effect, AChainFollowsItsEndsAndIsHiddenWithoutOne)
{
    const GeUnit& unit = Add(2, "U101", 1);
    Effects().DoAddEffect(At(7, kCostly, {300, 0}));
    Chains().AddNewChainEffect({.iChainID = 1,
                                .eTarType = BCTF_EFFECT,
                                .iSrcUnitID = 2,
                                .iTarUnitID = 7,
                                .iEffectID = kBeam,
                                .iRemoveTime = time + 1000});
    const int actor = Chains().AllChains().at(0).actor;
    MoveTo(unit, {0, 200});
    Run(200);
    const std::vector<Vector3>& points = need(Actors::GetActor(actor), "beam").Get<LineRender>()->Points();
    EXPECT_LT(Distance(points.front(), unit.Body.GetAttachPosition("Chest_Ref")), 0.1f);
    EXPECT_NEAR(points.back().x, 83, 0.01f);
    EXPECT_TRUE(Actors::IsVisible(actor));

    Effects().DoDelEffectByID(7);
    Run();
    EXPECT_FALSE(Actors::IsVisible(actor));
    Run(1000);
    EXPECT_TRUE(IsGone(actor));
    EXPECT_EQ(Errors(), "");
}

TEST_F(Effect, OneAndAChainStayAtTheirNodeWhenScriptsChangeTheirRows)
{
    const GeUnit& unit = Add(2, "U101", 1);
    const auto write = [](const char* node) {
        for (const int model : {kCostly, kBeam})
            Edit(FindModelRes(model)).kAttachPos = node;
    };
    write("OverHead_Ref");
    Effects().DoAddEffect({.iChangeFlag = BECF_TARUNITID | BECF_MODEL,
                           .iEffectLogicID = 1,
                           .eRace = BET_ATTACH,
                           .iModleName = kCostly,
                           .iTarUnitID = 2});
    Chains().AddNewChainEffect(
        {.iChainID = 1, .iSrcUnitID = 2, .iTarUnitID = 2, .iEffectID = kBeam, .iRemoveTime = time + 1000});
    write("Origin_Ref");
    Send(unit, {.iChangeFlag = BSUDCF_TYPEID, .iUnitTypeID = String2ID("U102")}); // which has another body
    Run(200);
    const int aura = Effects().GetEffectByID(1)->GetEngineID(), beam = Chains().AllChains().at(0).actor;
    const Vector3 node = unit.Body.GetAttachPosition("OverHead_Ref");
    EXPECT_LT(Distance(need(Actors::GetActor(aura), "aura").Position(), node), 0.1f);
    EXPECT_LT(Distance(need(Actors::GetActor(beam), "beam").Get<LineRender>()->Points().front(), node), 0.1f);
}

TEST_F(Effect, AChainEndsWithItsBuffItsEffectOrItsSource)
{
    GeUnit& unit = Add(2, "U101", 1);
    unit.Buffs.AddShowBuffer({.iBufferID = 5, .iTypeID = String2ID("BU05")});
    Effects().DoAddEffect(At(7, kCostly));
    const auto add = [](int id, uint32_t flags, int buff, int connected) {
        Chains().AddNewChainEffect({.iChangeFlag = flags,
                                    .iChainID = id,
                                    .iType = BCET_ATTACK_LINE,
                                    .iSrcUnitID = 2,
                                    .iConnectBufferID = buff,
                                    .iConnectUnitID = connected});
    };
    add(1, 0, 5, 2);
    add(2, 0, -1, 7);
    add(3, 0, 0, 0);
    add(4, BSCEDCF_CLIENT_DEATH_NO_REMOVE, 0, 0);
    const auto oldest = [this] {
        Run(200);
        return Chains().AllChains().at(0).chainID;
    };
    EXPECT_EQ(oldest(), 1);
    unit.Buffs.DelShowBuffer(5);
    EXPECT_EQ(oldest(), 2);
    Effects().DoDelEffectByID(7);
    EXPECT_EQ(oldest(), 3);
    SetFlags(unit, BUF_DEAD);
    EXPECT_EQ(oldest(), 4);
}

} // namespace
} // namespace zolt
