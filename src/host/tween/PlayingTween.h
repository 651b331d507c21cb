#pragma once

#include "host/tween/Tween.h"

#include <vector>

namespace zolt::host {

/// The course of one tween through its steps and rounds. The places of tweens that have ended are used for
/// new ones.
class PlayingTween
{
public:
    void Fill(std::span<const TweenStep> steps, TweenPlan plan);
    void Clear();

    /// Changes at the end, so that the names of this tween go stale.
    uint32_t Life() const { return m_life; }
    bool IsUsed() const { return m_isUsed; }
    bool IsMoving() const { return m_now.isMoving && !m_now.isPaused; }
    bool HasLostTarget() const;
    bool ChangesSameAs(const PlayingTween& other) const;

    /// Plays from the start value on.
    void Begin();
    /// Moves on by the time of this frame.
    void Advance();
    /// Shows the end and completes.
    void Finish();
    void Rewind();
    /// Ends it where it stands. A kept one can still be rewound.
    void Stop();
    void End();

    void SetPaused(bool paused) { m_now.isPaused = paused; }
    void SetEnd(const MotionValue& end) { m_steps.front().end = end; }
    void SetDelay(float seconds) { m_plan.delay = seconds; }
    void SetStart(const MotionValue& start) { m_steps.front().start = start; }
    void SetDuration(float seconds) { m_steps.front().seconds = seconds > 0 ? seconds : 0; }
    void SetOnComplete(Handler<> onComplete) { m_plan.onComplete = std::move(onComplete); }

private:
    double RoundSeconds() const;
    int LastRound() const;
    bool Show(int round, double seconds);
    bool ShowInRound(double seconds);
    void EnterStep(size_t step);
    void GoBackTo(double seconds);

    TweenPlan m_plan;
    std::vector<TweenStep> m_steps;

    uint32_t m_life = 1;
    uint32_t m_course = 0; // changes when somebody sends the tween elsewhere, maybe from one of its own calls
    bool m_isUsed = false;
    int m_startFrame = 0; // no time passes in it

    struct Progress
    {
        bool isMoving = false;
        bool isPaused = false;
        bool isOver = false; // stands at its end
        double time = 0;     // since the end of the delay
        int round = 0;       // of the loops
        bool hasBegun = false;
        size_t step = 0;      // the one that was shown last
        double stepStart = 0; // in the round
    };
    Progress m_now;
};

} // namespace zolt::host
