#include "items/rules/ItemRecords.h"

#include "base/Log.h"
#include "base/text/Ids.h"
#include "base/text/ParseNumber.h"
#include "tables/lookup/TableExtension.h"
#include "tables/rows/ItemStrengthenTable.h"
#include "tables/rows/PetTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/SuitingTable.h"
#include "tables/rows/TigerShapedTable.h"

namespace zolt {

namespace {

bool IsAttribute(ItemDataKind kind) { return kind >= 1001 && kind <= 1099; }
bool IsReference(ItemDataKind kind) { return kind >= 501 && kind <= 999; }

/// Reads a cell. An invalid cell is logged and counts as 0, so the other rows still load.
template<class Read>
void ReadCell(std::string_view cell, Read read)
{
    try {
        read();
    } catch (const Error& error) {
        Log::Error("malformed cell \"{0}\" in the item tables: {1}", cell, error.what());
    }
}

template<class... Kinds>
std::array<ItemDataKind, sizeof...(Kinds)> AsKinds(Kinds... kinds)
{
    return {ItemDataKind(kinds)...};
}

/// Reads the skills in a cell such as "MT68#2|MT60#1". Commas work as separators too.
void ReadSkills(std::string_view cell, size_t slot, std::vector<ItemSkill>& skills)
{
    for (const std::string_view piece : SplitTableStr(cell, "|,"))
        ReadCell(cell, [&] {
            if (const IDLevel skill = SplitIDLevel(piece); skill.id != 0) skills.push_back({skill, slot});
        });
}

void ReadSlot(TownItemRes& item, size_t slot)
{
    const ItemDataKind kind = item.aeData[slot];
    const std::string_view cell = item.akValue[slot];
    if (IsAttribute(kind))
        ReadCell(cell, [&] { item.afValue[slot] = NumberIn<float>(cell); });
    else if (IsReference(kind))
        ReadCell(cell, [&] { item.aiValue[slot] = static_cast<int32_t>(String2ID(cell)); });
    else if (kind == TOWNITEM_DATAA_SKILL)
        ReadSkills(cell, slot, item.skills);
    else if (kind != TOWNITEM_DATAA_SUIT_NUMBER)
        item.aiValue[slot] = ParseNumber<int32_t>(cell).value_or(0);
    else if (slot == 0)
        item.suitsOfFirstSlot = ReadSuits(cell);
}

ItemProperties ReadValues(std::initializer_list<std::pair<uint32_t, std::string_view>> cells)
{
    ItemProperties properties;
    for (const auto& [kind, cell] : cells)
        properties[ItemDataKind(kind)] = ParseNumber<float>(cell).value_or(0);
    return properties;
}

} // namespace

TownItemRes::TownItemRes(const TownItemTable& row)
    : kTownItemTable(&row), aeData(AsKinds(row.uiDataA, row.uiDataB, row.uiDataC, row.uiDataD, row.uiDataE,
                                           row.uiDataF, row.uiDataG, row.uiDataH)),
      akValue{row.kValueA, row.kValueB, row.kValueC, row.kValueD,
              row.kValueE, row.kValueF, row.kValueG, row.kValueH}
{
    for (size_t slot = 0; slot < kSlots; ++slot)
        if (HasValue(akValue[slot])) ReadSlot(*this, slot);
}

bool TownItemRes::HasFightScore() const
{
    const uint32_t kind = Row().uiClass;
    return kind == TOWNITEM_CLASS_EQUIP || kind == TOWNITEM_CLASS_WEAPON || kind == TOWNITEM_CLASS_HEROCARD;
}

SeSuitingRes::SeSuitingRes(const SuitingTable& row)
    : aeData(AsKinds(row.uiData2, row.uiData3, row.uiData4, row.uiData5, row.uiData6, row.uiData7)),
      akValue{row.kValue2, row.kValue3, row.kValue4, row.kValue5, row.kValue6, row.kValue7},
      aiEquipScore{row.iEquipScore2, row.iEquipScore3, row.iEquipScore4,
                   row.iEquipScore5, row.iEquipScore6, row.iEquipScore7}
{
    for (size_t entry = 0; entry < kEntries; ++entry) {
        if (aeData[entry] == TOWNITEM_DATAA_SKILL)
            ReadSkills(akValue[entry], entry, skills);
        else
            values[entry] = ParseNumber<float>(akValue[entry]).value_or(0);
    }
}

SeSkillRes::SeSkillRes(const SkillTable& row)
    : aeContentType{row.uiDataContentA, row.uiDataContentB, row.uiDataContentC, row.uiDataContentD,
                    row.uiDataContentE, row.uiDataContentF, row.uiDataContentG}
{
    for (int i = 0; i < LevelsOf(row); ++i)
        akLevelData.push_back({{row.fValueA.At(i), row.fValueB.At(i), row.fValueC.At(i), row.fValueD.At(i),
                                row.fValueE.At(i), row.fValueF.At(i), row.fValueG.At(i)}});
}

const SeSkillRes::SeSkillLvlData* SeSkillRes::Level(int64_t level) const
{
    return level >= 1 && level <= std::ssize(akLevelData) ? &akLevelData[static_cast<size_t>(level - 1)]
                                                          : nullptr;
}

ItemStrengthenRes ReadProperties(const ItemStrengthenTable& row)
{
    const std::pair<std::string_view, float> ratios[] = {{row.kStrProperty1, row.fStrResult1},
                                                         {row.kStrProperty2, row.fStrResult2},
                                                         {row.kStrProperty3, row.fStrResult3},
                                                         {row.kStrProperty4, row.fStrResult4},
                                                         {row.kStrProperty5, row.fStrResult5}};
    ItemStrengthenRes record{&row, {}};
    for (const auto& [kinds, ratio] : ratios)
        SetStrengthenPropertyResult(record.kPropertyResult, kinds, ratio);
    return record;
}

TigerShapedRes ReadProperties(const TigerShapedTable& row)
{
    return {&row, ReadValues({{row.uiPropertyData1, row.kPropertyValue1},
                              {row.uiPropertyData2, row.kPropertyValue2},
                              {row.uiPropertyData3, row.kPropertyValue3},
                              {row.uiPropertyData4, row.kPropertyValue4},
                              {row.uiPropertyData5, row.kPropertyValue5}})};
}

PetRes ReadProperties(const PetTable& row)
{
    return {&row, ReadValues({{row.uiBasePropertyData1, row.kBasePropertyValue1},
                              {row.uiBasePropertyData2, row.kBasePropertyValue2},
                              {row.uiBasePropertyData3, row.kBasePropertyValue3}})};
}

void AddNew(ItemProperties& properties, ItemDataKind kind, float value)
{
    if (!properties.Add(kind, value)) throw InvalidArgument(Format("duplicate key {0}", uint32_t(kind)));
}

void SetStrengthenPropertyResult(ItemProperties& properties, std::string_view kinds, float ratio)
{
    if (!HasValue(kinds)) return;
    for (const std::string_view kind : SplitTableStr(kinds, "|"))
        ReadCell(kinds, [&] { properties[ItemDataKind(NumberIn<int32_t>(kind))] = ratio; });
}

std::vector<uint32_t> ReadSuits(std::string_view cell)
{
    std::vector<uint32_t> suits;
    for (const std::string_view id : SplitTableStr(cell, "|"))
        ReadCell(cell, [&] { suits.push_back(String2ID(id)); });
    return suits;
}

} // namespace zolt
