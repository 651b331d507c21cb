#pragma once

#include "base/Handler.h"
#include "base/Singleton.h"
#include "base/containers/ObjPool.h"

#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

namespace zolt {

/// The id of a timer, which is never used again. 0 is none.
using TimerID = int64_t;

struct TimerPlan
{
    float duration = -1; // seconds; below 0 it never completes
    bool isLooped = false;
    bool isCountDown = false;
    bool isScaleTime = false; // follows the time scale; otherwise real time
    OwnerLife owner = {};     // when it is destroyed, the timer ends without a call
    Handler<> onComplete = {};
    Handler<float> onUpdateFrame = {};  // in each pass, with its milliseconds
    Handler<float> onUpdateSecond = {}; // about once a second, with the seconds since the start or, counting
                                        // down, those that remain
};

/// Starts and cancels timers: delays, tickers and count-downs that need no component.
class Timer
{
public:
    static TimerID Register(TimerPlan plan);

    static TimerID Wait(float duration, Handler<> onComplete, OwnerLife owner = {}, bool isScaleTime = false);
    static TimerID RunByTime(float duration, Handler<> onComplete, bool isLooped, OwnerLife owner = {},
                             bool isScaleTime = false);
    /// Runs until it is cancelled.
    static TimerID Run(Handler<float> onUpdateSecond, OwnerLife owner = {}, bool isScaleTime = false);
    static TimerID RunFrame(Handler<float> onUpdateFrame, OwnerLife owner = {}, bool isScaleTime = false);
    static TimerID CountDown(float duration, Handler<> onComplete, Handler<float> onUpdateSecond,
                             bool isLooped = false, OwnerLife owner = {}, bool isScaleTime = false);

    /// Does nothing when the timer has ended.
    static void Cancel(TimerID id);
    static bool Exists(TimerID id);
};

/// Owns at most one timer, which is cancelled when another is assigned or the slot is destroyed.
class TimerSlot
{
public:
    TimerSlot() = default;
    ~TimerSlot() { Cancel(); }
    TimerSlot(const TimerSlot&) = delete;
    TimerSlot& operator=(const TimerSlot&) = delete;

    TimerSlot& operator=(TimerID id)
    {
        Timer::Cancel(std::exchange(m_id, id));
        return *this;
    }
    void Cancel() { *this = TimerID(0); }
    bool IsRunning() const { return Timer::Exists(m_id); }

private:
    TimerID m_id = 0;
};

/// Runs the timers, the newest first.
class TimerManager : public Singleton<TimerManager>
{
public:
    TimerID Register(TimerPlan plan);
    void Cancel(TimerID id);
    bool Exists(TimerID id) const;

    /// Updates all timers. Called 30 times a second of the game's time, and in each frame while that stands
    /// still, with the milliseconds since the last call.
    void Update(float milliseconds);

private:
    struct RunningTimer : TimerPlan
    {
        TimerID id = 0; // 0 after its end
        double startTime = 0;
        double secondTriggerTime = 0;
    };

    static void Tick(RunningTimer& timer, float milliseconds);

    ObjPool<RunningTimer> m_pool{30};
    std::vector<std::unique_ptr<RunningTimer>> m_timers; // pointers, since adding must not move them
};

} // namespace zolt
