#include "host/draw/MeshRenderer.h"

#include "host/scene/Node.h"

namespace zolt::host {

namespace {

Node* FindBelow(const Node& node, const std::string& name)
{
    for (const auto& child : node.Children()) {
        if (child->Name() == name) return child;
        const auto* skin = child->Get<SkinnedMeshRenderer>();
        if (skin && skin->Skeleton().IsChildOf(*child)) continue; // another figure, with bones of its own
        if (Node* found = FindBelow(*child, name)) return found;
    }
    return nullptr;
}

/// Hangs a node on another one, where its bone is.
void PlaceLikeBone(const Mesh& mesh, const Bone& bone, Node& node, Node& parent)
{
    Matrix4 place = bone.meshToBone.Inverse();
    if (bone.parent >= 0) place = mesh.bones[static_cast<size_t>(bone.parent)].meshToBone * place;
    node.SetParent(&parent, false);
    node.SetLocalPosition(place.Point({}));
    node.SetLocalRotation(Quaternion::LookRotation(place.Direction({0, 0, 1}), place.Direction({0, 1, 0})));
}

} // namespace

void MeshRenderer::Describe(ComponentType& type)
{
    Renderer::Describe(type);
    type.Add<&MeshRenderer::mesh>("mesh");
}

Bounds MeshRenderer::WorldBounds() const
{
    return Moved(mesh ? mesh->bounds : Bounds(), Owner().LocalToWorld());
}

Shape MeshRenderer::GetShape() { return {.mesh = mesh, .place = Owner().LocalToWorld()}; }

void SkinnedMeshRenderer::Describe(ComponentType& type)
{
    Renderer::Describe(type);
    type.Add<&SkinnedMeshRenderer::mesh>("mesh").Add<&SkinnedMeshRenderer::skeleton>("skeleton");
}

void SkinnedMeshRenderer::OnCreate()
{
    if (m_bones.empty()) FindBones();
}

Node& SkinnedMeshRenderer::Skeleton() const { return skeleton ? *skeleton : Owner(); }

void SkinnedMeshRenderer::FindBones()
{
    m_bones.clear();
    if (!mesh) return;
    for (const Bone& bone : mesh->bones) {
        Node& parent = bone.parent < 0 ? Skeleton() : *m_bones[static_cast<size_t>(bone.parent)];
        Node* node = parent.Find(bone.name); // another figure that hangs on this one may have the same bones
        if (!node) node = FindBelow(Skeleton(), bone.name);
        if (!node) node = &Node::Create(bone.name, &parent);
        // A template names a bone to hang something on it, but doesn't know its place.
        if (node->LocalPosition() == Vector3() && node->LocalRotation() == Quaternion())
            PlaceLikeBone(*mesh, bone, *node, parent);
        m_bones.emplace_back(node);
    }
}

Bounds SkinnedMeshRenderer::WorldBounds() const
{
    return Moved(mesh ? mesh->bounds : Bounds(), Skeleton().LocalToWorld());
}

Shape SkinnedMeshRenderer::GetShape()
{
    const Matrix4& place = Skeleton().LocalToWorld();
    if (!mesh) return {};
    m_matrices.assign(mesh->bones.size(), place); // for bones whose nodes are destroyed
    for (size_t i = 0; i < std::min(m_bones.size(), m_matrices.size()); ++i)
        if (const Node* bone = m_bones[i].Get())
            m_matrices[i] = bone->LocalToWorld() * mesh->bones[i].meshToBone;
    return {.mesh = mesh, .place = place, .bones = m_matrices};
}

} // namespace zolt::host
