#include "core/events/EventListeners.h"

#include "base/Error.h"
#include "base/text/Format.h"
#include "base/text/TypeName.h"

#include <algorithm>
#include <functional>

namespace zolt {

namespace {

template<class Change>
void Replace(EventListenerList& list, Change change)
{
    std::vector<EventListener> next;
    if (list) next = *list;
    change(next);
    list = std::make_shared<const std::vector<EventListener>>(std::move(next));
}

} // namespace

void EventListener::ThrowWrongArguments(std::string_view event, const std::type_info& expected) const
{
    throw InvalidOperation(Format("a listener of {0} takes other arguments than the event has: {2}, not {1}",
                                  event, ReadableName(expected.name()),
                                  ReadableName(typeid(*m_handler).name())));
}

EventListenerList EventListeners::Find(std::string_view name) const
{
    const EventListenerList* list = m_lists.Find(name);
    return list ? *list : nullptr;
}

void EventListeners::Add(std::string_view name, const EventListener& listener)
{
    Replace(m_lists[name], [&](auto& next) { next.push_back(listener); });
}

void EventListeners::Remove(std::string_view name, const EventListener& listener)
{
    if (EventListenerList* list = m_lists.Find(name))
        Replace(*list, [&](auto& next) { std::erase(next, listener); });
}

void EventListeners::RemoveLast(std::string_view name, const EventListener& listener)
{
    EventListenerList* list = m_lists.Find(name);
    if (!list) return;
    Replace(*list, [&](auto& next) {
        const auto last = std::find(next.rbegin(), next.rend(), listener);
        if (last != next.rend()) next.erase(std::next(last).base());
    });
}

void EventListeners::RemoveSilent()
{
    for (auto& [name, list] : m_lists)
        if (std::ranges::any_of(*list, &EventListener::IsSilent))
            Replace(list, [](auto& next) { std::erase_if(next, std::mem_fn(&EventListener::IsSilent)); });
}

} // namespace zolt
