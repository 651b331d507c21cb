#include "host/tween/PlayingTween.h"

#include "base/Log.h"
#include "base/flow/Clock.h"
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

void ShowStep(const TweenStep& step, float share)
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
    Rewind();
    m_now.isMoving = true;
    m_startFrame = Clock::frameCount;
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
    if (m_now.isOver || !Show(LastRound(), RoundSeconds())) return;
    const Handler<> onComplete = m_plan.onComplete; // which may use this tween again
    m_now.isOver = true;
    Stop();
    guarded("onComplete", onComplete);
}

void PlayingTween::Rewind()
{
    ++m_course;
    if (m_now.hasBegun) {
        GoBackTo(-1);
        ShowStep(m_steps.front(), 0);
    }
    m_now = {.time = -m_plan.delay};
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

/// Returns false when a handler has restarted, rewound or ended the tween meanwhile. So does ShowInRound.
bool PlayingTween::Show(int round, double seconds)
{
    if (round > m_now.round) {
        if (!ShowInRound(RoundSeconds())) return false;
        if (m_plan.loop == TweenPlan::Loop::Restart) {
            GoBackTo(-1);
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
    const auto isOnCourse = [this, course = m_course] { return m_course == course; };
    if (!m_now.hasBegun) EnterStep(0);
    while (isOnCourse() && m_now.step + 1 < m_steps.size() &&
           seconds >= m_now.stepStart + m_steps[m_now.step].seconds) {
        ShowStep(m_steps[m_now.step], 1);
        if (isOnCourse()) EnterStep(m_now.step + 1);
    }
    if (!isOnCourse()) return false;
    GoBackTo(seconds);
    const TweenStep& step = m_steps[m_now.step];
    ShowStep(step, step.seconds > 0 ? static_cast<float>((seconds - m_now.stepStart) / step.seconds) : 1);
    return isOnCourse();
}

void PlayingTween::EnterStep(size_t place)
{
    m_now.stepStart = place > 0 ? m_now.stepStart + m_steps[place - 1].seconds : 0;
    m_now.step = place;
    m_now.hasBegun = true;
    TweenStep& step = m_steps[place];
    if (step.property && !step.start) step.start = ReadStart(step, *step.property);
    step.onBegin();
}

void PlayingTween::GoBackTo(double seconds)
{
    while (m_now.step > 0 && seconds < m_now.stepStart) {
        ShowStep(m_steps[m_now.step], 0);
        m_now.stepStart -= m_steps[--m_now.step].seconds;
    }
}

} // namespace zolt::host
