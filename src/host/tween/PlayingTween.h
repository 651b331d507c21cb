#pragma once

#include "host/tween/Tween.h"

#include <vector>

namespace zolt::host {

/// The progress of one tween through its steps and rounds. When the tween has ended, the object is used for
/// another.
class PlayingTween
{
public:
    void Fill(std::span<const TweenStep> steps, TweenPlan plan);
    void Clear();

    /// Changes when the tween ends, so that no Tween refers to it any longer.
    uint32_t Life() const { return m_life; }
    bool IsUsed() const { return m_isUsed; }
    bool IsMoving() const { return m_now.isMoving && !m_now.isPaused; }
    bool HasLostTarget() const;
    bool ChangesSameAs(const PlayingTween& other) const;

    /// Starts to play, from the start value.
    void Begin();
    /// Advances by the time of this frame.
    void Advance();
    /// Shows the end value and calls onComplete.
    void Finish();
    void Rewind() { GoToStart(false); }
    /// Stops at the present value. A kept tween can still be rewound.
    void Stop();
    void End();

    void SetPaused(bool paused) { m_now.isPaused = paused; }
    void SetEnd(const MotionValue& end) { m_steps.front().end = end; }
    void SetDelay(float seconds) { m_plan.delay = seconds; }
    void SetStart(const MotionValue& start) { m_steps.front().start = start; }
    void SetDuration(float seconds) { m_steps.front().seconds = seconds > 0 ? seconds : 0; }
    void SetOnComplete(Handler<> onComplete) { m_plan.onComplete = std::move(onComplete); }

private:
    void GoToStart(bool isMoving);
    double RoundSeconds() const;
    int LastRound() const;
    bool Show(int round, double seconds);
    bool ShowInRound(double seconds);
    bool GoBackTo(double seconds);
    bool EnterStep(size_t place);
    bool ShowStep(size_t place, float share);
    bool IsStillOn(uint32_t course) const { return m_course == course && !HasLostTarget(); }

    TweenPlan m_plan;
    std::vector<TweenStep> m_steps;

    uint32_t m_life = 1;
    uint32_t m_course = 0; // changes with each restart, rewind, completion and end, also by a handler
    bool m_isUsed = false;
    int m_startFrame = 0; // no time passes in this frame

    struct Progress
    {
        bool isMoving = false;
        bool isPaused = false;
        bool isEnding = false; // is showing its end
        bool isOver = false;   // has reached its end
        double time = 0;       // since the end of the delay
        int round = 0;         // of the loops
        bool hasBegun = false;
        size_t step = 0;      // the one that was shown last
        double stepStart = 0; // in the round
    };
    Progress m_now;
};

} // namespace zolt::host
