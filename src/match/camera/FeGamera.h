#pragma once

#include "base/Singleton.h"
#include "base/math/Geometry.h"
#include "core/events/Subscriptions.h"

namespace zolt {

struct MapInfoTable;

/// Aims the main camera at a point of the ground, from a pitch, a yaw and a distance. Points are logic
/// centimetres, distances metres, pitch, yaw and roll radians. Without a main camera it only stores the
/// values.
class FeGamera : public Singleton<FeGamera>
{
public:
    static constexpr float CAMERA_FACTOR_MOVE = 0.02f;
    static constexpr float CAMERA_MIN_DISTANCE = 20;
    static constexpr float CAMERA_MAX_DISTANCE = 45;

    FeGamera();
    static FeGamera& GetInstance() { return Instance(); }

    // The values of the map. The offsets move the focus, in metres along the logic x and y.

    float CAMERA_DEFAULT_PITCH = 1.1850088f;
    float CAMERA_DEFAULT_YAW = 4.712389f;
    float CAMERA_DEFALUT_DISTANCE = 31.39f;
    float CMAERA_DEFAULT_FOV = 20;
    float CAMERA_FOCUS_OFFSET_DISTANCE = 0, CAMERA_FOCUS_OFFSET_DX = 0, CAMERA_FOCUS_OFFSET_DZ = 0;
    float CAMERA_FOCUS_OFFSET_DISTANCE_B = 0, CAMERA_FOCUS_OFFSET_DX_B = 0, CAMERA_FOCUS_OFFSET_DZ_B = 0;

    /// A distance, angle or field of view of 0 leaves the current one.
    void SetCameraParamFormTable(bool rolls, float distance, float pitch, float yaw, float fov,
                                 float offsetDistance, float offsetX, float offsetZ, float offsetDistanceB,
                                 float offsetXB, float offsetZB);
    /// The same with the values of a map's row. Does nothing if the row has no distance.
    void SetCameraParamFromMap(const MapInfoTable& map);
    bool IsRoll() const { return m_isRolled; }
    void SetRollDegree(float radians) { m_rollDegree = radians; }

    // The focus

    void SetFoucsPos(float x, float y);
    /// The focus with the offset. Z is the height of the ground.
    Vector3 GetFoucsPos() const { return m_target * 100; }
    /// The focus without the offset: focusing this point again doesn't move the camera.
    Vector3 GetFocusedPoint() const;
    /// The same for scripts; only right while the camera isn't rolled.
    Vector3 GetFoucsPos2() const;
    /// Moves the focus by a drag on the screen.
    void OnMove(float dx, float dy);

    /// Keeps the focus inside this area, unless one of its sides is 0.
    void SetCameraLimitFormTable(float top, float bottom, float left, float right);
    /// Type 1 keeps the focus inside this area instead of the limit; type 2 keeps it where it is.
    void SetCameraLimitLock(int type, float top, float bottom, float left, float right);
    /// Focuses this point anew if the lock has moved its focus. Otherwise a turned camera stays turned.
    void FollowLock(Vector2 point);
    float GetLockLeft() const { return m_lock.left; }
    float GetLockRight() const { return m_lock.right; }
    float GetLockTop() const { return m_lock.top; }
    float GetLockBottom() const { return m_lock.bottom; }

    // The distance

    float CurDistance = CAMERA_DEFALUT_DISTANCE;
    float DefaultDistance = 0;
    void SetCameraHeight(float distance, bool becomesDefault, bool isLimited);
    void ResetCameraHeight() { SetCameraHeight(DefaultDistance, false, true); }
    void OnDistance(float delta) { SetCameraHeight(CurDistance - 0.5f * delta, false, true); }

    // These move the main camera itself, in the scene's space and in degrees, until the camera is focused
    // again.

    void SetFOV(float degrees);
    float GetFov() const;
    void SetLook(Vector3 source, Vector3 target);
    void SetLookAt(Vector3 position);
    float GetRotateX() const;
    float GetRotateZ() const; // about the vertical
    void SetRotateX(float degrees);
    void SetRotateZ(float degrees);
    /// Attaches the camera to the actor, as soon as its model is loaded.
    void AttachToActor(int actor);
    void DetachFromActor();

private:
    struct Area
    {
        float top = 0, bottom = 0, left = 0, right = 0;
    };

    Vector2 FocusOf(Vector2 point) const; // in metres
    Vector2 KeepInBounds(Vector2 point) const;
    Vector2 FocusOffset() const;
    bool HasFocusOffset() const { return m_focusOffsetDistance > 0.05f; }
    void LookAtFocus();

    float m_pitch = CAMERA_DEFAULT_PITCH;
    float m_yaw = CAMERA_DEFAULT_YAW;
    bool m_isRolled = false;
    float m_rollDegree = 0;
    float m_focusOffsetDistance = 0;
    Vector2 m_focused;             // centimetres, without the offset
    Vector3 m_target, m_direction; // metres, z up

    Area m_limit, m_lock;
    int m_lockType = 0;
    Subscriptions m_events;
};

} // namespace zolt
