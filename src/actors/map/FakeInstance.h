#pragma once

#include "actors/animation/MatrixBatches.h"
#include "actors/map/BatchIO.h"
#include "core/events/Subscriptions.h"
#include "host/draw/CullingGroup.h"

namespace zolt {

/// Draws the objects of a baked grid without a node for each: those in the cells that a camera sees, by
/// template, many with each draw.
class FakeInstance : public host::Component
{
public:
    static constexpr size_t kBatchSize = 80;
    static void Describe(host::ComponentType& type);

    std::shared_ptr<BatchIO> BIO;
    /// The main camera, or one that is there only to say what is seen: that one shows nothing from here on.
    Ref<host::Camera> MainCamera;
    float CullSphereScaling = 0;   // widens the cells along x
    bool IsShadow = false;         // follows each change of the game's quality
    bool _Debug = false;           // draws all cells
    bool bDebugNoInstance = false; // draws as a device without instancing does

    /// Null gives the template its own material back.
    void ReplaceMaterial(std::string_view strAssetName, std::shared_ptr<host::Material> material);
    /// On a device without instancing, objects whose y and z are the x and y of one of these are left out.
    void SetHideMask(std::vector<Vector3> points);

    void OnStart() override;
    void OnLateFrame() override;

private:
    /// All objects of one template. One that is missing keeps its place, without a mesh.
    struct Batch
    {
        std::string strAssertName;
        MatrixBatches batches;
        std::shared_ptr<host::Mesh> mesh{};
        std::vector<std::shared_ptr<host::Material>> ownMaterials{};
        std::vector<std::shared_ptr<host::Material>> materials{}; // that it is drawn with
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
    bool m_isGathered = false;    // since what is seen has changed
    std::vector<Vector3> m_hidePoints;
    Subscriptions m_events;
};

} // namespace zolt
