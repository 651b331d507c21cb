#include "match/motion/SmoothComponent.h"

#include "base/math/Angles.h"
#include "base/math/Numbers.h"
#include "feed/model/MatchFacts.h"
#include "match/motion/Ground.h"

#include <utility>

namespace zolt {

namespace {

constexpr float kTargetDelayTime = 0.05f;
constexpr float kTargetDelayTimeFluctuationTop = 0.025f;
constexpr float kTargetDelayTimeFluctuationBottom = 0.075f;
constexpr float kTargetDelaySlope = 0.8f;
constexpr float kMaxPremoveTime = 0.116f;
constexpr float kCriticalOfNetworkDelayTime = 0.85f;
constexpr float kFaceChangeJumpAngle = 2.7925265f;     // 160°
constexpr float kFaceChangeSpeedupAngle = 0.69813162f; // 40°

/// A function of time that consists of straight pieces of equal duration.
template<size_t Pieces>
struct Curve
{
    float pieceTime;
    std::array<float, Pieces> slopes;
    std::array<float, Pieces + 1> amounts; // the values at the ends of the pieces

    /// The time at which the curve has this value, or nothing if it never has.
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

    /// By how much the value grows from `amount` in the given time.
    float Gain(float amount, float time) const
    {
        const std::optional<float> from = TimeOf(amount);
        return from ? std::max(At(*from + time) - amount, 0.0f) : 0;
    }
};

constexpr Curve<3> kPreMove{0.08f, {0.65f, 0.5f, 0.3f}, {0, 0.052f, 0.092f, kMaxPremoveTime}};
constexpr Curve<5> kChase{0.11888112f,
                          {1.1f, 1.2f, 1.35f, 1.5f, 2},
                          {0, 0.13076924f, 0.27342659f, 0.43391609f, 0.61223781f, 0.85f}};
constexpr Curve<3> kPrediction{1.0f / 60, {0.15f, 0.3f, 0.4f}, {0, 0.0025f, 0.0075f, 0.014166668f}};

/// Plays slower than real time, and slower still once the shown position is ahead of the newest step.
float InterpolationTime(float lag, float time)
{
    if (lag < 0) return kPreMove.Gain(-lag, time);
    const float toCatchUp = lag / kTargetDelaySlope;
    return time <= toCatchUp ? time * kTargetDelaySlope : lag + (time - toCatchUp) * kPreMove.slopes[0];
}

/// Plays faster the farther the shown position is behind.
float ChaseTime(float lag, float time)
{
    const std::optional<float> from = kChase.TimeOf(lag);
    if (!from) return lag - kTargetDelayTime;
    return *from <= time ? lag : lag - kChase.At(*from - time);
}

} // namespace

void SmoothComponent::reset(Vector2 point)
{
    *this = {};
    m_current = point;
}

void SmoothComponent::pushMove(const Step& step)
{
    if (m_newestTime == 0) m_executedElapsedTime = step.time - step.duration; // nothing was missed before
    const Turn turn = isJumpWhenFaceChanges(step.face);
    if (turn == Turn::Wide) m_frameSpeedUp = true;
    if (turn == Turn::Sharp) {
        m_jumpsForTurn = true;
        m_jumpRecord = Newest().toPoint;
        m_jumpTime = Newest().executeElapsedTime;
        m_recordCount = 0;
        m_frameSpeedUp = false;
    }
    Append(m_lastMovePoint.value_or(step.point), step);
    m_isMoving = m_lastPushWasMove = true;
    m_lastMovePoint = step.point;
    m_newestTime = step.time;
    StopPrediction();
    m_preparedDirection = kNoValue;
}

void SmoothComponent::pushStop(const Step& step)
{
    const bool wasShifted = !m_lastPushWasMove && m_jumpRecord && m_jumpRecord != step.point;
    if (wasShifted) {
        Append(*m_jumpRecord, step);
    } else {
        m_everJumpToStop = true;
        m_recordCount = 0;
    }
    m_isMoving = wasShifted;
    m_lastPushWasMove = m_jumpsForTurn = m_frameSpeedUp = false;
    m_jumpRecord = step.point;
    m_jumpTime = m_newestTime = step.time;
    m_lastMovePoint.reset();
    m_preparedDirection = kNoValue;
    if (m_simulateState == Prediction::Running) m_simulateState = Prediction::Ended;
}

void SmoothComponent::Append(Vector2 from, const Step& step)
{
    if (m_recordCount == std::ssize(m_records)) DropOldest(1);
    m_records[static_cast<size_t>(m_recordCount++)] = {from,      step.point,    step.face,
                                                       step.time, step.duration, step.duration};
}

void SmoothComponent::DropOldest(int count)
{
    std::shift_left(m_records.begin(), m_records.begin() + m_recordCount, count);
    m_recordCount -= count;
}

SmoothComponent::Turn SmoothComponent::isJumpWhenFaceChanges(float direction) const
{
    if (m_recordCount == 0) return Turn::Slight;
    const float angle = std::abs(AntiClockWiseDelta(Newest().faceDirection, direction));
    if (angle > kFaceChangeJumpAngle) return Turn::Sharp;
    return angle > kFaceChangeSpeedupAngle ? Turn::Wide : Turn::Slight;
}

bool SmoothComponent::takePosition(float z)
{
    const Vector3 place{m_current.x, m_current.y, z};
    if (m_lastSet == place) return false;
    m_lastSet = place;
    return true;
}

void SmoothComponent::update(float time)
{
    if (m_newestTime == 0) return;
    if (m_everJumpToStop) {
        m_everJumpToStop = false;
        m_frameFace = kNoValue;
        JumpTo(m_jumpRecord, m_jumpTime);
        StopPrediction();
    }
    if (m_isMoving)
        Follow(time);
    else if (m_simulateState == Prediction::Running)
        Predict(time);
    m_frameSpeedUp = false;
}

void SmoothComponent::Follow(float time)
{
    if (m_jumpsForTurn) {
        m_jumpsForTurn = false;
        JumpTo(m_jumpRecord, m_jumpTime);
    } else {
        // Replays the predicted time with the steps that have arrived since.
        executeFrame(std::min(m_preExecutedElapsedTime, Behind()), true);
    }
    if (Lag() >= kCriticalOfNetworkDelayTime) return JumpToNewest();
    Play(time);

    if (!m_frameSpeedUp || m_recordCount < 2) return;
    Play(m_recordCount == 2 ? (m_records[0].leftExecuteTime + 0.0132f) * 0.5f
                            : static_cast<float>(m_recordCount) * kLogicFrame * 0.35f / 1000 + 0.02145f);
}

void SmoothComponent::Play(float time)
{
    const float lag = Lag();
    if (m_smoothState == Mode::Normal) {
        if (lag < kTargetDelayTime) return PlayNearNewest(time);
        m_smoothState = lag <= kTargetDelayTimeFluctuationBottom ? Mode::Settling : Mode::Chasing;
    }
    if (m_smoothState == Mode::Chasing && lag > kTargetDelayTime) return Chase(time);
    Settle(time);
}

void SmoothComponent::PlayNearNewest(float time)
{
    const float step = InterpolationTime(Lag(), time);
    const float left = Behind() - step;
    if (left >= kTargetDelayTime) {
        executeFrame(Behind() - kTargetDelayTime);
        m_smoothState = Mode::Settling;
    } else {
        executeFrame(left > -kMaxPremoveTime ? step : Lag() + kMaxPremoveTime);
    }
}

void SmoothComponent::Chase(float time)
{
    const float step = ChaseTime(Lag(), time);
    if (Behind() - step > kTargetDelayTime) return executeFrame(step);
    executeFrame(std::min(step, Behind()));
    m_smoothState = Behind() <= kTargetDelayTimeFluctuationTop ? Mode::Normal : Mode::Settling;
}

void SmoothComponent::Settle(float time)
{
    executeFrame(std::min(time, Behind() + kMaxPremoveTime));
    m_smoothState = Lag() < kTargetDelayTimeFluctuationTop      ? Mode::Normal
                    : Lag() > kTargetDelayTimeFluctuationBottom ? Mode::Chasing
                                                                : Mode::Settling;
}

void SmoothComponent::executeFrame(float time, bool consumesPreMove)
{
    while (time > 0 && m_recordCount > 0) {
        PathRecord& oldest = m_records[0];
        const float played = std::min(time, oldest.leftExecuteTime);
        m_executedElapsedTime += played;
        if (consumesPreMove) m_preExecutedElapsedTime -= played;
        m_frameFace = oldest.faceDirection;
        if (time < oldest.leftExecuteTime) {
            oldest.leftExecuteTime -= time;
            m_current = oldest.toPoint + (oldest.fromPoint - oldest.toPoint) * oldest.leftExecuteTime /
                                             oldest.totalExecuteTime;
            return;
        }
        m_current = oldest.toPoint;
        m_preMove = oldest;
        DropOldest(1);
        time -= played;
    }
    if (time <= 0 || consumesPreMove || m_preMove.totalExecuteTime <= 0) return;
    m_preExecutedElapsedTime += time;
    m_current = m_preMove.toPoint + (m_preMove.toPoint - m_preMove.fromPoint) *
                                        (m_preExecutedElapsedTime / m_preMove.totalExecuteTime);
}

void SmoothComponent::JumpTo(std::optional<Vector2> point, float time)
{
    m_current = point.value_or(m_current);
    m_executedElapsedTime = time;
    m_preExecutedElapsedTime = 0;
    m_smoothState = Mode::Normal;
}

void SmoothComponent::JumpToNewest()
{
    StopPrediction();
    if (m_recordCount < 2) return JumpTo(m_jumpRecord, m_jumpTime);

    const float earliest = Newest().executeElapsedTime - kTargetDelayTime;
    int first = m_recordCount - 1;
    while (first > 1 && m_records[static_cast<size_t>(first - 1)].executeElapsedTime >= earliest)
        --first;
    DropOldest(first);
    JumpTo(m_records[0].toPoint, m_records[0].executeElapsedTime);
    m_frameFace = m_records[0].faceDirection;
}

void SmoothComponent::pushSimulateMove(float direction, float speed)
{
    if (AimPrediction(direction, speed) && m_simulateState == Prediction::None)
        m_simulateState = Prediction::Running;
}

bool SmoothComponent::prepareSimulateMove(float direction)
{
    if (m_recordCount > 0 || m_simulateState == Prediction::Running) return false;
    m_preparedDirection = direction;
    return true;
}

void SmoothComponent::activePrepareSimualte(float speed)
{
    const float direction = std::exchange(m_preparedDirection, kNoValue);
    if (m_smoothState != Mode::Normal || direction == kNoValue) return;
    if (AimPrediction(direction, speed)) m_simulateState = Prediction::Running;
}

bool SmoothComponent::AimPrediction(float direction, float speed)
{
    m_preparedDirection = kNoValue;
    if (direction == kNoDirection || m_recordCount > 0) return false;
    m_simulateFace = direction;
    m_simulateSpeed = speed;
    return true;
}

void SmoothComponent::Predict(float time)
{
    const float step = kPrediction.Gain(m_simulateElapsedTime, time);
    m_simulateElapsedTime += step;
    m_current += Heading(m_simulateFace) * (step * m_simulateSpeed);
    m_frameFace = m_simulateFace;
}

void SmoothComponent::StopPrediction()
{
    m_simulateState = Prediction::None;
    m_simulateElapsedTime = 0;
}

} // namespace zolt
