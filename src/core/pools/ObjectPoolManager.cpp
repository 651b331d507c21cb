#include "core/pools/ObjectPoolManager.h"

#include "core/log/Q7Debug.h"
#include "core/nodes/SingletonMono.h"

#include <algorithm>
#include <utility>

namespace zolt {

host::Node& GameObjectPool::NewObjectInstance()
{
    ++m_poolSize;
    return m_original->Clone();
}

void GameObjectPool::AddObjectToPool(host::Node& node, host::Node& root)
{
    if (std::ranges::count(m_available, Ref(&node))) return;
    node.SetActive(false);
    node.SetParent(&root, false);
    m_available.push_back(&node);
}

void GameObjectPool::ReturnObjectToPool(std::string_view pool, host::Node& node, host::Node& root)
{
    if (pool == m_name)
        AddObjectToPool(node, root);
    else
        Q7Debug::LogError(Format("Trying to add object to incorrect pool {0} ", m_name));
}

host::Node* GameObjectPool::NextAvailableObject(host::Node& root)
{
    m_poolSize -= static_cast<int>(std::erase_if(m_available, [](const auto& copy) { return !copy; }));
    if (m_available.empty()) {
        if (m_poolSize >= m_maxSize) {
            m_maxSize *= 2;
            if (m_maxSize > MAXCAPACITY) {
                m_maxSize = MAXCAPACITY;
                Q7Debug::LogErrorFormat("pool {0} 容量翻倍到达最大限制 {1},请检查对象池使用是否正确", m_name,
                                        MAXCAPACITY);
                return nullptr;
            }
            Q7Debug::LogWarningFormat("pool {0} 容量翻倍 size: {1}", m_name, m_poolSize);
        }
        AddObjectToPool(NewObjectInstance(), root);
    }
    host::Node* node = m_available.back().Get();
    m_available.pop_back();
    node->SetActive(true);
    return node;
}

void GameObjectPool::Dispose()
{
    for (const auto& node : std::exchange(m_available, {}))
        if (node) node->Destroy();
}

void GameObjectPool::StartAnew()
{
    m_available.clear();
    m_poolSize = 0;
}

ObjectPoolManager& ObjectPoolManager::Instance()
{
    return OnlyComponent<ObjectPoolManager>::FindOrCreate([] { return std::string("ObjectPoolManager"); });
}

host::Node& ObjectPoolManager::Parent(Ref<host::Node>& parent, std::string_view name)
{
    if (!parent) parent = &host::Node::Create(name, &Owner());
    return *parent;
}

bool ObjectPoolManager::CreatePool(std::string_view name, int initSize, int maxSize,
                                   const host::Node& original)
{
    if (HasPool(name)) {
        Q7Debug::LogErrorFormat("AllReady has this pool.: {0}", name);
        return false;
    }
    const auto pool = std::make_shared<GameObjectPool>(name, original, maxSize);
    for (int i = 0; i < initSize; ++i)
        pool->AddObjectToPool(pool->NewObjectInstance(), PoolRootObject());
    return m_pools.Add(name, pool);
}

std::shared_ptr<GameObjectPool> ObjectPoolManager::GetPool(std::string_view name) const
{
    const auto* pool = m_pools.Find(name);
    return pool ? *pool : nullptr;
}

host::Node* ObjectPoolManager::Get(std::string_view name)
{
    const auto pool = GetPool(name);
    if (!pool) {
        Q7Debug::LogErrorFormat("Invalid pool name specified: {0}", name);
        return nullptr;
    }
    host::Node* node = pool->NextAvailableObject(PoolRootObject());
    if (node)
        node->SetParent(&AvailablePool(), false);
    else
        Q7Debug::LogWarningFormat("No object available in pool. Consider setting fixedSize to false.: {0}",
                                  name);
    return node;
}

void ObjectPoolManager::Release(std::string_view name, host::Node& node)
{
    if (const auto pool = GetPool(name))
        pool->AddObjectToPool(node, PoolRootObject());
    else
        Q7Debug::LogWarningFormat("No pool available with name: {0}", name);
}

void ObjectPoolManager::ReleaseAllObjects()
{
    for (const auto& parent : {m_availablePool, m_poolRoot})
        if (parent) parent->Destroy();
    for (auto& [name, pool] : m_pools)
        pool->StartAnew();
}

void ObjectPoolManager::DisposePool(std::string_view name)
{
    if (const auto pool = GetPool(name)) pool->Dispose();
    m_pools.Remove(name);
}

} // namespace zolt
