#pragma once

#include "base/Error.h"

#include <memory>
#include <typeinfo>

namespace zolt {

/// Owns every singleton of a run. One that was forgotten lives on, since it may be running or held by
/// somebody.
class Singletons
{
public:
    /// Ends them all, the newest first. False when there was none. Host::End does it for a run.
    static bool EndAll();

private:
    template<class T>
    friend class Singleton;
    static void* Make(const std::type_info& type, void* (*make)(), void (*end)(void*), bool endsFirst);
};

/// Base of whatever exists once in a run: managers, services, the state behind static functions. It is made
/// when it is first asked for, on the main thread: class UIManager : public Singleton<UIManager>. Its owner
/// calls Init and DeInit.
template<class T>
class Singleton
{
public:
    static T& Instance()
    {
        if (!m_instance) CreateInstance();
        return *m_instance;
    }
    /// Null when there is none.
    static T* GetSingle() { return m_instance; }
    static void CreateInstance()
    {
        if (!m_instance)
            m_instance = static_cast<T*>(Singletons::Make(typeid(T), &Make, &End, T::kEndsFirst));
    }

    /// For one whose end runs code that needs all the others.
    static constexpr bool kEndsFirst = false;

    void Init() {}
    void DeInit() {}
    /// Forgets the instance: the next who asks gets a new one.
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
