// The minimap for scripts, which see its parts as one class.

#include "feed/records/ShowRecords.h"
#include "host/draw/Camera.h"
#include "hud/HudBinding.h"
#include "hud/minimap/UIMinimap.h"
#include "match/units/GeUnit.h"
#include "script/binding/PartBinding.h"

namespace zolt {

namespace {

using M = UIMinimap;

void UpdateCampOfUnit(M& map, const GeUnit& unit) { map.Icons.UpdateCamp(unit); }
void UpdateCampOfPoint(M& map, const BeShareMapPointData& point) { map.Icons.UpdateCamp(point); }
void AddMonsterFlag(M& map, int id, uint32_t type, float x1, float y1, float x2, float y2)
{
    map.Icons.AddMonsterFlag(id, type, x1, y1, x2, y2);
}
void AddCampFlag(M& map, const MonsterPointConfig& camp) { map.Icons.AddMonsterFlag(camp); }
void SetCameraFocus(M& map, float x, float y) { map.Input.SetCameraFocus(x, y); }
void FocusOnPointer(M& map, const host::PointerEvent& event) { map.Input.SetCameraFocus(event); }
Vector3 MapPointToWorld(M& map, float x, float y) { return map.MapToWorldPosition({x, y}); }
Vector2 LimitPos(M& map, Vector2 boxPoint) { return map.Input.LimitPos(boxPoint); }

/// Whether a rectangle holds the point. The UI's space is the screen's, so the camera plays no part.
bool ScreenToRectPoint(M&, const host::RectTransform& rect, Vector2 screenPoint, host::Camera*,
                       Vector2& rectPoint)
{
    rectPoint = rect.ScreenToLocal(screenPoint).value_or(Vector2());
    return rect.ContainsScreenPoint(screenPoint);
}
bool ScreenToMapPoint(M& map, Vector2 screenPoint, host::Camera* camera, Vector2& boxPoint)
{
    return ScreenToRectPoint(map, map.Input.MapBox(), screenPoint, camera, boxPoint);
}

/// The point of the map that is nearest to the pointer, on the screen.
Vector3 FixedDragPos(M& map, const host::PointerEvent& event)
{
    const Rect box = map.Input.MapBox().ScreenBounds();
    return {std::clamp(event.position.x, box.x, box.x + box.width),
            std::clamp(event.position.y, box.y, box.y + box.height), 0};
}

// For controls, which hand over their node
void UpdateMapMode(M& map, host::Node*) { map.UpdateMapMode(); }
void OnCloseBigMap(M& map, host::Node*) { map.GotoSmallModel(); }
void OnClck_BtnSignal(M& map, host::Node*) { map.Input.OnClck_BtnSignal(); }
void OpenGameSettingUI(M& map, host::Node*) { map.OpenGameSettingUI(); }

} // namespace

void BindMinimap(LuaMachine& lua)
{
    Class<UIMapMode>(lua, "UIMinimap.UIMapMode").Members<UIMM_Small, UIMM_Big, UIMM_Jump, UIMM_Cast>();
    Class<ClickMode>(lua, "UIMinimap.ClickMode").Members<ClickMode::Normal, ClickMode::Signal>();

    using Icons = MinimapIcons;
    using Effects = MinimapEffects;
    using Input = MinimapInput;
    Class<M, UIBase> map(lua, "UIMinimap");
    map.Members<&M::OnMapData, &M::WorldToMapPosition, &M::GetMapUIWidth, &M::GetMapUIHeight, &M::GetMapMode,
                &M::SetMapMode, &M::GotoSmallModel, &M::UpdateMapMode, &M::Lua_Guide_OnSetMapModeCallback,
                &M::ShowMapRaw, &M::CloseFog, &M::OnChangeMiniMap, &M::kWidth, &M::kHeight, &M::kSmallScale,
                &OnCloseBigMap, &OnClck_BtnSignal, &OpenGameSettingUI, &LimitPos, &FixedDragPos>()
        .Overloads<&ScreenToMapPoint, &ScreenToRectPoint>("ScreenToMapPoint")
        .Overloads<&AddCampFlag, &AddMonsterFlag>("AddMonsterFlag")
        .Overloads<&SetCameraFocus, &FocusOnPointer>("SetCameraFocus")
        .Member<&UpdateMapMode>("OnClickBigZoom")
        .Member<&UpdateMapMode>("OnClickMaskEvent")
        .Overloads<&M::MapToWorldPosition, &MapPointToWorld>("MapToWorldPosition")
        .Overloads<&UpdateCampOfUnit, &UpdateCampOfPoint>("UpdateCamp")
        .Overloads<&UIBase::Show, &ThroughPart<M, &M::Icons, &Icons::SetObservationTargetActive>::Call>(
            "Show")
        .Overloads<&ThroughPart<M, &M::Effects, &Effects::ShowOnUnit>::Call,
                   &ThroughPart<M, &M::Effects, &Effects::ShowAtPoint>::Call>("ShowMiniMapEffect")
        .Overloads<overload<int, std::string_view, float>(&M::AddMiniMapEffect),
                   overload<Vector2, std::string_view, float>(&M::AddMiniMapEffect)>("AddMiniMapEffect")
        .Members<&M::RectTranDataCopy>();
    AddPartMethods<&M::Icons, &Icons::AddObservationTarget, &Icons::DelObservationTarget,
                   &Icons::SetObservationTargetActive, &Icons::UpdateObservationTargetPos,
                   &Icons::UpdateTypeID, &Icons::AddTaskFlag, &Icons::UpdateTaskFlag, &Icons::EnableCilckIcon,
                   &Icons::ShowMonsterFlag>(map);
    AddPartMethods<&M::Effects, &Effects::ShowMiniMapEffectByMapPosition, &Effects::ShowSignalEffect,
                   &Effects::MiniMapIndicator, &Effects::CancelMiniMapIndicator,
                   &Effects::OnShowTaskFindFlag>(map);
    AddPartMethods<&M::Input, &Input::OnMoveBegin, &Input::OnPointerDown_MapImage,
                   &Input::OnPointerUp_MapImage, &Input::OnMapImageDrag, &Input::OnClick_MapImage,
                   &Input::DragBeginMoveMap, &Input::DragMoveMap, &Input::DragEndMoveMap, &Input::ShowSignal,
                   &Input::UpdateSeleteImage, &Input::OnClickIcon>(map);
}

} // namespace zolt
