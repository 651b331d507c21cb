#pragma once

#include "actors/animation/GPUSkinning.h"
#include "core/nodes/SingletonMono.h"

namespace zolt {

/// Draws GPU-skinned models of one kind two at a time, for devices without instancing.
class MergeGpuSkin : public SingletonMono<MergeGpuSkin>
{
public:
    static constexpr size_t kMostBones = 19; // so that two skeletons fit the shader's 40 matrices

    /// Switches the object's renderer off and draws it from here on. One with too many bones stays as it is.
    void RegisterItem(std::string_view kind, host::Node& object);
    /// Its renderer draws it again.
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
        std::vector<std::shared_ptr<host::Material>> pairValues; // one for each draw of a frame
    };

    static MergeGpuSkinInfo MakeKind(const host::MeshRenderer& renderer);
    static void DrawPair(MergeGpuSkinInfo& kind, size_t number, std::span<const GPUSkinning* const> pair);

    OrderedMap<std::string, MergeGpuSkinInfo> m_kinds;
    std::vector<const GPUSkinning*> m_seen;
};

} // namespace zolt
