#include "app/scripts/UtilForLua.h"

#include "base/math/Angles.h"
#include "core/nodes/FeGraph.h"
#include "feed/model/MatchFacts.h"
#include "host/system/Device.h"
#include "host/tween/Tween.h"
#include "host/ui/RectTransform.h"
#include "match/camera/CameraManager.h"
#include "match/registry/MatchUnits.h"

namespace zolt::UtilForLua {

namespace {

float Squared(int radius) { return static_cast<float>(radius) * static_cast<float>(radius); }

} // namespace

bool IsInUnitArea(int unit, int other, int radius)
{
    return AreWithin(unit, other, static_cast<float>(radius));
}

bool IsUnitInHome(int id, int radius)
{
    const GeUnit* unit = FindUnit(id);
    if (!unit) return true;
    Vector2 home;
    return RaceData().GetUnitHomePos(unit, home) &&
           GetDistance2(home.x, home.y, unit->GetDisplayX(), unit->GetDisplayY()) < Squared(radius);
}

Vector3 GetWorldPostion2UI(const GeUnit& unit)
{
    const Vector3 head = Common::ParseLogic2VantorCoordinate(unit.GetDisplayPosition()) +
                         Vector3{0, unit.GetUnitHPBarHeight(), 0};
    const Vector3 onScreen = FeGraph::_3Dto2D(CameraManager::Instance().GetMainCamera(), head);
    return {onScreen.x, onScreen.y, 0}; // the UI's space counts in pixels
}

void PlayerIconEffect(host::Node& icon, float seconds, int from, int to, Handler<> onArrival)
{
    const Vector3 start = GetWorldPostion2UI(need(FindUnit(from), "unit that an icon leaves"));
    const Vector3 end = GetWorldPostion2UI(need(FindUnit(to), "unit that an icon flies to"));
    const Vector3 way = end - start;
    const Vector3 bend = way.y > 0 ? Vector3{0.25f, 0.75f, 0} : Vector3{0.75f, -0.25f, 0};
    const Vector3 points[] = {start, start + way * bend, end};
    icon.SetPosition(start);
    icon.SetActive(true);
    host::Tween::Play(MoveAlong(icon, host::TweenPath(points, host::TweenPath::Kind::CatmullRom), seconds,
                                host::Ease::Linear),
                      {.onComplete = std::move(onArrival)});
}

void SetPlayerTitlePos(const host::Node* body, host::RectTransform* title, float height,
                       const host::RectTransform& parent, const host::Camera* camera)
{
    constexpr float kMargin = 100;
    if (!body || !title) return;
    const Vector3 point = need(camera, "main camera").WorldToScreen(body->Position() + Vector3{0, height, 0});
    const Rect around{-kMargin, -kMargin, static_cast<float>(host::thisDevice.screenWidth) + 2 * kMargin,
                      static_cast<float>(host::thisDevice.screenHeight) + 2 * kMargin};
    const bool isShown = around.Contains({point.x, point.y});
    if (const auto local = parent.ScreenToLocal({point.x, point.y}); isShown && local)
        title->SetAnchoredPosition(*local);
    title->Owner().SetActive(isShown);
}

} // namespace zolt::UtilForLua
