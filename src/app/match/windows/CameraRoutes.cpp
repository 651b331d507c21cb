// The window messages that move the camera of the match.

#include "app/match/windows/MatchWindows.h"
#include "core/events/Raise.h"
#include "feed/link/DllInterfaceMgr.h"
#include "feed/model/MatchFacts.h"
#include "match/camera/FeGamera.h"
#include "match/camera/GeRaceCamera.h"
#include "script/CallLuaFunctions.h"

namespace zolt {

namespace {

/// The duration of a command. One that has ended already still runs for a millisecond.
float Duration(const WindowMessage& message) { return static_cast<float>(std::max(Remaining(message), 1)); }

void Remove(int priority) { GeRaceCamera::Instance().RemoveCommandByPriority(priority); }

template<class Command, class... Arguments>
void Push(Arguments... arguments)
{
    GeRaceCamera::Instance().PushCommand(std::make_shared<Command>(arguments...));
}

void Set(WindowMessage& message)
{
    if (message.iUnitID != -1 && message.iUnitID != RaceData().GetLocalPlayerIndex()) return;
    Remove(CameraPriority::Follow);
    if (message.bRemove) return;
    if (message.iResID >= 1) return RaceData().SetCurrentControlCamera(message.iResID);
    Remove(CameraPriority::BindPosition);
    Push<BindPosCameraCommand>(std::make_shared<CameraBindPosition>(message.fValue1, message.fValue2));
}

void Reset(WindowMessage&)
{
    CallLuaFunctions::SendWatchPoint(0, 0);
    RaceData().SetCurWatchPoint(0, 0);
    RaceData().SetCurrentControlCamera(RaceData().GetSelfUnit());
    FeGamera::Instance().ResetCameraHeight();
}

void Fly(WindowMessage& message)
{
    const float distance = FeGamera::Instance().CurDistance;
    const bool hasDistances = message.iResID != 0 && message.iSkillID != 0;
    const Vector3 from{message.fValue1, message.fValue2,
                       hasDistances ? static_cast<float>(message.iResID) : distance};
    const Vector3 to{message.fValue3, message.fValue4,
                     hasDistances ? static_cast<float>(message.iSkillID) : distance};
    Remove(CameraPriority::Move);
    Push<MoveCameraCommand>(from, to, Duration(message));
}

void MoveTo(WindowMessage& message)
{
    Remove(CameraPriority::BindPosition);
    const auto move =
        std::make_shared<TweenCameraCommand>(message.fValue1, message.fValue2, Duration(message), true);
    move->Priority = CameraPriority::Move;
    GeRaceCamera::Instance().PushCommand(move);
}

void Zoom(WindowMessage& message)
{
    const float current = FeGamera::Instance().CurDistance;
    const float usual = FeGamera::Instance().DefaultDistance;
    const bool isReset = message.iValue1 == 1 && message.fValue2 == 0;
    if (message.iValue1 != 0 && !isReset)
        return Push<ZoomHeightCameraCommand>(current, message.fValue2, Duration(message), true);

    Remove(CameraPriority::ZoomHeight);
    if (isReset) return CallLuaFunctions::InitCameraHeight(RaceData().GetRaceMapID());
    if (message.fValue2 < 0) return Push<ZoomHeightCameraCommand>(current, usual, Duration(message), false);
    const float start = usual + message.fValue1;
    Push<ZoomHeightCameraCommand>(start, start + message.fValue2, Duration(message), false);
}

void Rotate(WindowMessage& message)
{
    Remove(CameraPriority::Rotate);
    Push<RotateCameraCommand>(message.iUnitID, Duration(message), message.iID > 0, message.fValue1,
                              message.iResID > 0, message.fValue2);
}

/// Whether a shake shows. With a range it shows only near its point, and only if the own camp sees that
/// point.
bool IsFelt(const WindowMessage& shake)
{
    if (shake.iResID <= 0) return true;
    const Vector3 focus = FeGamera::Instance().GetFoucsPos();
    const Vector2 way{focus.x - shake.fValue1, focus.y - shake.fValue2};
    const auto reach = static_cast<float>(shake.iResID);
    return Dot(way, way) <= reach * reach &&
           DllInterfaceMgr::GeVisionMgr_IsInSight2(RaceData().GetSelfCamp(), shake.fValue1, shake.fValue2);
}

void Shake(WindowMessage& message)
{
    if (!GlobalData().GetSettingCameraShake() || !IsFelt(message)) return;
    Remove(CameraPriority::Shake);
    Push<ShakeCameraCommand>(static_cast<float>(message.iID), Duration(message));
}

void Lock(WindowMessage& message)
{
    FeGamera& camera = FeGamera::Instance();
    camera.SetCameraLimitLock(message.iID, message.fValue3, message.fValue4, message.fValue1,
                              message.fValue2);
    const GeRaceCamera& commands = GeRaceCamera::Instance(); // focuses only when the hero moves
    camera.FollowLock({commands.GetCurrentX(), commands.GetCurrentY()});
    Raise(events::ChangeMiniMap, message.kDebugStr);
}

} // namespace

void AddCameraRoutes(MatchWindows& windows)
{
    windows.Route(BWT_CAMARA_SET, Set);
    windows.Route(BWT_CAMARA_RESET, Reset);
    windows.Route(BWT_CAMARA_AToB, Fly);
    windows.Route(BWT_CAMARA_MOVE_POS, MoveTo);
    windows.Route(BWT_CAMARA_DIS, Zoom);
    windows.Route(BWT_CAMARA_ROTATE, Rotate);
    windows.Route(BWT_CAMARA_SHAKE, Shake);
    windows.Route(BWT_CAMARA_LOCK, Lock);
}

} // namespace zolt
