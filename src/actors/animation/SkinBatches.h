#pragma once

#include "actors/animation/AnimationInstancingMgr.h"
#include "actors/animation/MergeGpuSkin.h"
#include "core/nodes/Common.h"

namespace zolt {

/// Selects the class that draws skinned models together on this device: AnimationInstancingMgr or
/// MergeGpuSkin. Both find the main camera by themselves.
struct SkinBatches
{
    /// Call this at start-up, when the abilities of the device are known.
    static void Create()
    {
        const bool isInstancing = Common::IsCanUserAnimtionInstance();
        host::Node& node =
            isInstancing ? AnimationInstancingMgr::Instance().Owner() : MergeGpuSkin::Instance().Owner();
        node.SetName(isInstancing ? "AnimationInstancing" : "MergeSkin");
    }
    /// Call this before a map is loaded.
    static void Clear()
    {
        if (Common::IsCanUserAnimtionInstance())
            AnimationInstancingMgr::Instance().Clear();
        else
            MergeGpuSkin::Instance().Clear();
    }
};

} // namespace zolt
