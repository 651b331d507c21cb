#pragma once

#include "host/art/Material.h"
#include "host/art/Texture.h"
#include "host/ui/MeshBuilder.h"
#include "host/ui/ShapeCut.h"
#include "host/ui/UiComponent.h"

#include <memory>

namespace zolt::host {

/// Base of everything that is visible on a rectangle, at most one on a node. Derived classes fill its mesh.
/// Changes are only marked; the mesh is rebuilt once a frame, after all updates and the layout.
class Graphic : public UiComponent
{
public:
    static void Describe(ComponentType& type);

    Color GetColor() const { return m_color; }
    virtual void SetColor(Color color);

    /// The graphic's own material, or the default one.
    virtual const std::shared_ptr<Material>& GetMaterial() const;
    void SetMaterial(std::shared_ptr<Material> material);
    static const std::shared_ptr<Material>& DefaultMaterial();

    /// Whether the rectangle receives touches, also where nothing is visible.
    bool touchable = true;
    /// Factor for all colours of the graphic, which needs no new mesh. Controls show their state with it.
    Color tint;

    /// These mark the mesh, or the material and texture, as changed.
    virtual void VerticesChanged();
    virtual void MaterialChanged();
    void AllChanged();

    /// Fills an empty mesh. This one adds the whole rectangle in the graphic's colour. Overrides may call
    /// MaterialChanged.
    virtual void FillMesh(MeshBuilder& mesh);
    /// The texture of the mesh; null is plain white.
    virtual std::shared_ptr<Texture> GetTexture() const { return {}; }
    /// Whether the mesh is sharp only at a whole pixel. It is then drawn at the nearest one.
    virtual bool StandsOnPixels() const { return false; }

    /// Updates at once what is marked as changed.
    void Rebuild();
    /// The same for all graphics on active nodes. Called once a frame.
    static void RebuildAll();

    /// Called by the canvas once a frame, with the innermost mask above that has a shape, or null.
    void CutTo(const Mask* mask);

    // What is to be drawn, as of the last Rebuild.

    const MeshBuilder& DrawnMesh() const { return m_cut ? m_cut->Mesh() : m_mesh; }
    const Bounds& MeshBounds() const { return m_meshBounds; } // in the space of the rectangle
    uint32_t MeshVersion() const { return m_meshVersion; }    // changes with each new mesh
    const std::shared_ptr<Material>& DrawnMaterial() const { return m_drawnMaterial; }
    const std::shared_ptr<Texture>& DrawnTexture() const { return m_drawnTexture; }

    // Overriding functions must call these.
    void OnEnable() override;
    void OnDisable() override;
    void OnRectChanged() override { VerticesChanged(); }

private:
    void WaitForRebuild();
    void RebuildMesh();

    Color m_color;
    std::shared_ptr<Material> m_material;

    bool m_verticesAreOld = true;
    bool m_materialIsOld = true;
    bool m_isWaiting = false;
    MeshBuilder m_mesh;
    Bounds m_meshBounds;
    uint32_t m_meshVersion = 1;
    uint32_t m_fillCount = 0;
    std::unique_ptr<ShapeCut> m_cut;
    Rect m_meshRect; // for which the mesh was filled
    std::shared_ptr<Material> m_drawnMaterial;
    std::shared_ptr<Texture> m_drawnTexture;
};

/// Changes the mesh of the graphic on the same node each time that it was filled.
class MeshModifier : public UiComponent
{
public:
    virtual void ModifyMesh(MeshBuilder& mesh) = 0;
    /// Whether it adds copies of the whole mesh. Those that do come after the others.
    virtual bool CopiesMesh() const { return false; }

    // Overriding functions must call these.
    void OnEnable() override { TellGraphic(); }
    void OnDisable() override { TellGraphic(); }

protected:
    void TellGraphic();
};

/// Receives touches and shows nothing.
class TouchArea : public Graphic
{
public:
    void VerticesChanged() override {}
    void MaterialChanged() override {}
    void FillMesh(MeshBuilder&) override {}
};

} // namespace zolt::host
