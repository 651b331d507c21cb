#include "actors/table/OwnedActor.h"

#include "actors/table/ActorTable.h"
#include "base/Log.h"

namespace zolt {

OwnedActor::OwnedActor(int actor) : m_actor(actor)
{
    if (const ActorParameter* slot = ActorTable::Find(actor)) m_life = slot->life;
}

OwnedActor& OwnedActor::operator=(OwnedActor&& other) noexcept
{
    OwnedActor replaced(std::move(other));
    std::swap(m_actor, replaced.m_actor);
    std::swap(m_life, replaced.m_life);
    return *this;
}

void OwnedActor::Reset()
{
    if (ActorParameter* slot = ActorTable::Find(Release()))
        guarded("deleting an actor", [slot] { ActorTable::Instance().Delete(*slot); });
}

} // namespace zolt
