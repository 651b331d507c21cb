#pragma once

#include "base/Ref.h"
#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "base/math/Geometry.h"
#include "host/motion/ClipPlayer.h"
#include "host/scene/Node.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// A pool of copies of one model. Free copies are inactive.
class ObjectPool
{
public:
    ObjectPool(const host::Node& original, int initialPoolSize, int maxPoolSize);
    /// Destroys all copies, also those in use.
    ~ObjectPool();
    ObjectPool(const ObjectPool&) = delete;

    /// Returns the first free copy, or a new one while the pool may grow. Null when it is full.
    host::Node* GetObject(Vector3 position, Quaternion rotation);
    /// Returns a copy to the pool. False when the copy isn't in use.
    bool RecycleObject(const host::Node& copy);
    /// Destroys the free copies that weren't used for so many seconds.
    void FreeSmart(double seconds);

    const host::Node* Original() const { return m_original.Get(); }
    size_t CurrPoolObjectCount() const { return m_copies.size(); }
    /// Whether a copy is free or can still be made.
    bool HasUnusedObjects() const;

private:
    struct Copy
    {
        Ref<host::Node> node;
        bool isUsed = false;
        double lastUsedTime = 0;
        std::vector<Ref<host::ClipPlayer>> players;
    };

    Copy& MakeCopy();
    size_t UsedSize() const;

    Ref<host::Node> m_original;
    std::vector<Copy> m_copies; // in the order in which they were made
    size_t m_maxPoolSize;
};

/// The pools of the models that actors show, by the model's path.
class ObjectPoolingManager : public Singleton<ObjectPoolingManager>
{
public:
    /// False when the pool exists already, or can't be made.
    bool CreatePool(const host::Node& original, std::string_view name, int initialPoolSize, int maxPoolSize);
    ObjectPool* GetObjectPool(std::string_view name);
    /// Null when there is no such pool or it is full.
    host::Node* GetObject(std::string_view name, Vector3 position, Quaternion rotation);
    bool RecycleObject(std::string_view name, const host::Node& copy);
    bool IsPoolHasUnusedObjects(std::string_view name);

    /// Destroys free copies that weren't used for some time. This time gets shorter when the function is
    /// called often.
    void FreeSmart();
    /// Destroys all pools.
    void Destroy();

    const OrderedMap<std::string, std::unique_ptr<ObjectPool>>& AllPools() const { return m_pools; }

private:
    OrderedMap<std::string, std::unique_ptr<ObjectPool>> m_pools;
    double m_freeSmartTime = 180;
    double m_lastFreeTime = -1; // never
};

} // namespace zolt
