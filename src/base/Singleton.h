#pragma once

#include "base/Error.h"

#include <memory>
#include <typeinfo>

namespace zolt {

/// Owns every singleton that was ever made. One that was forgotten lives on, since it may be running
/// or held by somebody.
class Singletons
{
public:
    /// Ends them all, the newest first: at quit, and before a test that wants a clean start.
    static void EndAll();

private:
    template<class T>
    friend class Singleton;
    static void Keep(std::shared_ptr<void> instance);
};

/// Base of a manager that exists once and is made when it is first asked for, on the main thread:
/// class UIManager : public Singleton<UIManager>. Its owner calls Init and DeInit.
template<class T>
class Singleton
{
public:
    static T& Instance()
    {
        if (!s_instance) CreateInstance();
        return *s_instance;
    }
    /// Nothing when there is none.
    static T* GetSingle() { return s_instance; }
    static void CreateInstance();

    void Init() {}
    void DeInit() {}
    /// Forgets the instance: the next who asks gets a new one.
    void Clear() { s_instance = nullptr; }

    Singleton(const Singleton&) = delete;
    Singleton& operator=(const Singleton&) = delete;

protected:
    Singleton() = default;
    ~Singleton()
    {
        if (s_instance == this) s_instance = nullptr;
    }

private:
    static inline T* s_instance = nullptr;
    static inline bool s_isBeingMade = false;
};

template<class T>
void Singleton<T>::CreateInstance()
{
    if (s_instance) return;
    if (s_isBeingMade) throw InvalidOperation(std::string("asked for while it is made: ") + typeid(T).name());

    struct Making
    {
        Making() { s_isBeingMade = true; }
        ~Making() { s_isBeingMade = false; }
    } making;
    const auto instance = std::make_shared<T>();
    Singletons::Keep(instance);
    s_instance = instance.get();
}

} // namespace zolt
