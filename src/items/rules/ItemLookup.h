#pragma once

#include "feed/race/GeRacePlayerData.h"
#include "tables/rows/TownItemTable.h"

#include <array>
#include <vector>

/// Look-ups in the item tables that need no records: where items are worn, and how they are made.
namespace zolt {

struct MaterialComposeTable;
struct MaterialSplitTable;

/// The kinds of equipment on the model of a hero.
enum GeUnitDefaultEquipType : int32_t
{
    GUDET_WEAPON_R,
    GUDET_WEAPON_L,
    GUDET_RIDER,
    GUDET_WING,
    GUDET_PET
};

/// The positions by sub-class; -1 for items that aren't worn.
using ItemPositions = std::array<int, TOWNITEM_SUBCLASS_END>;
ItemPositions HeroItemPositions();
ItemPositions OutwardItemPositions();
/// The item's position; -1 without a row.
int PositionOf(uint32_t item, const ItemPositions& positions);

uint32_t GetSubclass(uint32_t item); // 0 without a row
uint32_t GetClassBySubClass(uint32_t subClass);
SeEquipCote GetEquipCoteByTypeID(uint32_t item);
SeEquipCote GetEquipCoteByDefaultType(GeUnitDefaultEquipType type);
/// A key of the table ModelRes; 0 without a row.
uint32_t GetEquipModle(uint32_t item, GeUnitDefaultEquipType type);
/// Whether the model of a unit can have this kind of equipment.
bool IsEquipSuitable(uint32_t unit, GeUnitDefaultEquipType type);

/// All open recipes that make the item.
std::vector<const MaterialComposeTable*> GetCombineTableList(uint32_t item);
/// The item's own rule, else the last one for its sub-class and quality.
const MaterialSplitTable* GetMaterialSplit(uint32_t item, uint32_t subClass, uint32_t quality);

} // namespace zolt
