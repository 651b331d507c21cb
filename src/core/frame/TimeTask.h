#pragma once

#include "base/flow/Clock.h"
#include "base/flow/Routine.h"

#include <memory>

namespace zolt {

enum class TimeType
{
    DURATION, // every frame until the time is over
    TIMING    // repeatedly, once in `Duration` seconds
};

/// Work that repeats by itself for some time. A task exists as long as it runs or a pointer to it is held.
class TimeTask : public std::enable_shared_from_this<TimeTask>
{
public:
    explicit TimeTask(float duration, TimeType type = TimeType::DURATION) : Duration(duration), m_type(type)
    {
    }
    virtual ~TimeTask() = default;

    void StartTask();

    /// The seconds from the creation of the task to its end, or between two calls. A negative interval is a
    /// pause.
    float Duration;

protected:
    virtual void DoTask() {}
    virtual void TaskBeing() {} // called at the start
    virtual void TaskEnd() {}   // called when the time is over

private:
    static Routine Begin(std::shared_ptr<TimeTask> task);

    const TimeType m_type;
    const double m_beginTime = Clock::time;
};

/// Frees unused resources, once in so many seconds.
class TaskFreeMemrey : public TimeTask
{
public:
    static std::shared_ptr<TaskFreeMemrey> CreateTimeTask(float seconds);
    explicit TaskFreeMemrey(float seconds) : TimeTask(seconds, TimeType::TIMING) {}

protected:
    void DoTask() override;
};

} // namespace zolt
