#pragma once

#include "base/math/Geometry.h"

#include <ClientDLL.h>

#include <array>
#include <limits>
#include <optional>

namespace zolt {

/// Stands for a missing angle.
constexpr float kNoValue = std::numeric_limits<float>::max();

/// Replays the steps of the simulation with a small delay, so that a unit moves smoothly between logic
/// frames. The replay slows down near the newest step and continues for a moment beyond it. When it is far
/// behind, it speeds up or jumps. Times are seconds.
class SmoothComponent
{
public:
    /// The direction after the joystick was released.
    static constexpr float kNoDirection = STOP_DIRECTION;

    /// A logic position, with the time of its logic frame and the duration of the way to it.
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
    /// Called once a display frame.
    void update(float time);

    Vector2 getPosition() const { return m_current; }
    /// Returns whether the position has changed since the last call that returned true.
    bool takePosition(float z);
    /// The direction of the step that is shown, or kNoValue while the unit stands.
    float getFrameChangedFace() const { return m_frameFace; }
    /// Forgets the direction until the next step is shown.
    void resetFrameChangedFace() { m_frameFace = kNoValue; }

    // Prediction: a short move of a standing unit before the simulation has moved it

    void pushSimulateMove(float direction, float speed);
    /// Stores the direction for activePrepareSimualte. Returns false when the unit is moving already.
    bool prepareSimulateMove(float direction);
    void activePrepareSimualte(float speed);

private:
    struct PathRecord
    {
        Vector2 fromPoint, toPoint;
        float faceDirection = 0;
        float executeElapsedTime = 0; // the time of its logic frame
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
    float m_frameFace = kNoValue;

    float m_newestTime = 0; // 0 until the first push
    float m_executedElapsedTime = 0;
    float m_preExecutedElapsedTime = 0; // the time played beyond the newest record
    PathRecord m_preMove;               // the last record that was played to its end
    Mode m_smoothState = Mode::Normal;

    std::optional<Vector2> m_jumpRecord;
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

    /// The oldest record comes first. If they don't all fit, the unit is over a second behind and would jump
    /// anyway.
    int m_recordCount = 0;
    std::array<PathRecord, 32> m_records;
};

} // namespace zolt
