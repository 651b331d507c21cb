#pragma once

#include "base/containers/OrderedMap.h"
#include "tables/lookup/TableCells.h"
#include "tables/rows/TownItemTable.h"

#include <array>
#include <vector>

/// The rows of the item tables with their text cells parsed.
namespace zolt {

struct ItemStrengthenTable;
struct PetTable;
struct SkillTable;
struct SuitingTable;
struct TigerShapedTable;

/// The meaning of an item's value. Suits, tallies and pets use the same numbers.
using ItemDataKind = E_TOWNITEMTABLE_DATAA;
using ItemProperties = OrderedMap<ItemDataKind, float>;

/// A skill in a slot of an item or an entry of a suit.
struct ItemSkill : IDLevel
{
    size_t slot = 0;
};

struct TownItemRes
{
    static constexpr size_t kSlots = 8;

    explicit TownItemRes(const TownItemTable& row);

    const TownItemTable* GetTable() const { return kTownItemTable; }
    void SetTable(const TownItemTable* row) { kTownItemTable = row; }
    /// The row. Throws if scripts have removed it.
    const TownItemTable& Row() const { return need(kTownItemTable, "row of an item"); }
    bool IsTally() const { return Row().uiSubClass == TOWNITEM_SUBCLASS_TIGERSIGN1; }
    /// Whether the item has a fight score: equipment, weapons and hero cards do.
    bool HasFightScore() const;

    const TownItemTable* kTownItemTable;
    std::array<ItemDataKind, kSlots> aeData;
    std::array<RowText, kSlots> akValue;
    std::array<int32_t, kSlots> aiValue{};
    std::array<float, kSlots> afValue{};
    std::vector<ItemSkill> skills;
    std::vector<uint32_t> suitsOfFirstSlot;
};

/// A suit. Entry k applies from k + 2 worn pieces on.
struct SeSuitingRes
{
    static constexpr size_t kEntries = 6;

    explicit SeSuitingRes(const SuitingTable& row);
    static size_t EntriesFor(size_t pieces) { return pieces < 2 ? 0 : std::min(pieces - 1, kEntries); }

    std::array<ItemDataKind, kEntries> aeData;
    std::array<RowText, kEntries> akValue;
    std::array<int32_t, kEntries> aiEquipScore;
    std::array<float, kEntries> values{};
    std::vector<ItemSkill> skills;
};

/// The values of an item's skill at each of its levels.
struct SeSkillRes
{
    static constexpr size_t MAX_CONTENT_DATA = 7;

    struct SeSkillLvlData
    {
        float GetDataValue(size_t content) const { return afValue.at(content); }

        std::array<float, MAX_CONTENT_DATA> afValue{};
    };

    explicit SeSkillRes(const SkillTable& row);
    /// The values of a level, counted from 1; null if the skill doesn't have it.
    const SeSkillLvlData* Level(int64_t level) const;
    ItemDataKind KindOf(size_t content) const { return ItemDataKind(aeContentType[content] + 1000); }

    std::array<uint32_t, MAX_CONTENT_DATA> aeContentType;
    std::vector<SeSkillLvlData> akLevelData;
};

/// A row with its numbers by attribute.
template<class Row>
struct PropertyRes
{
    const Row* GetTable() const { return table; }
    void SetTable(const Row* row) { table = row; }
    const Row& Table() const { return need(table, "row of an item rule"); }

    ItemProperties& Properties() { return kPropertyResult; }
    float GetResultByProperty(ItemDataKind kind) const
    {
        const float* value = kPropertyResult.Find(kind);
        return value ? *value : 0;
    }

    const Row* table = nullptr;
    ItemProperties kPropertyResult;
};

using ItemStrengthenRes = PropertyRes<ItemStrengthenTable>; // with the ratio r, a value v becomes v * (1 + r)
using TigerShapedRes = PropertyRes<TigerShapedTable>;       // added to the tally's own values
using PetRes = PropertyRes<PetTable>;

ItemStrengthenRes ReadProperties(const ItemStrengthenTable& row);
TigerShapedRes ReadProperties(const TigerShapedTable& row);
PetRes ReadProperties(const PetTable& row);

/// Adds a value. Throws if the kind already has one.
void AddNew(ItemProperties& properties, ItemDataKind kind, float value);
/// Sets the ratio for each kind in a cell such as "1017|1019".
void SetStrengthenPropertyResult(ItemProperties& properties, std::string_view kinds, float ratio);
/// The ids in a cell such as "F101|F102".
std::vector<uint32_t> ReadSuits(std::string_view cell);
/// Whether a cell has a value. An empty cell and "-" have none.
inline bool HasValue(std::string_view cell) { return !cell.empty() && cell != "-"; }

} // namespace zolt
