#pragma once

#include "actors/table/ActorTypes.h"
#include "base/Life.h"

#include <utility>

namespace zolt {

/// Owns an actor: deletes it, as its delete type says, when the owner is destroyed or gets another actor. It
/// converts to the handle. If other code deletes the actor, as at a change of scene, the handle becomes
/// kNoActor, and never refers to a later actor with the same number.
///
///     m_body = OwnedActor(FeMap::Instance().AddActor("Hero/U101", place));
///     FeActorManager::SetFace(m_body, face);
class OwnedActor
{
public:
    OwnedActor() = default;
    explicit OwnedActor(int actor);
    OwnedActor(OwnedActor&& other) noexcept : m_actor(other.m_actor), m_life(std::exchange(other.m_life, {}))
    {
    }
    OwnedActor& operator=(OwnedActor&& other) noexcept;
    ~OwnedActor() { Reset(); }

    int Handle() const { return m_life.IsAlive() ? m_actor : kNoActor; }
    operator int() const { return Handle(); }
    explicit operator bool() const { return m_life.IsAlive(); }

    void Reset();
    /// Returns the handle and gives up the ownership, without deleting the actor.
    int Release() { return std::exchange(m_life, {}).IsAlive() ? m_actor : kNoActor; }

private:
    int m_actor = kNoActor;
    LifeId m_life;
};

} // namespace zolt
