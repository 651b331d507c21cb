#pragma once

#include "base/text/Ids.h"
#include "tables/NamedTables.h"
#include "tables/rows/ItemTable.h"

namespace zolt {

/// The item that the scripts sell to a player who has no forage left.
inline constexpr int kForageItem = String2ID("AN08");

inline const ItemTable* FindItem(int id) { return ItemTableMgr::Get().GetTable(static_cast<uint32_t>(id)); }

inline bool IsScroll(const ItemTable& item) { return item.uiClassType == ITEM_CLASSTYPE_ROULEAU; }

/// The id in a table's cell or a setting. A text that is too short doesn't throw, but gives an id without a
/// row.
constexpr int IdIn(std::string_view text)
{
    size_t length = 0;
    return static_cast<int>(PackCharacters(text, length));
}
constexpr std::string IdText(int id) { return ID2String(static_cast<uint32_t>(id)); }

} // namespace zolt
