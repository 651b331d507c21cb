#pragma once

#include "base/math/Geometry.h"

#include <limits>
#include <memory>

/// The rules that place the camera of a match. Points are logic centimetres, distances metres, angles
/// degrees and times milliseconds.
namespace zolt {

/// What the commands are made with. Of those that place the camera in a frame, the highest has the last word.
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

    /// May be changed before the command is pushed.
    int Priority;
    bool IsActive() const { return m_isActive; }

    /// One frame. False when the command is done.
    virtual bool Execute(float milliseconds) = 0;
    /// It was dropped.
    virtual void Deactivate() {}

protected:
    explicit CameraCommand(int priority) : Priority(priority) {}

private:
    friend class GeRaceCamera;
    bool m_isActive = false;
};

/// Ends with its unit, and rests while that is dead.
class FollowUnitCameraCommand : public CameraCommand
{
public:
    FollowUnitCameraCommand(int unit, bool isInRace)
        : CameraCommand(CameraPriority::Follow), m_followID(unit), m_inRace(isInRace)
    {
    }
    bool Execute(float milliseconds) override;

private:
    int m_followID;
    bool m_inRace;
};

class SetCameraCommand : public CameraCommand
{
public:
    SetCameraCommand(float x, float y) : CameraCommand(CameraPriority::Set), m_fSetX(x), m_fSetY(y) {}
    bool Execute(float milliseconds) override;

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
    bool Execute(float milliseconds) override;

private:
    std::shared_ptr<const CameraBindPosition> m_focusPos;
};

/// A flight, with the camera's distance as z. The camera is at the start as soon as the command is made, and
/// stays at the end until it is removed.
class MoveCameraCommand : public CameraCommand
{
public:
    MoveCameraCommand(Vector3 from, Vector3 to, float time);
    bool Execute(float milliseconds) override;
    void Deactivate() override;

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
    bool Execute(float milliseconds) override;
    void Deactivate() override;

private:
    float m_srcDis, m_dstDis;
    float m_time;
    float m_curTime = 0;
    bool m_isDefault;
};

/// Turns the camera where it stands, until it is focused anew. X is the pitch, z the heading.
class RotateCameraCommand : public CameraCommand
{
public:
    /// With the type 0 to these angles, where the sign of z says which way round; else by them.
    RotateCameraCommand(int type, float time, bool rotatesX, float x, bool rotatesZ, float z);
    bool Execute(float milliseconds) override;
    void Deactivate() override;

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

/// Jitters the camera's distance.
class ShakeCameraCommand : public CameraCommand
{
public:
    ShakeCameraCommand(float centimetres, float time);
    bool Execute(float milliseconds) override;
    void Deactivate() override;

private:
    float m_shake;
    float m_curCameraDis;
    float m_time;
    float m_curTime = 0;
};

/// Stays at a point of its own.
class FreeOperateCameraCommand : public CameraCommand
{
public:
    FreeOperateCameraCommand() : CameraCommand(CameraPriority::Free) {}
    /// Takes the point where the camera is, or else that of the player's unit.
    void BeginUse();
    bool Execute(float milliseconds) override;

    float mCameraX = 0, mCameraY = 0;
};

/// Travels to a point, and leaves the camera to the others once it is there.
class BindCameraCommand : public CameraCommand
{
public:
    /// Without a speed it jumps.
    BindCameraCommand(Vector2 point, float centimetresPerSecond);
    /// With a reset it sets out from where the camera is.
    void SetPosition(Vector2 point, bool resets);
    bool Execute(float milliseconds) override;

private:
    Vector2 m_target, m_current;
    float m_speed;
    bool m_isOver = false;
};

/// Travels from where the camera is to a point: in a time or, with kNoTime, at a speed that falls near the
/// end.
class TweenCameraCommand : public CameraCommand
{
public:
    static constexpr float kNoTime = std::numeric_limits<float>::max();

    TweenCameraCommand(float x, float y, float time, bool holds)
        : CameraCommand(CameraPriority::Tween), m_end{x, y}, m_time(time), m_totalTime(time), m_isHold(holds)
    {
    }
    void SetSpeed(float centimetresPerMillisecond) { m_speed = centimetresPerMillisecond; }
    bool Execute(float milliseconds) override;

private:
    // False once it has arrived
    bool StepInTime(float milliseconds);
    bool StepAtSpeed(float milliseconds);

    Vector2 m_start, m_end;
    float m_time, m_totalTime;
    float m_speed = 100;
    bool m_isHold;
    bool m_hasBegun = false;
    bool m_isTweenOver = false;
};

/// Places nothing: it is there to be asked for.
class HoldCameraCommand : public CameraCommand
{
public:
    explicit HoldCameraCommand(float time) : CameraCommand(CameraPriority::Hold), m_totalTime(time) {}
    bool Execute(float milliseconds) override { return (m_totalTime -= milliseconds) > 0; }

private:
    float m_totalTime;
};

} // namespace zolt
