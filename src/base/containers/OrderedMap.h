#pragma once

#include "base/Error.h"

#include <algorithm>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

namespace zolt {

struct TextHash
{
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

/// A map that is iterated in the order in which its keys were added. Finding a key takes one hash look-up;
/// removing one moves all entries behind it. Values move when the map grows, so keep keys, not pointers.
template<class Key, class Value>
class OrderedMap
{
    static constexpr bool kText = std::is_same_v<Key, std::string>;
    using Hash = std::conditional_t<kText, TextHash, std::hash<Key>>;
    using LookupKey = std::conditional_t<kText, std::string_view, Key>;

public:
    using Entry = std::pair<Key, Value>;

    Value* Find(const LookupKey& key)
    {
        const auto found = m_index.find(key);
        return found == m_index.end() ? nullptr : &m_entries[found->second].second;
    }
    const Value* Find(const LookupKey& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool Contains(const LookupKey& key) const { return m_index.find(key) != m_index.end(); }

    /// The value of a key; throws when the key is missing.
    const Value& At(const LookupKey& key) const { return need(Find(key), "key of a map"); }

    /// The value of a key, which is added when it is missing.
    Value& operator[](const LookupKey& key)
    {
        if (Value* found = Find(key)) return *found;
        Add(key, Value());
        return m_entries.back().second;
    }

    /// Adds a new key. An existing key keeps its value, and the result is false.
    bool Add(const LookupKey& key, Value value)
    {
        if (!m_index.emplace(Key(key), m_entries.size()).second) return false;
        m_entries.emplace_back(Key(key), std::move(value));
        return true;
    }

    bool Remove(const LookupKey& key)
    {
        const auto found = m_index.find(key);
        if (found == m_index.end()) return false;
        const size_t place = found->second;
        m_index.erase(found);
        m_entries.erase(m_entries.begin() + static_cast<std::ptrdiff_t>(place));
        for (size_t i = place; i < m_entries.size(); ++i)
            m_index.find(m_entries[i].first)->second = i;
        return true;
    }

    void Clear()
    {
        m_entries.clear();
        m_index.clear();
    }

    size_t Count() const { return m_entries.size(); }
    bool IsEmpty() const { return m_entries.empty(); }
    const Entry& EntryAt(size_t place) const { return m_entries.at(place); }

    auto begin() { return m_entries.begin(); }
    auto end() { return m_entries.end(); }
    auto begin() const { return m_entries.begin(); }
    auto end() const { return m_entries.end(); }

private:
    std::vector<Entry> m_entries;
    std::unordered_map<Key, size_t, Hash, std::equal_to<>> m_index;
};

} // namespace zolt
