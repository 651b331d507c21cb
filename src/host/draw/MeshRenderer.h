#pragma once

#include "base/Ref.h"
#include "host/draw/Renderer.h"

namespace zolt::host {

/// Shows a mesh at its node's place.
class MeshRenderer : public Renderer
{
public:
    static void Describe(ComponentType& type);

    std::shared_ptr<Mesh> mesh;

    Bounds WorldBounds() const override;
    Shape GetShape() override;
};

/// Shows a mesh that follows the nodes of a skeleton. The nodes are below this one, or below `skeleton`,
/// which several meshes can share. Missing nodes are created where the mesh has its bones.
class SkinnedMeshRenderer : public Renderer
{
public:
    static void Describe(ComponentType& type);

    std::shared_ptr<Mesh> mesh;
    Ref<Node> skeleton;
    Node& Skeleton() const;

    /// The nodes that the mesh's bones follow, in the order of the bones.
    const std::vector<Ref<Node>>& Bones() const { return m_bones; }
    void SetBones(std::vector<Ref<Node>> bones) { m_bones = std::move(bones); }
    /// Finds the nodes by the names of the bones, or creates them. Call it when the mesh has changed.
    void FindBones();

    Bounds WorldBounds() const override;
    Shape GetShape() override;

    // Overrides call these.
    void OnCreate() override;

private:
    std::vector<Ref<Node>> m_bones;
    std::vector<Matrix4> m_matrices;
};

} // namespace zolt::host
