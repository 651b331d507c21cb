#include "host/tween/PlayingTween.h"

#include "base/Log.h"
#include "base/flow/Clock.h"
#include "base/helpers/ScopedValue.h"
#include "base/math/Numbers.h"

#include <algorithm>
#include <cmath>

namespace zolt::host {

namespace {

constexpr double kRounding = 1e-5; // the error of seconds stored as floats

/// The turn from one angle to another: the short way, plus the whole turns that the second angle contains.
float TurnTo(float from, float to) { return std::remainder(to - from, 360.0f) + 360 * std::trunc(to / 360); }

MotionValue ReadStart(const TweenStep& step, MotionProperty property)
{
    MotionValue start = ReadFrom(*step.target, property);
    if (property == MotionProperty::Degrees && !step.isRelative)
        for (size_t axis = 0; axis < 3; ++axis)
            start[axis] = step.end[axis] - TurnTo(start[axis], step.end[axis]);
    return start;
}

void SetValue(const TweenStep& step, float share)
{
    if (!step.start) return;
    const float eased = Eased(step.ease, share);
    const MotionValue origin = step.isRelative ? *step.start : MotionValue();
    const MotionValue value =
        step.path ? origin + step.path->At(eased) : Between(*step.start, origin + step.end, eased);
    if (step.property) WriteTo(*step.target, *step.property, value);
    step.onValue(value[0]);
}

} // namespace

void PlayingTween::Fill(std::span<const TweenStep> steps, TweenPlan plan)
{
    m_steps.assign(steps.begin(), steps.end());
    for (TweenStep& step : m_steps)
        if (!(step.seconds > 0)) step.seconds = 0;
    m_plan = std::move(plan);
    m_isUsed = true;
}

void PlayingTween::Clear()
{
    m_steps.clear();
    m_plan = {};
    m_now = {};
}

bool PlayingTween::HasLostTarget() const
{
    return std::ranges::any_of(m_steps, [](const TweenStep& step) {
        const bool isNumber = !step.property && step.start;
        return (step.property && !step.target) || (isNumber && !step.onValue);
    });
}

bool PlayingTween::ChangesSameAs(const PlayingTween& other) const
{
    return std::ranges::any_of(m_steps, [&](const TweenStep& own) {
        return std::ranges::any_of(other.m_steps, [&](const TweenStep& step) {
            return own.property && own.property == step.property && own.target == step.target;
        });
    });
}

void PlayingTween::Begin()
{
    m_startFrame = Clock::frameCount;
    GoToStart(true);
}

void PlayingTween::Advance()
{
    if (m_startFrame != Clock::frameCount)
        m_now.time += m_plan.isScaleTime ? Clock::deltaSeconds : Clock::realDeltaSeconds;
    if (m_now.time < 0) return;
    const double length = RoundSeconds();
    const bool isOver = m_plan.loops >= 0 && m_now.time + kRounding >= length * (LastRound() + 1);
    if (length <= 0 || isOver) return Finish();
    const int round = toInt((m_now.time - kRounding) / length);
    Show(round, m_now.time - round * length);
}

void PlayingTween::Finish()
{
    if (m_now.isOver || m_now.isEnding) return; // a handler may complete the tween too
    ++m_course;
    {
        const ScopedValue ending(m_now.isEnding, true);
        if (!Show(LastRound(), RoundSeconds())) return;
    }
    const Handler<> onComplete = m_plan.onComplete; // which may use this tween again
    m_now.isOver = true;
    Stop();
    guarded("onComplete", onComplete);
}

void PlayingTween::GoToStart(bool isMoving)
{
    ++m_course;
    if (!GoBackTo(-1)) return;
    if (std::exchange(m_now.hasBegun, false) && !ShowStep(0, 0)) return;
    m_now = {.isMoving = isMoving, .time = -m_plan.delay};
}

void PlayingTween::Stop()
{
    ++m_course;
    m_now.isMoving = false;
    if (!m_plan.isKept) End();
}

void PlayingTween::End()
{
    ++m_course;
    ++m_life;
    m_isUsed = m_now.isMoving = false;
}

double PlayingTween::RoundSeconds() const
{
    double seconds = 0;
    for (const TweenStep& step : m_steps)
        seconds += step.seconds;
    return seconds;
}

int PlayingTween::LastRound() const { return m_plan.loops < 0 ? m_now.round : std::max(m_plan.loops, 1) - 1; }

// The following functions return false when a handler has restarted, rewound, completed or ended the tween
// meanwhile, or destroyed a target. Their callers then return at once.

bool PlayingTween::Show(int round, double seconds)
{
    if (round > m_now.round) {
        if (!ShowInRound(RoundSeconds())) return false;
        if (m_plan.loop == TweenPlan::Loop::Restart) {
            if (!GoBackTo(-1)) return false;
            m_now.hasBegun = false;
        }
        m_now.round = round;
    }
    return ShowInRound(seconds);
}

bool PlayingTween::ShowInRound(double seconds)
{
    if (m_plan.loop == TweenPlan::Loop::ThereAndBack && m_now.round % 2 == 1)
        seconds = RoundSeconds() - seconds;
    if (!m_now.hasBegun && !EnterStep(0)) return false;
    while (m_now.step + 1 < m_steps.size() && seconds >= m_now.stepStart + m_steps[m_now.step].seconds)
        if (!ShowStep(m_now.step, 1) || !EnterStep(m_now.step + 1)) return false;
    if (!GoBackTo(seconds)) return false;
    const float length = m_steps[m_now.step].seconds;
    return ShowStep(m_now.step, length > 0 ? static_cast<float>((seconds - m_now.stepStart) / length) : 1);
}

bool PlayingTween::GoBackTo(double seconds)
{
    while (m_now.step > 0 && seconds < m_now.stepStart) {
        const size_t left = m_now.step--; // first, since a handler may rewind the tween too
        m_now.stepStart -= m_steps[m_now.step].seconds;
        if (!ShowStep(left, 0)) return false;
    }
    return true;
}

bool PlayingTween::EnterStep(size_t place)
{
    m_now.stepStart = place > 0 ? m_now.stepStart + m_steps[place - 1].seconds : 0;
    m_now.step = place;
    m_now.hasBegun = true;
    TweenStep& step = m_steps[place];
    if (step.property && !step.start) step.start = ReadStart(step, *step.property);
    const uint32_t course = m_course;
    step.onBegin();
    return IsStillOn(course);
}

bool PlayingTween::ShowStep(size_t place, float share)
{
    const uint32_t course = m_course;
    SetValue(m_steps[place], share);
    return IsStillOn(course);
}

} // namespace zolt::host
