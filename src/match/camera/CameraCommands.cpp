#include "match/camera/CameraCommands.h"

#include "base/math/Numbers.h"
#include "base/math/Plane.h"
#include "base/math/Random.h"
#include "feed/MatchScene.h"
#include "feed/model/GeDataMgr.h"
#include "match/camera/FeGamera.h"
#include "match/camera/GeRaceCamera.h"
#include "script/CallLuaFunctions.h"

namespace zolt {

namespace {

void Place(Vector2 point) { GeRaceCamera::Instance().SetEngineCamera(point.x, point.y); }

Vector2 CurrentPoint()
{
    const GeRaceCamera& camera = GeRaceCamera::Instance();
    return {camera.GetCurrentX(), camera.GetCurrentY()};
}

Vector2 Direction(Vector2 from, Vector2 to)
{
    const float angle = std::atan2(to.y - from.y, to.x - from.x);
    return {std::cos(angle), std::sin(angle)};
}

bool IsOver(float time, float elapsed) { return !(time > 0) || time < elapsed; }

/// Upwards for a positive angle, else downwards, even if that is the long way round.
float HeadingTowards(float heading, float angle)
{
    const float target = std::fmod(std::abs(std::trunc(angle)), 360.0f) + (angle - std::trunc(angle));
    if (angle > 0) return target > heading ? target : target + 360;
    return target <= heading ? target : target - 360;
}

} // namespace

bool FollowUnitCameraCommand::Excute(float)
{
    const MatchUnit* unit = m_bInRace ? MatchScene::Current().GetUnitByID(m_iFollowID) : nullptr;
    if (!unit) return false;
    if (unit->IsDead()) return true;
    const float offset = GeDataMgr::Instance().Race.IsCameraLock() ? 1 : 0;
    Place({unit->GetDisplayX() + offset, unit->GetDisplayY() + offset});
    return true;
}

bool SetCameraCommand::Excute(float)
{
    Place({m_fSetX, m_fSetY});
    return true;
}

bool BindPosCameraCommand::Excute(float)
{
    const CameraBindPosition& position = need(m_kFocusPos.get(), "the point that the camera is bound to");
    Place({position.x, position.y});
    return true;
}

MoveCameraCommand::MoveCameraCommand(Vector3 from, Vector3 to, float time)
    : CameraCommand(CameraPriority::Move), m_kSrcPos(from), m_kDstPos(to),
      m_kSpeed(time > 0 ? (to - from) / time : Vector3()), m_fTime(time)
{
    Place({from.x, from.y});
}

bool MoveCameraCommand::Excute(float milliseconds)
{
    if (IsOver(m_fTime, m_fCurTime)) {
        Deactive();
        return true;
    }
    m_kSrcPos += m_kSpeed * milliseconds;
    Place({m_kSrcPos.x, m_kSrcPos.y});
    CallLuaFunctions::SendWatchPoint(std::trunc(m_kSrcPos.x), std::trunc(m_kSrcPos.y));
    if (!IsActive()) return true; // the scripts have dropped it
    GeDataMgr::Instance().Race.SetCurWatchPoint(m_kSrcPos.x, m_kSrcPos.y);
    const float distance = m_kSrcPos.z + m_fCurTime / m_fTime * (m_kDstPos.z - m_kSrcPos.z);
    FeGamera::Instance().SetCameraHeight(distance, false, true);
    m_fCurTime += milliseconds;
    return true;
}

void MoveCameraCommand::Deactive()
{
    Place({m_kDstPos.x, m_kDstPos.y});
    FeGamera::Instance().ResetCameraHeight();
}

bool ZoomHeightCameraCommand::Excute(float milliseconds)
{
    if (IsOver(m_fTime, m_fCurTime)) return false;
    FeGamera::Instance().SetCameraHeight(m_fSrcDis + m_fCurTime / m_fTime * (m_fDstDis - m_fSrcDis), false,
                                         false);
    m_fCurTime += milliseconds;
    return true;
}

void ZoomHeightCameraCommand::Deactive()
{
    FeGamera::Instance().SetCameraHeight(m_fDstDis, m_bDefault, false);
}

RotateCameraCommand::RotateCameraCommand(int type, float time, bool rotatesX, float x, bool rotatesZ, float z)
    : CameraCommand(CameraPriority::Rotate), m_fTime(time)
{
    const bool isRelative = type != 0;
    const float pitch = FeGamera::Instance().GetRotateX();
    const float heading = FeGamera::Instance().GetRotateZ();
    m_pitch = {rotatesX, pitch, std::clamp(isRelative ? pitch + x : x, 0.0f, 90.0f)};
    m_heading = {rotatesZ, heading, isRelative ? heading + z : HeadingTowards(heading, z)};
}

bool RotateCameraCommand::Excute(float milliseconds)
{
    if (IsOver(m_fTime, m_fCurTime)) return false;
    const auto now = [&](const Turn& turn) {
        return turn.begin + m_fCurTime * (turn.end - turn.begin) / m_fTime;
    };
    if (m_heading.isOn) FeGamera::Instance().SetRotateZ(now(m_heading));
    if (m_pitch.isOn) FeGamera::Instance().SetRotateX(now(m_pitch));
    m_fCurTime += milliseconds;
    return true;
}

void RotateCameraCommand::Deactive()
{
    if (m_heading.isOn) FeGamera::Instance().SetRotateZ(m_heading.end);
    if (m_pitch.isOn) FeGamera::Instance().SetRotateX(m_pitch.end);
    m_pitch = m_heading = {};
    m_fTime = m_fCurTime = 0;
}

ShakeCameraCommand::ShakeCameraCommand(float centimetres, float time)
    : CameraCommand(CameraPriority::Shake), m_fShake(centimetres / 100),
      m_fCurCameraDis(FeGamera::Instance().CurDistance), m_fTime(time)
{
}

bool ShakeCameraCommand::Excute(float milliseconds)
{
    if (m_fTime < m_fCurTime) return false;
    const float swing = static_cast<float>(Random::Range(0, 200) - 100) / 100;
    FeGamera::Instance().SetCameraHeight(m_fCurCameraDis + swing * 0.5f * m_fShake, false, true);
    m_fCurTime += milliseconds;
    return true;
}

void ShakeCameraCommand::Deactive() { FeGamera::Instance().ResetCameraHeight(); }

void FreeOperateCameraCommand::BeginUse()
{
    Vector2 point = CurrentPoint();
    const int player = GeDataMgr::Instance().Race.GetLocalPlayerLogicID();
    const MatchUnit* unit = MatchScene::Current().GetUnitByID(player);
    if (point == Vector2() && unit) point = {unit->GetDisplayX(), unit->GetDisplayY()};
    mCameraX = point.x;
    mCameraY = point.y;
}

bool FreeOperateCameraCommand::Excute(float)
{
    Place({mCameraX, mCameraY});
    return true;
}

BindCameraCommand::BindCameraCommand(Vector2 point, float centimetresPerSecond)
    : CameraCommand(CameraPriority::Bind), m_target(point), m_current(CurrentPoint()),
      m_fSpeed(centimetresPerSecond)
{
}

void BindCameraCommand::SetPosition(Vector2 point, bool resets)
{
    if (resets) m_current = CurrentPoint();
    m_target = point;
    m_bOver = false;
}

bool BindCameraCommand::Excute(float milliseconds)
{
    if (m_bOver) return true;
    const Vector2 next = m_current + Direction(m_current, m_target) * m_fSpeed * milliseconds / 1000;
    m_bOver = m_fSpeed <= 0 || SquaredDistance(next, m_target) > SquaredDistance(m_current, m_target);
    m_current = m_bOver ? m_target : next;
    Place(m_current);
    return true;
}

bool TweenCameraCommand::Excute(float milliseconds)
{
    if (m_bTweenOver) return true;
    if (m_fTotalTime != kNoTime ? StepInTime(milliseconds) : StepAtSpeed(milliseconds)) return true;
    if (!m_bIsHold) return false;
    Place(m_end);
    m_bTweenOver = true;
    return true;
}

bool TweenCameraCommand::StepInTime(float milliseconds)
{
    if (!std::exchange(m_hasBegun, true)) m_start = CurrentPoint();
    m_fTime -= milliseconds;
    if (!(m_fTime > 0)) return false;
    Place(m_start + (m_end - m_start) * ((m_fTotalTime - m_fTime) / m_fTotalTime));
    return true;
}

bool TweenCameraCommand::StepAtSpeed(float milliseconds)
{
    constexpr float kBrakingDistance = 600;
    constexpr float kBraking = 0.45f;
    constexpr float kSlowest = 0.5f;
    if (m_fSpeed == std::numeric_limits<float>::max()) return false;

    const Vector2 start = CurrentPoint();
    const Vector2 next = start + Direction(start, m_end) * m_fSpeed * milliseconds;
    const Vector2 sides = (m_end - next) * (start - next);
    if (sides.x > 0 || sides.y > 0) return false;
    if (SquaredDistance(next, m_end) <= kBrakingDistance * kBrakingDistance)
        m_fSpeed = std::max(m_fSpeed * kBraking, kSlowest);
    Place(next);
    return true;
}

} // namespace zolt
