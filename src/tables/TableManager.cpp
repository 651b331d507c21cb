#include "tables/TableManager.h"

#include "engine/core/Q7Debug.h"
#include "host/Files.h"
#include "tables/TableServices.h"

namespace zolt {

void TableManagerBase::ReLoad()
{
    ++m_loadCount;
    m_rows.Clear();
    m_lastRows.Clear();

    const auto& readFile = TableServices::Current().readFile;
    const std::string path = "Excel/Xml/Client/" + m_name;
    if (auto binary = readFile(path + "bin")) {
        RowStorage storage;
        m_rows = ReadBinaryTable(m_layout, {path + "bin", std::move(*binary)}, storage);
        m_storages.push_back(std::move(storage));
        m_isLoaded = true;
    } else if (auto xml = readFile(path)) {
        RowStorage& storage = m_storages.emplace_back();
        ReadXmlTable(m_layout, {path, std::move(*xml)}, storage, [this](void* row) { Add(row); });
    }
}

void TableManagerBase::Add(void* row)
{
    const int64_t key = static_cast<int64_t>(m_layout.KeyOf(row));
    if (!m_rows.Add(key, row)) m_lastRows[key] = row;
    m_isLoaded = true;
}

void* TableManagerBase::FindRow(uint64_t key) const
{
    if (!m_isLoaded)
        throw InvalidOperation("GetTable failed, please confirm table is loaded !" + ClassName());
    void* const* row = m_rows.Find(static_cast<int64_t>(key));
    return row ? *row : nullptr;
}

bool TableManagerBase::SavePB(const std::string& folder) const
{
    if (!m_isLoaded) {
        Q7Debug::LogError(Format("{0} isn't loaded and can't be saved", ClassName()));
        return false;
    }
    RowMap rows = m_rows;
    for (const auto& [key, row] : m_lastRows)
        rows[key] = row;
    host::Files::Write(folder + "/" + m_name + "bin.txt", WriteBinaryTable(m_layout, rows));
    return true;
}

} // namespace zolt
