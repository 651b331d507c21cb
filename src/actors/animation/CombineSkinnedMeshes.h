#pragma once

#include "base/Handler.h"
#include "host/scene/Node.h"

namespace zolt {

enum class MergeSkinMeshType
{
    Merge_CPU,
    Merge_ThreadCpu,
    Merge_GPU
};

/// Merges the skins below its node into one skinned mesh, with one texture and one material, when it starts.
/// The parts' tags "Player", "LWeapon", "RWeapon" and "Wing" decide where their textures go in the merged
/// one.
class CombineSkinnedMeshes : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    bool castShadows = false;
    bool receiveShadows = false;
    std::string mergeShaderName = "Custom/Play"; // parts with another shader aren't merged
    /// Not called when there was nothing to merge.
    Handler<> OnMergeFinish;

    void OnStart() override;
};

/// Starts the merge of a model's skinned meshes.
struct MergeSkinedActor
{
    /// Merges in the next frame. Only Merge_CPU does anything.
    static void MergeSkined(host::Node* object, MergeSkinMeshType type, Handler<> onMergeFinish)
    {
        if (object && type == MergeSkinMeshType::Merge_CPU)
            object->Add<CombineSkinnedMeshes>().OnMergeFinish = std::move(onMergeFinish);
    }
};

} // namespace zolt
