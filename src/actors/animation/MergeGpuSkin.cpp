/*
 * Draws registered skinned models two at a time, using a mesh that holds two copies of the model.
 * The first object registered under a kind supplies the mesh and materials for that whole kind. In
 * each late frame the models that the main camera sees are gathered per kind and go in pairs to
 * DrawPair, while the others are marked as not seen.
 */
#include "actors/animation/MergeGpuSkin.h"

#include "actors/animation/MatrixBatches.h"
#include "core/log/Q7Debug.h"
#include "host/art/Shader.h"
#include "host/draw/Camera.h"
#include "host/draw/Frustum.h"

#include <algorithm>

namespace zolt {

namespace {
constexpr std::string_view kShader = "Unlit/MerGeGpuSkin";
}

MergeGpuSkin::MergeGpuSkinInfo MergeGpuSkin::MakeKind(const host::MeshRenderer& renderer)
{
    if (!host::Shader::Find(kShader)) Q7Debug::LogError("MerGeGpuSkin shader is lost");
    MergeGpuSkinInfo kind;
    kind.MergeMesh = RepeatMesh(*renderer.mesh, 2);
    for (const auto& own : renderer.Materials()) {
        // The materials are copied, so the change of shader doesn't reach the renderer's own. An
        // empty slot gets a default material, which keeps the indices in step with the mesh
        // groups.
        kind.materials.push_back(std::make_shared<host::Material>(own ? *own : host::Material()));
        kind.materials.back()->SetShader(kShader);
    }
    return kind;
}

void MergeGpuSkin::RegisterItem(std::string_view kind, host::Node& object)
{
    const SkinInfo item{object.Get<GPUSkinning>(), object.Get<host::MeshRenderer>()};
    if (!item.renderer || !item.renderer->mesh) return Q7Debug::LogError("MergeGpuSkin RegisterItem");
    if (!item.skinning) return Q7Debug::LogError("Game Object miss GPUSking");
    // DrawPair writes the matrices of two models into a fixed array and relies on this limit.
    // Returning here, before the renderer is disabled, lets a larger model go on drawing itself.
    if (item.skinning->GetBoneCount() > kMostBones) return;

    if (!m_kinds.Contains(kind)) m_kinds.Add(kind, MakeKind(*item.renderer));
    std::vector<SkinInfo>& skins = m_kinds[kind].skins;
    // An object that is registered twice is kept once; otherwise it would fill two slots and be
    // drawn twice.
    if (std::ranges::find(skins, item.skinning, &SkinInfo::skinning) == skins.end()) skins.push_back(item);
    item.renderer->SetEnabled(false);
}

void MergeGpuSkin::UnRegisterItem(std::string_view kind, const host::Node& object)
{
    MergeGpuSkinInfo* info = m_kinds.Find(kind);
    if (!info) return Q7Debug::LogError("UnRegisterItem");
    if (info->skins.empty()) return Q7Debug::LogError("vInfo.IndexList is empty");
    std::erase_if(info->skins, [&object](const SkinInfo& item) {
        if (!item.skinning || &item.skinning->Owner() != &object) return false;
        item.skinning->SetSeen(false);
        if (item.renderer) item.renderer->SetEnabled(true);
        return true;
    });
}

void MergeGpuSkin::OnLateFrame()
{
    const host::Camera* camera = m_kinds.IsEmpty() ? nullptr : host::Camera::Main();
    if (!camera) return;
    const host::Frustum sight(camera->WorldToClip());

    for (auto& [name, kind] : m_kinds) {
        // This must come before the loop below, which uses both references without a check.
        std::erase_if(kind.skins, [](const SkinInfo& item) { return !item.skinning || !item.renderer; });
        m_seen.clear();
        for (const SkinInfo& item : kind.skins) {
            const bool isSeen =
                item.skinning->Owner().IsActiveInHierarchy() && sight.Touches(item.renderer->WorldBounds());
            item.skinning->SetSeen(isSeen);
            if (isSeen) m_seen.push_back(item.skinning.Get());
        }
        // Five seen models give draws 0, 1 and 2, the last with a single model.
        for (size_t first = 0; first < m_seen.size(); first += 2)
            DrawPair(kind, first / 2,
                     std::span(m_seen).subspan(first, std::min<size_t>(2, m_seen.size() - first)));
    }
}

void MergeGpuSkin::DrawPair(MergeGpuSkinInfo& kind, size_t number, std::span<const GPUSkinning* const> pair)
{
    // A slot without a model keeps the zero matrix, so the second copy stays invisible in a draw
    // of one.
    std::array places{kZeroMatrix, kZeroMatrix};
    std::array<Vector4, 2> colors{};
    std::array<float, 2> brightness{1, 1};
    std::array<Matrix4, 40> bones;
    auto nextBone = bones.begin();
    for (size_t slot = 0; slot < pair.size(); ++slot) {
        const GPUSkinning& skin = *pair[slot];
        places[slot] = skin.Owner().LocalToWorld();
        colors[slot] = std::bit_cast<Vector4>(skin.GetColor() * Color{1, 1, 1, skin.Alpha});
        brightness[slot] = skin.Brightness;
        // The second model's matrices follow directly after the first's: if the first has 15, they
        // begin at entry 15.
        nextBone = std::ranges::copy(skin.Matrices(), nextBone).out;
    }

    // The numbers of a kind count up from 0 in a frame, so adding one material at a time is
    // enough. Later frames reuse them.
    if (number == kind.pairValues.size()) kind.pairValues.push_back(std::make_shared<host::Material>());
    const std::shared_ptr<host::Material>& values = kind.pairValues[number];
    values->Set("_BonesCount", static_cast<int>(pair[0]->GetBoneCount()));
    values->SetList<Matrix4>("_WorldMatrices", places);
    values->SetList<Vector4>("_OtherColor", colors);
    values->SetList<float>("_Brightness", brightness);
    values->SetList<Matrix4>("_Matrices", bones);
    for (size_t group = 0; group < std::min(kind.MergeMesh->groups.size(), kind.materials.size()); ++group)
        host::FrameDraws::DrawInstances(kind.MergeMesh, group, kind.materials[group], {places.data(), 1},
                                        values);
}

} // namespace zolt
