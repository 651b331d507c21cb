#pragma once

#include "host/art/Material.h"
#include "host/art/Texture.h"
#include "host/ui/MeshBuilder.h"
#include "host/ui/ShapeCut.h"
#include "host/ui/UiComponent.h"

#include <memory>

namespace zolt::host {

/// Something to see on a rectangle, one a node. Derived classes fill its mesh; what changes is marked,
/// and brought up to date once a frame, after all updates and the layout.
class Graphic : public UiComponent
{
public:
    static void Describe(ComponentType& type);

    Color GetColor() const { return m_color; }
    virtual void SetColor(Color color);

    /// The default material where it has none of its own.
    virtual const std::shared_ptr<Material>& GetMaterial() const;
    void SetMaterial(std::shared_ptr<Material> material);
    static const std::shared_ptr<Material>& DefaultMaterial();

    /// Catches touches on its rectangle, whether there is something to see or not.
    bool touchable = true;
    /// Times all colours of the graphic, without a new mesh. Controls show their state with it.
    Color tint;

    /// Marks the mesh, or the material and texture.
    virtual void VerticesChanged();
    virtual void MaterialChanged();
    void AllChanged();

    /// Fills an empty mesh: here with the whole rectangle in the graphic's colour. May find that material or
    /// texture have changed.
    virtual void FillMesh(MeshBuilder& mesh);
    /// The picture on the mesh; nothing stands for plain white.
    virtual std::shared_ptr<Texture> GetTexture() const { return {}; }
    /// Its mesh is sharp only where the node stands on a whole pixel, so it is drawn at the nearest one.
    virtual bool StandsOnPixels() const { return false; }

    /// Brings everything that is marked up to date now.
    void Rebuild();
    /// The same for all graphics on active nodes, once a frame.
    static void RebuildAll();

    /// By the canvas, once a frame: the mask with a shape that the graphic lies in, or null.
    void CutTo(const Mask* mask);

    // What there is to draw, as it was last brought up to date.

    const MeshBuilder& DrawnMesh() const { return m_cut ? m_cut->Mesh() : m_mesh; }
    uint32_t MeshVersion() const { return m_meshVersion; } // another one for each new mesh
    const std::shared_ptr<Material>& DrawnMaterial() const { return m_drawnMaterial; }
    const std::shared_ptr<Texture>& DrawnTexture() const { return m_drawnTexture; }

    // Overrides call these.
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
    uint32_t m_meshVersion = 1;
    uint32_t m_fillCount = 0;
    std::unique_ptr<ShapeCut> m_cut;
    Rect m_meshRect; // that it was filled for
    std::shared_ptr<Material> m_drawnMaterial;
    std::shared_ptr<Texture> m_drawnTexture;
};

/// Changes the mesh of the graphic on the same node each time after it was filled.
class MeshModifier : public UiComponent
{
public:
    virtual void ModifyMesh(MeshBuilder& mesh) = 0;

    // Overrides call these.
    void OnEnable() override { TellGraphic(); }
    void OnDisable() override { TellGraphic(); }

protected:
    void TellGraphic();
};

/// Catches touches and shows nothing.
class TouchArea : public Graphic
{
public:
    void VerticesChanged() override {}
    void MaterialChanged() override {}
    void FillMesh(MeshBuilder&) override {}
};

} // namespace zolt::host
