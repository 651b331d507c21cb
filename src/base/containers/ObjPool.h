#pragma once

#include "base/Singleton.h"
#include "base/containers/RingQueue.h"

#include <memory>

namespace zolt {

/// A pool of objects that are made in advance. Get returns the one that was released first, in the state in
/// which it was released, so the caller must prepare it.
template<class T>
class ObjPool
{
public:
    explicit ObjPool(int initCapacity) { Prepare(initCapacity); }

    void Prepare(int count)
    {
        for (int i = 0; i < count; ++i)
            m_objs.Push(std::make_unique<T>());
    }

    /// Makes a new object when none is free.
    std::unique_ptr<T> Get() { return m_objs.IsEmpty() ? std::make_unique<T>() : m_objs.Pop(); }

    void Release(std::unique_ptr<T> object)
    {
        if (object) m_objs.Push(std::move(object));
    }

private:
    RingQueue<std::unique_ptr<T>> m_objs;
};

/// The pool that all users of one type share. Main thread only.
template<class T>
class GlobalObjPool
{
    static constexpr int kPrepared = 10;

public:
    /// Increases the number of prepared objects to `capacity`; ten are always prepared.
    static void Init(int capacity) { Pool().Prepare(capacity - kPrepared); }
    static std::unique_ptr<T> Get() { return Pool().Get(); }
    static void Release(std::unique_ptr<T> object) { Pool().Release(std::move(object)); }

private:
    struct Shared : Singleton<Shared>
    {
        ObjPool<T> pool{kPrepared};
    };
    static ObjPool<T>& Pool() { return Shared::Instance().pool; }
};

} // namespace zolt
