#pragma once

#include "tables/format/Row.h"

#include <algorithm>
#include <cstddef>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

namespace zolt {

/// Owns the memory of the rows that one load of a table has made. Rows, texts and array elements lie side by
/// side in large blocks. A table keeps the storage of every load, because pointers to old rows stay valid.
class RowStorage
{
public:
    RowStorage() = default;
    RowStorage(RowStorage&&) = default;
    /// Frees the texts and arrays that scripts have assigned to the rows.
    ~RowStorage();

    void* AddRow(const RowLayout& layout)
    {
        void* row = Take(layout.size, alignof(std::max_align_t), 0);
        layout.construct(row);
        m_rows.emplace_back(row, &layout);
        return row;
    }
    RowText AddText(std::string_view text) { return RowText(AddArray<char>(text)); }
    template<class T>
    RowArray<T> AddArray(std::span<const T> elements)
    {
        using Header = RowArray<T>::Header;
        std::byte* place = Take(elements.size_bytes(), std::max(alignof(T), alignof(Header)), sizeof(Header));
        new (place - sizeof(Header)) Header{static_cast<uint32_t>(elements.size())};
        T* first = reinterpret_cast<T*>(place);
        std::uninitialized_copy(elements.begin(), elements.end(), first);
        return RowArray<T>::Borrow(first);
    }

private:
    /// Reserves memory at an aligned address, with at least `before` free bytes in front of it.
    std::byte* Take(size_t size, size_t alignment, size_t before)
    {
        size_t at = (m_used + before + alignment - 1) & ~(alignment - 1);
        if (at + size > m_room) {
            AddBlock(size + alignment);
            at = alignment;
        }
        m_used = at + size;
        return m_blocks.back().get() + at;
    }
    void AddBlock(size_t atLeast);

    std::vector<std::unique_ptr<std::byte[]>> m_blocks;
    std::vector<std::pair<void*, const RowLayout*>> m_rows;
    size_t m_used = 0; // of the last block
    size_t m_room = 0;
    size_t m_bytes = 0; // of all blocks
};

} // namespace zolt
