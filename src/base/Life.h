#pragma once

#include <cstdint>

namespace zolt {

/// Says whether the object that it was taken from still lives, also long after that object's
/// memory is gone. A plain value; main thread only.
class LifeId
{
public:
    bool IsAlive() const;
    bool operator==(const LifeId&) const = default;

    static LifeId Begin();
    static void End(LifeId life);

private:
    uint32_t m_slot = 0; // slot 0 never lives
    uint32_t m_round = 0;
};

/// Base of whatever others may still point at when it is gone: references and handlers to it
/// then count as null.
class Living
{
public:
    Living(const Living&) : Living() {}
    Living& operator=(const Living&) { return *this; }

    LifeId Life() const { return m_life; }

protected:
    Living() : m_life(LifeId::Begin()) {}
    ~Living() { EndLife(); }

    /// From here on the object counts as gone for everybody who refers to it.
    void EndLife();
    /// For an object that is used again: whoever refers to what it was before finds null.
    void BeginLife();

private:
    LifeId m_life;
};

/// The owner, or none, that something ends with.
class OwnerLife
{
public:
    OwnerLife(const Living* owner = nullptr) : m_life(owner ? owner->Life() : LifeId()), m_owned(owner) {}

    /// Never true without an owner.
    bool IsGone() const { return m_owned && !m_life.IsAlive(); }
    bool operator==(const OwnerLife&) const = default;

private:
    LifeId m_life;
    bool m_owned;
};

} // namespace zolt
