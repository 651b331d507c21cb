#pragma once

#include "base/Ref.h"
#include "base/containers/OrderedMap.h"
#include "host/scene/Component.h"
#include "host/scene/Node.h"

#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// Copies of a node that are used again, the last returned first. When all are in use, the number that there
/// may be is doubled.
class GameObjectPool
{
public:
    static constexpr int MAXCAPACITY = 1024;

    GameObjectPool(std::string_view name, const host::Node& original, int maxSize)
        : m_name(name), m_original(&original), m_maxSize(maxSize)
    {
    }

    /// Null when the doubling ends at the greatest number: the next call makes one again.
    host::Node* NextAvailableObject(host::Node& root);
    /// Keeps a node, inactive, below the root. One that is kept already stays.
    void AddObjectToPool(host::Node& node, host::Node& root);
    host::Node& NewObjectInstance();
    /// The same for one who has the pool and its name, which must fit.
    void ReturnObjectToPool(std::string_view pool, host::Node& node, host::Node& root);
    /// Destroys the copies that are kept.
    void Dispose();
    /// After all copies were destroyed.
    void StartAnew();

private:
    std::string m_name;
    Ref<const host::Node> m_original;
    std::vector<Ref<host::Node>> m_available;
    int m_poolSize = 0; // the copies that there are, also those in use
    int m_maxSize;
};

/// The pools of the scripts and of the lists that use their cells again, by name.
class ObjectPoolManager : public host::Component
{
public:
    /// Made when it is first asked for. It survives scene loads.
    static ObjectPoolManager& Instance();

    /// The parents of the copies that are kept and of those that are in use.
    host::Node& PoolRootObject() { return Parent(m_poolRoot, "ObjectPool"); }
    host::Node& AvailablePool() { return Parent(m_availablePool, "AvailablePool"); }

    /// False when there is one of that name.
    bool CreatePool(std::string_view name, int initSize, int maxSize, const host::Node& original);
    bool HasPool(std::string_view name) const { return m_pools.Contains(name); }
    /// Null when there is none of that name.
    std::shared_ptr<GameObjectPool> GetPool(std::string_view name) const;

    host::Node* Get(std::string_view name);
    void Release(std::string_view name, host::Node& node);
    /// Destroys all copies, kept and in use. The pools stay.
    void ReleaseAllObjects();
    void DisposePool(std::string_view name);

private:
    host::Node& Parent(Ref<host::Node>& parent, std::string_view name);

    Ref<host::Node> m_poolRoot;
    Ref<host::Node> m_availablePool;
    OrderedMap<std::string, std::shared_ptr<GameObjectPool>> m_pools;
};

} // namespace zolt
