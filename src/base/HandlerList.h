#pragma once

#include "base/Handler.h"
#include "base/Log.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace zolt {

/// The handlers of one event, called in the order in which they were added. A handler may add and remove
/// handlers while it runs: removed ones aren't called any more, new ones only from the next event on. An
/// exception in a handler is logged, and the others are still called.
template<class... Args>
class HandlerList
{
public:
    void Add(Handler<Args...> handler) { m_handlers.push_back(std::move(handler)); }

    void Remove(const Handler<Args...>& handler)
    {
        const auto found = std::find(m_handlers.begin(), m_handlers.end(), handler);
        if (found != m_handlers.end()) *found = {};
        DropSilent();
    }

    void Clear()
    {
        std::fill(m_handlers.begin(), m_handlers.end(), Handler<Args...>());
        DropSilent();
    }

    void operator()(const Args&... args)
    {
        ++m_calls;
        const size_t count = m_handlers.size();
        for (size_t i = 0; i < count; ++i) {
            const Handler<Args...> handler = m_handlers[i];
            guarded("handler", [&] { handler(args...); });
        }
        --m_calls;
        DropSilent();
    }

private:
    void DropSilent()
    {
        if (m_calls == 0) std::erase_if(m_handlers, [](const auto& handler) { return !handler; });
    }

    std::vector<Handler<Args...>> m_handlers; // null where one was removed during a call
    int m_calls = 0;
};

} // namespace zolt
