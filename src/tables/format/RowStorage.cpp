#include "tables/format/RowStorage.h"

namespace zolt {

namespace {

constexpr size_t kSmallestBlock = 4 << 10;
constexpr size_t kLargestBlock = 1 << 20;

} // namespace

RowStorage::~RowStorage()
{
    for (const auto& [row, layout] : m_rows)
        for (const Column& column : layout->columns)
            VisitValue(row, column, [](auto& value) { std::destroy_at(&value); });
}

void RowStorage::AddBlock(size_t atLeast)
{
    m_room = std::max(std::clamp(m_bytes / 2, kSmallestBlock, kLargestBlock), atLeast);
    m_blocks.push_back(std::make_unique_for_overwrite<std::byte[]>(m_room));
    m_bytes += m_room;
    m_used = 0;
}

} // namespace zolt
