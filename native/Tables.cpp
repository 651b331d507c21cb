#include "native/Tables.h"

#include <unordered_map>

namespace zolt::native {

namespace {

/// Reads a table. The result finds a row by the value of its first column.
template<class Row>
std::function<const Row*(uint32_t)> Load(const Client& client, const char* name, RowStorage& storage)
{
    const std::string path = std::string("Excel/Xml/Client/") + name;
    std::unordered_map<uint32_t, const Row*> rows;
    ReadXmlTable(LayoutOf<Row>(), {path, client.ReadFile(path)}, storage, [&](void* place) {
        const Row* row = static_cast<const Row*>(place);
        rows.emplace(*static_cast<const uint32_t*>(place), row);
    });
    return [rows = std::move(rows)](uint32_t type) {
        const auto found = rows.find(type);
        return found == rows.end() ? nullptr : found->second;
    };
}

} // namespace

Tables::Tables(const Client& client)
    : m_rows{Load<UnitTable>(client, "Unit", m_storage), Load<SkillTable>(client, "Skill", m_storage),
             Load<ItemTable>(client, "Item", m_storage)}
{
}

} // namespace zolt::native
