#pragma once

#include "tables/format/TableFile.h"

#include <cstdint>
#include <deque>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// A table: loads its rows from a file and finds them by their keys. A pointer to a row stays valid until the
/// client ends, because a reload makes new rows and leaves the old ones unchanged. Main thread only.
class TableManagerBase
{
public:
    static constexpr bool kStaysInPlace = true;

    TableManagerBase(std::string_view name, const RowLayout& layout) : m_name(name), m_layout(layout) {}
    TableManagerBase(const TableManagerBase&) = delete;

    const std::string& Name() const { return m_name; }
    std::string ClassName() const { return m_name + "TableMgr"; }
    const RowLayout& Layout() const { return m_layout; }

    /// Replaces the rows with those of the binary file or, when there is none, of the XML file. Without both
    /// files the table is empty.
    void ReLoad();
    /// Adds the rows of an XML file. Returns false when there is no such file.
    bool Load(const std::string& path);
    /// Adds a row from the text of its XML element.
    void FillData(std::string element);
    /// Replaces the rows with those of a binary file. Returns false when there is no such file.
    bool LoadFromPB(const std::string& path);
    /// Removes all rows.
    void Dispose();
    /// Writes the table's binary file into a folder. Returns false for a table that was never loaded, because
    /// an empty file would later hide the XML file.
    bool SavePB(const std::string& folder) const { return SaveToPB(folder + "/" + m_name + "bin.txt"); }
    bool SaveToPB(const std::string& path) const;

    /// True once a row was added or a binary file was read.
    bool IsLoaded() const { return m_isLoaded; }
    /// Adds a row, which must live as long as the client. When several rows have the same key, FindRow
    /// returns the first one, and SavePB writes the last one.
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
    RowMap m_rows;                     // of several rows with one key, the first
    RowMap m_lastRows;                 // of several rows with one key, the last
    std::deque<RowStorage> m_storages; // of every load
};

template<class Row>
class TableManager : public TableManagerBase
{
public:
    using TableManagerBase::TableManagerBase;

    const Row* GetTable(uint64_t key) const { return static_cast<const Row*>(FindRow(key)); }

    /// Returns the present rows in their order. Keys without a row are left out.
    std::vector<const Row*> GetTableVec() const
    {
        std::vector<const Row*> rows;
        for (const auto& [key, row] : AllRows())
            if (row) rows.push_back(static_cast<const Row*>(row));
        return rows;
    }
};

} // namespace zolt
