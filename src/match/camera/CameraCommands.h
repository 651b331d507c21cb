#pragma once

#include "base/math/Geometry.h"

#include <limits>
#include <memory>

/// The rules that place the camera of a match. Points are logic centimetres, distances metres, angles
/// degrees and times milliseconds.
namespace zolt {

/// The priorities of the commands. When several commands place the camera in one frame, the one with the
/// highest priority wins.
namespace CameraPriority {
enum : int
{
    Follow,
    Set,
    BindPosition,
    Move,
    ZoomHeight,
    Rotate,
    Shake,
    Free,
    Bind,
    Tween,
    Hold
};
}

class CameraCommand
{
public:
    virtual ~CameraCommand() = default;

    /// May be changed until the command is pushed.
    int Priority;
    bool IsActive() const { return m_isActive; }

    /// Runs the command for one frame. Returns false when it is done.
    virtual bool Excute(float milliseconds) = 0;
    /// Called when the command has finished or is removed, except by RemoveCommand.
    virtual void Deactive() {}

protected:
    explicit CameraCommand(int priority) : Priority(priority) {}

private:
    friend class GeRaceCamera;
    bool m_isActive = false;
};

/// Keeps the camera on a unit. The camera rests while the unit is dead, and the command ends when the unit is
/// removed.
class FollowUnitCameraCommand : public CameraCommand
{
public:
    FollowUnitCameraCommand(int unit, bool isInRace)
        : CameraCommand(CameraPriority::Follow), m_followID(unit), m_inRace(isInRace)
    {
    }
    bool Excute(float milliseconds) override;

private:
    int m_followID;
    bool m_inRace;
};

class SetCameraCommand : public CameraCommand
{
public:
    SetCameraCommand(float x, float y) : CameraCommand(CameraPriority::Set), m_fSetX(x), m_fSetY(y) {}
    bool Excute(float milliseconds) override;

    float m_fSetX, m_fSetY;
};

/// A point that its owner moves.
struct CameraBindPosition
{
    float x = 0, y = 0;

    void SetPos(float toX, float toY) { x = toX, y = toY; }
};

class BindPosCameraCommand : public CameraCommand
{
public:
    explicit BindPosCameraCommand(std::shared_ptr<const CameraBindPosition> position)
        : CameraCommand(CameraPriority::BindPosition), m_focusPos(std::move(position))
    {
    }
    bool Excute(float milliseconds) override;

private:
    std::shared_ptr<const CameraBindPosition> m_focusPos;
};

/// Moves the camera in a straight line; z is the camera's distance. The constructor already places the camera
/// at the start. At the end the camera stays there until the command is removed.
class MoveCameraCommand : public CameraCommand
{
public:
    MoveCameraCommand(Vector3 from, Vector3 to, float time);
    bool Excute(float milliseconds) override;
    void Deactive() override;

private:
    Vector3 m_srcPos, m_dstPos, m_speed;
    float m_time;
    float m_curTime = 0;
};

class ZoomHeightCameraCommand : public CameraCommand
{
public:
    ZoomHeightCameraCommand(float from, float to, float time, bool becomesDefault)
        : CameraCommand(CameraPriority::ZoomHeight), m_srcDis(from), m_dstDis(to), m_time(time),
          m_isDefault(becomesDefault)
    {
    }
    bool Excute(float milliseconds) override;
    void Deactive() override;

private:
    float m_srcDis, m_dstDis;
    float m_time;
    float m_curTime = 0;
    bool m_isDefault;
};

/// Turns the camera in place; the angles hold until the camera is focused again. X is the pitch, z the
/// heading.
class RotateCameraCommand : public CameraCommand
{
public:
    /// Type 0 turns to the given angles, and the sign of z chooses the direction; other types turn by the
    /// given angles.
    RotateCameraCommand(int type, float time, bool rotatesX, float x, bool rotatesZ, float z);
    bool Excute(float milliseconds) override;
    void Deactive() override;

private:
    struct Turn
    {
        bool isOn = false;
        float begin = 0, end = 0;
    };

    Turn m_pitch, m_heading;
    float m_time;
    float m_curTime = 0;
};

/// Shakes the camera by random changes of its distance.
class ShakeCameraCommand : public CameraCommand
{
public:
    ShakeCameraCommand(float centimetres, float time);
    bool Excute(float milliseconds) override;
    void Deactive() override;

private:
    float m_shake;
    float m_curCameraDis;
    float m_time;
    float m_curTime = 0;
};

/// Keeps the camera at a point that the player moves freely.
class FreeOperateCameraCommand : public CameraCommand
{
public:
    FreeOperateCameraCommand() : CameraCommand(CameraPriority::Free) {}
    /// Starts at the camera's current point, or at the player's unit if the camera has none yet.
    void BeginUse();
    bool Excute(float milliseconds) override;

    float mCameraX = 0, mCameraY = 0;
};

/// Moves the camera to a point. After the arrival the command stays, but doesn't place the camera any more.
class BindCameraCommand : public CameraCommand
{
public:
    /// With a speed of 0 the camera jumps to the point.
    BindCameraCommand(Vector2 point, float centimetresPerSecond);
    /// With a reset the way starts at the camera's current point.
    void SetPosition(Vector2 point, bool resets);
    bool Excute(float milliseconds) override;

private:
    Vector2 m_target, m_current;
    float m_speed;
    bool m_isOver = false;
};

/// Moves the camera from its current point to another one: in a given time or, with kNoTime, at a speed that
/// falls near the end.
class TweenCameraCommand : public CameraCommand
{
public:
    static constexpr float kNoTime = std::numeric_limits<float>::max();

    TweenCameraCommand(float x, float y, float time, bool holds)
        : CameraCommand(CameraPriority::Tween), m_end{x, y}, m_time(time), m_totalTime(time), m_isHold(holds)
    {
    }
    void SetSpeed(float centimetresPerMillisecond) { m_speed = centimetresPerMillisecond; }
    bool Excute(float milliseconds) override;

private:
    // Both return false on arrival.
    bool StepInTime(float milliseconds);
    bool StepAtSpeed(float milliseconds);

    Vector2 m_start, m_end;
    float m_time, m_totalTime;
    float m_speed = 100;
    bool m_isHold;
    bool m_hasBegun = false;
    bool m_isTweenOver = false;
};

/// Doesn't place the camera, nor stop other commands from doing so.
class HoldCameraCommand : public CameraCommand
{
public:
    explicit HoldCameraCommand(float time) : CameraCommand(CameraPriority::Hold), m_totalTime(time) {}
    bool Excute(float milliseconds) override { return (m_totalTime -= milliseconds) > 0; }

private:
    float m_totalTime;
};

} // namespace zolt
