#include "tables/TablesBinding.h"

namespace zolt {

void BindTables(LuaMachine& lua)
{
    BindTableManagers(lua);
    BindTableMgr(lua);
    BindTexts(lua);
}

} // namespace zolt
