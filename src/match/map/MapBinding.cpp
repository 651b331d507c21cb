// The change of maps and the items on the ground as scripts see them.

#include "match/MatchBinding.h"
#include "match/map/GeMapItemMgr.h"
#include "match/map/GeMapMgr.h"
#include "script/binding/Class.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/MapInfoTable.h"

namespace zolt {

namespace {

std::shared_ptr<GeMapItemData> NewItem() { return std::make_shared<GeMapItemData>(); }

/// The scripts keep theirs; the one on the map has a model.
void AddMapItem(GeMapItemMgr& items, const GeMapItemData& item)
{
    items.AddMapItem({.logicID = item.logicID,
                      .typeID = item.typeID,
                      .posX = item.posX,
                      .posY = item.posY,
                      .ownPlayer = item.ownPlayer,
                      .showGroup = item.showGroup,
                      .showPlayer = item.showPlayer,
                      .itemTable = item.itemTable});
}

void BindMapItems(LuaMachine& lua)
{
    using Item = GeMapItemData;
    Class<Item>(lua, "GeMapItemData")
        .MadeBy<&NewItem>()
        .Member<&Item::logicID>("iLogicID")
        .Member<&Item::typeID>("iTypeID")
        .Member<&Item::posX>("fPosX")
        .Member<&Item::posY>("fPosY")
        .Member<&Item::ownPlayer>("iOwnPlayer")
        .Member<&Item::showGroup>("iShowGroup")
        .Member<&Item::showPlayer>("iShowPlayer")
        .Member<&Item::itemTable>("kItemTable");
    using Items = GeMapItemMgr;
    Class<Items>(lua, "GeMapItemMgr")
        .Members<&Items::GetMapPickItemsAround, &AddMapItem, &Items::DelMapItem, &Items::Update,
                 &Items::ClearData, &Items::FinializeRace, &Items::Finialize>();
}

} // namespace

void BindMaps(LuaMachine& lua)
{
    BindMapItems(lua);
    Class<GeMapMgr>(lua, "GeMapMgr")
        .Properties<&GeMapMgr::kMapInfoTableData, &GeMapMgr::iMapTypeID>()
        .Overloads<overload<int, bool, bool>(&GeMapMgr::ChangeMap),
                   overload<const std::string&, bool, bool>(&GeMapMgr::ChangeMap)>()
        .Members<&GeMapMgr::ChangeToEmtpy, &GeMapMgr::ChangeToRaceMap>();
}

} // namespace zolt
