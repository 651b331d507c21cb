// The item and task rules.
#include "app/wiring/Wiring.h"

#include "items/ItemsBinding.h"
#include "items/faces/TownItemUtil.h"
#include "items/tasks/RWXuanShangUtil.h"
#include "items/tasks/TownTaskUtil.h"
#include "tables/TableMgr.h"

namespace zolt {

void WireItems(LuaMachine& lua)
{
    // The Init calls are handed over here and not made, because this code may run before
    // MainApp::Start has loaded the tables. Each one is passed with a name of its own.
    TableMgr& tables = TableMgr::Instance();
    tables.OnTablesReady("TownItemUtil.Init", [] { TownItemUtil::Instance().Init(); });
    tables.OnTablesReady("RWXuanShangUtil.Init", [] { RWXuanShangUtil::Instance().Init(); });
    tables.OnTablesReady("TownTaskUtil.Init", [] { TownTaskUtil::Instance().Init(); });
    BindItems(lua);
}

} // namespace zolt
