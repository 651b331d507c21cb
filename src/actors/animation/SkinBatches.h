#pragma once

#include "actors/animation/AnimationInstancingMgr.h"
#include "actors/animation/MergeGpuSkin.h"
#include "core/nodes/Common.h"

namespace zolt {

/// Whichever of the two draws many skinned models together on this device. Both follow the main camera by
/// themselves.
struct SkinBatches
{
    /// At start-up, once it is known what the device can do.
    static void Create()
    {
        const bool isInstancing = Common::IsCanUserAnimtionInstance();
        host::Node& node =
            isInstancing ? AnimationInstancingMgr::Instance().Owner() : MergeGpuSkin::Instance().Owner();
        node.SetName(isInstancing ? "AnimationInstancing" : "MergeSkin");
    }
    /// Before a map is loaded.
    static void Clear()
    {
        if (Common::IsCanUserAnimtionInstance())
            AnimationInstancingMgr::Instance().Clear();
        else
            MergeGpuSkin::Instance().Clear();
    }
};

} // namespace zolt
