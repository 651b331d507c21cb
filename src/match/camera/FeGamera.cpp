#include "match/camera/FeGamera.h"

#include "actors/map/FeMap.h"
#include "host/draw/Camera.h"
#include "match/camera/CameraManager.h"
#include "tables/rows/MapInfoTable.h"

namespace zolt {

namespace {

constexpr int kClampLock = 1, kFrozenLock = 2;

host::Camera* MainCamera() { return CameraManager::Instance().GetMainCamera(); }

host::Node* CameraNode()
{
    const host::Camera* camera = MainCamera();
    return camera ? &camera->Owner() : nullptr;
}

Vector3 CameraDegrees()
{
    const host::Node* node = CameraNode();
    return node ? node->Degrees() : Vector3();
}

void SetCameraDegrees(float Vector3::* axis, float degrees)
{
    host::Node* node = CameraNode();
    if (!node) return;
    Vector3 all = node->Degrees();
    all.*axis = degrees;
    node->SetDegrees(all);
}

void HangCameraOn(host::Node& parent)
{
    host::Node* node = CameraNode();
    if (!node) return;
    node->SetParent(&parent);
    node->SetLocalScale({1, 1, 1});
    node->SetLocalPosition({});
    node->SetLocalRotation({});
}

Vector3 WithYUp(Vector3 logic) { return {logic.x, logic.z, logic.y}; }

} // namespace

FeGamera::FeGamera()
{
    m_events.Add(EventType::CameraAttch, [this](const EventData& event) {
        if (const int* actor = event.Get<int>()) AttachToActor(*actor);
    });
}

void FeGamera::SetCameraParamFormTable(bool rolls, float distance, float pitch, float yaw, float fov,
                                       float offsetDistance, float offsetX, float offsetZ,
                                       float offsetDistanceB, float offsetXB, float offsetZB)
{
    if (distance != 0) CAMERA_DEFALUT_DISTANCE = distance;
    if (pitch != 0) CAMERA_DEFAULT_PITCH = pitch;
    if (yaw != 0) CAMERA_DEFAULT_YAW = yaw;
    if (fov != 0) CMAERA_DEFAULT_FOV = fov;
    CAMERA_FOCUS_OFFSET_DISTANCE = offsetDistance;
    CAMERA_FOCUS_OFFSET_DX = offsetX;
    CAMERA_FOCUS_OFFSET_DZ = offsetZ;
    CAMERA_FOCUS_OFFSET_DISTANCE_B = offsetDistanceB;
    CAMERA_FOCUS_OFFSET_DX_B = offsetXB;
    CAMERA_FOCUS_OFFSET_DZ_B = offsetZB;

    m_isRolled = rolls;
    m_pitch = CAMERA_DEFAULT_PITCH;
    m_yaw = CAMERA_DEFAULT_YAW;
    CurDistance = CAMERA_DEFALUT_DISTANCE;
    m_focusOffsetDistance = offsetDistance;
    SetFoucsPos(m_target.x * 100, m_target.y * 100);
}

void FeGamera::SetCameraParamFromMap(const MapInfoTable& map)
{
    if (map.fCameraZ == 0) return;
    SetCameraParamFormTable(map.uiCameraRoll == 1, map.fCameraZ, map.fCameraPitch, map.fCameraYaw,
                            map.fCameraFov, map.fCameraOffsetDis, map.fCameraOffsetDX, map.fCameraOffsetDZ,
                            map.fCameraOffsetDisB, map.fCameraOffsetDXB, map.fCameraOffsetDZB);
}

void FeGamera::SetFoucsPos(float x, float y)
{
    if (m_lockType == kFrozenLock) return;
    if (m_isRolled) m_yaw = CAMERA_DEFAULT_YAW + m_rollDegree;
    const float level = std::cos(m_pitch);
    m_direction = {-level * std::cos(m_yaw), -level * std::sin(m_yaw), -std::sin(m_pitch)};

    m_focused = KeepInBounds({x, y});
    const Vector2 point = FocusOf(m_focused);
    m_target = {point.x, point.y, FeMap::Instance().GetMapPointHeight(point.x * 100, point.y * 100) / 100};
    SetFOV(CMAERA_DEFAULT_FOV);
    LookAtFocus();
}

void FeGamera::FollowLock(Vector2 point)
{
    if (FocusOf(KeepInBounds(point)) != Vector2{m_target.x, m_target.y}) SetFoucsPos(point.x, point.y);
}

Vector2 FeGamera::FocusOf(Vector2 point) const { return point / 100 + FocusOffset(); }

Vector2 FeGamera::KeepInBounds(Vector2 point) const
{
    const auto inside = [&](const Area& area) {
        return Vector2{std::min(std::max(point.x, area.left), area.right),
                       std::min(std::max(point.y, area.bottom), area.top)};
    };
    if (m_lockType == kClampLock) return inside(m_lock);
    const bool hasLimit = m_limit.top != 0 && m_limit.bottom != 0 && m_limit.left != 0 && m_limit.right != 0;
    return m_lockType <= 0 && hasLimit ? inside(m_limit) : point;
}

Vector2 FeGamera::FocusOffset() const
{
    if (!HasFocusOffset()) return {};
    const Vector2 offset{CAMERA_FOCUS_OFFSET_DX, CAMERA_FOCUS_OFFSET_DZ};
    if (!m_isRolled || std::abs(m_rollDegree) <= 0.1f) return offset;
    const float cos = std::cos(m_rollDegree), sin = std::sin(m_rollDegree);
    return {offset.x * cos - offset.y * sin, offset.x * sin + offset.y * cos};
}

void FeGamera::LookAtFocus() { SetLook(WithYUp(m_target - m_direction * CurDistance), WithYUp(m_target)); }

Vector3 FeGamera::GetFocusedPoint() const
{
    return {m_focused.x, m_focused.y, FeMap::Instance().GetMapPointHeight(m_focused.x, m_focused.y)};
}

Vector3 FeGamera::GetFoucsPos2() const
{
    if (!HasFocusOffset()) return GetFoucsPos();
    return (m_target - Vector3{CAMERA_FOCUS_OFFSET_DX, CAMERA_FOCUS_OFFSET_DZ, 0}) * 100;
}

void FeGamera::OnMove(float dx, float dy)
{
    const float u = dx / 100, v = dy / 100;
    const float cos = std::cos(m_yaw), sin = std::sin(m_yaw);
    SetFoucsPos((m_target.x + (u * sin - cos * v) * CAMERA_FACTOR_MOVE) * 100,
                (m_target.y + (-v * sin - u * cos) * CAMERA_FACTOR_MOVE) * 100);
}

void FeGamera::SetCameraLimitFormTable(float top, float bottom, float left, float right)
{
    m_limit = right > 0 ? Area{top, bottom, left, right} : Area();
}

void FeGamera::SetCameraLimitLock(int type, float top, float bottom, float left, float right)
{
    m_lockType = type;
    m_lock = {top, bottom, left, right};
}

void FeGamera::SetCameraHeight(float distance, bool becomesDefault, bool isLimited)
{
    CurDistance = isLimited ? std::clamp(distance, CAMERA_MIN_DISTANCE, CAMERA_MAX_DISTANCE) : distance;
    if (becomesDefault) DefaultDistance = CurDistance;
    LookAtFocus();
}

void FeGamera::SetFOV(float degrees)
{
    if (host::Camera* camera = MainCamera()) camera->fieldOfView = degrees;
}

float FeGamera::GetFov() const
{
    const host::Camera* camera = MainCamera();
    return camera ? camera->fieldOfView : CMAERA_DEFAULT_FOV;
}

void FeGamera::SetLook(Vector3 source, Vector3 target)
{
    host::Node* node = CameraNode();
    if (!node) return;
    node->SetPosition(source);
    if (target != source) node->SetRotation(Quaternion::LookRotation(target - source));
}

void FeGamera::SetLookAt(Vector3 position)
{
    if (host::Node* node = CameraNode()) node->SetPosition(position);
}

float FeGamera::GetRotateX() const { return CameraDegrees().x; }
float FeGamera::GetRotateZ() const { return CameraDegrees().y; }
void FeGamera::SetRotateX(float degrees) { SetCameraDegrees(&Vector3::x, degrees); }
void FeGamera::SetRotateZ(float degrees) { SetCameraDegrees(&Vector3::y, degrees); }

void FeGamera::AttachToActor(int actor)
{
    if (host::Node* body = FeActorManager::GetActor(actor)) return HangCameraOn(*body);
    FeActorManager::WhenLoaded(actor, "CameraAttch", [actor](host::Node&) {
        EventManager::dispatchEvent(EventType::CameraAttch, actor);
    });
}

void FeGamera::DetachFromActor()
{
    if (host::Node* node = CameraNode()) node->SetParent(nullptr);
}

} // namespace zolt
