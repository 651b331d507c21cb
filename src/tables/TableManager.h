#pragma once

#include "tables/format/TableFile.h"

#include <cstdint>
#include <deque>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// A table: its rows by key, in the order of its file. Who holds a row may keep it for the whole run,
/// for a reload makes new rows and leaves the old ones as they were. Main thread only.
class TableManagerBase
{
public:
    static constexpr bool kStaysInPlace = true;

    TableManagerBase(std::string_view name, const RowLayout& layout) : m_name(name), m_layout(layout) {}
    TableManagerBase(const TableManagerBase&) = delete;

    const std::string& Name() const { return m_name; }
    std::string ClassName() const { return m_name + "TableMgr"; }
    const RowLayout& Layout() const { return m_layout; }

    /// Reads the binary file or, where there is none, the XML file. Without either the table is empty.
    void ReLoad();
    /// Adds the rows of an XML file; false when there is no such file.
    bool Load(const std::string& path);
    /// Adds a row from the text of its XML element.
    void FillData(std::string element);
    /// Takes the rows of a binary file in place of its own; false when there is no such file.
    bool LoadFromPB(const std::string& path);
    /// Takes out all rows.
    void Dispose();
    /// Writes the binary file into a folder. False for a table that was never loaded: an empty file
    /// would later hide the XML file.
    bool SavePB(const std::string& folder) const { return SaveToPB(folder + "/" + m_name + "bin.txt"); }
    bool SaveToPB(const std::string& path) const;

    bool IsLoaded() const { return m_isLoaded; }
    /// Of several rows with one key, the first is found and the last is saved. A row has to live as long as
    /// the client.
    void AddTable(int64_t key, void* row);
    /// Null when there is no such row. Throws when the table isn't loaded.
    void* FindRow(uint64_t key) const;
    /// Scripts may change the map.
    RowMap& GetTableDict() { return m_rows; }
    const RowMap& AllRows() const { return m_rows; }

    int LoadCount() const { return m_loadCount; }

private:
    void AddRow(void* row) { AddTable(static_cast<int64_t>(m_layout.KeyOf(row)), row); }

    std::string m_name;
    const RowLayout& m_layout;
    bool m_isLoaded = false;
    int m_loadCount = 0;
    RowMap m_rows;                     // a repeated key has its first row here
    RowMap m_lastRows;                 // and its last one here
    std::deque<RowStorage> m_storages; // of every load
};

template<class Row>
class TableManager : public TableManagerBase
{
public:
    using TableManagerBase::TableManagerBase;

    const Row* GetTable(uint64_t key) const { return static_cast<const Row*>(FindRow(key)); }

    /// The rows as they are now, in their order, without the keys that have none.
    std::vector<const Row*> GetTableVec() const
    {
        std::vector<const Row*> rows;
        for (const auto& [key, row] : AllRows())
            if (row) rows.push_back(static_cast<const Row*>(row));
        return rows;
    }
};

} // namespace zolt
