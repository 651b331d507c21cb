#include "actors/animation/AnimationInstancingMgr.h"

#include "base/text/Format.h"
#include "host/draw/Camera.h"

#include <algorithm>
#include <numeric>

namespace zolt {

using instancing::VertexCache;

std::array<float, 4> instancing::LimitWeights(std::array<float, 4> weights, int count)
{
    if (count < 1 || count > 3) return weights;
    const float sum = std::accumulate(weights.begin(), weights.begin() + count, 0.0f);
    if (sum <= 0) return weights; // the vertex belongs to no bone
    for (int i = 0; i < 4; ++i) {
        float& weight = weights[static_cast<size_t>(i)];
        weight = i < count ? weight / sum : -0.1f;
    }
    return weights;
}

namespace {

std::shared_ptr<host::Mesh> MeshForTextures(const host::Mesh& mesh, const std::vector<std::string>& rows,
                                            int bonePerVertex)
{
    std::vector<uint8_t> rowOfBone;
    for (const host::Bone& bone : mesh.bones) {
        const auto row = std::ranges::find(rows, bone.name);
        if (row == rows.end())
            throw InvalidArgument(Format("the bone {0} of {1} was not baked", bone.name, mesh.name));
        rowOfBone.push_back(static_cast<uint8_t>(row - rows.begin()));
    }
    const auto copy = std::make_shared<host::Mesh>(mesh);
    for (host::MeshVertex& vertex : copy->vertices) {
        for (uint8_t& bone : vertex.bones)
            bone = bone < rowOfBone.size() ? rowOfBone[bone] : 0;
        vertex.weights = instancing::LimitWeights(vertex.weights, bonePerVertex);
    }
    return copy;
}

std::shared_ptr<host::Material> MaterialFor(const host::Material& source,
                                            const std::shared_ptr<host::Texture>& bones,
                                            const instancing::AnimationSerialize& clips)
{
    const auto material = std::make_shared<host::Material>(source);
    material->SetKeyword("INSTANCING_ON", true);
    material->Set("_boneTexture", bones);
    material->Set("_boneTextureWidth", bones->Width());
    material->Set("_boneTextureHeight", bones->Height());
    material->Set("_boneTextureBlockWidth", clips.textureBlockWidth);
    material->Set("_boneTextureBlockHeight", clips.textureBlockHeight);
    return material;
}

} // namespace

void AnimationInstancingMgr::Clear()
{
    std::ranges::fill(m_instances, nullptr); // a loop over them may be running
    m_textures.clear();
    m_caches.clear();
}

void AnimationInstancingMgr::RemoveInstance(const AnimationInstancing& instance)
{
    for (Ref<AnimationInstancing>& each : m_instances)
        if (each == &instance) each = nullptr;
}

const AnimationInstancingMgr::Textures& AnimationInstancingMgr::ImportAnimtionTexture(const Clips& clips)
{
    if (const auto known = m_textures.find(clips); known != m_textures.end()) return known->second;
    Textures textures;
    for (const instancing::AnimtionTexture& baked : need(clips.get(), "the baked clips of a model").tex) {
        const auto texture =
            std::make_shared<host::Texture>(baked.iWidth, baked.iHeight, host::TextureFormat::RgbaHalf);
        texture->SetPixels(baked.RawData);
        texture->isSmooth = false;
        textures.push_back(texture);
    }
    return m_textures[clips] = std::move(textures);
}

std::shared_ptr<VertexCache> AnimationInstancingMgr::AddMeshVertex(const host::SkinnedMeshRenderer& renderer,
                                                                   const Clips& clips, int bonePerVertex)
{
    std::string look;
    for (const auto& material : renderer.Materials())
        look += (material ? material->path : std::string()) + '\n';
    std::shared_ptr<VertexCache>& known = m_caches[{renderer.mesh, look, clips}];
    if (known) return known;

    const auto cache = std::make_shared<VertexCache>();
    for (const std::shared_ptr<host::Texture>& texture : ImportAnimtionTexture(clips)) {
        VertexCache::Packages& packages = cache->byTexture.emplace_back();
        packages.batches.castsShadows = renderer.castsShadows;
        for (const auto& material : renderer.Materials())
            packages.materials.push_back(material ? MaterialFor(*material, texture, *clips) : nullptr);
    }
    cache->mesh = MeshForTextures(*renderer.mesh, clips->boneNames, bonePerVertex);
    return known = cache;
}

void AnimationInstancingMgr::OnLateFrame()
{
    std::erase_if(m_instances, [](const Ref<AnimationInstancing>& instance) { return !instance; });
    const host::Camera* camera = host::Camera::Main();
    if (!camera) return;
    const Vector3 eye = camera->Owner().Position();

    // Uses indexes and checks the clip twice, because a clip's event may change, add or remove instances.
    for (size_t i = 0; i < m_instances.size(); ++i) {
        const Ref<AnimationInstancing> instance = m_instances[i];
        if (const auto* clip = instance ? instance->ShownClip() : nullptr) instance->UpdateAnimation(*clip);
        if (const auto* clip = instance ? instance->ShownClip() : nullptr) {
            instance->UpdateLod(eye);
            Place(*instance, *clip);
        }
    }
    for (const auto& cache : m_due)
        Draw(*cache);
    m_due.clear();
}

void AnimationInstancingMgr::Place(AnimationInstancing& instance, const instancing::AnimationInfo& clip)
{
    for (const std::shared_ptr<VertexCache>& cache : instance.m_levels[instance.m_lodLevel]) {
        VertexCache::Packages& packages = cache->byTexture.at(static_cast<size_t>(clip.textureIndex));
        if (packages.frames.empty()) m_due.push_back(cache);
        packages.batches.places.push_back(instance.Owner().LocalToWorld());
        packages.frames.push_back(static_cast<float>(clip.animationIndex) + instance.m_curFrame);
        packages.colors.push_back(std::bit_cast<Vector4>(instance._color));
    }
}

void AnimationInstancingMgr::Draw(VertexCache& cache)
{
    for (VertexCache::Packages& packages : cache.byTexture) {
        packages.batches.Draw(
            cache.mesh, packages.materials, [&](host::Material& values, size_t first, size_t count) {
                values.SetList<float>("frameIndex", std::span(packages.frames).subspan(first, count));
                values.SetList<Vector4>("ColorIndex", std::span(packages.colors).subspan(first, count));
            });
        packages.batches.places.clear();
        packages.frames.clear();
        packages.colors.clear();
    }
}

} // namespace zolt
