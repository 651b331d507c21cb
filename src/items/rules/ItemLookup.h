#pragma once

#include "feed/race/GeRacePlayerData.h"
#include "tables/rows/TownItemTable.h"

#include <array>
#include <vector>

/// What the item tables answer without any record: where items are worn, and what they are made of.
namespace zolt {

struct MaterialComposeTable;
struct MaterialSplitTable;

/// What hangs on the model of a hero.
enum GeUnitDefaultEquipType : int32_t
{
    GUDET_WEAPON_R,
    GUDET_WEAPON_L,
    GUDET_RIDER,
    GUDET_WING,
    GUDET_PET
};

/// By sub-class; -1 for what isn't worn.
using ItemPositions = std::array<int, TOWNITEM_SUBCLASS_END>;
ItemPositions HeroItemPositions();
ItemPositions OutwardItemPositions();
/// -1 for an item without a row.
int PositionOf(uint32_t item, const ItemPositions& positions);

uint32_t GetSubclass(uint32_t item); // 0 without a row
uint32_t GetClassBySubClass(uint32_t subClass);
SeEquipCote GetEquipCoteByTypeID(uint32_t item);
SeEquipCote GetEquipCoteByDefaultType(GeUnitDefaultEquipType type);
/// A key of the table ModelRes; 0 without a row.
uint32_t GetEquipModle(uint32_t item, GeUnitDefaultEquipType type);
/// Whether the model of a unit has a place for it.
bool IsEquipSuitable(uint32_t unit, GeUnitDefaultEquipType type);

/// Every open recipe that makes the item.
std::vector<const MaterialComposeTable*> GetCombineTableList(uint32_t item);
/// The item's own rule, else the last one for its sub-class and quality.
const MaterialSplitTable* GetMaterialSplit(uint32_t item, uint32_t subClass, uint32_t quality);

} // namespace zolt
