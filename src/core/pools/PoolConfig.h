#pragma once

#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "base/flow/Routine.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace zolt {

/// The models that a scene takes from pools, and the sizes of these pools. The preloaders fill it for each
/// match.
class PoolConfig : public Singleton<PoolConfig>
{
public:
    struct SizeMaxSize
    {
        int Count = 0; // copies made in advance
        int MaxCount = 0;
    };
    using Pools = OrderedMap<std::string, SizeMaxSize>; // by the model's path

    /// Adds a model's pool. If the scene has it already, the number of its copies grows, up to its maximum.
    void AddPoolConfig(std::string_view scene, std::string_view model, int count, int maxCount);
    const Pools* GetPools(std::string_view scene) const { return m_scenes.Find(scene); }

    /// The sizes of a model's pool in a scene; a scene without pools uses those of the scene "-". If the
    /// default is wanted, a missing pool is added to scenes that don't use "-".
    std::optional<SizeMaxSize> GetPoolInfo(std::string_view scene, std::string_view model, bool usesDefault);

    /// Makes a scene's pools, one a frame, and calls `progress` with the finished share, from 0 to 1. A model
    /// that fails is reported and skipped.
    static Routine PreLoadPoolAsync(std::string scene, std::function<void(float)> progress);
    static void PreLoadPool(std::string_view scene);

    /// Adds the scenes of an XML text.
    void OnConfigLoad(std::string_view text);
    void ClearAll() { m_scenes.Clear(); }

    const OrderedMap<std::string, Pools>& AllConfigs() const { return m_scenes; }

private:
    OrderedMap<std::string, Pools> m_scenes;
};

} // namespace zolt
