#pragma once

#include "base/Error.h"
#include "base/Life.h"

#include <typeinfo>

namespace zolt {

/// A pointer that becomes null when its object is destroyed. It doesn't own the object.
template<class T>
class Ref
{
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : m_object(object), m_life(object ? object->Life() : LifeId()) {}
    template<class Derived>
    requires std::is_convertible_v<Derived*, T*>
    Ref(const Ref<Derived>& other) : Ref(static_cast<T*>(other.Get()))
    {
    }

    /// The object, or null when there is none or it was destroyed.
    T* Get() const { return m_life.IsAlive() ? m_object : nullptr; }
    explicit operator bool() const { return m_life.IsAlive(); }
    T& operator*() const
    {
        if (!m_life.IsAlive()) throw MissingObject(typeid(T));
        return *m_object;
    }
    T* operator->() const { return &**this; }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

private:
    T* m_object = nullptr;
    LifeId m_life;
};

} // namespace zolt
