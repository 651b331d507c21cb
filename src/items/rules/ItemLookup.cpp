#include "items/rules/ItemLookup.h"

#include "tables/NamedTables.h"
#include "tables/rows/ManualTable.h"
#include "tables/rows/MaterialComposeTable.h"
#include "tables/rows/MaterialSplitTable.h"

#include <algorithm>

namespace zolt {

namespace {

struct WornKind
{
    E_TOWNITEMTABLE_SUBCLASS subClass;
    int heroPosition;
    SeEquipCote slot; // the number is also the outward position
};

constexpr WornKind kWornKinds[] = {
    {TOWNITEM_SUBCLASS_TPS, 0, SEQ_BASE_TPS},
    {TOWNITEM_SUBCLASS_FINGERRING, 1, SEQ_FINGER_RING},
    {TOWNITEM_SUBCLASS_NECKLACE, 2, SEQ_NECKLACE},
    {TOWNITEM_SUBCLASS_CLOTHES, 3, SEQ_CLOTHING},
    {TOWNITEM_SUBCLASS_GIRDLE, 4, SEQ_CAESTUS},
    {TOWNITEM_SUBCLASS_CHOP, 7, SEQ_CHOP},
    {TOWNITEM_SUBCLASS_ARMGUARD, 5, SEQ_ARMGUARD},
    {TOWNITEM_SUBCLASS_SHOES, 6, SEQ_SHOES},
    {TOWNITEM_SUBCLASS_CAVALRY, 8, SEQ_CAVALRY},
    {TOWNITEM_SUBCLASS_WING, 9, SEQ_CAVALRY},
    {TOWNITEM_SUBCLASS_PET, 15, SEQ_PET1},
    {TOWNITEM_SUBCLASS_TIGERSIGN1, 20, SEQ_TIGERSIGN1},
    {TOWNITEM_SUBCLASS_SINGERHANDLE, 10, SEQ_WEAPON},
    {TOWNITEM_SUBCLASS_LONGHANDLE, 11, SEQ_WEAPON},
    {TOWNITEM_SUBCLASS_DOUBLEHANDLE, 12, SEQ_WEAPON},
    {TOWNITEM_SUBCLASS_BOW, 13, SEQ_WEAPON},
    {TOWNITEM_SUBCLASS_BOXCLAW, 14, SEQ_WEAPON},
};

template<class Position>
ItemPositions PositionsBy(Position WornKind::* position)
{
    ItemPositions positions;
    positions.fill(-1);
    for (const WornKind& kind : kWornKinds)
        positions[kind.subClass] = kind.*position;
    return positions;
}

} // namespace

ItemPositions HeroItemPositions() { return PositionsBy(&WornKind::heroPosition); }

ItemPositions OutwardItemPositions() { return PositionsBy(&WornKind::slot); }

int PositionOf(uint32_t item, const ItemPositions& positions)
{
    const TownItemTable* row = TownItemTableMgr::Get().GetTable(item);
    return row && row->uiSubClass < positions.size() ? positions[row->uiSubClass] : -1;
}

uint32_t GetSubclass(uint32_t item)
{
    const TownItemTable* row = TownItemTableMgr::Get().GetTable(item);
    return row ? row->uiSubClass : 0;
}

uint32_t GetClassBySubClass(uint32_t subClass)
{
    for (const TownItemTable* row : TownItemTableMgr::Get().GetTableVec())
        if (row->uiSubClass == subClass) return row->uiClass;
    return 0;
}

SeEquipCote GetEquipCoteByTypeID(uint32_t item)
{
    const auto kind =
        std::ranges::find(kWornKinds, E_TOWNITEMTABLE_SUBCLASS(GetSubclass(item)), &WornKind::subClass);
    return kind == std::end(kWornKinds) ? SEQ_NUM : kind->slot;
}

SeEquipCote GetEquipCoteByDefaultType(GeUnitDefaultEquipType type)
{
    constexpr SeEquipCote kSlots[] = {SEQ_WEAPON, SEQ_WEAPON, SEQ_CAVALRY, SEQ_CAVALRY, SEQ_PET1};
    return static_cast<size_t>(type) < std::size(kSlots) ? kSlots[type] : SEQ_NUM;
}

uint32_t GetEquipModle(uint32_t item, GeUnitDefaultEquipType type)
{
    const TownItemTable* row = TownItemTableMgr::Get().GetTable(item);
    if (!row) return 0;
    return type == GUDET_WEAPON_L ? row->uiAttachModel2 : row->uiAttachModel1;
}

bool IsEquipSuitable(uint32_t unit, GeUnitDefaultEquipType type)
{
    const ManualTable* manual = ManualTableMgr::Get().GetTable(unit);
    if (!manual) return false;
    if (type == GUDET_WEAPON_R || type == GUDET_WEAPON_L) return manual->iDeafultEquip.At(type) > 0;
    return (type == GUDET_RIDER && manual->uiSepcailType == 0) ||
           (type == GUDET_WING && manual->uiSepcailType == 1);
}

std::vector<const MaterialComposeTable*> GetCombineTableList(uint32_t item)
{
    std::vector<const MaterialComposeTable*> recipes;
    for (const MaterialComposeTable* recipe : MaterialComposeTableMgr::Get().GetTableVec())
        if (recipe->uiOpen != 0 && recipe->uiComposeItemType == item) recipes.push_back(recipe);
    return recipes;
}

const MaterialSplitTable* GetMaterialSplit(uint32_t item, uint32_t subClass, uint32_t quality)
{
    const MaterialSplitTable* general = nullptr;
    for (const MaterialSplitTable* rule : MaterialSplitTableMgr::Get().GetTableVec()) {
        if (rule->uiOpenType != 1) continue;
        if (rule->uiItemID != 0 && rule->uiItemID == item) return rule;
        if (rule->uiItemID == 0 && rule->uiSubClass == subClass && rule->uiLevel == quality) general = rule;
    }
    return general;
}

} // namespace zolt
