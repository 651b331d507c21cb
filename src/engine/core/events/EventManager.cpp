/*
 * Keeps the listeners of events in three separate tables: by free name, by EventType, and the
 * engine's handlers that take an EventData. Types are turned into names by NameOf, so all three
 * tables work with strings. dispatchEvent serves the engine's table itself, while
 * GetListenerMethod hands out the lists of the other two.
 */
#include "engine/core/events/EventManager.h"

#include "base/text/Format.h"
#include "engine/core/log/Q7Debug.h"

namespace zolt {

namespace {

// A listener in one table isn't reached through another, even when the event's name is the same.
EventListeners s_named;
EventListeners s_typed;
EventListeners s_engine;

std::string_view NameOf(EventType type)
{
    const auto names = NamesOf(type);
    // The cast makes a negative value huge, so one test covers both ends. With 22 names, 21 is the
    // last that passes and 22 throws.
    if (static_cast<size_t>(type) >= names.size()) throw OutOfRange("event type");
    return names[static_cast<size_t>(type)];
}

} // namespace

// The argument only selects the overload. The names are indexed by the value of the enum, so their
// order must follow it. The array is static, which keeps the returned span valid.
std::span<const std::string_view> NamesOf(EventType)
{
    static constexpr std::string_view kNames[] = {
        "BeginSceneLoad",      "SceneLoadEnd",        "SceneLoading",
        "ConfigLoad_Pre",      "ConfigLoad",          "ResourceLoad",
        "ResourceExist",       "NodifActorManager",   "DelActor",
        "SetActorPos",         "SetBehave",           "CameraAttch",
        "AttachActorToEntity", "Edit_ToolModeSwitch", "CreatePool",
        "AllocPoolObject",     "Exception",           "Crash",
        "ModiefShaodw",        "RESOURCE_NO_CACHE",   "RESOURCE_POOL_NOT_ENOUGH",
        "ResetLastSendJoyTime"};
    return kNames;
}

void EventManager::AddListener(std::string_view event, const EventListener& listener)
{
    s_named.Add(event, listener);
}

void EventManager::RemoveListener(std::string_view event, const EventListener& listener)
{
    s_named.Remove(event, listener);
}

EventListenerList EventManager::GetListenerMethod(std::string_view event) { return s_named.Find(event); }

void EventManager::AddListener(EventType event, const EventListener& listener)
{
    s_typed.Add(NameOf(event), listener);
}

void EventManager::RemoveListener(EventType event, const EventListener& listener)
{
    s_typed.Remove(NameOf(event), listener);
}

EventListenerList EventManager::GetListenerMethod(EventType event) { return s_typed.Find(NameOf(event)); }

void EventManager::addEventListener(EventType type, const EventHandler& handler)
{
    s_engine.Add(NameOf(type), EventListener(handler));
}

void EventManager::removeEventListener(EventType type, const EventHandler& handler)
{
    s_engine.RemoveLast(NameOf(type), EventListener(handler));
}

void EventManager::dispatchEvent(const EventData& event)
{
    const EventListenerList listeners = s_engine.Find(NameOf(event.type));
    // The list is null when nobody has listened to this type.
    if (!listeners) return;
    for (const EventListener& listener : *listeners)
        listener.Call<const EventData&>(event);
}

void EventManager::Update(float)
{
    for (EventListeners* listeners : {&s_named, &s_typed, &s_engine})
        listeners->RemoveSilent();
}

// The engine's handlers stay: they go only through removeEventListener or the clean-up in Update.
void EventManager::ClearAllListeners()
{
    s_named.Clear();
    s_typed.Clear();
}

std::vector<std::string> EventManager::GetAllEventName()
{
    std::vector<std::string> names;
    // A name can remain with an empty list after its listeners have gone, so those are left out.
    for (const auto& [name, listeners] : s_named.Lists())
        if (!listeners->empty()) names.push_back(name);
    return names;
}

// Gives one line for each event with its number of listeners, such as "Crash:2". A name used in
// both tables appears twice.
std::string EventManager::ToString()
{
    std::string text;
    for (const EventListeners* events : {&s_named, &s_typed})
        for (const auto& [name, listeners] : events->Lists())
            if (!listeners->empty()) text += Format("{0}:{1}\n", name, listeners->size());
    return text;
}

void EventManager::Report(const std::exception& error) { Q7Debug::LogError(error); }

} // namespace zolt
