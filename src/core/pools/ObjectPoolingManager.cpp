#include "core/pools/ObjectPoolingManager.h"

#include "base/Log.h"
#include "base/flow/Clock.h"
#include "core/log/Q7Debug.h"

#include <algorithm>
#include <utility>

namespace zolt {

namespace {

constexpr Vector3 kParkingPlace{0, -20, 0};
constexpr size_t kSuspiciousUse = 50;
constexpr double kLongestFreeTime = 180;

} // namespace

ObjectPool::ObjectPool(const host::Node& original, int initialPoolSize, int maxPoolSize)
    : m_original(&original.Clone()), m_maxPoolSize(static_cast<size_t>(std::max(maxPoolSize, 0)))
{
    m_original->SetActive(false);
    for (int i = 0; i < initialPoolSize; ++i)
        MakeCopy();
}

ObjectPool::~ObjectPool()
{
    for (const Copy& copy : m_copies)
        if (copy.node) copy.node->Destroy();
    if (m_original) m_original->Destroy();
}

ObjectPool::Copy& ObjectPool::MakeCopy()
{
    host::Node& node = m_original->Clone(kParkingPlace, {});
    const auto players = node.GetAllInChildren<host::ClipPlayer>(true);
    return m_copies.emplace_back(Copy{&node, false, Clock::time, {players.begin(), players.end()}});
}

bool ObjectPool::HasUnusedObjects() const { return UsedSize() < m_maxPoolSize; }

size_t ObjectPool::UsedSize() const
{
    const auto isInUse = [](const Copy& copy) { return copy.isUsed && copy.node; };
    return static_cast<size_t>(std::ranges::count_if(m_copies, isInUse));
}

host::Node* ObjectPool::GetObject(Vector3 position, Quaternion rotation)
{
    std::erase_if(m_copies, [](const Copy& copy) { return !copy.node; }); // destroyed with their scene
    const auto free = std::ranges::find(m_copies, false, &Copy::isUsed);
    const bool isFull = free == m_copies.end() && m_copies.size() >= m_maxPoolSize;
    if (isFull) {
        Q7Debug::LogErrorFormat("ObjectPool.GetObject({0}) failed , Pool Size too small.",
                                m_original->Name());
        return nullptr;
    }
    if (free == m_copies.end() && m_copies.size() >= kSuspiciousUse)
        Q7Debug::LogWarning("use size more than 50");

    Copy& copy = free == m_copies.end() ? MakeCopy() : *free;
    copy.isUsed = true;
    copy.node->SetPosition(position);
    copy.node->SetRotation(rotation);
    copy.node->SetActive(true);
    for (const Ref<host::ClipPlayer>& player : copy.players) // the last user may have paused them
        if (player) player->SetEnabled(true);
    return copy.node.Get();
}

bool ObjectPool::RecycleObject(const host::Node& node)
{
    const auto copy = std::ranges::find_if(
        m_copies, [&](const Copy& candidate) { return candidate.isUsed && candidate.node == &node; });
    if (copy == m_copies.end()) return false;
    copy->node->SetActive(false);
    copy->node->SetParent(nullptr);
    copy->node->SetPosition(kParkingPlace);
    copy->isUsed = false;
    copy->lastUsedTime = Clock::time;
    return true;
}

void ObjectPool::FreeSmart(double seconds)
{
    std::erase_if(m_copies, [seconds](const Copy& copy) {
        if (copy.isUsed || Clock::time - copy.lastUsedTime < seconds) return false;
        if (!copy.node) return true;
        Q7Debug::LogFormat("free GameObject {0}", DLogType::Log, copy.node->Name());
        copy.node->Destroy();
        return true;
    });
}

bool ObjectPoolingManager::CreatePool(const host::Node& original, std::string_view name, int initialPoolSize,
                                      int maxPoolSize)
{
    Q7Debug::Log(Format("缓存进来的内容：{0}", name));
    if (m_pools.Contains(name)) return false;
    return guarded("ObjectPoolingManager.CreatePool", [&] {
        m_pools.Add(name, std::make_unique<ObjectPool>(original, initialPoolSize, maxPoolSize));
    });
}

ObjectPool* ObjectPoolingManager::GetObjectPool(std::string_view name)
{
    const auto* pool = m_pools.Find(name);
    return pool ? pool->get() : nullptr;
}

host::Node* ObjectPoolingManager::GetObject(std::string_view name, Vector3 position, Quaternion rotation)
{
    ObjectPool* pool = GetObjectPool(name);
    host::Node* taken = nullptr;
    if (pool) guarded("ObjectPool.GetObject", [&] { taken = pool->GetObject(position, rotation); });
    return taken;
}

bool ObjectPoolingManager::RecycleObject(std::string_view name, const host::Node& copy)
{
    ObjectPool* pool = GetObjectPool(name);
    return pool && pool->RecycleObject(copy);
}

bool ObjectPoolingManager::IsPoolHasUnusedObjects(std::string_view name)
{
    const ObjectPool* pool = GetObjectPool(name);
    return pool && pool->HasUnusedObjects();
}

void ObjectPoolingManager::Destroy()
{
    const auto ending = std::exchange(m_pools, {}); // destroying a copy may release others
}

void ObjectPoolingManager::FreeSmart()
{
    const bool isFirst = m_lastFreeTime < 0;
    const bool isSoon = !isFirst && Clock::time - m_lastFreeTime < 10;
    if (isSoon)
        m_freeSmartTime /= 2;
    else if (!isFirst && m_freeSmartTime < kLongestFreeTime)
        m_freeSmartTime = m_freeSmartTime < 30 ? 30 : std::min(m_freeSmartTime * 2, kLongestFreeTime);
    m_lastFreeTime = Clock::time;

    Q7Debug::LogFormat("object pooling manager free smart time: {0} s", DLogType::Log, m_freeSmartTime);
    for (const auto& [name, pool] : m_pools)
        pool->FreeSmart(m_freeSmartTime);
}

} // namespace zolt
