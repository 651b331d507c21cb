#include "tables/TableManager.h"

#include "core/log/Q7Debug.h"
#include "host/store/Files.h"
#include "tables/TableServices.h"

namespace zolt {

void TableManagerBase::ReLoad()
{
    ++m_loadCount;
    Dispose();

    const std::string path = "Excel/Xml/Client/" + m_name;
    if (!LoadFromPB(path + "bin")) Load(path);
}

bool TableManagerBase::Load(const std::string& path)
{
    auto file = TableServices::Instance().readFile(path);
    if (!file) return false;
    RowStorage& storage = m_storages.emplace_back();
    ReadXmlTable(m_layout, {path, std::move(*file)}, storage, [this](void* row) { AddRow(row); });
    return true;
}

void TableManagerBase::FillData(std::string element)
{
    if (m_storages.empty()) m_storages.emplace_back();
    RowStorage& storage = m_storages.back();
    void* row = storage.AddRow(m_layout);
    ReadXmlRow(m_layout, std::move(element), storage, row);
    AddRow(row);
}

bool TableManagerBase::LoadFromPB(const std::string& path)
{
    auto file = TableServices::Instance().readFile(path);
    if (!file) return false;
    RowStorage storage;
    RowMap rows = ReadBinaryTable(m_layout, {path, std::move(*file)}, storage);
    Dispose();
    m_rows = std::move(rows);
    m_storages.push_back(std::move(storage));
    m_isLoaded = true;
    return true;
}

void TableManagerBase::Dispose()
{
    m_rows.Clear();
    m_lastRows.Clear();
}

void TableManagerBase::AddTable(int64_t key, void* row)
{
    if (!m_rows.Add(key, row)) {
        m_lastRows[key] = row;
        Q7Debug::LogWarning(Format("{0} ignores a second row {1}", ClassName(), key));
    }
    m_isLoaded = true;
}

void* TableManagerBase::FindRow(uint64_t key) const
{
    if (!m_isLoaded)
        throw InvalidOperation("GetTable failed, please confirm table is loaded !" + ClassName());
    void* const* row = m_rows.Find(static_cast<int64_t>(key));
    return row ? *row : nullptr;
}

bool TableManagerBase::SaveToPB(const std::string& path) const
{
    if (!m_isLoaded) {
        Q7Debug::LogError(Format("{0} isn't loaded and can't be saved", ClassName()));
        return false;
    }
    RowMap rows = m_rows;
    for (const auto& [key, row] : m_lastRows)
        rows[key] = row;
    host::Files::Write(path, WriteBinaryTable(m_layout, rows));
    return true;
}

} // namespace zolt
