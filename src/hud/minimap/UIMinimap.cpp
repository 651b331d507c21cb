#include "hud/minimap/UIMinimap.h"

#include "base/math/Numbers.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "feed/model/MatchFacts.h"
#include "hud/minimap/FeMapFow.h"
#include "match/camera/FeGamera.h"
#include "script/CallLuaFunctions.h"
#include "tables/rows/MapInfoTable.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

constexpr float kSmallAlpha = 0.7f;
constexpr float kBigTouchRange = 3;

/// The size of the map in metres.
Vector2 SizeOfGround()
{
    return Vector2{DllInterfaceMgr::GetGeMapDataFloat(UDK_GEMAPDATA_WIDTH),
                   DllInterfaceMgr::GetGeMapDataFloat(UDK_GEMAPDATA_HEIGHT)} /
           100;
}

/// Lays a picture over a part of the square. Its pivot is then in the middle, so that it can be turned.
void Cover(host::RectTransform& picture, const Rect& part)
{
    picture.SetPivot({0.5f, 0.5f});
    picture.SetSize(host::Axis::Horizontal, part.width);
    picture.SetSize(host::Axis::Vertical, part.height);
    PutOnMap(picture.Owner(), part.Center());
}

/// The anchors of the two nodes may differ.
void MoveTo(const host::RectTransform& place, host::RectTransform& button)
{
    button.Owner().SetPosition(place.Owner().Position());
}

} // namespace

void UIMinimap::OnInit()
{
    using M = UIMinimap;
    Bind(m_view);
    Icons.Init(*gameObject);
    Effects.Init(*gameObject);
    Input.Init(*gameObject);
    Icons.onClick = bind<&MinimapInput::OnClickIcon>(&Input);
    Icons.onBossAdded = {this, [this](int id) {
                             if (RaceData().IsWushuangOrGuanMap()) Effects.ShowSignalEffect(id);
                         }};

    m_bigZoomPlace = m_view.zoom.button->GetRect().AnchoredPosition();
    m_bigSettingsPlace = m_view.settings->GetRect().AnchoredPosition();
    m_view.settings->onClick.Add(bind<&M::OpenGameSettingUI>(this));
    m_view.zoom.button->onClick.Add(bind<&M::UpdateMapMode>(this));
    OnClick(*m_view.maskEvent, bind<&M::UpdateMapMode>(this));
    m_view.settings->Owner().SetActive(!RaceData().IsWatching());
    m_view.zoom.button->Owner().SetActive(!RaceData().IsWatching());
    SetMapMode(m_mapMode);

    LetTouchesThrough(m_view.fog->Owner());
    if (m_view.fog->GetMaterial() == host::Graphic::DefaultMaterial())
        m_view.fog->SetMaterial(GameResource::Load<host::Material>("Materials/Materials", "MinimapFog"));
    OnFowTextureChanged(FeMapFow::Instance().GetFowMapTexture());
    if (RaceData().IsNoFogMap()) ShowMapRaw(false);
    if (const MapInfoTable* map = RaceData().GetMapInfoRes())
        ShowPicture(map->kMiniMapIcon);
    else
        Q7Debug::LogError("mapinfo is null");

    m_events.Add(events::ShowMapRaw, bind<&M::ShowMapRaw>(this));
    m_events.Add(events::GotoSmallModel, bind<&M::GotoSmallModel>(this));
    m_events.Add(events::MiniMapOnSelfCampChange, bind<&M::MiniMapOnSelfCampChange>(this));
    m_events.Add(events::ChangeMiniMap, bind<&M::OnChangeMiniMap>(this));
    if (RaceData().IsPeachForrestMap()) m_events.Add(events::CannotRelive, bind<&M::OnUnitRelive>(this));
    FeMapFow::Instance().OnFowTextureChanged.Add(bind<&M::OnFowTextureChanged>(this));
}

void UIMinimap::OnFinialize()
{
    FeMapFow::Instance().OnFowTextureChanged.Remove(bind<&UIMinimap::OnFowTextureChanged>(this));
}

void UIMinimap::AddMiniMapEffect(int unitTargetId, std::string_view effectName, float durationTime)
{
    if (auto* minimap = RaceUI<UIMinimap>())
        minimap->Effects.ShowOnUnit(unitTargetId, effectName, durationTime);
}

void UIMinimap::AddMiniMapEffect(Vector2 point, std::string_view effectName, float durationTime)
{
    if (auto* minimap = RaceUI<UIMinimap>()) minimap->Effects.ShowAtPoint(point, effectName, durationTime);
}

void UIMinimap::OnMapData()
{
    const MapInfoTable* map = RaceData().GetMapInfoRes();
    if (map && map->fMapSize.At(0, -1) != -1) {
        const Rect area{map->fMapSize.At(0), map->fMapSize.At(1), map->fMapSize.At(2), map->fMapSize.At(3)};
        m_wholeMap = MinimapGeometry::OfArea(area);
    } else {
        m_wholeMap = MinimapGeometry::Fitted(SizeOfGround());
    }
    FitToLock();
    MiniMapOnSelfCampChange();
}

/// While the camera is locked to a part of the ground, the square shows that part.
void UIMinimap::FitToLock()
{
    const FeGamera& camera = FeGamera::Instance();
    const Vector2 part =
        Vector2{camera.GetLockRight() - camera.GetLockLeft(), camera.GetLockTop() - camera.GetLockBottom()} /
        100;
    m_geometry = m_wholeMap.OfPart(part);
    PlaceFog();
    Icons.PlaceAnew();
    Effects.PlaceAnew();
    Input.PlaceAnew();
}

/// Fits the fog to the shown part of the ground. The rows of its texture run downwards.
void UIMinimap::PlaceFog()
{
    const Vector2 ground = SizeOfGround();
    if (ground.x <= 0 || ground.y <= 0) return;
    MinimapGeometry shown = WithCurrentCamera(m_geometry);
    shown.roll = std::nullopt; // the image itself is turned
    const auto onGround = [&](Vector2 boxPoint) {
        const Vector2 point = shown.ToGround(boxPoint);
        return Vector2{std::clamp(point.x, 0.0f, ground.x), std::clamp(point.y, 0.0f, ground.y)};
    };
    const Vector2 low = onGround({0, -kHeight}), high = onGround({kWidth, 0}), part = high - low;
    if (part.x <= 0 || part.y <= 0) return;

    const Vector2 corner = shown.ToMap(low), size = part * shown.scale;
    Cover(m_view.fog->GetRect(), {corner.x, corner.y, size.x, size.y});
    m_view.fog->Owner().SetLocalScale({1, -1, 1});
    m_view.fog->SetUvRect({low.x / ground.x, 1 - high.y / ground.y, part.x / ground.x, part.y / ground.y});
}

Vector2 UIMinimap::WorldToMapPosition(Vector3 worldPos) const
{
    return WithCurrentCamera(m_geometry).ToMap({worldPos.x, worldPos.z});
}

Vector3 UIMinimap::MapToWorldPosition(Vector2 boxPoint) const
{
    const Vector2 ground = WithCurrentCamera(m_geometry).ToGround(boxPoint);
    return {ground.x, 0, ground.y};
}

void UIMinimap::SetMapMode(UIMapMode mode)
{
    Raise(events::UIMinimap_SetMapMode, m_mapMode, mode);
    m_mapMode = mode;
    if (mode > UIMM_Cast) return;

    if (mode != UIMM_Jump) LayOut(mode != UIMM_Small);
    if (mode == UIMM_Small || mode == UIMM_Big) {
        m_view.jumpMapImage->SetColor({1, 1, 1, mode == UIMM_Big ? 1 : kSmallAlpha});
        m_view.heroRaycaster->SetEnabled(mode == UIMM_Big);
        m_view.monsterRaycaster->SetEnabled(mode == UIMM_Big);
    }
    guarded("Lua_Guide_OnSetMapModeCallback", Lua_Guide_OnSetMapModeCallback);
}

void UIMinimap::LayOut(bool isBig)
{
    const Vector3 scale = Vector3{1, 1, 1} * (isBig ? 1 : kSmallScale);
    m_view.mapBoxRect->SetAnchoredPosition(
        (isBig ? m_view.bigMapPlace : m_view.smallMapPlace)->AnchoredPosition());
    m_view.mapBoxRect->Owner().SetLocalScale(scale);
    m_view.background->SetLocalScale(scale);
    m_view.touchRange->SetLocalScale(Vector3{1, 1, 1} * (isBig ? kBigTouchRange : 1));
    m_view.maskEvent->SetActive(isBig);
    host::RectTransform &zoom = m_view.zoom.button->GetRect(), &set = m_view.settings->GetRect();
    if (isBig) {
        zoom.SetAnchoredPosition(m_bigZoomPlace);
        set.SetAnchoredPosition(m_bigSettingsPlace);
    } else {
        MoveTo(*m_view.smallZoomPlace, zoom);
        MoveTo(*m_view.smallSettingsPlace, set);
    }
    m_view.zoom.SetSprite(RaceSprite(isBig ? "btn_narrow" : "btn_enlarge"));
    Icons.EnableCilckIcon(isBig);
}

void UIMinimap::GotoSmallModel()
{
    if (m_mapMode == UIMM_Cast) UpdateMapMode(); // cancels the cast, which closes the map
    if (m_mapMode != UIMM_Small) SetMapMode(UIMM_Small);
}

void UIMinimap::UpdateMapMode()
{
    if (m_mapMode == UIMM_Cast)
        Raise(events::UI_Minimap_MapCastEvent, {.BoolParam = false});
    else if (m_mapMode != UIMM_Jump)
        SetMapMode(m_mapMode == UIMM_Small ? UIMM_Big : UIMM_Small);
}

void UIMinimap::ShowMapRaw(bool isShown)
{
    m_showsRaw = isShown;
    CloseFog(!isShown);
}

void UIMinimap::OnFowTextureChanged(std::shared_ptr<host::Texture> texture)
{
    if (!m_showsRaw) return;
    m_view.fog->SetEnabled(texture != nullptr);
    m_view.fog->SetTexture(std::move(texture));
}

void UIMinimap::ShowPicture(std::string_view sprite)
{
    if (auto picture = GameResource::Load<host::Sprite>("UITex/MiniMap", sprite))
        m_view.jumpMapImage->SetSprite(std::move(picture));
}

void UIMinimap::OnChangeMiniMap(std::string_view sprite)
{
    ShowPicture(sprite);
    FitToLock();
}

void UIMinimap::MiniMapOnSelfCampChange()
{
    const bool wasRolled = std::exchange(m_isRolled, RaceData().IsRaceRollCamera());
    if (!m_isRolled && !wasRolled) return;
    const Vector3 degrees{0, 0, -RaceData().GetRaceRollCameraDegree() * kDegreesPerRadian};
    Cover(m_view.jumpMapImage->GetRect(), {0, 0, kWidth, kHeight});
    m_view.jumpMapImage->Owner().SetLocalDegrees(degrees);
    m_view.fog->Owner().SetLocalDegrees(degrees);
    Icons.PlaceAnew();
    Effects.PlaceAnew();
    Input.PlaceAnew();
}

void UIMinimap::OnUnitRelive(int seat, bool cannotRelive)
{
    if (seat == RaceData().GetLocalPlayerIndex()) m_view.jumpMapImage->touchable = !cannotRelive;
}

void UIMinimap::OpenGameSettingUI() { CallLuaFunctions::GameSettingOpenUI(); }

void UIMinimap::RectTranDataCopy(host::RectTransform& selfTran, const host::RectTransform& targetTran)
{
    selfTran.SetAnchorMin(targetTran.AnchorMin());
    selfTran.SetAnchorMax(targetTran.AnchorMax());
    selfTran.SetPivot(targetTran.Pivot());
    selfTran.SetSizeDelta(targetTran.SizeDelta());
    selfTran.SetAnchoredPosition3D(targetTran.AnchoredPosition3D());
}

} // namespace zolt
