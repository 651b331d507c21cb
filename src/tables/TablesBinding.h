#pragma once

#include "script/binding/LuaMachine.h"

namespace zolt {

class TableManagerBase;

/// Makes the tables known to scripts, by all of the following.
void BindTables(LuaMachine& lua);

/// Every manager, row class, enumeration and flag set by its name.
void BindTableManagers(LuaMachine& lua);
/// What takes more than one table: TableMgr with its texts, look-ups and indexes.
void BindTableMgr(LuaMachine& lua);
/// LanguageString and LocalizeManage.
void BindTexts(LuaMachine& lua);

/// The table whose GetTableDict() a script has passed.
TableManagerBase& TableOfDict(lua_State* lua, int index);

} // namespace zolt
