#include "actors/map/FakeInstance.h"

#include "core/events/Events.h"
#include "core/log/Q7Debug.h"
#include "core/nodes/Common.h"
#include "core/settings/QualityControllerMgr.h"
#include "host/draw/MeshRenderer.h"
#include "host/scene/Template.h"
#include "host/system/Device.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr std::string_view kCombinedShader = "StaticBatch";
constexpr int kMostCombined = 32; // the maximum number of matrices in the shader

std::string_view PathOf(std::string_view name) { return name.substr(0, name.find('.')); }

} // namespace

void FakeInstance::Describe(host::ComponentType& type)
{
    using Self = FakeInstance;
    type.Add<&Self::BIO>("BIO").Add<&Self::MainCamera>("MainCamera").Add<&Self::IsShadow>("IsShadow");
    type.Add<&Self::CullSphereScaling>("CullSphereScaling");
    type.Add<&Self::_Debug>("_Debug").Add<&Self::bDebugNoInstance>("bDebugNoInstance");
}

void FakeInstance::OnStart()
{
    if (!MainCamera) return Q7Debug::LogError("must set Camera");
    if (!MainCamera->isMain) MainCamera->SetEnabled(false);
    if (!BIO || !BIO->IsPreFab) return;

    ReCreateInstance();
    for (const QuadtreeNode& cell : BIO->NodeArray)
        AddCell(cell);
    m_culling.camera = MainCamera;
    m_culling.onChange = [this](size_t, bool) { m_isGathered = false; };
    m_events.Add(events::UpdateQualityLevel,
                 [this] { IsShadow = QualityControllerMgr::GetGameQuality() == EGameQuality::High; });
}

void FakeInstance::ReCreateInstance()
{
    if (!m_batches.empty() || !BIO) return;
    m_isInstancing = host::thisDevice.hasInstancing && !bDebugNoInstance;
    for (const std::string& name : m_isInstancing ? BIO->ListOrgPreFabName : BIO->ListAssetName)
        m_batches.push_back(MakeBatch(PathOf(name)));
}

FakeInstance::Batch FakeInstance::MakeBatch(std::string_view name) const
{
    const size_t size =
        m_isInstancing ? kBatchSize : static_cast<size_t>(std::clamp(BIO->BatchCount, 1, kMostCombined));
    Batch batch{std::string(name), MatrixBatches(size)};
    const auto model = Common::ResourceLoad<host::Template>(name);
    const host::MeshRenderer* renderer =
        model ? model->Root().GetInChildren<host::MeshRenderer>(true) : nullptr;
    if (!model) {
        Q7Debug::LogErrorFormat(m_isInstancing ? "{0} lost" : "{0} lost!!!!!!", name);
    } else if (!renderer || !renderer->mesh) {
        Q7Debug::LogError("don't find MeshRenderer");
    } else {
        batch.mesh = m_isInstancing ? renderer->mesh : RepeatMesh(*renderer->mesh, size);
        batch.ownMaterials = renderer->Materials();
        UseMaterials(batch, nullptr);
    }
    return batch;
}

void FakeInstance::UseMaterials(Batch& batch, const std::shared_ptr<host::Material>& replacement) const
{
    batch.materials = batch.ownMaterials;
    for (std::shared_ptr<host::Material>& material : batch.materials) {
        if (replacement) material = replacement;
        if (m_isInstancing || !material) continue;
        material = std::make_shared<host::Material>(*material);
        material->SetShader(kCombinedShader);
    }
}

// The sphere is enlarged to contain the cell's objects. Otherwise those in the corners would disappear at the
// edge of the picture.
void FakeInstance::AddCell(const QuadtreeNode& cell)
{
    const Vector3 offset{static_cast<float>(cell.xIndex) * (BIO->Radius + CullSphereScaling), 0,
                         static_cast<float>(cell.yIndex) * BIO->Radius};
    host::Sphere& sphere =
        m_culling.spheres.emplace_back(host::Sphere{BIO->vBSPos + offset * 2, BIO->Radius});
    std::vector<Object>& objects = m_cells.emplace_back();
    for (const LeafNode& leaf : cell.LN) {
        const auto batch = static_cast<size_t>(leaf.iAssetIndex);
        if (batch >= m_batches.size() || !m_batches[batch].mesh) continue;
        objects.push_back({batch, Matrix4::Place(leaf.vPos, leaf.Rot, leaf.vScale)});
        const Bounds box = host::Moved(m_batches[batch].mesh->bounds, objects.back().place);
        sphere.radius = std::max(sphere.radius, Distance(sphere.center, box.center) + Length(box.extents));
    }
}

void FakeInstance::ReplaceMaterial(std::string_view assetName, std::shared_ptr<host::Material> material)
{
    ReCreateInstance(); // the caller may have started before this component
    const auto batch = std::ranges::find(m_batches, PathOf(assetName), &Batch::strAssertName);
    if (batch != m_batches.end()) UseMaterials(*batch, material);
}

void FakeInstance::SetHideMask(std::vector<Vector3> points)
{
    m_hidePoints = std::move(points);
    m_isGathered = false;
}

bool FakeInstance::IsHideMask(const Matrix4& place) const
{
    const Vector3 key{place.m[13], place.m[14], 0};
    return std::ranges::any_of(m_hidePoints, [key](Vector3 point) { return Distance(point, key) < 0.001f; });
}

void FakeInstance::Gather()
{
    for (Batch& batch : m_batches)
        batch.batches.places.clear();
    for (size_t cell = 0; cell < m_cells.size(); ++cell) {
        if (!_Debug && !m_culling.IsSeen(cell)) continue;
        for (const Object& object : m_cells[cell])
            if (m_isInstancing || !IsHideMask(object.place))
                m_batches[object.batch].batches.places.push_back(object.place);
    }
}

void FakeInstance::OnLateFrame()
{
    if (!std::exchange(m_isGathered, true)) Gather();
    for (Batch& batch : m_batches) {
        batch.batches.castsShadows = IsShadow && m_isInstancing;
        if (m_isInstancing)
            batch.batches.Draw(batch.mesh, batch.materials);
        else
            batch.batches.DrawCombined(batch.mesh, batch.materials);
    }
}

} // namespace zolt
