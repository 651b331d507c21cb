#include "tables/NamedTables.h"

#include "base/Singleton.h"
#include "tables/rows/AllRows.h"

#include <array>

namespace zolt {

#define COUNT_ROW(Row) +1
static_assert(0 ALL_ROWS(COUNT_ROW) == kLastRowTag);

namespace {

#define DECLARE_MANAGER(Name, Row, Stage) TableManager<Row> Name##Rows{#Name, LayoutOf<Row>()};
#define ADDRESS_OF_MANAGER(Name, Row, Stage) &Name##Rows,
#define ADD_TO_STAGE(Name, Row, Stage) byStage[static_cast<size_t>(LoadStage::Stage)].push_back(&Name##Rows);

struct Tables : Singleton<Tables>
{
    Tables(){ALL_TABLES(ADD_TO_STAGE, ADD_TO_STAGE)}

    ALL_TABLES(DECLARE_MANAGER, TABLE_NAMED_BEFORE) const std::vector<TableManagerBase*> all = {
        ALL_TABLES(ADDRESS_OF_MANAGER, TABLE_NAMED_BEFORE)
    };
    std::array<std::vector<TableManagerBase*>, 4> byStage;
};

} // namespace

#define DEFINE_GET(Name, Row, Stage)                                                                         \
    TableManager<Row>& Name##TableMgr::Get() { return Tables::Instance().Name##Rows; }
ALL_TABLES(DEFINE_GET, TABLE_NAMED_BEFORE)

const std::vector<TableManagerBase*>& AllTables() { return Tables::Instance().all; }

const std::vector<TableManagerBase*>& TablesOf(LoadStage stage)
{
    return Tables::Instance().byStage[static_cast<size_t>(stage)];
}

} // namespace zolt
