#include "core/frame/TimeTask.h"

#include "core/frame/CoroutineScheduler.h"
#include "host/store/Assets.h"

namespace zolt {

void TimeTask::StartTask()
{
    TaskBeing();
    engine::CoroutineScheduler::GetInstance().StartCoroutine(Begin(shared_from_this()));
}

Routine TimeTask::Begin(std::shared_ptr<TimeTask> task)
{
    if (task->m_type == TimeType::DURATION) {
        while (Clock::time - task->m_beginTime < task->Duration) {
            task->DoTask();
            co_yield Wait::NextFrame();
        }
        task->TaskEnd();
        co_return;
    }
    while (true) {
        const bool isPaused = task->Duration < 0;
        const Wait wait = isPaused ? Wait::NextFrame() : Wait::Seconds(task->Duration);
        co_yield wait;
        if (!isPaused) task->DoTask();
    }
}

std::shared_ptr<TaskFreeMemrey> TaskFreeMemrey::CreateTimeTask(float seconds)
{
    auto task = std::make_shared<TaskFreeMemrey>(seconds);
    task->StartTask();
    return task;
}

void TaskFreeMemrey::DoTask() { host::Assets::UnloadUnused(); }

} // namespace zolt
