#pragma once

#include "tables/TableManager.h"
#include "tables/TableServices.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// A row class with every kind of column.
#define COLUMNS_TestTable(C)                                                                                 \
    C(uint32_t, uiID)                                                                                        \
    C(int32_t, iNumber)                                                                                      \
    C(uint64_t, iKey)                                                                                        \
    C(float, fShare)                                                                                         \
    C(RowText, kName)                                                                                        \
    C(int32_t[3], iPet)                                                                                      \
    C(float[2], fPlace)                                                                                      \
    C(RowText[2], kWord)                                                                                     \
    C(int32_t[], iCoolDown)                                                                                  \
    C(float[], fMana)
TABLE_ROW(TestTable, 20)

/// Puts files of its own in place of the resource store's.
class TestFiles
{
public:
    TestFiles()
    {
        TableServices::Instance().readFile = [this](const std::string& path) -> std::optional<std::string> {
            const auto found = files.find(path);
            if (found == files.end()) return std::nullopt;
            return found->second;
        };
    }
    ~TestFiles() { TableServices::Instance().readFile = ReadTableAsset; }

    /// Stores and loads a table with these rows.
    template<class Row>
    void Load(TableManager<Row>& table, std::vector<Row> rows)
    {
        RowMap map;
        for (Row& row : rows)
            map.Add(static_cast<int64_t>(table.Layout().KeyOf(&row)), &row);
        const std::string manager = table.ClassName();
        const std::string name = manager.substr(0, manager.size() - std::string_view("TableMgr").size());
        files["Excel/Xml/Client/" + name + "bin"] = WriteBinaryTable(table.Layout(), map);
        table.ReLoad();
    }

    std::map<std::string, std::string> files;
};

} // namespace zolt
