#include "actors/table/PendingLoads.h"

#include "base/Log.h"
#include "core/resources/GameResource.h"

#include <algorithm>

namespace zolt {

bool ResouceEntityManege::Load(std::string_view model, int actor, const EventHandler& listener)
{
    const bool isOnItsWay = std::ranges::find(m_waiting, model, &Waiting::model) != m_waiting.end();
    m_waiting.push_back({actor, std::string(model), listener});
    if (isOnItsWay) return true;

    const EventHandler arrive(this, [this, generation = m_generation](const EventData& arrival) {
        if (generation == m_generation) Arrive(arrival);
    });
    if (GameResource::LoadResource(model, ActorType::ActorType_PreFab, actor, arrive)) return true;
    m_waiting.pop_back();
    return false;
}

bool ResouceEntityManege::IsWaiting(int actor) const
{
    return std::ranges::find(m_waiting, actor, &Waiting::actor) != m_waiting.end();
}

bool ResouceEntityManege::Request(int actor, std::string_view key, std::function<void()> action,
                                  Repeat repeat)
{
    if (!IsWaiting(actor)) return false;
    if (repeat == Repeat::GoesLast) RemoveRequest(actor, key);
    const auto earlier = std::ranges::find_if(
        m_tasks, [&](const Task& task) { return task.actor == actor && task.key == key; });
    if (earlier == m_tasks.end())
        m_tasks.push_back({actor, std::string(key), std::move(action)});
    else if (repeat == Repeat::TakesNewAction)
        earlier->action = std::move(action);
    return true;
}

void ResouceEntityManege::RemoveRequest(int actor, std::string_view key)
{
    std::erase_if(m_tasks, [&](const Task& task) { return task.actor == actor && task.key == key; });
}

void ResouceEntityManege::RemoveRequests(int actor)
{
    std::erase_if(m_tasks, [actor](const Task& task) { return task.actor == actor; });
}

void ResouceEntityManege::RemoveAllTask()
{
    ++m_generation;
    m_waiting.clear();
    m_tasks.clear();
}

void ResouceEntityManege::Tell(EventType event, const LoadExist& load, const EventHandler& listener)
{
    guarded("event of an actor", [&] { EventManager::dispatchEvent(event, load); });
    guarded("listener of an actor", [&] { listener(EventData(EventType::ResourceExist, load)); });
}

// Listeners and tasks may add and delete actors, so the search for the next actor starts from the beginning
// each time.
void ResouceEntityManege::Arrive(const EventData& arrival)
{
    LoadExist load = need(arrival.Get<LoadExist>(), "the record of a load");
    const int first = load.Index;
    const int generation = m_generation;
    ++m_arrivals;
    while (generation == m_generation) {
        const auto next = std::ranges::find(m_waiting, load.strName, &Waiting::model);
        if (next == m_waiting.end()) break;
        const Waiting waiting = std::move(*next);
        m_waiting.erase(next);

        load.Index = waiting.actor;
        std::optional<EventType> event;
        guarded("object of an actor", [&] { event = m_giveObject(load, waiting.actor == first); });
        if (event == EventType::NodifActorManager) // the resource store has already raised this event
            guarded("listener of an actor", [&] { waiting.listener(EventData(arrival.type, load)); });
        else if (event)
            Tell(*event, load, waiting.listener);
    }
    if (--m_arrivals == 0) RunDueTasks();
}

void ResouceEntityManege::RunDueTasks()
{
    for (;;) {
        const auto due =
            std::ranges::find_if(m_tasks, [this](const Task& task) { return !IsWaiting(task.actor); });
        if (due == m_tasks.end()) return;
        const Task task = std::move(*due);
        m_tasks.erase(due);
        guarded(task.key.c_str(), task.action);
    }
}

} // namespace zolt
