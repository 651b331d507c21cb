#pragma once

#include "base/math/Geometry.h"

#include <ClientDLL.h>

#include <array>
#include <limits>
#include <optional>

namespace zolt {

/// In place of an angle where there is none.
constexpr float kNoValue = std::numeric_limits<float>::max();

/// Plays the steps of the simulation back a little late, so that a unit glides between logic frames. Near
/// the newest step it slows down, beyond it it goes on for a moment, far behind it hurries or jumps. Times
/// are seconds.
class SmoothComponent
{
public:
    /// The joystick was let go.
    static constexpr float kNoDirection = STOP_DIRECTION;

    /// A logic position, with the time of its logic frame and how long the way there took.
    struct Step
    {
        Vector2 point;
        float face;
        float time;
        float duration;
    };

    void reset(Vector2 point);
    void pushMove(const Step& step);
    void pushStop(const Step& step);
    /// Once a display frame.
    void update(float time);

    Vector2 getPosition() const { return m_current; }
    /// Says whether the place differs from the one that was last taken.
    bool takePosition(float z);
    /// kNoValue unless the last update has turned it.
    float getFrameChangedFace() const { return m_frameFace; }
    /// The next step that is played tells its face again.
    void resetFrameChangedFace() { m_lastDirection = kNoValue; }

    // A short step of a standing unit before the simulation has moved it

    void pushSimulateMove(float direction, float speed);
    /// Keeps the direction for later; false when the unit is on its way already.
    bool prepareSimulateMove(float direction);
    void activePrepareSimulate(float speed);

private:
    struct PathRecord
    {
        Vector2 fromPoint, toPoint;
        float faceDirection = 0;
        float executeElapsedTime = 0; // of its logic frame
        float totalExecuteTime = 0;
        float leftExecuteTime = 0;
    };
    enum class Turn
    {
        Slight,
        Sharp,
        Wide
    };
    enum class Mode
    {
        Normal,
        Settling,
        Chasing
    };
    enum class Prediction
    {
        None,
        Running,
        Ended
    };

    void Append(Vector2 from, const Step& step);
    void DropOldest(int count);
    const PathRecord& Newest() const { return m_records[static_cast<size_t>(m_recordCount - 1)]; }
    Turn isJumpWhenFaceChanges(float direction) const;

    void Follow(float time);
    void Play(float time);
    void PlayNearNewest(float time);
    void Chase(float time);
    void Settle(float time);
    void executeFrame(float time, bool consumesPreMove = false);
    void ReportFace(float face);
    void JumpTo(std::optional<Vector2> point, float time);
    void JumpToNewest();
    float Behind() const { return m_newestTime - m_executedElapsedTime; }
    float Lag() const { return Behind() - m_preExecutedElapsedTime; }

    bool AimPrediction(float direction, float speed);
    void Predict(float time);
    void StopPrediction();

    Vector2 m_current;
    std::optional<Vector3> m_lastSet;
    std::optional<Vector2> m_lastMovePoint;
    float m_lastDirection = 0;
    float m_frameFace = kNoValue;

    float m_newestTime = 0; // 0 until the first push
    float m_executedElapsedTime = 0;
    float m_preExecutedElapsedTime = 0; // played beyond the queue
    PathRecord m_preMove;               // the last that was played to its end
    Mode m_smoothState = Mode::Normal;

    std::optional<Vector2> m_jumpRecord;
    float m_jumpFace = 0;
    float m_jumpTime = 0;
    bool m_isMoving = false;
    bool m_lastPushWasMove = false;
    bool m_jumpsForTurn = false;
    bool m_everJumpToStop = false;
    bool m_frameSpeedUp = false;

    Prediction m_simulateState = Prediction::None;
    float m_preparedDirection = kNoValue;
    float m_simulateFace = 0;
    float m_simulateSpeed = 0;
    float m_simulateElapsedTime = 0;

    /// The oldest first. More than fit are over a second behind, and would be jumped over.
    int m_recordCount = 0;
    std::array<PathRecord, 32> m_records;
};

} // namespace zolt
