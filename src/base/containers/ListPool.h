#pragma once

#include "base/Log.h"

#include <deque>
#include <unordered_map>
#include <utility>
#include <vector>

namespace zolt {

/// Keeps lists for later use. They are found by their capacity, in steps of ten.
template<class T>
class ListPool
{
public:
    std::vector<T> Get(size_t size, bool cleanToZero)
    {
        const size_t capacity = InTens(size);
        std::deque<std::vector<T>>& lists = m_pool[capacity];
        std::vector<T> list;
        if (lists.empty()) {
            list.reserve(capacity);
            return list;
        }
        list = std::move(lists.front());
        lists.pop_front();
        if (cleanToZero) list.clear();
        return list;
    }

    /// Drops a list whose capacity was never asked for, because it has grown.
    void Release(std::vector<T> list, bool clear)
    {
        if (clear) list.clear();
        const auto lists = m_pool.find(InTens(list.capacity()));
        if (lists == m_pool.end()) return Log::Error("List被扩容，请检查Get大小是否正确！！");
        lists->second.push_back(std::move(list));
    }

private:
    static size_t InTens(size_t size) { return (size + 9) / 10 * 10; }

    std::unordered_map<size_t, std::deque<std::vector<T>>> m_pool;
};

} // namespace zolt
