#pragma once

#include "actors/animation/GPUSkinning.h"
#include "core/nodes/SingletonMono.h"

namespace zolt {

/// Draws GPU-skinned models of the same kind in pairs, for devices without instancing.
class MergeGpuSkin : public SingletonMono<MergeGpuSkin>
{
public:
    static constexpr size_t kMostBones = 19; // so that two skeletons fit the shader's 40 matrices

    /// Disables the object's renderer and draws the object here. Does nothing for an object with too many
    /// bones.
    void RegisterItem(std::string_view kind, host::Node& object);
    /// Lets the object's renderer draw it again.
    void UnRegisterItem(std::string_view kind, const host::Node& object);
    void Clear() { m_kinds.Clear(); }

    void OnLateFrame() override;

private:
    struct SkinInfo
    {
        Ref<GPUSkinning> skinning;
        Ref<host::MeshRenderer> renderer;
    };
    struct MergeGpuSkinInfo
    {
        std::shared_ptr<host::Mesh> MergeMesh; // two copies
        std::vector<std::shared_ptr<host::Material>> materials;
        std::vector<SkinInfo> skins;
        std::vector<std::shared_ptr<host::Material>> pairValues; // one material for each draw of a frame
    };

    static MergeGpuSkinInfo MakeKind(const host::MeshRenderer& renderer);
    static void DrawPair(MergeGpuSkinInfo& kind, size_t number, std::span<const GPUSkinning* const> pair);

    OrderedMap<std::string, MergeGpuSkinInfo> m_kinds;
    std::vector<const GPUSkinning*> m_seen;
};

} // namespace zolt
