#include "match/motion/SmoothComponent.h"

#include "base/math/Angles.h"
#include "base/math/Numbers.h"
#include "match/motion/Ground.h"

#include <utility>

namespace zolt {

namespace {

constexpr float TARGET_DELAY_TIME = 0.05f;
constexpr float TARGET_DELAY_TIME_FLUCTUATION_TOP = 0.025f;
constexpr float TARGET_DELAY_TIME_FLUCTUATION_BOTTOM = 0.075f;
constexpr float TARGET_DELAY_SLOPE = 0.8f;
constexpr float MAX_PREMOVE_TIME = 0.116f;
constexpr float CRITICAL_OF_NETWORK_DELAY_TIME = 0.85f;
constexpr float FACE_CHANGE_JUMP_ANGLE = 2.7925265f;     // 160°
constexpr float FACE_CHANGE_SPEEDUP_ANGLE = 0.69813162f; // 40°

/// An amount that grows with time, in straight pieces of equal length.
template<size_t Pieces>
struct Curve
{
    float pieceTime;
    std::array<float, Pieces> slopes;
    std::array<float, Pieces + 1> amounts; // where the pieces begin and end

    /// None for an amount that it never has.
    std::optional<float> TimeOf(float amount) const
    {
        for (size_t i = 0; i < Pieces; ++i)
            if (amounts[i] <= amount && amount <= amounts[i + 1])
                return pieceTime * static_cast<float>(i) + (amount - amounts[i]) / slopes[i];
        return std::nullopt;
    }

    float At(float time) const
    {
        const size_t piece = toInt<size_t>(time / pieceTime);
        if (piece >= Pieces) return amounts.back();
        return amounts[piece] + (time - pieceTime * static_cast<float>(piece)) * slopes[piece];
    }

    /// What an amount gains in a time.
    float Gain(float amount, float time) const
    {
        const std::optional<float> from = TimeOf(amount);
        return from ? std::max(At(*from + time) - amount, 0.0f) : 0;
    }
};

constexpr Curve<3> kPreMove{0.08f, {0.65f, 0.5f, 0.3f}, {0, 0.052f, 0.092f, MAX_PREMOVE_TIME}};
constexpr Curve<5> kChase{0.11888112f,
                          {1.1f, 1.2f, 1.35f, 1.5f, 2},
                          {0, 0.13076924f, 0.27342659f, 0.43391609f, 0.61223781f, 0.85f}};
constexpr Curve<3> kPrediction{1.0f / 60, {0.15f, 0.3f, 0.4f}, {0, 0.0025f, 0.0075f, 0.014166668f}};

/// Slower than real time, and ever slower once it is ahead.
float InterpolationTime(float lag, float time)
{
    if (lag < 0) return kPreMove.Gain(-lag, time);
    const float toCatchUp = lag / TARGET_DELAY_SLOPE;
    return time <= toCatchUp ? time * TARGET_DELAY_SLOPE : lag + (time - toCatchUp) * kPreMove.slopes[0];
}

/// The faster the farther behind.
float ChaseTime(float lag, float time)
{
    const std::optional<float> from = kChase.TimeOf(lag);
    if (!from) return lag - TARGET_DELAY_TIME;
    return *from <= time ? lag : lag - kChase.At(*from - time);
}

} // namespace

void SmoothComponent::reset(Vector2 point)
{
    *this = {};
    mCurrent = point;
}

void SmoothComponent::pushMove(const Step& step)
{
    const Turn turn = isJumpWhenFaceChanges(step.face);
    if (turn == Turn::Wide) mFrameSpeedUp = true;
    if (turn == Turn::Sharp) {
        m_jumpsForTurn = true;
        mJumpRecord = Newest().kToPoint;
        mJumpFace = Newest().fFaceDirection;
        mJumpTime = Newest().fExcuteElapsedTime;
        mRecordCount = 0;
        mFrameSpeedUp = false;
    }
    Append(mLastMovePoint.value_or(step.point), step);
    m_isMoving = m_lastPushWasMove = true;
    mLastMovePoint = step.point;
    mNewestTime = step.time;
    StopPrediction();
    mPreparedDirection = kNoValue;
}

void SmoothComponent::pushStop(const Step& step)
{
    const bool wasShifted = !m_lastPushWasMove && mJumpRecord && mJumpRecord != step.point;
    if (wasShifted) {
        Append(*mJumpRecord, step);
    } else {
        mEverJumpToStop = true;
        mRecordCount = 0;
    }
    m_isMoving = wasShifted;
    m_lastPushWasMove = m_jumpsForTurn = mFrameSpeedUp = false;
    mJumpRecord = step.point;
    mJumpTime = mNewestTime = step.time;
    mLastMovePoint.reset();
    mPreparedDirection = kNoValue;
    if (mSimulateState == Prediction::Running) mSimulateState = Prediction::Ended;
}

void SmoothComponent::Append(Vector2 from, const Step& step)
{
    if (mRecordCount == std::ssize(mRecords)) DropOldest(1);
    mRecords[static_cast<size_t>(mRecordCount++)] = {from,      step.point,    step.face,
                                                     step.time, step.duration, step.duration};
}

void SmoothComponent::DropOldest(int count)
{
    std::shift_left(mRecords.begin(), mRecords.begin() + mRecordCount, count);
    mRecordCount -= count;
}

SmoothComponent::Turn SmoothComponent::isJumpWhenFaceChanges(float direction) const
{
    if (mRecordCount == 0) return Turn::Slight;
    const float angle = std::abs(AntiClockWiseDelta(Newest().fFaceDirection, direction));
    if (angle > FACE_CHANGE_JUMP_ANGLE) return Turn::Sharp;
    return angle > FACE_CHANGE_SPEEDUP_ANGLE ? Turn::Wide : Turn::Slight;
}

bool SmoothComponent::takePosition(float z)
{
    const Vector3 place{mCurrent.x, mCurrent.y, z};
    if (mLastSetted == place) return false;
    mLastSetted = place;
    return true;
}

void SmoothComponent::update(float time)
{
    if (mNewestTime == 0) return;
    mFrameFace = kNoValue;
    if (mEverJumpToStop) {
        mEverJumpToStop = false;
        JumpTo(mJumpRecord, mJumpTime);
        StopPrediction();
    }
    if (m_isMoving)
        Follow(time);
    else if (mSimulateState == Prediction::Running)
        Predict(time);
    mFrameSpeedUp = false;
}

void SmoothComponent::Follow(float time)
{
    if (m_jumpsForTurn) {
        m_jumpsForTurn = false;
        JumpTo(mJumpRecord, mJumpTime);
        mLastDirection = mJumpFace;
    } else {
        // What was guessed is played again on the steps that have come since.
        excuteFrame(std::min(mPreExcutedElapsedTime, Behind()), true);
    }
    if (Lag() >= CRITICAL_OF_NETWORK_DELAY_TIME) return JumpToNewest();
    Play(time);

    if (!mFrameSpeedUp || mRecordCount < 2) return;
    Play(mRecordCount == 2 ? (mRecords[0].fLeftExcuteTime + 0.0132f) * 0.5f
                           : static_cast<float>(mRecordCount) * 33 * 0.35f / 1000 + 0.02145f);
}

void SmoothComponent::Play(float time)
{
    const float lag = Lag();
    if (mSmoothState == Mode::Normal) {
        if (lag < TARGET_DELAY_TIME) return PlayNearNewest(time);
        mSmoothState = lag <= TARGET_DELAY_TIME_FLUCTUATION_BOTTOM ? Mode::Settling : Mode::Chasing;
    }
    if (mSmoothState == Mode::Chasing && lag > TARGET_DELAY_TIME) return Chase(time);
    Settle(time);
}

void SmoothComponent::PlayNearNewest(float time)
{
    const float step = InterpolationTime(Lag(), time);
    const float left = Behind() - step;
    if (left >= TARGET_DELAY_TIME) {
        excuteFrame(Behind() - TARGET_DELAY_TIME);
        mSmoothState = Mode::Settling;
    } else {
        excuteFrame(left > -MAX_PREMOVE_TIME ? step : Lag() + MAX_PREMOVE_TIME);
    }
}

void SmoothComponent::Chase(float time)
{
    const float step = ChaseTime(Lag(), time);
    if (Behind() - step > TARGET_DELAY_TIME) return excuteFrame(step);
    excuteFrame(std::min(step, Behind()));
    mSmoothState = Behind() <= TARGET_DELAY_TIME_FLUCTUATION_TOP ? Mode::Normal : Mode::Settling;
}

void SmoothComponent::Settle(float time)
{
    excuteFrame(std::min(time, Behind() + MAX_PREMOVE_TIME));
    mSmoothState = Lag() < TARGET_DELAY_TIME_FLUCTUATION_TOP      ? Mode::Normal
                   : Lag() > TARGET_DELAY_TIME_FLUCTUATION_BOTTOM ? Mode::Chasing
                                                                  : Mode::Settling;
}

void SmoothComponent::excuteFrame(float time, bool consumesPreMove)
{
    while (time > 0 && mRecordCount > 0) {
        PathRecord& oldest = mRecords[0];
        const float played = std::min(time, oldest.fLeftExcuteTime);
        mExcutedElapsedTime += played;
        if (consumesPreMove) mPreExcutedElapsedTime -= played;
        ReportFace(oldest.fFaceDirection);
        if (time < oldest.fLeftExcuteTime) {
            oldest.fLeftExcuteTime -= time;
            mCurrent = oldest.kToPoint + (oldest.kFromPoint - oldest.kToPoint) * oldest.fLeftExcuteTime /
                                             oldest.fTotalExcuteTime;
            return;
        }
        mCurrent = oldest.kToPoint;
        mPreMove = oldest;
        DropOldest(1);
        time -= played;
    }
    if (time <= 0 || consumesPreMove || mPreMove.fTotalExcuteTime <= 0) return;
    mPreExcutedElapsedTime += time;
    mCurrent = mPreMove.kToPoint + (mPreMove.kToPoint - mPreMove.kFromPoint) *
                                       (mPreExcutedElapsedTime / mPreMove.fTotalExcuteTime);
}

void SmoothComponent::ReportFace(float face)
{
    if (mLastDirection != face) mLastDirection = mFrameFace = face;
}

void SmoothComponent::JumpTo(std::optional<Vector2> point, float time)
{
    mCurrent = point.value_or(mCurrent);
    mExcutedElapsedTime = time;
    mPreExcutedElapsedTime = 0;
    mSmoothState = Mode::Normal;
}

void SmoothComponent::JumpToNewest()
{
    StopPrediction();
    if (mRecordCount < 2) return JumpTo(mJumpRecord, mJumpTime);

    const float earliest = Newest().fExcuteElapsedTime - TARGET_DELAY_TIME;
    int first = mRecordCount - 1;
    while (first > 1 && mRecords[static_cast<size_t>(first - 1)].fExcuteElapsedTime >= earliest)
        --first;
    DropOldest(first);
    JumpTo(mRecords[0].kToPoint, mRecords[0].fExcuteElapsedTime);
    mLastDirection = mFrameFace = mRecords[0].fFaceDirection;
}

void SmoothComponent::pushSimulateMove(float direction, float speed)
{
    if (AimPrediction(direction, speed) && mSimulateState == Prediction::None)
        mSimulateState = Prediction::Running;
}

bool SmoothComponent::prepareSimulateMove(float direction)
{
    if (mRecordCount > 0 || mSimulateState == Prediction::Running) return false;
    mPreparedDirection = direction;
    return true;
}

void SmoothComponent::activePrepareSimualte(float speed)
{
    const float direction = std::exchange(mPreparedDirection, kNoValue);
    if (mSmoothState != Mode::Normal || direction == kNoValue) return;
    if (AimPrediction(direction, speed)) mSimulateState = Prediction::Running;
}

bool SmoothComponent::AimPrediction(float direction, float speed)
{
    mPreparedDirection = kNoValue;
    if (direction == kNoDirection || mRecordCount > 0) return false;
    mSimulateFace = direction;
    mSimulateSpeed = speed;
    return true;
}

void SmoothComponent::Predict(float time)
{
    const float step = kPrediction.Gain(mSimulateElapsedTime, time);
    mSimulateElapsedTime += step;
    mCurrent += Heading(mSimulateFace) * (step * mSimulateSpeed);
    mLastDirection = kNoValue;
    mFrameFace = mSimulateFace;
}

void SmoothComponent::StopPrediction()
{
    mSimulateState = Prediction::None;
    mSimulateElapsedTime = 0;
}

} // namespace zolt
