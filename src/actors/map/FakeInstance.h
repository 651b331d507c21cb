#pragma once

#include "actors/animation/MatrixBatches.h"
#include "actors/map/BatchIO.h"
#include "core/events/Subscriptions.h"
#include "host/draw/CullingGroup.h"

namespace zolt {

/// Draws the objects of a baked grid without a node for each. It draws the cells that a camera sees, with
/// many objects of a template in each draw.
class FakeInstance : public host::Component
{
public:
    static constexpr size_t kBatchSize = 80;
    static void Describe(host::ComponentType& type);

    std::shared_ptr<BatchIO> BIO;
    /// The main camera, or one that is used only to find the visible cells. Such a camera doesn't draw
    /// anything any more.
    Ref<host::Camera> MainCamera;
    float CullSphereScaling = 0;   // widens the cells along x
    bool IsShadow = false;         // changes with the game's quality
    bool _Debug = false;           // draws all cells
    bool bDebugNoInstance = false; // draws as on a device without instancing

    /// Replaces a template's material. Null restores its own.
    void ReplaceMaterial(std::string_view assetName, std::shared_ptr<host::Material> material);
    /// On a device without instancing, hides the objects whose y and z are the x and y of one of these
    /// points.
    void SetHideMask(std::vector<Vector3> points);

    void OnStart() override;
    void OnLateFrame() override;

private:
    /// All objects of one template. A missing template has an entry without a mesh.
    struct Batch
    {
        std::string strAssertName;
        MatrixBatches batches;
        std::shared_ptr<host::Mesh> mesh{};
        std::vector<std::shared_ptr<host::Material>> ownMaterials{};
        std::vector<std::shared_ptr<host::Material>> materials{}; // the materials for drawing
    };
    struct Object
    {
        size_t batch;
        Matrix4 place;
    };

    void ReCreateInstance();
    Batch MakeBatch(std::string_view name) const;
    void UseMaterials(Batch& batch, const std::shared_ptr<host::Material>& replacement) const;
    void AddCell(const QuadtreeNode& cell);
    bool IsHideMask(const Matrix4& place) const;
    void Gather();

    bool m_isInstancing = false;
    std::vector<Batch> m_batches;
    std::vector<std::vector<Object>> m_cells;
    host::CullingGroup m_culling; // a sphere for each cell
    bool m_isGathered = false;    // false after the visible cells have changed
    std::vector<Vector3> m_hidePoints;
    Subscriptions m_events;
};

} // namespace zolt
