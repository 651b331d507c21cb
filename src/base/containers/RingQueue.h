#pragma once

#include <algorithm>
#include <utility>
#include <vector>

namespace zolt {

/// A first in, first out queue. Unlike std::deque it allocates only when it holds more than ever before.
template<class T>
class RingQueue
{
public:
    bool IsEmpty() const { return m_count == 0; }

    void Push(T value)
    {
        if (m_count == m_slots.size()) Grow();
        m_slots[(m_first + m_count++) % m_slots.size()] = std::move(value);
    }
    /// The queue must not be empty.
    T Pop()
    {
        --m_count;
        return std::exchange(m_slots[std::exchange(m_first, (m_first + 1) % m_slots.size())], T());
    }

    bool Contains(const T& value) const
    {
        for (size_t i = 0; i < m_count; ++i)
            if (m_slots[(m_first + i) % m_slots.size()] == value) return true;
        return false;
    }

private:
    void Grow()
    {
        std::rotate(m_slots.begin(), m_slots.begin() + static_cast<std::ptrdiff_t>(m_first), m_slots.end());
        m_first = 0;
        m_slots.resize(std::max<size_t>(8, 2 * m_slots.size()));
    }

    std::vector<T> m_slots;
    size_t m_first = 0;
    size_t m_count = 0;
};

} // namespace zolt
