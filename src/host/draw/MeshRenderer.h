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

/// Shows a mesh that follows the nodes of a skeleton: nodes below this one, or below another that meshes
/// share. Nodes that are missing there are made, where the mesh has its bones.
class SkinnedMeshRenderer : public Renderer
{
public:
    static void Describe(ComponentType& type);

    std::shared_ptr<Mesh> mesh;
    Ref<Node> skeleton;

    /// The nodes that the mesh's bones follow, in their order.
    const std::vector<Ref<Node>>& Bones() const { return m_bones; }
    void SetBones(std::vector<Ref<Node>> bones) { m_bones = std::move(bones); }
    /// Finds or makes them by their names; to be called when the mesh has changed.
    void FindBones();

    Bounds WorldBounds() const override;
    Shape GetShape() override;

    // Overrides call these.
    void OnCreate() override;

private:
    Node& Skeleton() const;

    std::vector<Ref<Node>> m_bones;
    std::vector<Matrix4> m_matrices;
};

} // namespace zolt::host
