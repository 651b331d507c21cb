#pragma once

#include <cstdint>

namespace zolt {

/// Shows whether the object that it was taken from still exists, also long after that object's memory was
/// freed. A plain value; main thread only.
class LifeId
{
public:
    bool IsAlive() const;
    bool operator==(const LifeId&) const = default;

    static LifeId Begin();
    static void End(LifeId life);

private:
    uint32_t m_slot = 0; // 0 belongs to no object
    uint32_t m_round = 0;
};

/// Base of the objects that Ref and Handler can refer to. When such an object is destroyed, each Ref to it
/// becomes null, and its handlers do nothing.
class Living
{
public:
    Living(const Living&) : Living() {}
    Living& operator=(const Living&) { return *this; }

    LifeId Life() const { return m_life; }

protected:
    Living() : m_life(LifeId::Begin()) {}
    ~Living() { EndLife(); }

    /// From now on the object counts as destroyed for each Ref and Handler.
    void EndLife();
    /// For an object that is used again for something else: each existing Ref to it becomes null, and its
    /// existing handlers do nothing.
    void BeginLife();

private:
    LifeId m_life;
};

/// Refers to an optional owner, with which something else ends.
class OwnerLife
{
public:
    OwnerLife(const Living* owner = nullptr) : m_life(owner ? owner->Life() : LifeId()), m_owned(owner) {}
    /// An owner that may be gone already.
    explicit OwnerLife(LifeId owner) : m_life(owner), m_owned(true) {}

    /// Always false without an owner.
    bool IsGone() const { return m_owned && !m_life.IsAlive(); }
    bool operator==(const OwnerLife&) const = default;

private:
    LifeId m_life;
    bool m_owned;
};

} // namespace zolt
