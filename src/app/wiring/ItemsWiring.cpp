// The item and task rules.
#include "app/wiring/Wiring.h"

#include "tables/TableMgr.h"
#include "town/items/ItemsBinding.h"
#include "town/items/faces/TownItemUtil.h"
#include "town/items/tasks/RWXuanShangUtil.h"
#include "town/items/tasks/TownTaskUtil.h"

namespace zolt {

void WireItems(LuaMachine& lua)
{
    TableMgr& tables = TableMgr::Instance();
    tables.OnTablesReady("TownItemUtil.Init", [] { TownItemUtil::Instance().Init(); });
    tables.OnTablesReady("RWXuanShangUtil.Init", [] { RWXuanShangUtil::Instance().Init(); });
    tables.OnTablesReady("TownTaskUtil.Init", [] { TownTaskUtil::Instance().Init(); });
    BindItems(lua);
}

} // namespace zolt
