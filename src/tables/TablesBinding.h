#pragma once

#include "script/binding/LuaMachine.h"

namespace zolt {

/// Makes the tables known to scripts, by all of the following.
void BindTables(LuaMachine& lua);

/// Every manager, row class, enumeration and flag set by its name.
void BindTableManagers(LuaMachine& lua);
/// What takes more than one table: TableMgr with its texts, look-ups and indexes.
void BindTableMgr(LuaMachine& lua);
/// LanguageString and LocalizeManage.
void BindTexts(LuaMachine& lua);

} // namespace zolt
