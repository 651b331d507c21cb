#pragma once

#include "base/Ref.h"
#include "base/containers/OrderedMap.h"
#include "host/scene/Component.h"
#include "host/scene/Node.h"

#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// A pool of copies of a node. It returns the copy that was released last, or a new one when all are in use.
/// The greatest allowed number of copies is doubled when a new one would pass it.
class GameObjectPool
{
public:
    static constexpr int MAXCAPACITY = 1024;

    GameObjectPool(std::string_view name, const host::Node& original, int maxSize)
        : m_name(name), m_original(&original), m_maxSize(maxSize)
    {
    }

    /// Null when the doubled number would pass MAXCAPACITY. It becomes MAXCAPACITY then, and later calls can
    /// create copies up to there.
    host::Node* NextAvailableObject(host::Node& root);
    /// Stores a node, inactive, below the root. Has no effect on a node that is stored already.
    void AddObjectToPool(host::Node& node, host::Node& root);
    host::Node& NewObjectInstance();
    /// AddObjectToPool with a check of the pool's name. A wrong one is logged, and the node isn't stored.
    void ReturnObjectToPool(std::string_view pool, host::Node& node, host::Node& root);
    /// Destroys the stored copies.
    void Dispose();
    /// Call this after all copies were destroyed.
    void StartAnew();

private:
    std::string m_name;
    Ref<const host::Node> m_original;
    std::vector<Ref<host::Node>> m_available;
    int m_poolSize = 0; // the number of copies, including those in use
    int m_maxSize;
};

/// Pools by name, for scripts.
class ObjectPoolManager : public host::Component
{
public:
    /// Created at the first call. It survives scene loads.
    static ObjectPoolManager& Instance();

    /// The parents of the stored copies and of those in use.
    host::Node& PoolRootObject() { return Parent(m_poolRoot, "ObjectPool"); }
    host::Node& AvailablePool() { return Parent(m_availablePool, "AvailablePool"); }

    /// False when a pool with this name exists already.
    bool CreatePool(std::string_view name, int initSize, int maxSize, const host::Node& original);
    bool HasPool(std::string_view name) const { return m_pools.Contains(name); }
    /// Null when there is no pool with this name.
    std::shared_ptr<GameObjectPool> GetPool(std::string_view name) const;

    host::Node* Get(std::string_view name);
    void Release(std::string_view name, host::Node& node);
    /// Destroys the stored copies, and those in use that weren't moved to another parent. The pools stay.
    void ReleaseAllObjects();
    void DisposePool(std::string_view name);

private:
    host::Node& Parent(Ref<host::Node>& parent, std::string_view name);

    Ref<host::Node> m_poolRoot;
    Ref<host::Node> m_availablePool;
    OrderedMap<std::string, std::shared_ptr<GameObjectPool>> m_pools;
};

} // namespace zolt
