#pragma once

#include "actors/animation/AnimationInstancing.h"
#include "actors/animation/MatrixBatches.h"
#include "core/nodes/SingletonMono.h"

#include <map>

namespace zolt {

namespace instancing {

/// A mesh with the textures that animate it, and the instances that show it in this frame.
struct VertexCache
{
    static constexpr size_t kInstancingPackageSize = 200;

    /// The instances whose clips are in the same texture.
    struct Packages
    {
        std::vector<std::shared_ptr<host::Material>> materials;
        MatrixBatches batches{kInstancingPackageSize};
        std::vector<float> frames;
        std::vector<Vector4> colors;
    };

    std::shared_ptr<host::Mesh> mesh; // a copy whose vertices have the rows of the textures
    std::vector<Packages> byTexture;
};

/// Keeps the first `count` weights of a vertex, scaled to a sum of 1, and sets the others to -0.1.
std::array<float, 4> LimitWeights(std::array<float, 4> weights, int count);

} // namespace instancing

/// Advances all instanced models, and draws those that share a mesh 200 at a time.
class AnimationInstancingMgr : public SingletonMono<AnimationInstancingMgr>
{
public:
    /// Removes all instances, meshes and textures.
    void Clear();

    void AddInstance(AnimationInstancing& instance) { m_instances.emplace_back(&instance); }
    void RemoveInstance(const AnimationInstancing& instance);
    /// The data that is drawn instead of a renderer. Renderers with the same mesh, materials and clips share
    /// it.
    std::shared_ptr<instancing::VertexCache>
    AddMeshVertex(const host::SkinnedMeshRenderer& renderer,
                  const std::shared_ptr<instancing::AnimationSerialize>& clips, int bonePerVertex);

    void OnLateFrame() override;

private:
    using Clips = std::shared_ptr<instancing::AnimationSerialize>;
    using Textures = std::vector<std::shared_ptr<host::Texture>>;

    const Textures& ImportAnimtionTexture(const Clips& clips);
    void Place(AnimationInstancing& instance, const instancing::AnimationInfo& clip);
    static void Draw(instancing::VertexCache& cache);

    std::vector<Ref<AnimationInstancing>> m_instances; // removed instances are null
    std::map<Clips, Textures> m_textures;
    std::map<std::tuple<std::shared_ptr<host::Mesh>, std::string, Clips>,
             std::shared_ptr<instancing::VertexCache>>
        m_caches;
    std::vector<std::shared_ptr<instancing::VertexCache>> m_due; // the meshes with instances in this frame
};

} // namespace zolt
