#include "match/registry/UnitsBinding.h"

#include "match/dispatch/GeMain.h"
#include "match/registry/GeUnitMgr.h"
#include "script/binding/Class.h"

namespace zolt {

namespace {

using Units = std::vector<Ref<GeUnit>>;

/// Scripts may keep a list longer than its units live.
Units Held(const std::vector<GeUnit*>& units) { return {units.begin(), units.end()}; }

Units AllUnits(const GeUnitMgr& units) { return Held(units.AllUnits()); }
Units GetShopUnits(const GeUnitMgr& units) { return Held(units.GetShopUnits()); }
Units GetCampBuildings(const UnitCamp& camp) { return Held(camp.GetCampBuildings()); }

Units GetAreaUnitGroup(const GeUnitMgr& units, float x, float y, float radius)
{
    std::vector<GeUnit*> found;
    units.GetAreaUnitGroup(found, x, y, radius);
    return Held(found);
}

Units GetAreaTargets(const GeUnitMgr& units, float x, float y, float radius, const GeUnit* spellUnit,
                     int skill, bool canAttackSameGroup)
{
    std::vector<GeUnit*> found;
    units.GetAreaUnitGroup(found, x, y, radius, spellUnit, skill, canAttackSameGroup);
    return Held(found);
}

/// The same into a list that the script has.
template<auto Search, class... Parameters>
void Refill(const GeUnitMgr& units, Units* list, Parameters... parameters)
{
    need(list, "list") = Search(units, parameters...);
}

template<class Record>
void Clear(Record& record)
{
    record = Record();
}

using Nearby = std::vector<NearbyTargetData>;

/// Those around a unit that a function of the script accepts.
void GetNearbyTargets(GeUnitMgr& units, const GeUnit* center, float radius,
                      const std::optional<std::function<bool(const NearbyTargetData&)>>& condition,
                      Nearby* list)
{
    if (center && condition && list) units.GetAreaUnitGroup(center, radius, *condition, *list);
}

void GetBlockArea(const GeUnitMgr& units, float x, float y, float radius, int& x0, int& y0, int& x1, int& y1)
{
    const GeUnitMgr::BlockArea area = units.GetBlockArea(x, y, radius);
    x0 = area.x0, y0 = area.y0, x1 = area.x1, y1 = area.y1;
}

void Link(GeUnitMgr& units, float x, float y, GeUnit& unit) { units.Link(x, y, unit); }
void Unlink(const GeUnitMgr&, GeUnit& unit) { unit.Unlink(); }

bool HasHeroAttackValidTargetInArea(const GeUnitMgr&) { return GeMain::Instance().HasAttackTargetNearby(); }

/// Scripts call it, and nothing comes of it.
void Nothing() {}

} // namespace

void BindUnits(LuaMachine& lua)
{
    BindGeUnit(lua);
    BindUnitComponents(lua);

    using Target = NearbyTargetData;
    Class<Target>(lua, "NearbyTargetData")
        .Constructors<Target()>()
        .Members<&Target::UnitId, &Target::Distance, &Clear<Target>>();

    using Search = RefreshUnitInAreaArg;
    Class<Search>(lua, "RefreshUnitInAreaArg")
        .MadeBy<&std::make_shared<Search>>()
        .Members<&Search::AreaUnitList, &Search::Condition, &Search::GetUnit, &Search::AreaUnitDistance,
                 &Search::CanRefresh, &Search::OnRefreshInfo, &Search::Clear>();

    using Orbit = UnitAttacthToEddy;
    Class<Orbit>(lua, "UnitAttacthToEddy")
        .Constructors<Orbit()>()
        .Members<&Orbit::iInstaneID, &Orbit::bUnit, &Orbit::iTargetFaceLock, &Orbit::iRemoveTime,
                 &Orbit::fBaseSpeed, &Orbit::fMaxSpeed, &Orbit::iSpeedTime, &Orbit::fBaseDis, &Orbit::fMaxDis,
                 &Orbit::iDisTime, &Orbit::fBasePosZ, &Orbit::fMaxPosZ, &Orbit::iPosZTime, &Orbit::fOffRadius,
                 &Orbit::iUnitID, &Orbit::kVecObjIDs, &Orbit::fSpeed, &Orbit::fASpeed, &Orbit::fDis,
                 &Orbit::fADis, &Orbit::fPosZ, &Orbit::fAPosZ, &Clear<Orbit>>();

    Class<UnitCamp>(lua, "UnitCamp")
        .Members<&UnitCamp::PushUnit, &UnitCamp::RemoveUnit, &UnitCamp::GetCampHerosSize,
                 &UnitCamp::GetCampHeroAt, &GetCampBuildings>();

    using Mgr = GeUnitMgr;
    Class<Mgr>(lua, "GeUnitMgr")
        .Properties<&AllUnits>()
        .Members<&Mgr::Initialize, &Mgr::StartRace, &Mgr::FinializeRace, &Mgr::PureReLinkBegin,
                 &Mgr::PureReLinkEnd, &Mgr::PureDelUnit, &Mgr::AddUnit, &Mgr::DeleteUnit,
                 &Mgr::AddUnitAttacthToEddyData, &Mgr::DelUnitAttacthToEddyData, &Mgr::LogicUpdate,
                 &Mgr::LogicUpdate_UpdateOnce, &Mgr::AdjustPosition, &Mgr::ShowUpdateUnit, &Mgr::GetUnitByID,
                 &Mgr::GetUnitByTypeID, &Mgr::GetUnitByActorID, &Mgr::GetUnitCamp, &GetShopUnits,
                 &Mgr::AddUnitCamp, &Mgr::RemoveUnitCamp, &Mgr::GetBlocksW, &Mgr::GetBlocksH,
                 &HasHeroAttackValidTargetInArea, &Mgr::AddRefreshUnitInAreaArg,
                 &Mgr::RemoveRefreshUnitInAreaArg, &Mgr::RefreshUnitInArea, &Mgr::RefreshUnitInAreaByTime,
                 &GetBlockArea, &Link, &Unlink>()
        .Member<&Mgr::FinializeRace>("Finialize")
        .Method<&Nothing>("DelMapPointDataByID")
        .Method<&Nothing>("AddActorID2Unit") // units are found by the actors that they have now
        .Method<&Nothing>("DelActorID2Unit")
        .Overloads<&GetAreaUnitGroup, &GetAreaTargets, &Refill<&GetAreaUnitGroup, float, float, float>,
                   &Refill<&GetAreaTargets, float, float, float, const GeUnit*, int, bool>,
                   &GetNearbyTargets>();
}

} // namespace zolt
