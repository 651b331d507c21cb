#pragma once

#include "actors/table/ActorTypes.h"
#include "base/Life.h"

#include <utility>

namespace zolt {

/// Owns an actor and deletes it, by its delete type, when another takes its place or the owner goes. It
/// stands wherever a handle is asked for. Once the actor was deleted by someone else, as at a change of
/// scene, it is kNoActor: it never names the next actor that gets the same handle.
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
    /// Gives the actor up without deleting it.
    int Release() { return std::exchange(m_life, {}).IsAlive() ? m_actor : kNoActor; }

private:
    int m_actor = kNoActor;
    LifeId m_life;
};

} // namespace zolt
