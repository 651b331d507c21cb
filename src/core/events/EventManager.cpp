#include "core/events/EventManager.h"

#include "base/Singleton.h"
#include "base/text/Format.h"
#include "core/log/Q7Debug.h"

namespace zolt {

namespace {

struct Bus : Singleton<Bus>
{
    EventListeners named;
    EventListeners typed;
    EventListeners engine;
};

std::string_view NameOf(EventType type)
{
    const auto names = NamesOf(type);
    if (static_cast<size_t>(type) >= names.size()) throw OutOfRange("event type");
    return names[static_cast<size_t>(type)];
}

} // namespace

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
    Bus::Instance().named.Add(event, listener);
}

void EventManager::RemoveListener(std::string_view event, const EventListener& listener)
{
    Bus::Instance().named.Remove(event, listener);
}

EventListenerList EventManager::GetListenerMethod(std::string_view event)
{
    return Bus::Instance().named.Find(event);
}

void EventManager::AddListener(EventType event, const EventListener& listener)
{
    Bus::Instance().typed.Add(NameOf(event), listener);
}

void EventManager::RemoveListener(EventType event, const EventListener& listener)
{
    Bus::Instance().typed.Remove(NameOf(event), listener);
}

void EventManager::DispatchEvent(EventType event) { Dispatch<>(NameOf(event), GetListenerMethod(event)); }

EventListenerList EventManager::GetListenerMethod(EventType event)
{
    return Bus::Instance().typed.Find(NameOf(event));
}

void EventManager::addEventListener(EventType type, const EventHandler& handler)
{
    Bus::Instance().engine.Add(NameOf(type), EventListener(handler));
}

void EventManager::removeEventListener(EventType type, const EventHandler& handler)
{
    Bus::Instance().engine.RemoveLast(NameOf(type), EventListener(handler));
}

void EventManager::dispatchEvent(const EventData& event)
{
    const EventListenerList listeners = Bus::Instance().engine.Find(NameOf(event.type));
    if (!listeners) return;
    for (const EventListener& listener : *listeners)
        listener.Call<const EventData&>(NameOf(event.type), event);
}

void EventManager::DispatchToAll(const EventData& event)
{
    const std::string_view name = NameOf(event.type);
    Dispatch<const EventData&>(name, Bus::Instance().engine.Find(name), event);
}

void EventManager::Update(float)
{
    Bus& bus = Bus::Instance();
    for (EventListeners* listeners : {&bus.named, &bus.typed, &bus.engine})
        listeners->RemoveSilent();
}

void EventManager::ClearAllListeners()
{
    Bus::Instance().named.Clear();
    Bus::Instance().typed.Clear();
}

std::vector<std::string> EventManager::GetAllEventName()
{
    std::vector<std::string> names;
    for (const auto& [name, listeners] : Bus::Instance().named.Lists())
        if (!listeners->empty()) names.push_back(name);
    return names;
}

std::string EventManager::ToString()
{
    std::string text;
    const Bus& bus = Bus::Instance();
    for (const EventListeners* events : {&bus.named, &bus.typed})
        for (const auto& [name, listeners] : events->Lists())
            if (!listeners->empty()) text += Format("{0}:{1}\n", name, listeners->size());
    return text;
}

void EventManager::Report(const std::exception& error) { Q7Debug::LogError(error); }

} // namespace zolt
