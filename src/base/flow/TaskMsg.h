#pragma once

#include "base/flow/Routine.h"
#include "base/flow/ThreadCommunicateQueue.h"

#include <exception>
#include <functional>
#include <memory>
#include <string>
#include <thread>

namespace zolt {

/// The thread for slow jobs. It updates its queue every 16 ms until this object is destroyed.
class SlowJobProcessThread
{
public:
    explicit SlowJobProcessThread(ThreadCommunicateQueue& queue);

private:
    std::jthread m_thread;
};

/// A task for the worker thread. It is done when the main thread has been notified of its end.
class AwaitTask : public Awaiter
{
public:
    bool IsDone() const override { return m_isDone; }
    /// True when the action has thrown an exception, which is logged. Its results are missing then.
    bool HasFailed() const { return m_hasFailed; }

private:
    friend class TaskMsg;

    std::function<void()> m_action;
    ThreadCommunicateQueue* m_continuation = nullptr;
    std::string m_name;
    std::exception_ptr m_exception;
    bool m_isDone = false;
    bool m_hasFailed = false;
};

/// Lets routines of the main thread wait for work on the worker thread:
///     const auto task = TaskMsg::WaitTask(...);
///     co_yield Wait::Until(task);
class TaskMsg
{
public:
    /// Call this before the worker starts.
    static void RegistMsgHandler(ThreadCommunicateQueue& worker, ThreadCommunicateQueue& continuation);
    /// Call this after the worker has stopped. Unfinished tasks will never be done.
    static void UnregistMsgHandler(ThreadCommunicateQueue& worker, ThreadCommunicateQueue& continuation);

    /// Runs an action on the worker thread. Until the task is done, the main thread must not touch the data
    /// that the action uses. The action must not use anything that refers to Living objects.
    static std::shared_ptr<const AwaitTask> WaitTask(std::function<void()> action,
                                                     ThreadCommunicateQueue& worker,
                                                     ThreadCommunicateQueue& continuation, std::string name);

private:
    static void Work(std::any& message);
    static void Continue(std::any& message);
};

} // namespace zolt
