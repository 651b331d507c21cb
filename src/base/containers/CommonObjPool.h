#pragma once

#include "base/Log.h"
#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "base/containers/RingQueue.h"

#include <functional>
#include <memory>
#include <string>

namespace zolt {

/// A pool with clones of one template object. Get returns the clone that was released first. `Object` refers
/// to an engine object, and is null when that was destroyed.
template<class Object>
class CommonObjPool
{
public:
    using CloneFunc = std::function<Object(const Object& original)>;
    using DestroyFunc = std::function<void(const Object& object, bool isOriginal)>;

    CommonObjPool(Object original, int initCapacity, CloneFunc clone)
        : m_orgObj(std::move(original)), m_cloneObjFunc(std::move(clone))
    {
        for (int i = 0; i < initCapacity; ++i)
            m_objs.Push(MakeClone());
    }

    Object Get()
    {
        while (!m_objs.IsEmpty())
            if (const Object clone = m_objs.Pop()) return clone; // others were destroyed with their scene
        return MakeClone();
    }

    void Release(const Object& clone)
    {
        if (clone && !m_objs.Contains(clone)) m_objs.Push(clone);
    }

    /// Destroys the free clones and the template. Clones that are in use stay.
    void Clear(DestroyFunc destroy)
    {
        const auto destroyGuarded = [&](const Object& object, bool isOriginal) {
            if (object && destroy) guarded("CommonObjPool.Clear", [&] { destroy(object, isOriginal); });
        };
        for (RingQueue<Object> free = std::exchange(m_objs, {}); !free.IsEmpty();)
            destroyGuarded(free.Pop(), false);
        destroyGuarded(std::exchange(m_orgObj, {}), true);
        m_currCount = 0;
    }

    /// False when the template was destroyed with its scene.
    bool HasOriginal() const { return static_cast<bool>(m_orgObj); }
    void SetOriginal(Object original) { m_orgObj = std::move(original); }

    /// The number of clones made so far.
    int CurrCount() const { return m_currCount; }

private:
    Object MakeClone()
    {
        ++m_currCount;
        return m_cloneObjFunc(m_orgObj);
    }

    RingQueue<Object> m_objs;
    Object m_orgObj;
    CloneFunc m_cloneObjFunc;
    int m_currCount = 0;
};

/// Lists the managers of all types of objects.
struct CommonObjPoolKinds : Singleton<CommonObjPoolKinds>
{
    std::vector<void (*)()> clearers;
};

/// The pools of engine objects by resource id. RegistRes sets how the objects of an id are made.
template<class Object>
class CommonObjPoolMgr : public Singleton<CommonObjPoolMgr<Object>>
{
public:
    using Pool = CommonObjPool<Object>;
    using CreateFunc = std::function<Object(const std::string& id)>;

    CommonObjPoolMgr() { CommonObjPoolKinds::Instance().clearers.push_back(&ClearOwn); }

    void RegistRes(const std::string& id, CreateFunc create, Pool::CloneFunc clone, Pool::DestroyFunc destroy)
    {
        if (!m_allResFuncs.Add(id, {std::move(create), std::move(clone), std::move(destroy)}))
            throw InvalidOperation("重复的对象资源ID: " + id);
    }
    bool HasRegistRes(const std::string& id) const { return m_allResFuncs.Contains(id); }

    /// Returns the pool of an id. A missing pool is made, with so many clones; null when that isn't possible.
    Pool* CreatePool(const std::string& id, int initCapacity)
    {
        const auto* known = m_allPools.Find(id);
        Pool* const existing = known ? known->get() : nullptr;
        if (existing && existing->HasOriginal()) return existing;

        const auto missing = [&](const char* what) {
            Log::Error("Can not find {0}, id: {1}", what, id);
            return nullptr;
        };
        const ResFunc* registered = m_allResFuncs.Find(id);
        if (!registered) return missing("res funcs");
        const ResFunc functions = *registered; // creating may register others
        if (!functions.clone) return missing("clone func");
        if (!functions.create) return missing("create func");

        const Object original = functions.create(id);
        if (!original) return nullptr;
        if (existing) {
            existing->SetOriginal(original);
            return existing;
        }
        auto pool = std::make_unique<Pool>(original, initCapacity, functions.clone);
        return (m_allPools[id] = std::move(pool)).get();
    }

    /// A clone, or null when the id has no pool and none can be made.
    Object Get(const std::string& id)
    {
        Pool* pool = CreatePool(id, 1);
        return pool ? pool->Get() : Object();
    }

    void Release(const std::string& id, const Object& clone)
    {
        const auto* pool = m_allPools.Find(id);
        if (!pool) throw InvalidOperation("No pool: " + id);
        (*pool)->Release(clone);
    }

    /// Clears and removes the pools of all types of objects. Registered functions stay.
    void Clear()
    {
        for (const auto clear : std::vector(CommonObjPoolKinds::Instance().clearers))
            clear();
    }

    const OrderedMap<std::string, std::unique_ptr<Pool>>& AllPool() const { return m_allPools; }

private:
    static void ClearOwn()
    {
        CommonObjPoolMgr& self = CommonObjPoolMgr::Instance();
        for (const auto& [id, pool] : std::exchange(self.m_allPools, {}))
            pool->Clear(self.m_allResFuncs.At(id).destroy);
    }

    struct ResFunc
    {
        CreateFunc create;
        Pool::CloneFunc clone;
        Pool::DestroyFunc destroy;
    };

    OrderedMap<std::string, std::unique_ptr<Pool>> m_allPools;
    OrderedMap<std::string, ResFunc> m_allResFuncs;
};

} // namespace zolt
