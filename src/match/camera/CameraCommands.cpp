#include "match/camera/CameraCommands.h"

#include "base/math/Plane.h"
#include "base/math/Random.h"
#include "feed/MatchScene.h"
#include "feed/model/MatchFacts.h"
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

/// The angle at which a turn to `angle` ends. A positive angle turns towards larger angles, another one
/// towards smaller ones, even if that is the longer way.
float HeadingTowards(float heading, float angle)
{
    const float target = std::fmod(std::abs(std::trunc(angle)), 360.0f) + (angle - std::trunc(angle));
    if (angle > 0) return target > heading ? target : target + 360;
    return target <= heading ? target : target - 360;
}

} // namespace

bool FollowUnitCameraCommand::Excute(float)
{
    const MatchUnit* unit = m_inRace ? MatchScene::Current().GetUnitByID(m_followID) : nullptr;
    if (!unit) return false;
    if (unit->IsDead()) return true;
    const float offset = RaceData().IsCameraLock() ? 1 : 0;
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
    const CameraBindPosition& position = need(m_focusPos.get(), "the point that the camera is bound to");
    Place({position.x, position.y});
    return true;
}

MoveCameraCommand::MoveCameraCommand(Vector3 from, Vector3 to, float time)
    : CameraCommand(CameraPriority::Move), m_srcPos(from), m_dstPos(to),
      m_speed(time > 0 ? (to - from) / time : Vector3()), m_time(time)
{
    Place({from.x, from.y});
}

bool MoveCameraCommand::Excute(float milliseconds)
{
    if (IsOver(m_time, m_curTime)) {
        Deactive();
        return true;
    }
    m_srcPos += m_speed * milliseconds;
    Place({m_srcPos.x, m_srcPos.y});
    CallLuaFunctions::SendWatchPoint(std::trunc(m_srcPos.x), std::trunc(m_srcPos.y));
    if (!IsActive()) return true; // the scripts have removed the command
    RaceData().SetCurWatchPoint(m_srcPos.x, m_srcPos.y);
    const float distance = m_srcPos.z + m_curTime / m_time * (m_dstPos.z - m_srcPos.z);
    FeGamera::Instance().SetCameraHeight(distance, false, true);
    m_curTime += milliseconds;
    return true;
}

void MoveCameraCommand::Deactive()
{
    Place({m_dstPos.x, m_dstPos.y});
    FeGamera::Instance().ResetCameraHeight();
}

bool ZoomHeightCameraCommand::Excute(float milliseconds)
{
    if (IsOver(m_time, m_curTime)) return false;
    FeGamera::Instance().SetCameraHeight(m_srcDis + m_curTime / m_time * (m_dstDis - m_srcDis), false, false);
    m_curTime += milliseconds;
    return true;
}

void ZoomHeightCameraCommand::Deactive()
{
    FeGamera::Instance().SetCameraHeight(m_dstDis, m_isDefault, false);
}

RotateCameraCommand::RotateCameraCommand(int type, float time, bool rotatesX, float x, bool rotatesZ, float z)
    : CameraCommand(CameraPriority::Rotate), m_time(time)
{
    const bool isRelative = type != 0;
    const float pitch = FeGamera::Instance().GetRotateX();
    const float heading = FeGamera::Instance().GetRotateZ();
    m_pitch = {rotatesX, pitch, std::clamp(isRelative ? pitch + x : x, 0.0f, 90.0f)};
    m_heading = {rotatesZ, heading, isRelative ? heading + z : HeadingTowards(heading, z)};
}

bool RotateCameraCommand::Excute(float milliseconds)
{
    if (IsOver(m_time, m_curTime)) return false;
    const auto now = [&](const Turn& turn) {
        return turn.begin + m_curTime * (turn.end - turn.begin) / m_time;
    };
    if (m_heading.isOn) FeGamera::Instance().SetRotateZ(now(m_heading));
    if (m_pitch.isOn) FeGamera::Instance().SetRotateX(now(m_pitch));
    m_curTime += milliseconds;
    return true;
}

void RotateCameraCommand::Deactive()
{
    if (m_heading.isOn) FeGamera::Instance().SetRotateZ(m_heading.end);
    if (m_pitch.isOn) FeGamera::Instance().SetRotateX(m_pitch.end);
    m_pitch = m_heading = {};
    m_time = m_curTime = 0;
}

ShakeCameraCommand::ShakeCameraCommand(float centimetres, float time)
    : CameraCommand(CameraPriority::Shake), m_shake(centimetres / 100),
      m_curCameraDis(FeGamera::Instance().CurDistance), m_time(time)
{
}

bool ShakeCameraCommand::Excute(float milliseconds)
{
    if (m_time < m_curTime) return false;
    const float swing = static_cast<float>(Random::Range(0, 200) - 100) / 100;
    FeGamera::Instance().SetCameraHeight(m_curCameraDis + swing * 0.5f * m_shake, false, true);
    m_curTime += milliseconds;
    return true;
}

void ShakeCameraCommand::Deactive() { FeGamera::Instance().ResetCameraHeight(); }

void FreeOperateCameraCommand::BeginUse()
{
    Vector2 point = CurrentPoint();
    const int player = RaceData().GetLocalPlayerLogicID();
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
      m_speed(centimetresPerSecond)
{
}

void BindCameraCommand::SetPosition(Vector2 point, bool resets)
{
    if (resets) m_current = CurrentPoint();
    m_target = point;
    m_isOver = false;
}

bool BindCameraCommand::Excute(float milliseconds)
{
    if (m_isOver) return true;
    const Vector2 next = m_current + Direction(m_current, m_target) * m_speed * milliseconds / 1000;
    m_isOver = m_speed <= 0 || SquaredDistance(next, m_target) > SquaredDistance(m_current, m_target);
    m_current = m_isOver ? m_target : next;
    Place(m_current);
    return true;
}

bool TweenCameraCommand::Excute(float milliseconds)
{
    if (m_isTweenOver) return true;
    if (m_totalTime != kNoTime ? StepInTime(milliseconds) : StepAtSpeed(milliseconds)) return true;
    if (!m_isHold) return false;
    Place(m_end);
    m_isTweenOver = true;
    return true;
}

bool TweenCameraCommand::StepInTime(float milliseconds)
{
    if (!std::exchange(m_hasBegun, true)) m_start = CurrentPoint();
    m_time -= milliseconds;
    if (!(m_time > 0)) return false;
    Place(m_start + (m_end - m_start) * ((m_totalTime - m_time) / m_totalTime));
    return true;
}

bool TweenCameraCommand::StepAtSpeed(float milliseconds)
{
    constexpr float kBrakingDistance = 600;
    constexpr float kBraking = 0.45f;
    constexpr float kSlowest = 0.5f;
    if (m_speed == std::numeric_limits<float>::max()) return false;

    const Vector2 start = CurrentPoint();
    const Vector2 next = start + Direction(start, m_end) * m_speed * milliseconds;
    const Vector2 sides = (m_end - next) * (start - next);
    if (sides.x > 0 || sides.y > 0) return false;
    if (SquaredDistance(next, m_end) <= kBrakingDistance * kBrakingDistance)
        m_speed = std::max(m_speed * kBraking, kSlowest);
    Place(next);
    return true;
}

} // namespace zolt
