#pragma once

#include "base/Life.h"
#include "base/text/Format.h"
#include "core/events/EventManager.h"
#include "core/events/Events.h"
#include "core/events/UIEventManager.h"

#include <string>

namespace zolt {

/// Writes down some events, in their order, as "Name argument argument; …".
class ToldEvents : public Living
{
public:
    template<class... Events>
    explicit ToldEvents(const Events&... events)
    {
        UIEventManager::UpdateEvents(0); // what others left in the queue
        (Listen(events), ...);
    }

    /// What was told since the last time, with what waits in the queue of the windows.
    std::string Take()
    {
        UIEventManager::UpdateEvents(0);
        return std::exchange(m_text, {});
    }

private:
    template<class... Args>
    void Listen(const Event<Args...>& event)
    {
        const auto write = [this, name = event.name](Args... args) {
            m_text += m_text.empty() ? name : std::string("; ") + name;
            (Write(args), ...);
        };
        EventManager::AddListener(event, Handler<Args...>(this, write));
    }

    template<class Value>
    requires std::is_convertible_v<Value, FormatArg>
    void Write(const Value& value)
    {
        m_text += Format(" {0}", value);
    }
    void Write(const UIEvent& event)
    {
        if (event.IntParam != UIEvent::kNoNumber) Write(event.IntParam);
        if (event.IntParam1 != UIEvent::kNoNumber) Write(event.IntParam1);
        if (event.BoolParam) Write("yes");
    }

    std::string m_text;
};

} // namespace zolt
