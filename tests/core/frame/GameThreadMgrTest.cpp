#include "core/frame/GameThreadMgr.h"

#include <chrono>
#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(GameThreadMgrTest, APassHandlesFiveMessagesInOrder)
{
    constexpr int kNumber = static_cast<int>(GameThreadMsgID::DownCallback);
    std::string seen;
    GameThreadMgr& threads = GameThreadMgr::Instance();
    auto& queue = GameThreadMsgMgr::Instance().MainThreadJobsQueue;
    queue.RegisterHandler(kNumber,
                          [&seen](std::any& number) { seen += std::to_string(std::any_cast<int>(number)); });
    for (int i = 0; i < 7; ++i)
        queue.Push(kNumber, i);
    threads.Update(0);
    EXPECT_EQ(seen, "01234");
    threads.Update(0);
    EXPECT_EQ(seen, "0123456");
}

TEST(GameThreadMgrTest, TheWorkerIsJoinedBeforeItsQueueGoes)
{
    GameThreadMgr& threads = GameThreadMgr::Instance();
    GameThreadMsgMgr& queues = GameThreadMsgMgr::Instance();
    threads.Init();
    std::atomic<int> done = 0;
    const auto work = [&done] {
        std::this_thread::sleep_for(std::chrono::milliseconds(30));
        ++done;
    };
    const auto task = TaskMsg::WaitTask(work, queues.WorkerThreadQueue, queues.MainThreadJobsQueue, "work");
    while (!task->IsDone())
        threads.Update(0);
    TaskMsg::WaitTask(work, queues.WorkerThreadQueue, queues.MainThreadJobsQueue, "last work");
    std::this_thread::sleep_for(std::chrono::milliseconds(20)); // the worker is in the middle of it
    Singletons::EndAll();
    EXPECT_GE(done, 1);
}

} // namespace
} // namespace zolt
