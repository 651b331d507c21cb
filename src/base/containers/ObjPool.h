#pragma once

#include <deque>
#include <memory>

namespace zolt {

/// Objects made in advance and used again, the longest unused first. They come back as they were
/// given away: whoever takes one prepares it.
template<class T>
class ObjPool
{
public:
    explicit ObjPool(int initCapacity) { Prepare(initCapacity); }

    void Prepare(int count)
    {
        for (int i = 0; i < count; ++i)
            m_objs.push_back(std::make_unique<T>());
    }

    /// Makes a new object when none is free.
    std::unique_ptr<T> Get()
    {
        if (m_objs.empty()) return std::make_unique<T>();
        std::unique_ptr<T> object = std::move(m_objs.front());
        m_objs.pop_front();
        return object;
    }

    void Release(std::unique_ptr<T> object)
    {
        if (object) m_objs.push_back(std::move(object));
    }

private:
    std::deque<std::unique_ptr<T>> m_objs;
};

/// The pool that all who need records of one type share. Main thread only.
template<class T>
class GlobalObjPool
{
    static constexpr int kPrepared = 10;

public:
    /// Raises the prepared objects to so many; there are always ten.
    static void Init(int capacity) { Pool().Prepare(capacity - kPrepared); }
    static std::unique_ptr<T> Get() { return Pool().Get(); }
    static void Release(std::unique_ptr<T> object) { Pool().Release(std::move(object)); }

private:
    static ObjPool<T>& Pool()
    {
        static ObjPool<T> pool(kPrepared);
        return pool;
    }
};

} // namespace zolt
