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

/// What a value of an item stands for. Suits, tallies and pets number their attributes alike.
using ItemDataKind = E_TOWNITEMTABLE_DATAA;
using ItemProperties = OrderedMap<ItemDataKind, float>;

/// A skill that a slot of an item or an entry of a suit names.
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
    /// Scripts may have taken the row away.
    const TownItemTable& Row() const { return need(kTownItemTable, "row of an item"); }
    bool IsTally() const { return Row().uiSubClass == TOWNITEM_SUBCLASS_TIGERSIGN1; }
    /// Equipment, weapons and hero cards.
    bool HasFightScore() const;

    const TownItemTable* kTownItemTable;
    std::array<ItemDataKind, kSlots> aeData;
    std::array<RowText, kSlots> akValue;
    std::array<int32_t, kSlots> aiValue{};
    std::array<float, kSlots> afValue{};
    std::vector<ItemSkill> skills;
    std::vector<uint32_t> suitsOfFirstSlot;
};

/// Entry k counts from k + 2 worn pieces on.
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

/// What a skill of an item gives at each of its levels.
struct SeSkillRes
{
    static constexpr size_t MAX_CONTENT_DATA = 7;

    struct SeSkillLvlData
    {
        float GetDataValue(size_t content) const { return afValue.at(content); }

        std::array<float, MAX_CONTENT_DATA> afValue{};
    };

    explicit SeSkillRes(const SkillTable& row);
    /// Counted from 1; null for a level that the skill doesn't have.
    const SeSkillLvlData* Level(int64_t level) const;
    ItemDataKind KindOf(size_t content) const { return ItemDataKind(aeContentType[content] + 1000); }

    std::array<uint32_t, MAX_CONTENT_DATA> aeContentType;
    std::vector<SeSkillLvlData> akLevelData;
};

/// A row with a number for each attribute that it names.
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

using ItemStrengthenRes = PropertyRes<ItemStrengthenTable>; // a ratio r makes v worth v * (1 + r)
using TigerShapedRes = PropertyRes<TigerShapedTable>;       // added to the tally's own values
using PetRes = PropertyRes<PetTable>;

ItemStrengthenRes ReadProperties(const ItemStrengthenTable& row);
TigerShapedRes ReadProperties(const TigerShapedTable& row);
PetRes ReadProperties(const PetTable& row);

/// Throws when the kind has a value already.
void AddNew(ItemProperties& properties, ItemDataKind kind, float value);
/// Gives the ratio to each kind in a cell such as "1017|1019".
void SetStrengthenPropertyResult(ItemProperties& properties, std::string_view kinds, float ratio);
/// The ids in a cell such as "F101|F102".
std::vector<uint32_t> ReadSuits(std::string_view cell);
/// An empty cell and "-" hold nothing.
inline bool HasValue(std::string_view cell) { return !cell.empty() && cell != "-"; }

} // namespace zolt
