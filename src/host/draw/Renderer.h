#pragma once

#include "host/art/Material.h"
#include "host/art/Mesh.h"
#include "host/scene/Component.h"

#include <memory>
#include <span>
#include <vector>

namespace zolt::host {

/// What a renderer shows, as a painter reads it.
struct Shape
{
    std::shared_ptr<const Mesh> mesh{};       // null when there is nothing to see
    Matrix4 place{};                          // from the mesh to the world
    std::span<const Matrix4> bones{};         // of a skinned mesh: the same for what hangs on each of them
    std::shared_ptr<const Texture> texture{}; // in place of the material's main texture
    bool facesCamera = false;                 // see MeshVertex::uv2
    /// The mesh is new in every frame, lies in the world and has one group. All such of one material are
    /// drawn at once.
    bool isStreamed = false;
};

/// Something to see in the scene: it keeps what there is to draw.
class Renderer : public Component
{
public:
    static void Describe(ComponentType& type);

    /// One for each group of the mesh. Those beyond are drawn over the whole mesh once more. Others may use
    /// them too and then see their changes.
    const std::vector<std::shared_ptr<Material>>& Materials() const { return m_materials; }
    void SetMaterials(std::vector<std::shared_ptr<Material>> materials);
    /// The first one, or null.
    std::shared_ptr<Material> SharedMaterial() const;
    void SetSharedMaterial(std::shared_ptr<Material> material);
    /// The material to change for this renderer alone: a copy that takes the shared one's place when it is
    /// first asked for.
    std::shared_ptr<Material> OwnMaterial(size_t index = 0);

    bool isLeftOut = false; // by its DetailLevels
    bool castsShadows = true;
    bool receivesShadows = true;
    /// Among what is transparent, and among the canvases of the UI: higher ones lie on top.
    int sortingOrder = 0;
    int lightMap = -1;                // which of the scene's, or none
    Vector4 lightMapArea{1, 1, 0, 0}; // the share of it that the renderer takes, and where

    /// The box round what is seen, in the world.
    virtual Bounds WorldBounds() const = 0;
    /// Whether a camera showed it in the last frame.
    bool IsSeen() const { return m_isSeen; }

    /// Brings what is shown up to date, once a frame after all updates.
    virtual void Prepare() {}
    virtual Shape GetShape() = 0;

    /// The enabled ones on active nodes.
    static std::span<Renderer* const> All();

    // Overrides call these.
    void OnEnable() override;
    void OnDisable() override;

private:
    friend void UpdateView();

    std::vector<std::shared_ptr<Material>> m_materials;
    std::vector<std::shared_ptr<Material>> m_own; // those of them that are copies for this renderer
    bool m_isSeen = false;
};

/// A box round all corners of another one that was put somewhere else.
Bounds Moved(const Bounds& box, const Matrix4& place);

} // namespace zolt::host
