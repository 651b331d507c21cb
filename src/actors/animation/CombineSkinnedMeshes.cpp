#include "actors/animation/CombineSkinnedMeshes.h"

#include "host/draw/MeshRenderer.h"

namespace zolt {

namespace {

constexpr Vector2 kAtlasSize{512, 256};

/// The part's area in the merged texture, in pixels; empty for an unknown tag.
Rect AtlasAreaOf(std::string_view tag)
{
    if (tag == "Player") return {0, 0, 256, 256};
    if (tag == "LWeapon") return {256, 128, 128, 128};
    if (tag == "RWeapon") return {384, 128, 128, 128};
    if (tag == "Wing") return {256, 0, 128, 128};
    return {};
}

/// Merges parts into one skin in the space of a node.
class Combination
{
public:
    explicit Combination(const host::Node& root) : m_worldToRoot(root.WorldToLocal())
    {
        m_mesh->name = "Combined Mesh";
        m_mesh->groups.resize(1);
        m_atlas->Clear({});
    }

    void Add(host::SkinnedMeshRenderer& part)
    {
        const Rect area = AtlasAreaOf(part.Owner().tag);
        const auto texture = part.SharedMaterial()->GetMainTexture();
        if (texture && area.width > 0 && texture->Format() == m_atlas->Format())
            m_atlas->Copy(*texture, 0, 0, texture->Width(), texture->Height(), static_cast<int>(area.x),
                          static_cast<int>(area.y));

        const Matrix4 place = m_worldToRoot * part.GetShape().place;
        AddTriangles(*part.mesh);
        AddVertices(*part.mesh, place, area, AddBones(part, place.Inverse()));
    }

    void GiveTo(host::SkinnedMeshRenderer& renderer, const host::Material& look)
    {
        const auto material = std::make_shared<host::Material>(look);
        material->SetMainTexture(m_atlas);
        m_mesh->UpdateBounds();
        renderer.mesh = m_mesh;
        renderer.skeleton = nullptr;
        renderer.SetBones(m_bones);
        renderer.SetMaterials({material});
    }

private:
    /// The index of each of the part's bones among the merged ones. The bind poses are kept, since the parts
    /// may be in the middle of a clip.
    std::vector<uint8_t> AddBones(const host::SkinnedMeshRenderer& part, const Matrix4& rootToPart)
    {
        std::vector<uint8_t> places;
        for (size_t i = 0; i < std::min(part.Bones().size(), part.mesh->bones.size()); ++i) {
            const auto known = std::ranges::find(m_bones, part.Bones()[i]);
            if (known - m_bones.begin() > UINT8_MAX) throw InvalidOperation("too many bones to merge");
            places.push_back(static_cast<uint8_t>(known - m_bones.begin()));
            if (known != m_bones.end()) continue;
            const host::Bone& bone = part.mesh->bones[i];
            m_bones.push_back(part.Bones()[i]);
            m_mesh->bones.push_back({bone.name, -1, bone.meshToBone * rootToPart});
        }
        return places;
    }

    void AddTriangles(const host::Mesh& mesh)
    {
        const auto offset = static_cast<uint32_t>(m_mesh->vertices.size());
        for (const std::vector<uint32_t>& group : mesh.groups)
            for (const uint32_t index : group)
                m_mesh->groups[0].push_back(index + offset);
    }

    void AddVertices(const host::Mesh& mesh, const Matrix4& place, Rect area,
                     const std::vector<uint8_t>& bones)
    {
        for (host::MeshVertex vertex : mesh.vertices) {
            vertex.position = place.Point(vertex.position);
            vertex.normal = Normalized(place.Direction(vertex.normal));
            vertex.uv = {(area.x + area.width * std::clamp(vertex.uv.x, 0.0f, 1.0f)) / kAtlasSize.x,
                         (area.y + area.height * std::clamp(vertex.uv.y, 0.0f, 1.0f)) / kAtlasSize.y};
            for (uint8_t& bone : vertex.bones)
                bone = bone < bones.size() ? bones[bone] : 0;
            m_mesh->vertices.push_back(vertex);
        }
    }

    Matrix4 m_worldToRoot;
    std::shared_ptr<host::Mesh> m_mesh = std::make_shared<host::Mesh>();
    std::shared_ptr<host::Texture> m_atlas = std::make_shared<host::Texture>(kAtlasSize.x, kAtlasSize.y);
    std::vector<Ref<host::Node>> m_bones;
};

} // namespace

void CombineSkinnedMeshes::Describe(host::ComponentType& type)
{
    using Self = CombineSkinnedMeshes;
    type.Add<&Self::castShadows>("castShadows").Add<&Self::receiveShadows>("receiveShadows");
    type.Add<&Self::mergeShaderName>("_strMerageShaderName");
}

void CombineSkinnedMeshes::OnStart()
{
    auto parts = Owner().GetAllInChildren<host::SkinnedMeshRenderer>();
    std::erase_if(parts, [this](const host::SkinnedMeshRenderer* part) {
        const auto material = part->SharedMaterial();
        return !part->IsEnabled() || !part->mesh || !material || material->ShaderName() != mergeShaderName;
    });
    if (parts.empty()) return;

    Combination combination(Owner());
    for (host::SkinnedMeshRenderer* part : parts)
        combination.Add(*part);
    for (host::SkinnedMeshRenderer* part : parts)
        part->SetEnabled(false);

    const bool isOwnMerged = &parts.front()->Owner() == &Owner();
    host::SkinnedMeshRenderer& renderer =
        isOwnMerged ? *parts.front() : Owner().Add<host::SkinnedMeshRenderer>();
    combination.GiveTo(renderer, *parts.front()->SharedMaterial());
    renderer.castsShadows = castShadows;
    renderer.receivesShadows = receiveShadows;
    renderer.SetEnabled(true);
    OnMergeFinish();
}

} // namespace zolt
