#pragma once

#include "core/events/EventManager.h"
#include "core/resources/LoadExist.h"

#include <functional>
#include <optional>

namespace zolt {

/// The actors that wait for their models, and the stored calls for them. When a model has loaded, its actors
/// get their objects in the order in which they were added, and each actor's listener is called. Then their
/// stored calls run in their order.
class ResouceEntityManege : public Living
{
public:
    using EventHandler = EventManager::EventHandler;
    /// Gives an actor its object, and returns the event to raise about it; nothing if the actor was deleted.
    using GiveObject = std::function<std::optional<EventType>(const LoadExist& load, bool isFirst)>;

    /// What happens to a stored call when another with the same actor and key comes.
    enum class Repeat
    {
        TakesNewAction, // at the old position
        KeepsFirst,
        GoesLast // at the end, with the new action
    };

    explicit ResouceEntityManege(GiveObject giveObject) : m_giveObject(std::move(giveObject)) {}

    /// Loads a model for an actor. A model that is loaded already arrives during the call. Returns false when
    /// it is known to be missing.
    bool Load(std::string_view model, int actor, const EventHandler& listener);
    bool IsWaiting(int actor) const;

    /// Stores a call. Returns false, and does nothing, if the actor isn't waiting for its model.
    bool Request(int actor, std::string_view key, std::function<void()> action,
                 Repeat repeat = Repeat::TakesNewAction);
    void RemoveRequest(int actor, std::string_view key);
    void RemoveRequests(int actor);
    /// Removes all actors and calls. Running loads finish, but their callbacks are dropped.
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
    int m_arrivals = 0; // the number of nested Arrive calls
};

} // namespace zolt
