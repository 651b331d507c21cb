// The town, its grid and its people for scripts.
#include "town/TownBinding.h"

#include "host/draw/Camera.h"
#include "script/binding/Class.h"
#include "tables/rows/MapInfoTable.h"
#include "town/map/TownMgr.h"

namespace zolt {

namespace {

bool AddUnit(TownGrid& grid, UnitBase& unit) { return grid.AddUnit(unit.shared_from_this()); }
bool MoveUnit(TownGrid& grid, UnitBase& unit) { return grid.MoveUnit(unit.shared_from_this()); }

using Units = std::vector<std::shared_ptr<UnitBase>>;

Units UnitsOfCells(const TownGrid& grid, CellId cell, int visionR)
{
    Units units;
    grid.GetUnitsByVision(cell, visionR, units);
    return units;
}
template<class Centre>
void UnitsAround(const TownGrid& grid, Centre centre, int visionR, float distanceR, Units& result)
{
    grid.GetUnitsByVision(centre, visionR, distanceR, result);
}

/// Scripts give back the lists of GetUnitsByVision here. There is nothing to keep: Lua frees them.
struct GridListPool
{
    Units Get(int, bool) const { return {}; }
    void Release(Units& units, bool clears) const
    {
        if (clears) units.clear();
    }
};
GridListPool m_GridListPool(const TownGrid&) { return {}; }

int Nothing(lua_State*) { return 0; }

} // namespace

void BindTownMgr(LuaMachine& lua)
{
    using T = TownMgr;
    Class<T>(lua, "TownMgr")
        .Statics<&TownSurroundings::teMapdata>()
        .Members<&T::LoadTown, &T::IsLoadReady, &T::Dispose, &T::SetCurMap, &T::SetTownMapInfo,
                 &T::GetTownMapInfo, &T::LoadCamera, &T::GetTownMainCamera, &T::GetTownRoomCamera,
                 &T::SetTownState, &T::GetTownState>()
        .Members<&T::PlayerVisionGridR, &T::PlayerVisonR, &T::LoadNpc, &T::GetNpcUnit, &T::ShowAllNpc,
                 &T::HideAllNpc, &T::ShowNpc, &T::HideNpc, &T::OnPlayerMove>()
        .Member<&Nothing>("OnLoadSuccess")
        .Property<&T::People>("TownNpcMgr")
        .Property<&T::Movement>("TownMoveMgr")
        .Property<&T::TownGridMgr>();
    Class<GE_TOWN_STATE>(lua, "GE_TOWN_STATE").Members<GTS_TOWN, GTS_ROOM, GTS_OTHER, GTS_NUM>();
    using Map = TownMapInfo;
    Class<Map>(lua, "TownMgr.TownMapInfo").Members<&Map::fWidth, &Map::fHeight, &Map::fOffX, &Map::fOffY>();

    Class<GridListPool>(lua, "GridListPool").Members<&GridListPool::Get, &GridListPool::Release>();
    Class<TownGrid>(lua, "TownGrid")
        .Members<&TownGrid::GRID_SIZE, &TownGrid::pos2ID, &TownGrid::isIDLeagal, &AddUnit, &MoveUnit>()
        .Overloads<&UnitsOfCells, &UnitsAround<const UnitBase&>, &UnitsAround<Vector2>>("GetUnitsByVision")
        .Properties<&m_GridListPool>();
    using People = TownNpcMgr;
    Class<People>(lua, "TownNpcMgr")
        .Members<&People::LoadNpc, &People::IsModelOpen, &People::AddPlayerNpc, &People::GetNpcUnitByID,
                 &People::GetAllNpc, &People::SetAllNpcVisible, &People::SetNpcVisible, &People::Dispose>()
        .Member<&Nothing>("Init");
}

} // namespace zolt
