// The change of maps and the items on the ground as scripts see them.

#include "match/MatchBinding.h"
#include "match/map/GeMapItemMgr.h"
#include "match/map/GeMapMgr.h"
#include "script/binding/Class.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/MapInfoTable.h"

namespace zolt {

void BindMaps(LuaMachine& lua)
{
    Class<GeMapMgr>(lua, "GeMapMgr")
        .Property<&GeMapMgr::Instance>()
        .Properties<&GeMapMgr::kMapInfoTableData, &GeMapMgr::iMapTypeID>()
        .Overloads<overload<int, bool, bool>(&GeMapMgr::ChangeMap),
                   overload<const std::string&, bool, bool>(&GeMapMgr::ChangeMap)>()
        .Members<&GeMapMgr::ChangeToEmtpy, &GeMapMgr::ChangeToRaceMap>();
    Class<GeMapItemMgr>(lua, "GeMapItemMgr")
        .Property<&GeMapItemMgr::Instance>()
        .Members<&GeMapItemMgr::GetMapPickItemsAround, &GeMapItemMgr::DelMapItem, &GeMapItemMgr::Update,
                 &GeMapItemMgr::ClearData, &GeMapItemMgr::FinializeRace, &GeMapItemMgr::Finialize>();
}

} // namespace zolt
