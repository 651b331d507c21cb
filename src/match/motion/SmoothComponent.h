#pragma once

#include "base/math/Geometry.h"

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
    static constexpr float kNoDirection = 0x1p65f;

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

    Vector2 getPosition() const { return mCurrent; }
    /// Says whether the place differs from the one that was last taken.
    bool takePosition(float z);
    /// kNoValue unless the last update has turned it.
    float getFrameChangedFace() const { return mFrameFace; }
    /// The next step that is played tells its face again.
    void resetFrameChangedFace() { mLastDirection = kNoValue; }

    // A short step of a standing unit before the simulation has moved it

    void pushSimulateMove(float direction, float speed);
    /// Keeps the direction for later; false when the unit is on its way already.
    bool prepareSimulateMove(float direction);
    void activePrepareSimualte(float speed);

private:
    struct PathRecord
    {
        Vector2 kFromPoint, kToPoint;
        float fFaceDirection = 0;
        float fExcuteElapsedTime = 0; // of its logic frame
        float fTotalExcuteTime = 0;
        float fLeftExcuteTime = 0;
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
    const PathRecord& Newest() const { return mRecords[static_cast<size_t>(mRecordCount - 1)]; }
    Turn isJumpWhenFaceChanges(float direction) const;

    void Follow(float time);
    void Play(float time);
    void PlayNearNewest(float time);
    void Chase(float time);
    void Settle(float time);
    void excuteFrame(float time, bool consumesPreMove = false);
    void ReportFace(float face);
    void JumpTo(std::optional<Vector2> point, float time);
    void JumpToNewest();
    float Behind() const { return mNewestTime - mExcutedElapsedTime; }
    float Lag() const { return Behind() - mPreExcutedElapsedTime; }

    bool AimPrediction(float direction, float speed);
    void Predict(float time);
    void StopPrediction();

    Vector2 mCurrent;
    std::optional<Vector3> mLastSetted;
    std::optional<Vector2> mLastMovePoint;
    float mLastDirection = 0;
    float mFrameFace = kNoValue;

    float mNewestTime = 0; // 0 until the first push
    float mExcutedElapsedTime = 0;
    float mPreExcutedElapsedTime = 0; // played beyond the queue
    PathRecord mPreMove;              // the last that was played to its end
    Mode mSmoothState = Mode::Normal;

    std::optional<Vector2> mJumpRecord;
    float mJumpFace = 0;
    float mJumpTime = 0;
    bool m_isMoving = false;
    bool m_lastPushWasMove = false;
    bool m_jumpsForTurn = false;
    bool mEverJumpToStop = false;
    bool mFrameSpeedUp = false;

    Prediction mSimulateState = Prediction::None;
    float mPreparedDirection = kNoValue;
    float mSimulateFace = 0;
    float mSimulateSpeed = 0;
    float mSimulateElapsedTime = 0;

    /// The oldest first. More than fit are over a second behind, and would be jumped over.
    int mRecordCount = 0;
    std::array<PathRecord, 32> mRecords;
};

} // namespace zolt
