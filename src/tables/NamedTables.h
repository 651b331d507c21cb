#pragma once

#include "tables/AllTables.h"
#include "tables/TableManager.h"

#include <vector>

/// The manager of every table: SkillTableMgr::Get().GetTable(id) is a skill's row. Its columns come
/// with the header of the row class.
namespace zolt {

#define TABLE_MANAGER(Name, Row, Stage)                                                                      \
    struct Row;                                                                                              \
    struct Name##TableMgr                                                                                    \
    {                                                                                                        \
        static TableManager<Row>& Get();                                                                     \
    };
#define TABLE_NAMED_BEFORE(Name, Row, Stage)

ALL_TABLES(TABLE_MANAGER, TABLE_NAMED_BEFORE)

const std::vector<TableManagerBase*>& AllTables();
/// In the order of loading. One of them comes twice.
const std::vector<TableManagerBase*>& TablesOf(LoadStage stage);

} // namespace zolt
