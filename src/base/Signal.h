#pragma once

#include "base/Handler.h"
#include "base/Log.h"

#include <algorithm>
#include <vector>

namespace zolt {

/// Something that others listen to. Listeners may add and remove any listener while they are called:
/// new ones hear of the next call, removed ones of none. What one throws is logged, the others
/// still hear.
template<class... Args>
class Signal
{
public:
    explicit Signal(const char* name = "signal") : m_name(name) {}

    void Add(Handler<Args...> listener) { m_listeners.push_back(std::move(listener)); }

    void Remove(const Handler<Args...>& listener)
    {
        const auto found = std::find(m_listeners.begin(), m_listeners.end(), listener);
        if (found != m_listeners.end())
            *found = {};
        DropSilentOnes();
    }

    void Clear()
    {
        std::fill(m_listeners.begin(), m_listeners.end(), Handler<Args...>());
        DropSilentOnes();
    }

    bool IsEmpty() const
    {
        return std::none_of(m_listeners.begin(), m_listeners.end(), [](const auto& l) { return bool(l); });
    }

    void operator()(Args... args)
    {
        ++m_calls;
        const size_t count = m_listeners.size();
        for (size_t i = 0; i < count; ++i) {
            const Handler<Args...> listener = m_listeners[i]; // it may remove itself or add others
            guarded(m_name, [&] { listener(args...); });
        }
        --m_calls;
        DropSilentOnes();
    }

private:
    void DropSilentOnes()
    {
        if (m_calls == 0)
            std::erase_if(m_listeners, [](const Handler<Args...>& listener) { return !listener; });
    }

    const char* m_name;
    int m_calls = 0;
    std::vector<Handler<Args...>> m_listeners;
};

} // namespace zolt
