#pragma once

#include "base/flow/Routine.h"
#include "base/flow/ThreadCommunicateQueue.h"

#include <exception>
#include <functional>
#include <memory>
#include <string>
#include <thread>

namespace zolt {

/// The thread for slow jobs: it updates its queue every 16 ms until this object goes.
class SlowJobProcessThread
{
public:
    explicit SlowJobProcessThread(ThreadCommunicateQueue& queue);

private:
    std::jthread m_thread;
};

/// A task on its way through the worker thread. It is done once the main thread knows that the work is.
class AwaitTask : public Awaiter
{
public:
    bool IsDone() const override { return m_isDone; }
    /// True when the work threw, which is logged: what it should have made is not there.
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
    /// Before the worker starts.
    static void RegisterMsgHandler(ThreadCommunicateQueue& worker, ThreadCommunicateQueue& continuation);
    /// After the worker has stopped. Tasks on their way are never done then.
    static void UnregisterMsgHandler(ThreadCommunicateQueue& worker, ThreadCommunicateQueue& continuation);

    /// The action must touch only what the main thread leaves alone until the task is done, and
    /// nothing that refers to Living objects.
    static std::shared_ptr<const AwaitTask> WaitTask(std::function<void()> action,
                                                     ThreadCommunicateQueue& worker,
                                                     ThreadCommunicateQueue& continuation, std::string name);

private:
    static void Work(std::any& message);
    static void Continue(std::any& message);
};

} // namespace zolt
