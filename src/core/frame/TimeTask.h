#pragma once

#include "base/flow/Clock.h"
#include "base/flow/Routine.h"

#include <memory>

namespace zolt {

enum class TimeType
{
    DURATION, // every frame until the time is over
    TIMING    // again and again, once in so many seconds
};

/// Work that goes on by itself for a time. It lives as long as it runs, or as somebody holds it.
class TimeTask : public std::enable_shared_from_this<TimeTask>
{
public:
    explicit TimeTask(float duration, TimeType type = TimeType::DURATION) : Duration(duration), m_type(type)
    {
    }
    virtual ~TimeTask() = default;

    void StartTask();

    /// Seconds, from the making of the task on. For a task that comes again, -1 is a pause.
    float Duration;

protected:
    virtual void DoTask() {}
    virtual void TaskBeing() {} // when it is started
    virtual void TaskEnd() {}   // when the time is over

private:
    static Routine Begin(std::shared_ptr<TimeTask> task);

    const TimeType m_type;
    const double m_beginTime = Clock::time;
};

/// Drops what nobody uses of the resources, once in so many seconds.
class TaskFreeMemory : public TimeTask
{
public:
    static std::shared_ptr<TaskFreeMemory> CreateTimeTask(float seconds);
    explicit TaskFreeMemory(float seconds) : TimeTask(seconds, TimeType::TIMING) {}

protected:
    void DoTask() override;
};

} // namespace zolt
