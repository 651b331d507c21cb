#include "native/Tables.h"

namespace zolt::native {

namespace {

/// Reads a table's binary file or, when there is none, the XML file, as the client does.
RowMap Read(const Client& client, const RowLayout& layout, const std::string& path, RowStorage& storage)
{
    if (auto binary = client.FindFile(path + "bin"))
        return ReadBinaryTable(layout, {path + "bin", std::move(*binary)}, storage);
    RowMap rows;
    ReadXmlTable(layout, {path, client.ReadFile(path)}, storage,
                 [&](void* row) { rows.Add(static_cast<int64_t>(layout.KeyOf(row)), row); });
    return rows;
}

/// The result finds a row of the table by its key.
template<class Row>
std::function<const Row*(uint32_t)> Load(const Client& client, const char* name, RowStorage& storage)
{
    const std::string path = std::string("Excel/Xml/Client/") + name;
    return [rows = Read(client, LayoutOf<Row>(), path, storage)](uint32_t type) {
        void* const* row = rows.Find(type);
        return row ? static_cast<const Row*>(*row) : nullptr;
    };
}

} // namespace

Tables::Tables(const Client& client)
    : m_rows{Load<UnitTable>(client, "Unit", m_storage), Load<SkillTable>(client, "Skill", m_storage),
             Load<ItemTable>(client, "Item", m_storage)}
{
}

} // namespace zolt::native
