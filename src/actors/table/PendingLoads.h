#pragma once

#include "core/events/EventManager.h"
#include "core/resources/LoadExist.h"

#include <functional>
#include <optional>

namespace zolt {

/// The actors that wait for their models, and what was asked of them meanwhile. When a model arrives its
/// actors get their objects in the order in which they were added, each followed by its listener; then their
/// requests run in the order in which they came.
class PendingLoads : public Living
{
public:
    using EventHandler = EventManager::EventHandler;
    /// Gives an actor its object and names the event that tells of it; none for an actor that is gone.
    using GiveObject = std::function<std::optional<EventType>(const LoadExist& load, bool isFirst)>;

    /// What becomes of a request when another with its actor and key comes.
    enum class Repeat
    {
        TakesNewAction, // in its place
        KeepsFirst,
        GoesLast // with the new action
    };

    explicit PendingLoads(GiveObject giveObject) : m_giveObject(std::move(giveObject)) {}

    /// A model that is there arrives inside the call. False when it is known to be missing.
    bool Load(std::string_view model, int actor, const EventHandler& listener);
    bool IsWaiting(int actor) const;

    /// False, and nothing happens, when the actor doesn't wait for its model.
    bool Request(int actor, std::string_view key, std::function<void()> action,
                 Repeat repeat = Repeat::TakesNewAction);
    void RemoveRequest(int actor, std::string_view key);
    void RemoveRequests(int actor);
    /// Loads that go on arrive unheard.
    void RemoveAllTask();

    /// Raises an event about an actor's model, then calls its listener.
    static void Tell(EventType event, const LoadExist& load, const EventHandler& listener);

private:
    struct Waiting
    {
        int actor;
        std::string model;
        EventHandler listener;
    };
    struct Task
    {
        int actor;
        std::string key;
        std::function<void()> action;
    };

    void Arrive(const EventData& arrival);
    void RunDueTasks();

    GiveObject m_giveObject;
    std::vector<Waiting> m_waiting;
    std::vector<Task> m_tasks;
    int m_generation = 0;
    int m_arrivals = 0; // that are going on, one inside the other
};

} // namespace zolt
