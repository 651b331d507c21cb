#include "match/scene/registry/UnitsBinding.h"

#include "match/scene/registry/GeUnitMgr.h"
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

void DelMapPointDataByID(int) {}

} // namespace

void BindUnits(LuaMachine& lua)
{
    BindGeUnit(lua);
    BindUnitComponents(lua);

    Class<UnitCamp>(lua, "UnitCamp")
        .Members<&UnitCamp::GetCampHerosSize, &UnitCamp::GetCampHeroAt, &GetCampBuildings>();

    using Mgr = GeUnitMgr;
    Class<Mgr>(lua, "GeUnitMgr")
        .Properties<&Mgr::Instance, &AllUnits>()
        .Members<&Mgr::Initialize, &Mgr::StartRace, &Mgr::FinializeRace, &Mgr::PureReLinkBegin,
                 &Mgr::PureReLinkEnd, &Mgr::PureDelUnit, &Mgr::AddUnit, &Mgr::DeleteUnit,
                 &Mgr::DelUnitAttacthToEddyData, &Mgr::LogicUpdate, &Mgr::LogicUpdate_UpdateOnce,
                 &Mgr::AdjustPosition, &Mgr::ShowUpdateUnit, &Mgr::GetUnitByID, &Mgr::GetUnitByTypeID,
                 &Mgr::GetUnitByActorID, &Mgr::GetUnitCamp, &GetShopUnits, &Mgr::AddUnitCamp,
                 &Mgr::RemoveUnitCamp, &Mgr::GetBlocksW, &Mgr::GetBlocksH,
                 &Mgr::HasHeroAttackValidTargetInArea, &Mgr::RefreshUnitInArea,
                 &Mgr::RefreshUnitInAreaByTime>()
        .Member<&Mgr::FinializeRace>("Finialize")
        .Method<&DelMapPointDataByID>()
        .Overloads<&GetAreaUnitGroup, &GetAreaTargets>();
}

} // namespace zolt
