/*
 * Checks that a coroutine can hand work to another thread and sleep until it is finished. Each
 * task goes through one queue to a worker thread, while the test's loop updates the routine runner
 * and the main queue. A task that throws must count as failed and leave a line in the log.
 */
#include "base/flow/TaskMsg.h"
#include "base/Error.h"
#include "tests/support/RecordingLogger.h"

#include <gtest/gtest.h>

#include <chrono>

namespace zolt {
namespace {

struct Queues
{
    ThreadCommunicateQueue worker{5};
    ThreadCommunicateQueue main{5};
    Queues() { TaskMsg::RegistMsgHandler(worker, main); }
};

Routine RunTwoTasks(Queues& queues, std::string& out)
{
    // The task writes this on the worker, and it is read only after the wait, so the two threads
    // don't touch it at once.
    std::thread::id workerThread;
    const auto good = TaskMsg::WaitTask([&] { workerThread = std::this_thread::get_id(); }, queues.worker,
                                        queues.main, "good");
    co_yield Wait::Until(good);
    out += good->HasFailed() || workerThread == std::this_thread::get_id() ? "wrong " : "done ";

    const auto bad = TaskMsg::WaitTask([] { throw Error("no"); }, queues.worker, queues.main, "bad");
    co_yield Wait::Until(bad);
    const auto odd = TaskMsg::WaitTask([] { throw 7; }, queues.worker, queues.main, "odd");
    co_yield Wait::Until(odd);
    out += bad->HasFailed() && odd->HasFailed() ? "failed" : "wrong";
}

TEST(TaskMsg, RoutinesWaitForTheWorkerAndLearnOfFailures)
{
    const RecordingLogger log;
    Queues queues;
    // Built after the queues, so it is destroyed before them.
    const SlowJobProcessThread worker(queues.worker);
    RoutineRunner runner(RoutineRunner::FirstStep::NextPass, RoutineRunner::Order::NewestFirst);
    std::string out;
    runner.StartCoroutine(RunTwoTasks(queues, out));
    // The bound turns a task that never finishes into a failed test instead of a hang.
    for (int i = 0; i < 5000 && (i == 0 || !runner.IsEmpty()); ++i) {
        runner.Update();
        queues.main.Update();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_EQ(out, "done failed");
    EXPECT_EQ(log.lines, std::vector<std::string>({"bad: no", "odd: a failure of an unknown kind"}));
}

} // namespace
} // namespace zolt
