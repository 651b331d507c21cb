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
    queue.RegistHandler(kNumber,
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
    std::atomic<bool> hasBegun = false, isDone = false;
    const auto work = [&] {
        hasBegun = true;
        std::this_thread::sleep_for(std::chrono::milliseconds(30));
        isDone = true;
    };
    TaskMsg::WaitTask(work, queues.WorkerThreadQueue, queues.MainThreadJobsQueue, "work");
    while (!hasBegun)
        std::this_thread::yield();
    Singletons::EndAll();
    EXPECT_TRUE(isDone);
}

} // namespace
} // namespace zolt
