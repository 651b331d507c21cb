#include "core/pools/PoolConfig.h"

#include "base/Error.h"
#include "base/Log.h"
#include "base/text/ParseNumber.h"
#include "core/events/EventManager.h"
#include "core/log/Q7Debug.h"
#include "core/nodes/Common.h"
#include "core/pools/ObjectPoolingManager.h"
#include "core/resources/GameResource.h"
#include "host/scene/Template.h"

#include <algorithm>
#include <pugixml.hpp>

namespace zolt {

namespace {

constexpr PoolConfig::SizeMaxSize kDefaultSizes{1, 1000};

enum class Preloaded
{
    There,
    Missing,
    Failed
};

Preloaded MakePool(std::string_view scene, const std::string& model, PoolConfig::SizeMaxSize sizes)
{
    ObjectPoolingManager& pools = ObjectPoolingManager::Instance();
    if (pools.GetObjectPool(model)) return Preloaded::There;
    try {
        const auto loaded = Common::ResourceLoad<host::Template>(model);
        if (!loaded) {
            Q7Debug::LogErrorFormat("PreLoadPoolAsync failed, file don't exits : {0}", model);
            return Preloaded::Missing;
        }
        pools.CreatePool(loaded->Root(), model, sizes.Count, sizes.MaxCount);
        GameResource::LoadResourceSynchronize(model, true); // keeps the model for the actors' listeners
        return Preloaded::There;
    } catch (const std::exception& error) {
        const std::string text = Describe(error);
        const std::string report = Format("Preload res failed {0}, scene: {1}, \n{2}", model, scene, text);
        guarded("PreLoadPoolAsync", [&] { EventManager::dispatchEvent(EventType::Exception, report); });
        return Preloaded::Failed;
    }
}

int NumberOf(const pugi::xml_node& node, const char* attribute)
{
    const auto number = ParseNumber<int>(node.attribute(attribute).value());
    if (!number) throw FormatError(Format("{0} of a pool is no number", attribute));
    return *number;
}

PoolConfig::Pools ReadPools(const pugi::xml_node& scene)
{
    PoolConfig::Pools pools;
    for (const pugi::xml_node& pool : scene.children("Pool")) {
        const char* name = pool.attribute("Name").value();
        if (!pools.Add(name, {NumberOf(pool, "Count"), NumberOf(pool, "MaxCount")}))
            throw FormatError(Format("there are two pools {0}", name));
    }
    return pools;
}

} // namespace

void PoolConfig::AddPoolConfig(std::string_view scene, std::string_view model, int count, int maxCount)
{
    Pools& pools = m_scenes[scene];
    if (SizeMaxSize* known = pools.Find(model))
        known->Count = std::min(known->Count + count, known->MaxCount);
    else
        pools.Add(model, {count, maxCount});
}

std::optional<PoolConfig::SizeMaxSize> PoolConfig::GetPoolInfo(std::string_view scene, std::string_view model,
                                                               bool usesDefault)
{
    const Pools* own = GetPools(scene);
    const Pools* shared = own ? nullptr : GetPools("-");
    if (const Pools* pools = own ? own : shared)
        if (const SizeMaxSize* sizes = pools->Find(model)) return *sizes;
    if (shared || !usesDefault) return std::nullopt;
    AddPoolConfig(scene, model, kDefaultSizes.Count, kDefaultSizes.MaxCount);
    return kDefaultSizes;
}

Routine PoolConfig::PreLoadPoolAsync(std::string scene, std::function<void(float)> progress)
{
    // Looks up each pool by its index, because pools are added meanwhile.
    for (size_t i = 0, done = 0;; ++i) {
        const Pools* pools = Instance().GetPools(scene);
        if (!pools || i >= pools->Count()) co_return;
        const auto [model, sizes] = pools->EntryAt(i);
        const auto count = static_cast<float>(pools->Count());
        const Preloaded result = MakePool(scene, model, sizes);
        if (result == Preloaded::Missing) continue;
        if (result == Preloaded::There && progress) progress(static_cast<float>(++done) / count);
        co_yield Wait::NextFrame();
    }
}

void PoolConfig::PreLoadPool(std::string_view scene)
{
    Routine loading = PreLoadPoolAsync(std::string(scene), nullptr);
    for (Wait wait; loading.Step(wait);) {
    }
}

void PoolConfig::OnConfigLoad(std::string_view text)
{
    pugi::xml_document document;
    const auto result = document.load_buffer(text.data(), text.size());
    if (!result) throw FormatError(Format("pools: {0}", result.description()));
    for (const pugi::xml_node& scene : document.first_child().children("Scene")) {
        const char* name = scene.attribute("Name").value();
        if (!m_scenes.Add(name, ReadPools(scene)))
            throw FormatError(Format("there are two scenes {0}", name));
    }
}

} // namespace zolt
