#pragma once

#include "host/art/Material.h"
#include "host/art/Mesh.h"
#include "host/scene/Component.h"

#include <memory>
#include <span>
#include <vector>

namespace zolt::host {

/// What a renderer shows, in the form that the painter reads.
struct Shape
{
    std::shared_ptr<const Mesh> mesh{};       // null when there is nothing to see
    Matrix4 place{};                          // from the mesh to the world
    std::span<const Matrix4> bones{};         // of a skinned mesh: for each bone, from the mesh to the world
    std::shared_ptr<const Texture> texture{}; // replaces the material's main texture
    bool facesCamera = false;                 // see MeshVertex::uv2
    /// The mesh changes in every frame, is in world coordinates and has one group. The painter draws all such
    /// meshes of one material at once.
    bool isStreamed = false;
};

/// Base of the components that show something in the scene. It provides a Shape and materials for the
/// painter.
class Renderer : public Component
{
public:
    static void Describe(ComponentType& type);

    /// One material for each group of the mesh. Each further material draws the whole mesh once more. Several
    /// renderers can share a material, and all show its changes.
    const std::vector<std::shared_ptr<Material>>& Materials() const { return m_materials; }
    void SetMaterials(std::vector<std::shared_ptr<Material>> materials);
    /// The first material, or null.
    std::shared_ptr<Material> SharedMaterial() const;
    void SetSharedMaterial(std::shared_ptr<Material> material);
    /// Returns a material that only this renderer uses, so that it can be changed. The first call replaces
    /// the shared material by a copy. A clone of the node shows that copy too, until it gets one of its own.
    std::shared_ptr<Material> OwnMaterial(size_t index = 0);

    bool isLeftOut = false; // set by DetailLevels
    bool castsShadows = true;
    bool receivesShadows = true;
    /// The order of transparent renderers, and of the UI's canvases: higher ones lie on top.
    int sortingOrder = 0;
    int lightMap = -1;                // index into Surroundings::lightMaps, or -1
    Vector4 lightMapArea{1, 1, 0, 0}; // scale and offset of the renderer's part of the light map

    /// The box round the visible shape, in the world.
    virtual Bounds WorldBounds() const = 0;
    /// Whether a camera showed it in the last frame.
    bool IsSeen() const { return m_isSeen; }

    /// Brings the shape up to date, once a frame after all updates.
    virtual void Prepare() {}
    virtual Shape GetShape() = 0;

    /// The enabled renderers on active nodes.
    static std::span<Renderer* const> All();

    // Overrides call these.
    void OnEnable() override;
    void OnDisable() override;

private:
    friend void UpdateView();

    std::vector<std::shared_ptr<Material>> m_materials;
    std::vector<std::shared_ptr<Material>> m_own; // those of m_materials that are copies for this renderer
    bool m_isSeen = false;
};

/// The box round the corners of another box that was moved by a matrix.
Bounds Moved(const Bounds& box, const Matrix4& place);

} // namespace zolt::host
