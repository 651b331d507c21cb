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

/// Makes one skinned mesh, with one texture and one material, of the skins below its node, when it starts.
/// The tags "Player", "LWeapon", "RWeapon" and "Wing" of the parts say where their textures lie in that one.
class CombineSkinnedMeshes : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    bool castShadows = false;
    bool receiveShadows = false;
    std::string _strMergeShaderName = "Custom/Play"; // parts with another shader stay as they are
    /// Not called when there was nothing to merge.
    Handler<> OnMergeFinish;

    void OnStart() override;
};

struct MergeSkinnedActor
{
    /// In the next frame. Only Merge_CPU does anything.
    static void MergeSkinned(host::Node* object, MergeSkinMeshType type, Handler<> onMergeFinish)
    {
        if (object && type == MergeSkinMeshType::Merge_CPU)
            object->Add<CombineSkinnedMeshes>().OnMergeFinish = std::move(onMergeFinish);
    }
};

} // namespace zolt
