#include "hud/minimap/FeMapFow.h"

#include "base/flow/Clock.h"
#include "base/flow/CoroutineMgr.h"
#include "base/flow/TaskMsg.h"
#include "base/math/Numbers.h"
#include "core/frame/GameThreadMgr.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "feed/model/MatchFacts.h"
#include "host/draw/FrameDraws.h"
#include "host/draw/MeshRenderer.h"
#include "match/camera/FeGamera.h"
#include "match/units/GeUnit.h"

namespace zolt {

namespace {

constexpr float kMetresPerCell = 0.64f;
constexpr float kQuadHeight = 2; // metres
constexpr float kMargin = 20;

using Corners = std::array<Vector2, 4>;

int64_t NowInMilliseconds() { return toInt<int64_t>(Clock::time * 1000); }

bool IsCellInSight(int camp, float x, float y)
{
    const auto cell = [](float at) { return toInt(std::floor(at)) / FeMapFow::kCellSize; };
    return DllInterfaceMgr::GeVisionMgr_IsInSight3(cell(x), cell(y), camp);
}

/// A copy of a material. Logs an error and returns null when it is missing.
std::shared_ptr<host::Material> CopyMaterial(std::string_view name)
{
    const auto source = GameResource::Load<host::Material>("Materials/Materials", name);
    if (source) return std::make_shared<host::Material>(*source);
    Q7Debug::LogErrorFormat("the fog's material {0} is missing", name);
    return nullptr;
}

host::Node& MakeQuad(const Corners& corners, std::shared_ptr<host::Material> material, host::Node* parent)
{
    constexpr Corners kUvs{{{0, 1}, {1, 1}, {0, 0}, {1, 0}}};
    constexpr Color kColors[] = {{1, 1, 1, 1}, {1, 0, 0, 1}, {0, 0, 1, 1}, {0, 1, 0, 1}};
    const auto mesh = std::make_shared<host::Mesh>();
    for (size_t i = 0; i < corners.size(); ++i) {
        host::MeshVertex& vertex = mesh->vertices.emplace_back();
        vertex.position = {corners[i].x, kQuadHeight, corners[i].y};
        vertex.uv = kUvs[i];
        vertex.color = kColors[i];
        vertex.tangent = {1, 0, 0, -1};
    }
    mesh->groups = {{0, 2, 1, 1, 2, 3}};
    mesh->UpdateNormals();
    mesh->UpdateBounds();

    host::Node& quad = host::Node::Create("MapFowShowMesh", parent);
    auto& renderer = quad.Add<host::MeshRenderer>();
    renderer.mesh = mesh;
    renderer.castsShadows = renderer.receivesShadows = false;
    renderer.SetSharedMaterial(std::move(material));
    return quad;
}

/// The quads around a map: at its far, right, near and left side.
std::array<Corners, 4> MarginsRound(float w, float h)
{
    constexpr float m = kMargin;
    return {Corners{{{-m, h}, {w + m, h}, {-m, h + m}, {w + 2 * m, h + m}}},
            Corners{{{w, 0}, {w + m, 0}, {w, h}, {w + m, h}}},
            Corners{{{-m, -m}, {w + 2 * m, -m}, {-m, 0}, {w + 2 * m, 0}}},
            Corners{{{-m, 0}, {0, 0}, {-m, h}, {0, h}}}};
}

/// Copies the own camp's vision. Does nothing when the library has none.
void CopyOwnVision(std::span<uint8_t> vision)
{
    void* lent = nullptr;
    const auto cells = static_cast<int>(vision.size());
    if (DllInterfaceMgr::GeVisionMgr_GetVision(&lent, RaceData().GetSelfCamp(), cells) && lent)
        std::copy_n(static_cast<const uint8_t*>(lent), vision.size(), vision.begin());
}

} // namespace

bool FeMapFow::InitMapFow()
{
    if (RaceData().IsNoFogMap()) return false;
    if (m_buffers) return true;

    const FogGrid grid{DllInterfaceMgr::GetMapNavGridNumWidth(), DllInterfaceMgr::GetMapNavGridNumHeight()};
    if (grid.width <= 0 || grid.height <= 0) return false;

    const auto cells = static_cast<size_t>(grid.width) * static_cast<size_t>(grid.height);
    m_buffers = std::make_shared<Buffers>(
        Buffers{grid, std::vector<uint8_t>(cells), std::vector<uint8_t>(cells * kFogBytesPerTexel)});
    CreateMapFowTexture();
    CreateMapFowMesh();
    return true;
}

void FeMapFow::CreateMapFowTexture()
{
    const FogGrid& grid = m_buffers->grid;
    for (auto& texture : m_fowMemTexture) {
        texture = std::make_shared<host::Texture>(grid.width, grid.height, host::TextureFormat::Rgb8);
        texture->SetPixels(m_buffers->texels);
    }
    m_fowRTTexture = std::make_shared<host::RenderTexture>(grid.width, grid.height);
}

void FeMapFow::CreateMapFowMesh()
{
    const auto overlay = CopyMaterial("FowAlpha"), margin = CopyMaterial("Q7FlowColor");
    m_fowMaterial = m_fowMaterialOld = CopyMaterial("Q7Flow");
    if (!overlay || !margin || !m_fowMaterial) return;

    const float w = static_cast<float>(m_buffers->grid.width) * kMetresPerCell;
    const float h = static_cast<float>(m_buffers->grid.height) * kMetresPerCell;
    overlay->SetMainTexture(m_fowRTTexture);
    m_fowMeshObj = &MakeQuad({{{0, 0}, {w, 0}, {0, h}, {w, h}}}, overlay, nullptr);
    for (const Corners& corners : MarginsRound(w, h))
        MakeQuad(corners, margin, m_fowMeshObj.Get());
}

void FeMapFow::Release()
{
    if (m_fowMeshObj) m_fowMeshObj->Destroy();
    m_buffers = nullptr;
    m_fowMemTexture = {};
    m_fowRTTexture = nullptr;
    m_fowMaterial = m_fowMaterialOld = m_testFowMaterial = nullptr;
}

void FeMapFow::RefreshFowData(float)
{
    if (!m_buffers || RaceData().IsNoFogMap()) return;

    const bool isDue = static_cast<float>(NowInMilliseconds() - m_fowMapUpdateTime) >= m_fowMapUpdateInterval;
    // The routine and its task hold the buffers too. Both let go of them on this thread.
    const bool isBuilding = m_buffers.use_count() > 1;
    if (isDue && !isLogicOff && !isBuilding) CoroutineMgr::Instance().Race.StartCoroutine(Build(m_buffers));
    if (!isRenderOff) RenderFow();
}

void FeMapFow::FollowCampAtOnce()
{
    if (!m_buffers || isLogicOff || m_shownCamp == RaceData().GetSelfCamp()) return;
    Buffers own{m_buffers->grid, std::vector<uint8_t>(m_buffers->vision.size()),
                std::vector<uint8_t>(m_buffers->texels.size())}; // the worker may be using m_buffers
    ReadVision(own);
    BuildFogTexels(own.grid, own.vision, own.texels);
    for (size_t texture = 0; texture < m_fowMemTexture.size() && m_buffers; ++texture)
        Upload(own); // into both textures, so that there is no fade
    if (!isRenderOff) RenderFow();
}

void FeMapFow::ReadVision(Buffers& buffers)
{
    guarded("FeMapFow.GetVision", [&] { CopyOwnVision(buffers.vision); });
    buffers.camp = RaceData().GetSelfCamp();
    buffers.grid.ownColumn = toInt(RaceData().GetSelfShowFowPosX()) / kCellSize;
    buffers.grid.ownRow = toInt(RaceData().GetSelfShowFowPosY()) / kCellSize;
}

Routine FeMapFow::Build(std::shared_ptr<Buffers> buffers)
{
    if (buffers != m_buffers) co_return;

    ReadVision(*buffers);
    // While a match loads, the camp sees nothing. Without this, that full fog would cover the map in the
    // first moments of the match.
    const auto isSeen = [](uint8_t cell) { return cell != 0; };
    buffers->hasBegun = buffers->hasBegun || std::ranges::any_of(buffers->vision, isSeen);
    if (!buffers->hasBegun) co_return;

    GameThreadMsgMgr& queues = GameThreadMsgMgr::Instance();
    const auto task =
        TaskMsg::WaitTask([buffers] { BuildFogTexels(buffers->grid, buffers->vision, buffers->texels); },
                          queues.WorkerThreadQueue, queues.MainThreadJobsQueue, "WaitGenerateVision");
    co_yield Wait::Until(task);

    if (buffers == m_buffers && !task->HasFailed()) Upload(*buffers);
}

void FeMapFow::Upload(const Buffers& buffers)
{
    m_shownCamp = buffers.camp;
    m_curFowTextureIndex = 1 - m_curFowTextureIndex;
    const auto texture = GetFowMapTexture();
    OnFowTextureChanged(texture);
    texture->SetPixels(buffers.texels);
    m_fowMapUpdateTime = NowInMilliseconds();
}

void FeMapFow::RenderFow()
{
    if (!m_fowMeshObj || !m_fowMaterial || RaceData().IsNoFogMap()) return;

    const auto w = static_cast<float>(m_buffers->grid.width), h = static_cast<float>(m_buffers->grid.height);
    const auto sinceUpload = static_cast<float>(NowInMilliseconds() - m_fowMapUpdateTime);
    const Vector3 focus = FeGamera::Instance().GetFoucsPos() / kCellSize;

    host::Material& blend = *m_fowMaterial;
    blend.Set("_fblendvalue", std::clamp(sinceUpload / m_fowInterpolateTime, 0.0f, 1.0f));
    blend.Set("_BaseTexture0", m_fowMemTexture[m_curFowTextureIndex]);
    blend.Set("_BaseTexture1", m_fowMemTexture[1 - m_curFowTextureIndex]);
    blend.Set("_BlurRadius", 1.0f);
    blend.Set("_MainTex_TexelSize", Vector4{1 / w, 1 / h, w, h});
    blend.Set("_fCenterU", focus.x / w);
    blend.Set("_fCenterV", 1 - focus.y / h);
    host::FrameDraws::Fill(m_fowRTTexture, m_fowMaterial);
}

bool FeMapFow::IsInSightClient(int playerGroup, float x, float y) const
{
    return RaceData().IsNoFogMap() || IsCellInSight(playerGroup, x, y);
}

bool FeMapFow::IsInSightClient(int playerGroup, const GeUnit& target) const
{
    constexpr float kNowhere = std::numeric_limits<float>::max();
    const int camp = target.GetCamp();
    if (RaceData().IsNoFogMap() || camp == playerGroup) return true;
    if (target.HasPureFlag(GePureFlag::NotInVision)) return false;
    if (target.HasFlag(BUF_HASINVISIBLE) && target.Sight.IsVisibleToCamp(playerGroup) == kHiddenFromCamp)
        return false;

    const float x = target.GetDisplayX(), y = target.GetDisplayY();
    if (x == kNowhere || y == kNowhere) return false;
    const bool isOnlooker = playerGroup < 1 || playerGroup > 6;
    if (!isOnlooker) return IsCellInSight(playerGroup, x, y);
    return camp < 1 || camp > 4 || IsCellInSight(camp, x, y);
}

void FeMapFow::CloseFog(bool isClosed)
{
    if (!m_fowMeshObj) return;
    m_fowMeshObj->SetActive(!isClosed);
    for (host::Node* margin : m_fowMeshObj->Children())
        margin->SetActive(!isClosed);
}

void FeMapFow::SwitchFowMaterial()
{
    if (!m_testFowMaterial) m_testFowMaterial = CopyMaterial("Q7FlowTest");
    m_fowMaterial = m_fowMaterial == m_fowMaterialOld ? m_testFowMaterial : m_fowMaterialOld;
}

void FeMapFow::SetIntervalMultiple(float multiple)
{
    if (!(multiple > 0 && multiple <= 2)) return;
    m_fowInterpolateTime = kFogInterpolateTime / multiple;
    m_fowMapUpdateInterval = kFogUpdateInterval / multiple;
}

void FeMapFow::ChangeBlurTexture(bool blursOnCPU)
{
    if (!m_fowMeshObj) return;
    m_fowMeshObj->Get<host::MeshRenderer>()->SharedMaterial()->SetMainTexture(blursOnCPU ? nullptr
                                                                                         : m_fowRTTexture);
}

bool IsInOwnSight(Vector2 point)
{
    return FeMapFow::Instance().IsInSightClient(RaceData().GetSelfCamp(), point.x, point.y);
}

bool IsInOwnSight(const GeUnit& unit)
{
    return FeMapFow::Instance().IsInSightClient(RaceData().GetSelfCamp(), unit);
}

} // namespace zolt
