#pragma once

#include "base/Error.h"

#include <memory>
#include <typeinfo>

namespace zolt {

/// Owns all singletons of a run. An instance that was cleared is kept until the end of the run too, since it
/// may still be in use.
class Singletons
{
public:
    /// Destroys all singletons, the newest first, but those with kEndsFirst before all others. False when
    /// there was none. Called by Host::End.
    static bool EndAll();

private:
    template<class T>
    friend class Singleton;
    static void* Make(const std::type_info& type, void* (*make)(), void (*end)(void*), bool endsFirst);
};

/// Base of classes with one instance in a run: managers, services, and the state behind static functions. The
/// first call of Instance creates it, on the main thread: class UIManager : public Singleton<UIManager>. Its
/// owner calls Init and DeInit.
template<class T>
class Singleton
{
public:
    static T& Instance()
    {
        if (!m_instance) CreateInstance();
        return *m_instance;
    }
    /// Null when no instance exists.
    static T* GetSingle() { return m_instance; }
    static void CreateInstance()
    {
        if (!m_instance)
            m_instance = static_cast<T*>(Singletons::Make(typeid(T), &Make, &End, T::kEndsFirst));
    }

    /// True for a class that needs all other singletons when it is destroyed.
    static constexpr bool kEndsFirst = false;

    void Init() {}
    void DeInit() {}
    /// Forgets the instance; the next call of Instance creates a new one.
    void Clear() { m_instance = nullptr; }

    Singleton(const Singleton&) = delete;
    Singleton& operator=(const Singleton&) = delete;

protected:
    Singleton() = default;
    ~Singleton()
    {
        if (m_instance == this) m_instance = nullptr;
    }

private:
    static void* Make() { return new T(); }
    static void End(void* instance) { delete static_cast<T*>(instance); }

    static inline T* m_instance = nullptr;
};

} // namespace zolt
