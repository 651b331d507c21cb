#include "tables/NamedTables.h"

#include "tables/rows/AllRows.h"

#include <array>

namespace zolt {

#define COUNT_ROW(Row) +1
static_assert(0 ALL_ROWS(COUNT_ROW) == kLastRowTag);

#define DEFINE_MANAGER(Name, Row, Stage)                                                                     \
    TableManager<Row>& Name##TableMgr::Get()                                                                 \
    {                                                                                                        \
        static TableManager<Row>& manager = *new TableManager<Row>(#Name, LayoutOf<Row>());                  \
        return manager;                                                                                      \
    }
ALL_TABLES(DEFINE_MANAGER, TABLE_NAMED_BEFORE)

const std::vector<TableManagerBase*>& AllTables()
{
#define ADDRESS_OF_MANAGER(Name, Row, Stage) &Name##TableMgr::Get(),
    static const std::vector<TableManagerBase*> tables = {ALL_TABLES(ADDRESS_OF_MANAGER, TABLE_NAMED_BEFORE)};
    return tables;
}

const std::vector<TableManagerBase*>& TablesOf(LoadStage stage)
{
    static const auto tables = [] {
        std::array<std::vector<TableManagerBase*>, 4> byStage;
#define ADD_MANAGER(Name, Row, Stage)                                                                        \
    byStage[static_cast<size_t>(LoadStage::Stage)].push_back(&Name##TableMgr::Get());
        ALL_TABLES(ADD_MANAGER, ADD_MANAGER)
        return byStage;
    }();
    return tables[static_cast<size_t>(stage)];
}

} // namespace zolt
