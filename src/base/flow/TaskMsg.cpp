#include "base/flow/TaskMsg.h"

#include "base/Error.h"
#include "base/Log.h"

#include <chrono>

namespace zolt {

namespace {

constexpr int kTaskMsgID = 0;

using Task = std::shared_ptr<AwaitTask>;

} // namespace

SlowJobProcessThread::SlowJobProcessThread(ThreadCommunicateQueue& queue)
    : m_thread([&queue](const std::stop_token& stop) {
          while (!stop.stop_requested()) {
              queue.Update();
              std::this_thread::sleep_for(std::chrono::milliseconds(16));
          }
      })
{
}

void TaskMsg::RegistMsgHandler(ThreadCommunicateQueue& worker, ThreadCommunicateQueue& continuation)
{
    worker.RegistHandler(kTaskMsgID, Work);
    continuation.RegistHandler(kTaskMsgID, Continue);
}

void TaskMsg::UnregistMsgHandler(ThreadCommunicateQueue& worker, ThreadCommunicateQueue& continuation)
{
    worker.UnregistMsgHandler(kTaskMsgID);
    continuation.UnregistMsgHandler(kTaskMsgID);
}

std::shared_ptr<const AwaitTask> TaskMsg::WaitTask(std::function<void()> action,
                                                   ThreadCommunicateQueue& worker,
                                                   ThreadCommunicateQueue& continuation, std::string name)
{
    const Task task = std::make_shared<AwaitTask>();
    task->m_action = std::move(action);
    task->m_continuation = &continuation;
    task->m_name = std::move(name);
    worker.Push(kTaskMsgID, task);
    return task;
}

void TaskMsg::Work(std::any& message)
{
    AwaitTask& task = *std::any_cast<Task&>(message);
    try {
        task.m_action();
    } catch (const std::exception&) {
        task.m_exception = std::current_exception();
    } catch (...) {
        task.m_exception = std::make_exception_ptr(Error("a failure of an unknown kind"));
    }
    // Moved, not copied, so that the main thread is the last to release the task and its action.
    task.m_continuation->Push(kTaskMsgID, std::move(message));
}

void TaskMsg::Continue(std::any& message)
{
    AwaitTask& task = *std::any_cast<Task&>(message);
    task.m_isDone = true;
    task.m_action = nullptr;
    task.m_hasFailed = !guarded(task.m_name.c_str(), [&] {
        if (task.m_exception) std::rethrow_exception(task.m_exception);
    });
}

} // namespace zolt
