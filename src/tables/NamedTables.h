#pragma once

#include "tables/AllTables.h"
#include "tables/TableManager.h"

#include <vector>

/// Declares the manager of every table: SkillTableMgr::Get().GetTable(id) returns the row of a skill. To read
/// its columns, include the header of the row class.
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
/// Returns the tables of a stage in the order of loading. One table comes twice.
const std::vector<TableManagerBase*>& TablesOf(LoadStage stage);

} // namespace zolt
