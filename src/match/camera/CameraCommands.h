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
    bool IsActive() const { return m_bIsActive; }

    /// One frame. False when the command is done.
    virtual bool Excute(float milliseconds) = 0;
    /// It was dropped.
    virtual void Deactive() {}

protected:
    explicit CameraCommand(int priority) : Priority(priority) {}

private:
    friend class GeRaceCamera;
    bool m_bIsActive = false;
};

/// Ends with its unit, and rests while that is dead.
class FollowUnitCameraCommand : public CameraCommand
{
public:
    FollowUnitCameraCommand(int unit, bool isInRace)
        : CameraCommand(CameraPriority::Follow), m_iFollowID(unit), m_bInRace(isInRace)
    {
    }
    bool Excute(float milliseconds) override;

private:
    int m_iFollowID;
    bool m_bInRace;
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
        : CameraCommand(CameraPriority::BindPosition), m_kFocusPos(std::move(position))
    {
    }
    bool Excute(float milliseconds) override;

private:
    std::shared_ptr<const CameraBindPosition> m_kFocusPos;
};

/// A flight, with the camera's distance as z. The camera is at the start as soon as the command is made, and
/// stays at the end until it is removed.
class MoveCameraCommand : public CameraCommand
{
public:
    MoveCameraCommand(Vector3 from, Vector3 to, float time);
    bool Excute(float milliseconds) override;
    void Deactive() override;

private:
    Vector3 m_kSrcPos, m_kDstPos, m_kSpeed;
    float m_fTime;
    float m_fCurTime = 0;
};

class ZoomHeightCameraCommand : public CameraCommand
{
public:
    ZoomHeightCameraCommand(float from, float to, float time, bool becomesDefault)
        : CameraCommand(CameraPriority::ZoomHeight), m_fSrcDis(from), m_fDstDis(to), m_fTime(time),
          m_bDefault(becomesDefault)
    {
    }
    bool Excute(float milliseconds) override;
    void Deactive() override;

private:
    float m_fSrcDis, m_fDstDis;
    float m_fTime;
    float m_fCurTime = 0;
    bool m_bDefault;
};

/// Turns the camera where it stands, until it is focused anew. X is the pitch, z the heading.
class RotateCameraCommand : public CameraCommand
{
public:
    /// With the type 0 to these angles, where the sign of z says which way round; else by them.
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
    float m_fTime;
    float m_fCurTime = 0;
};

/// Jitters the camera's distance.
class ShakeCameraCommand : public CameraCommand
{
public:
    ShakeCameraCommand(float centimetres, float time);
    bool Excute(float milliseconds) override;
    void Deactive() override;

private:
    float m_fShake;
    float m_fCurCameraDis;
    float m_fTime;
    float m_fCurTime = 0;
};

/// Stays at a point of its own.
class FreeOperateCameraCommand : public CameraCommand
{
public:
    FreeOperateCameraCommand() : CameraCommand(CameraPriority::Free) {}
    /// Takes the point where the camera is, or else that of the player's unit.
    void BeginUse();
    bool Excute(float milliseconds) override;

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
    bool Excute(float milliseconds) override;

private:
    Vector2 m_target, m_current;
    float m_fSpeed;
    bool m_bOver = false;
};

/// Travels from where the camera is to a point: in a time or, with kNoTime, at a speed that falls near the
/// end.
class TweenCameraCommand : public CameraCommand
{
public:
    static constexpr float kNoTime = std::numeric_limits<float>::max();

    TweenCameraCommand(float x, float y, float time, bool holds)
        : CameraCommand(CameraPriority::Tween), m_end{x, y}, m_fTime(time), m_fTotalTime(time),
          m_bIsHold(holds)
    {
    }
    void SetSpeed(float centimetresPerMillisecond) { m_fSpeed = centimetresPerMillisecond; }
    bool Excute(float milliseconds) override;

private:
    // False once it has arrived
    bool StepInTime(float milliseconds);
    bool StepAtSpeed(float milliseconds);

    Vector2 m_start, m_end;
    float m_fTime, m_fTotalTime;
    float m_fSpeed = 100;
    bool m_bIsHold;
    bool m_hasBegun = false;
    bool m_bTweenOver = false;
};

/// Places nothing: it is there to be asked for.
class HoldCameraCommand : public CameraCommand
{
public:
    explicit HoldCameraCommand(float time) : CameraCommand(CameraPriority::Hold), m_fTotalTime(time) {}
    bool Excute(float milliseconds) override { return (m_fTotalTime -= milliseconds) > 0; }

private:
    float m_fTotalTime;
};

} // namespace zolt
