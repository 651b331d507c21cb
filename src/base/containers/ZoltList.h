#pragma once

#include "base/Error.h"

#include <algorithm>
#include <cstdint>
#include <functional>
#include <iterator>
#include <memory>
#include <span>
#include <utility>
#include <vector>

namespace zolt {

/// A growable list that keeps the old values in its unused slots: emptied with ClearValueTypeList and filled
/// again every frame, it neither allocates nor clears. A range-for over it throws at its next step after
/// elements were added, removed or moved; storing at an index is allowed.
template<class T>
class ZoltList
{
    template<class Item>
    class Walk
    {
    public:
        explicit Walk(const ZoltList& list) : m_list(list), m_version(list.m_version) {}

        Item& operator*() const { return m_list.m_items[m_next]; }
        void operator++() { ++m_next; }
        bool operator==(std::default_sentinel_t) const
        {
            if (m_list.m_version != m_version)
                throw InvalidOperation("Collection was modified; enumeration operation may not execute.");
            return m_next >= m_list.m_count;
        }

    private:
        const ZoltList& m_list;
        uint32_t m_version;
        int m_next = 0;
    };

public:
    ZoltList() = default;
    explicit ZoltList(int capacity) { SetCapacity(capacity); }
    explicit ZoltList(std::span<const T> items) : ZoltList(static_cast<int>(items.size()))
    {
        AddRange(items);
    }
    ZoltList(const ZoltList& other) : ZoltList(other.Items()) {}
    ZoltList(ZoltList&& other) noexcept { TakeStorage(other); }
    ZoltList& operator=(ZoltList other) noexcept
    {
        TakeStorage(other);
        return *this;
    }

    int Count() const { return m_count; }
    /// Changes when elements are added, removed or moved.
    uint32_t Version() const { return m_version; }
    T& operator[](int index) { return m_items[Checked(index)]; }
    const T& operator[](int index) const { return m_items[Checked(index)]; }

    auto begin() { return Walk<T>(*this); }
    auto begin() const { return Walk<const T>(*this); }
    std::default_sentinel_t end() const { return {}; }

    /// The elements in memory, valid until the list changes.
    std::span<const T> Items() const { return {m_items.get(), static_cast<size_t>(m_count)}; }
    operator std::span<const T>() const { return Items(); }
    std::vector<T> ToArray() const { return std::vector<T>(m_items.get(), m_items.get() + m_count); }

    void Add(const T& item)
    {
        if (m_count == m_capacity) return Add(T(item)); // it may lie in the storage that growth replaces
        m_items[m_count++] = item;
        ++m_version;
    }
    void Add(T&& item)
    {
        MakeRoom(1);
        m_items[m_count++] = std::move(item);
        ++m_version;
    }
    void AddRange(std::span<const T> items) { InsertRange(m_count, items); }

    void Insert(int index, T item)
    {
        CheckPosition(index);
        OpenGap(index, 1);
        m_items[index] = std::move(item);
    }
    void InsertRange(int index, std::span<const T> items)
    {
        CheckPosition(index);
        if (items.empty()) {
            ++m_version;
            return;
        }
        if (IsOwnStorage(items.data())) {
            const std::unique_ptr<T[]> copy = std::make_unique<T[]>(items.size());
            std::copy(items.begin(), items.end(), copy.get());
            return InsertRange(index, {copy.get(), items.size()});
        }
        OpenGap(index, static_cast<int>(items.size()));
        std::copy(items.begin(), items.end(), m_items.get() + index);
    }

    void RemoveAt(int index) { RemoveRange(Checked(index), 1); }
    void RemoveRange(int index, int count)
    {
        CheckRange(index, count);
        if (count == 0) return;
        T* items = m_items.get();
        std::move(items + index + count, items + m_count, items + index);
        Reset(m_count - count, m_count);
        m_count -= count;
        ++m_version;
    }
    /// Removes the first element that equals the item. Returns whether there was one.
    bool Remove(const T& item)
    {
        const int index = IndexOf(item);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }
    /// Returns the number of removed elements.
    template<class Match>
    int RemoveAll(Match match)
    {
        int kept = 0;
        for (int i = 0; i < m_count; ++i) {
            if (match(std::as_const(m_items[i]))) continue;
            if (kept != i) m_items[kept] = std::move(m_items[i]);
            ++kept;
        }
        const int removed = m_count - kept;
        RemoveRange(kept, removed);
        return removed;
    }
    /// Does nothing on an empty list.
    void RemoveLastWithoutClear()
    {
        if (m_count > 0) SetSize(m_count - 1);
    }

    /// Empties the list, and clears all its slots.
    void Clear()
    {
        Reset(0, m_capacity);
        ClearValueTypeList();
    }
    void ClearValueTypeList() { SetSize(0); }
    /// Only moves the end of the list. A slot that is added in this way has the value that was last stored in
    /// it.
    void SetSize(int size)
    {
        if (size < 0) throw OutOfRange("size");
        MakeRoom(size - m_count);
        m_count = size;
        ++m_version;
    }

    int Capacity() const { return m_capacity; }
    void SetCapacity(int capacity)
    {
        if (capacity < m_count) throw OutOfRange("capacity");
        if (capacity == m_capacity) return;
        std::unique_ptr<T[]> items = std::make_unique<T[]>(static_cast<size_t>(capacity));
        std::move(m_items.get(), m_items.get() + std::min(capacity, m_capacity), items.get());
        m_items = std::move(items);
        m_capacity = capacity;
    }
    void TrimExcess() { SetCapacity(m_count); }

    void Reverse() { Reverse(0, m_count); }
    void Reverse(int index, int count)
    {
        CheckRange(index, count);
        std::reverse(m_items.get() + index, m_items.get() + index + count);
        ++m_version;
    }

    /// `before` returns whether its first argument belongs before its second.
    template<class Before = std::less<>>
    void Sort(Before before = {})
    {
        Sort(0, m_count, before);
    }
    template<class Before = std::less<>>
    void Sort(int index, int count, Before before = {})
    {
        CheckRange(index, count);
        std::sort(m_items.get() + index, m_items.get() + index + count, before);
        ++m_version;
    }

    /// In a sorted list: the index of an equal element, or the complement of the index where it belongs.
    template<class Before = std::less<>>
    int BinarySearch(const T& item, Before before = {}) const
    {
        return BinarySearch(0, m_count, item, before);
    }
    template<class Before = std::less<>>
    int BinarySearch(int index, int count, const T& item, Before before = {}) const
    {
        CheckRange(index, count);
        const T* last = m_items.get() + index + count;
        const T* found = std::lower_bound(last - count, last, item, before);
        const int place = static_cast<int>(found - m_items.get());
        return found != last && !before(item, *found) ? place : ~place;
    }

    ZoltList GetRange(int index, int count) const
    {
        CheckRange(index, count);
        return ZoltList(Items().subspan(static_cast<size_t>(index), static_cast<size_t>(count)));
    }
    void CopyTo(std::span<T> array, int arrayIndex = 0) const { CopyTo(0, array, arrayIndex, m_count); }
    void CopyTo(int index, std::span<T> array, int arrayIndex, int count) const
    {
        CheckRange(index, count);
        if (arrayIndex < 0 || std::ssize(array) - arrayIndex < count)
            throw InvalidArgument("the array is too short for the elements");
        std::copy_n(m_items.get() + index, count, array.begin() + arrayIndex);
    }

    bool Contains(const T& item) const { return IndexOf(item) >= 0; }

    /// The index of the first equal element or -1; a start and a count may follow the item.
    template<class... Range>
    int IndexOf(const T& item, Range... range) const
    {
        return FindIndex(range..., [&](const T& element) { return element == item; });
    }
    /// The index of the last equal element or -1; the index where the search starts and a count may follow
    /// the item.
    template<class... Range>
    int LastIndexOf(const T& item, Range... range) const
    {
        return FindLastIndex(range..., [&](const T& element) { return element == item; });
    }
    int LastIndexOf(const T& item, int index, int count) const
    {
        if (index < 0) throw OutOfRange("index", "index is negative");
        if (count < 0) throw OutOfRange("count", "count is negative");
        if (count > index + 1) throw OutOfRange("cound", "count is too large");
        return FindLastIndex(Checked(index), count, [&](const T& element) { return element == item; });
    }

    template<class Match>
    int FindIndex(Match match) const
    {
        return FindIndex(0, m_count, match);
    }
    template<class Match>
    int FindIndex(int index, Match match) const
    {
        CheckPosition(index);
        return FindIndex(index, m_count - index, match);
    }
    template<class Match>
    int FindIndex(int index, int count, Match match) const
    {
        CheckRange(index, count);
        for (int i = index; i < std::min(index + count, m_count); ++i)
            if (match(std::as_const(m_items[i]))) return i;
        return -1;
    }

    template<class Match>
    int FindLastIndex(Match match) const
    {
        return FindLastIndex(m_count - 1, m_count, match);
    }
    template<class Match>
    int FindLastIndex(int index, Match match) const
    {
        return FindLastIndex(Checked(index), index + 1, match);
    }
    /// Tests `count` elements, from `index` downwards.
    template<class Match>
    int FindLastIndex(int index, int count, Match match) const
    {
        CheckRange(index - count + 1, count);
        for (int i = index; i > index - count; --i)
            if (i < m_count && match(std::as_const(m_items[i]))) return i;
        return -1;
    }

    /// A copy of the first element that matches, or an empty value.
    template<class Match>
    T Find(Match match) const
    {
        const int index = FindIndex(match);
        return index < 0 ? T() : m_items[index];
    }
    template<class Match>
    T FindLast(Match match) const
    {
        const int index = FindLastIndex(match);
        return index < 0 ? T() : m_items[index];
    }
    template<class Match>
    ZoltList FindAll(Match match) const
    {
        ZoltList found;
        for (int i = 0; i < m_count; ++i)
            if (match(std::as_const(m_items[i]))) found.Add(m_items[i]);
        found.TrimExcess();
        return found;
    }
    template<class Match>
    bool Exists(Match match) const
    {
        return FindIndex(match) >= 0;
    }
    template<class Match>
    bool TrueForAll(Match match) const
    {
        return !Exists(std::not_fn(match));
    }

    /// Calls the action with a copy of each element. The action may change the list; the loop continues by
    /// index.
    template<class Action>
    void ForEach(Action action) const
    {
        for (int i = 0; i < m_count; ++i)
            action(T(m_items[i]));
    }

private:
    int Checked(int index) const
    {
        if (index < 0 || index >= m_count) throw OutOfRange("index");
        return index;
    }
    void CheckPosition(int index) const
    {
        if (index < 0 || index > m_count) throw OutOfRange("index");
    }
    void CheckRange(int index, int count) const
    {
        if (index < 0) throw OutOfRange("index");
        if (count < 0) throw OutOfRange("count");
        if (count > m_count - index) throw InvalidArgument("index and count exceed length of list");
    }
    bool IsOwnStorage(const T* item) const
    {
        const std::less<const T*> before;
        return !before(item, m_items.get()) && before(item, m_items.get() + m_capacity);
    }

    void MakeRoom(int more)
    {
        if (more > m_capacity - m_count) SetCapacity(std::max({2 * m_capacity, 4, m_count + more}));
    }
    void OpenGap(int index, int size)
    {
        MakeRoom(size);
        T* items = m_items.get();
        std::move_backward(items + index, items + m_count, items + m_count + size);
        m_count += size;
        ++m_version;
    }
    void Reset(int from, int to)
    {
        for (int i = from; i < to; ++i)
            m_items[i] = T();
    }
    void TakeStorage(ZoltList& other)
    {
        std::swap(m_items, other.m_items);
        std::swap(m_capacity, other.m_capacity);
        std::swap(m_count, other.m_count);
        ++m_version;
        ++other.m_version;
    }

    std::unique_ptr<T[]> m_items;
    int m_capacity = 0;
    int m_count = 0;
    uint32_t m_version = 0;
};

} // namespace zolt
