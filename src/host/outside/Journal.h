#pragma once

#include <deque>
#include <mutex>
#include <vector>

namespace zolt::host {

/// The latest calls that the desktop's replacement for an outside service has received. Any thread may use
/// it.
template<class Entry>
class Journal
{
public:
    void Add(Entry entry)
    {
        const std::lock_guard lock(m_mutex);
        m_entries.push_back(std::move(entry));
        if (m_entries.size() > kKept) m_entries.pop_front();
    }

    /// Returns all entries, the oldest first, and removes them.
    std::vector<Entry> Take()
    {
        const std::lock_guard lock(m_mutex);
        std::vector<Entry> entries(m_entries.begin(), m_entries.end());
        m_entries.clear();
        return entries;
    }

private:
    static constexpr size_t kKept = 200;

    std::mutex m_mutex;
    std::deque<Entry> m_entries;
};

} // namespace zolt::host
