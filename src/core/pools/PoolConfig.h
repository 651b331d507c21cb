#pragma once

#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "base/flow/Routine.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace zolt {

/// Which models a scene takes from pools, and how large these are. The preloaders fill it for each match.
class PoolConfig : public Singleton<PoolConfig>
{
public:
    struct SizeMaxSize
    {
        int Count = 0; // copies made in advance
        int MaxCount = 0;
    };
    using Pools = OrderedMap<std::string, SizeMaxSize>; // by the model's path

    /// More copies of a model that the scene has already, up to its maximum.
    void AddPoolConfig(std::string_view scene, std::string_view model, int count, int maxCount);
    const Pools* GetPools(std::string_view scene) const { return m_scenes.Find(scene); }

    /// The sizes of a model's pool in a scene. A scene without pools has those of the scene "-". What is
    /// missing is added where the default is wanted.
    std::optional<SizeMaxSize> GetPoolInfo(std::string_view scene, std::string_view model,
                                           bool bDefaultUsePool);

    /// Makes a scene's pools, one a frame, and tells how far it is, from 0 to 1. A model that fails is
    /// reported and left out.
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
