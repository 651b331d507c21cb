#include "match/dispatch/GeMain.h"
#include "tests/match/SceneFixture.h"
#include "tests/support/AllocationCount.h"

namespace zolt {
namespace {

class Registry : public SceneFixture
{
protected:
    static std::vector<int> Ids(const std::vector<GeUnit*>& units)
    {
        std::vector<int> ids;
        for (const GeUnit* unit : units)
            ids.push_back(unit->GetID());
        return ids;
    }
    static std::vector<int> Near(Vector2 offset, float radius)
    {
        std::vector<GeUnit*> found;
        Units().GetAreaUnitGroup(found, kMiddle.x + offset.x, kMiddle.y + offset.y, radius);
        return Ids(found);
    }
};

TEST_F(Registry, AViewIsMadeOnceAndUsedAgainAsNew)
{
    Listen(events::AddUnit, events::UpdateMapUnit, events::OnDeleteUnit, events::DelUnit);
    GeUnit& tower = Add(30, "B001", 1);
    Send(Newcomer(30, "B001", 1));
    EXPECT_EQ(Told(), "AddUnit ");
    Add(31, "US01", 1);
    Add(32, "US01", 1);
    Told();

    const Ref<GeUnit> kept(&tower);
    tower.UserData.SetUD_Int(UDK_AIType, BUAT_NOAI);
    Send(tower, {.iChangeFlag1 = BSUDCF_CAMP, .iCamp = 2});
    Units().PureDelUnit(30, true);
    EXPECT_EQ(Told(), "UpdateMapUnit OnDeleteUnit DelUnit ");
    EXPECT_EQ(Ids(Units().AllUnits()), (std::vector{32, 31}));
    EXPECT_EQ(Units().GetUnitByID(32)->GetID(), 32);
    EXPECT_TRUE(Units().GetUnitCamp(1).GetCampBuildings().empty());
    EXPECT_TRUE(Units().GetShopUnits().empty());
    Units().PureDelUnit(30, true);
    EXPECT_EQ(Told(), "UpdateMapUnit ");

    ASSERT_EQ(&Add(2, "U101", 1), &tower);
    EXPECT_FALSE(kept);
    EXPECT_EQ(tower.AIGetType(), BUAT_HERO);
}

TEST_F(Registry, WhoChangesSidesSeesAndStandsWithTheNewOne)
{
    UseFog();
    GeUnit& hero = Add(2, "U101", 1);
    Send(hero, {.iChangeFlag1 = BSUDCF_CAMP, .iCamp = 2});
    Run();
    EXPECT_FALSE(IsPointInSight(1, kMiddle));
    EXPECT_EQ(Units().GetUnitCamp(1).GetCampHerosSize(), 0);
    EXPECT_EQ(Units().GetUnitCamp(2).GetCampHeroAt(0), &hero);
}

TEST_F(Registry, RefusesWhatItCouldNeverFindAgain)
{
    for (const BeShareUnitData& record :
         {Newcomer(65535, "US01", 1), Newcomer(-1, "US01", 1), Newcomer(40, "????", 1)})
        Send(record);
    EXPECT_TRUE(Units().AllUnits().empty());
    EXPECT_NE(Errors().find("Add unit failed, logic id 40, type id 1061109567"), std::string::npos);
}

TEST_F(Registry, ARelinkKeepsThoseThatAreToldAgain)
{
    UseFog();
    Add(2, "U101", 1, {3000, 0}).Buffs.AddShowBuffer({.iBufferID = 1, .iTypeID = String2ID("BU05")});
    for (const int id : {3, 4, 5})
        Add(id, "U101", 1);
    Units().PureReLinkBegin();
    Send({.iChangeFlag = BSUDCF_TYPEID | BSUDCF_POSX, // without the camp and the seat
          .iUnitLogicID = 2,
          .iUnitTypeID = String2ID("U102"),
          .fPosX = kMiddle.x + 3000,
          .fPosY = kMiddle.y - 3000});
    Units().PureReLinkEnd();
    Run(200);
    ASSERT_EQ(Ids(Units().AllUnits()), std::vector{2});
    const GeUnit& hero = *Units().GetUnitByID(2);
    EXPECT_EQ(Units().GetUnitCamp(1).GetCampHerosSize(), 1);
    EXPECT_EQ(hero.GetCamp(), 1);
    EXPECT_EQ(hero.GetZ(), -60) << "it has walked into the river";
    EXPECT_NE(hero.Body.AnimationEffects(), nullptr) << "only players' heroes have them";
    EXPECT_TRUE(hero.Buffs.GetUnitBuffer().empty());
    EXPECT_FALSE(IsPointInSight(1, kMiddle)) << "their vision has gone with them";
}

TEST_F(Registry, FindsTheLivingWhoseBodiesReachIntoACircle)
{
    Add(30, "US01", 1, {0, 600});
    Add(31, "US01", 1, {640, 0});
    Add(32, "US01", 1, {641, 0});
    SetFlags(Add(33, "US01", 1), BUF_DEAD);
    GeUnit& walker = Add(34, "US01", 1, {-20000, -20000});
    EXPECT_EQ(Near({}, 600), (std::vector{31, 30}));
    EXPECT_EQ(Near({50000, 0}, 600), std::vector<int>());

    MoveTo(walker, {-100, 0});
    Run();
    Units().Initialize();
    EXPECT_EQ(Near({}, 600), (std::vector{34, 31, 30}));
}

TEST_F(Registry, AMapOfAnySizeHasItsUnits)
{
    for (const float size : {-1.0f, 300.0f, 1e9f, std::numeric_limits<float>::infinity()}) {
        GeEntityMgr grid;
        GeSingleLinkEntity near, far;
        grid.Initialize({}, {size, size});
        grid.Link(100, 100, near);
        grid.Link(9e8f, 9e8f, far);
        const auto isFound = [&](const GeSingleLinkEntity& wanted, float place) {
            bool found = false;
            grid.ForEachNear(place, place, 10,
                             [&](const GeSingleLinkEntity& each) { found |= &each == &wanted; });
            return found;
        };
        EXPECT_TRUE(isFound(near, 100) && isFound(far, 9e8f)) << size;
    }
}

TEST_F(Registry, ASearchMayEndItselfWhileItIsRefreshed)
{
    Add(kSelf, "U101", 1);
    Add(2, "U102", 2, {300, 400});
    const auto make = [&] {
        const auto search = std::make_shared<RefreshUnitInAreaArg>();
        search->Condition = [](const NearbyTargetData& near) { return near.UnitId != kSelf; };
        search->GetUnit = ControlledUnit;
        search->AreaUnitDistance = 500;
        search->CanRefresh = true;
        Units().AddRefreshUnitInAreaArg(search);
        Units().AddRefreshUnitInAreaArg(search);
        return search;
    };
    const auto early = make(), late = make(), lasting = make();
    const auto end = [&](const auto& search) {
        Units().RemoveRefreshUnitInAreaArg(search);
        search->Clear();
        return true;
    };
    early->Condition = [&](const NearbyTargetData&) { return end(early); };
    late->OnRefreshInfo = [&] { end(late); };
    Units().RefreshUnitInArea();
    ASSERT_EQ(lasting->AreaUnitList.size(), 1u);
    EXPECT_EQ(lasting->AreaUnitList[0].Distance, 250000);

    const size_t allocations = AllocationCount();
    Units().RefreshUnitInArea();
    EXPECT_EQ(AllocationCount(), allocations);
}

TEST_F(Registry, WhoDeniesLooksOnlyForHisOwnWeakTroops)
{
    Add(kSelf, "U101", 1);
    GeUnit& own = Add(30, "US01", 1, {100, 0});
    EXPECT_FALSE(GeMain::Instance().HasAttackTargetNearby());
    Add(31, "US01", 2, {100, 0});
    EXPECT_TRUE(GeMain::Instance().HasAttackTargetNearby());
    GeMain::Instance().SetAttackOperateType(E_AT_ADVANCED_FANBU);
    EXPECT_FALSE(GeMain::Instance().HasAttackTargetNearby());
    own.SetCurHp(200);
    EXPECT_TRUE(GeMain::Instance().HasAttackTargetNearby());
}

TEST_F(Registry, OrbitsSpreadTheirObjectsAndStandStillRoundTheDead)
{
    GeUnit& center = Add(2, "U101", 1);
    const GeUnit &first = Add(30, "US01", 1), &second = Add(31, "US01", 1);
    Units().AddUnitAttacthToEddyData({.iTargetFaceLock = 2,
                                      .iRemoveTime = time + 5000,
                                      .fMaxSpeed = 200,
                                      .fBaseDis = 100,
                                      .fMaxDis = 200,
                                      .iDisTime = 1000,
                                      .iUnitID = 2,
                                      .kVecObjIDs = {30, 31}});
    Units().ShowUpdateUnit(1000);
    const Vector2 way = Vector2{std::cos(1.0f), std::sin(1.0f)} * 200;
    EXPECT_LT(Distance(first.GetPosition(), kMiddle + way), 0.01f);
    EXPECT_LT(Distance(second.GetPosition(), kMiddle - way), 0.01f);
    SetFlags(center, BUF_DEAD);
    Units().ShowUpdateUnit(1000);
    EXPECT_EQ(first.GetFace(), 1);
}

} // namespace
} // namespace zolt
