#pragma once

#include <cstddef>
#include <deque>
#include <vector>

namespace zolt {

/// Stores views by small ids, and keeps them in a vector without gaps. A view that is given back is reused
/// later, and its memory is never freed, so a function that is running on it can return.
template<class View>
class DenseRegistry
{
public:
    /// The ids go from 0 to idLimit - 1.
    DenseRegistry(int idLimit, int prepared) : m_places(static_cast<size_t>(idLimit), kNowhere)
    {
        for (int i = 0; i < prepared; ++i)
            m_spare.push_back(&m_storage.emplace_back());
    }

    /// Remove moves the last view into the gap, so the order may change.
    const std::vector<View*>& All() const { return m_views; }
    int IdAt(size_t place) const { return m_ids[place]; }

    /// Null for any id without a view.
    View* Find(int id) const
    {
        const size_t slot = static_cast<size_t>(id);
        if (slot >= m_places.size() || m_places[slot] == kNowhere) return nullptr;
        return m_views[static_cast<size_t>(m_places[slot])];
    }

    /// Returns a view in the state in which it was given back. The caller must then Add it or give it back.
    View& TakeSpare()
    {
        if (m_spare.empty()) return m_storage.emplace_back();
        View& view = *m_spare.back();
        m_spare.pop_back();
        return view;
    }
    void GiveBack(View& view) { m_spare.push_back(&view); }

    /// The id must be in range and free.
    void Add(int id, View& view)
    {
        PlaceOf(id) = static_cast<int>(m_views.size());
        m_views.push_back(&view);
        m_ids.push_back(id);
    }

    /// The id must have a view.
    void Remove(int id)
    {
        const int place = PlaceOf(id);
        m_views[static_cast<size_t>(place)] = m_views.back();
        m_ids[static_cast<size_t>(place)] = m_ids.back();
        PlaceOf(m_ids.back()) = place;
        PlaceOf(id) = kNowhere;
        m_views.pop_back();
        m_ids.pop_back();
    }

private:
    static constexpr int kNowhere = -1;

    int& PlaceOf(int id) { return m_places[static_cast<size_t>(id)]; }

    std::deque<View> m_storage;
    std::vector<View*> m_spare;
    std::vector<View*> m_views;
    std::vector<int> m_ids;    // beside the views
    std::vector<int> m_places; // by id
};

} // namespace zolt
