#pragma once

#include "actors/table/ActorParameter.h"
#include "actors/table/PendingLoads.h"
#include "base/Singleton.h"
#include "core/events/Subscriptions.h"

namespace zolt {

/// The slots behind the handles of FeActorManager. The table creates the actors' objects from models or takes
/// them from pools, attaches them, and returns them.
class ActorTable : public Singleton<ActorTable>
{
public:
    using EventHandler = EventManager::EventHandler;
    static constexpr int kFirstSize = 200;

    ActorTable();

    /// The slot of an actor. Null for a handle outside the table, and for a free slot. Slots never move in
    /// memory.
    static ActorParameter* Find(int actor)
    {
        const ActorTable* table = GetSingle();
        if (!table || static_cast<size_t>(actor) >= table->m_slots.size()) return nullptr;
        ActorParameter* slot = table->m_slots[static_cast<size_t>(actor)].get();
        return slot->index == actor ? slot : nullptr;
    }
    int Size() const { return static_cast<int>(m_slots.size()); }
    /// Returns the handle that was freed last, and marks it as used. kNoActor when there is none.
    int GetFreeIndex();

    int Add(std::string_view model, Vector3 position, float scale, float faceDegrees,
            const EventHandler& listener, ActorDeleteType deleteType);
    void Delete(ActorParameter& slot);
    /// Deletes an actor at once; an effect doesn't fade.
    void Free(ActorParameter& slot);
    void ClearAll();

    void Attach(ActorParameter& parent, ActorParameter& child, std::string_view node, bool inheritsRotation);
    void Detach(ActorParameter& child);

    ResouceEntityManege loads{
        [this](const LoadExist& load, bool isFirst) { return GiveObject(load, isFirst); }};

private:
    ActorParameter& TakeSlot();
    bool TakeFromPool(ActorParameter& slot);
    void TellOfPooled(const ActorParameter& slot, const EventHandler& listener);
    std::optional<EventType> GiveObject(const LoadExist& load, bool isFirst);
    EventType MakeObject(ActorParameter& slot, const LoadExist& load, bool isFirst);
    void Join(ActorParameter& parent, ActorParameter& child, std::string_view node, bool inheritsRotation);

    std::vector<std::unique_ptr<ActorParameter>> m_slots;
    std::vector<int> m_free; // the last one is used first
    std::string m_spareName; // memory for the next event; a listener may add actors during an event
    Subscriptions m_events;
};

} // namespace zolt
