// The change of maps and the items on the ground as scripts see them.

#include "match/MatchBinding.h"
#include "match/map/GeMapItemMgr.h"
#include "match/map/GeMapMgr.h"
#include "script/binding/Class.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/MapInfoTable.h"

namespace zolt {

namespace {

void BindMapItems(LuaMachine& lua)
{
    using Item = GeMapItemData;
    Class<Item>(lua, "GeMapItemData")
        .Constructors<Item()>()
        .Members<&Item::iLogicID, &Item::iTypeID, &Item::fPosX, &Item::fPosY, &Item::iActor,
                 &Item::m_AbsoluteID, &Item::iOwnPlayer, &Item::iShowGroup, &Item::iShowPlayer,
                 &Item::kItemTable, &Item::Init>();
    using Items = GeMapItemMgr;
    Class<Items>(lua, "GeMapItemMgr")
        .Members<&Items::GetMapPickItemsAround, &Items::AddMapItem, &Items::DelMapItem, &Items::Update,
                 &Items::ClearData, &Items::FinializeRace, &Items::Finialize>();
}

} // namespace

void BindMaps(LuaMachine& lua)
{
    BindMapItems(lua);
    Class<GeMapMgr>(lua, "GeMapMgr")
        .Properties<&GeMapMgr::kMapInfoTableData, &GeMapMgr::iMapTypeID>()
        .Statics<&GeMapMgr::OnMapLoading, &GeMapMgr::OnMapLoadSuccess>()
        .Overloads<overload<int, bool, bool>(&GeMapMgr::ChangeMap),
                   overload<const std::string&, bool, bool>(&GeMapMgr::ChangeMap)>()
        .Members<&GeMapMgr::ChangeToEmtpy, &GeMapMgr::ChangeToRaceMap>();
}

} // namespace zolt
