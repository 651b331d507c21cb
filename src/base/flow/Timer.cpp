#include "base/flow/Timer.h"

#include "base/Log.h"
#include "base/flow/Clock.h"

#include <algorithm>

namespace zolt {

TimerID Timer::Register(TimerPlan plan) { return TimerManager::Instance().Register(std::move(plan)); }

TimerID Timer::Wait(float duration, Handler<> onComplete, OwnerLife owner, bool isScaleTime)
{
    return RunByTime(duration, std::move(onComplete), false, owner, isScaleTime);
}

TimerID Timer::RunByTime(float duration, Handler<> onComplete, bool isLooped, OwnerLife owner,
                         bool isScaleTime)
{
    return Register({.duration = duration,
                     .isLooped = isLooped,
                     .isScaleTime = isScaleTime,
                     .owner = owner,
                     .onComplete = std::move(onComplete)});
}

TimerID Timer::Run(Handler<float> onUpdateSecond, OwnerLife owner, bool isScaleTime)
{
    return Register(
        {.isScaleTime = isScaleTime, .owner = owner, .onUpdateSecond = std::move(onUpdateSecond)});
}

TimerID Timer::RunFrame(Handler<float> onUpdateFrame, OwnerLife owner, bool isScaleTime)
{
    return Register({.isScaleTime = isScaleTime, .owner = owner, .onUpdateFrame = std::move(onUpdateFrame)});
}

TimerID Timer::CountDown(float duration, Handler<> onComplete, Handler<float> onUpdateSecond, bool isLooped,
                         OwnerLife owner, bool isScaleTime)
{
    return Register({.duration = duration,
                     .isLooped = isLooped,
                     .isCountDown = true,
                     .isScaleTime = isScaleTime,
                     .owner = owner,
                     .onComplete = std::move(onComplete),
                     .onUpdateSecond = std::move(onUpdateSecond)});
}

void Timer::Cancel(TimerID id)
{
    if (TimerManager* timers = TimerManager::GetSingle()) timers->Cancel(id);
}

bool Timer::Exists(TimerID id)
{
    const TimerManager* timers = TimerManager::GetSingle();
    return timers && timers->Exists(id);
}

namespace {

double Now(const TimerPlan& timer) { return timer.isScaleTime ? Clock::time : Clock::realtime; }

} // namespace

TimerID TimerManager::Register(TimerPlan plan)
{
    static TimerID s_lastId = 0; // not reset after a run, since a slot may outlast it
    const double now = Now(plan);
    *m_timers.emplace_back(m_pool.Get()) = {std::move(plan), ++s_lastId, now, now};
    return s_lastId;
}

void TimerManager::Cancel(TimerID id)
{
    if (id <= 0) return;
    const auto found = std::ranges::find(m_timers, id, &RunningTimer::id);
    if (found != m_timers.end()) **found = {};
}

bool TimerManager::Exists(TimerID id) const
{
    return id > 0 && std::ranges::find(m_timers, id, &RunningTimer::id) != m_timers.end();
}

void TimerManager::Update(float milliseconds)
{
    for (size_t i = m_timers.size(); i-- > 0;)
        guarded("timer", [&] { Tick(*m_timers[i], milliseconds); });
    for (std::unique_ptr<RunningTimer>& timer : m_timers)
        if (timer->id == 0) m_pool.Release(std::move(timer));
    std::erase(m_timers, nullptr);
}

void TimerManager::Tick(RunningTimer& timer, float milliseconds)
{
    if (timer.owner.IsGone()) {
        timer = {};
        return;
    }
    const double now = Now(timer);
    const double elapsed = now - timer.startTime;
    if (timer.duration >= 0 && elapsed >= timer.duration) {
        // onComplete may throw, and the next pass mustn't call it again then.
        if (!timer.isLooped) {
            std::exchange(timer.onComplete, {})();
            timer = {};
            return;
        }
        timer.startTime = timer.secondTriggerTime = now;
        timer.onComplete();
    }
    timer.onUpdateFrame(milliseconds);
    if (now - timer.secondTriggerTime >= 1) {
        timer.secondTriggerTime = now;
        timer.onUpdateSecond(static_cast<float>(timer.isCountDown ? timer.duration - elapsed : elapsed));
    }
}

} // namespace zolt
