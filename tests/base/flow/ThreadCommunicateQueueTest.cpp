/*
 * Checks how a queue passes messages to the handlers registered for their number. Push only stores
 * a message; handlers run inside Update, which takes a limited count in order, or with true all
 * that were waiting when it began.
 */
#include "base/flow/ThreadCommunicateQueue.h"
#include "base/Error.h"

#include <gtest/gtest.h>

#include <thread>

namespace zolt {
namespace {

TEST(ThreadCommunicateQueue, HandlesSoManyMessagesAPassInOrder)
{
    ThreadCommunicateQueue queue(5);
    std::vector<int> handled;
    queue.RegistHandler(7, [&](std::any& message) {
        handled.push_back(std::any_cast<int>(message));
        if (handled.back() == 1) throw Error("the others are still handled");
        if (handled.back() == 2) queue.Push(7, 12);
    });
    for (int i = 0; i < 12; ++i)
        queue.Push(i == 3 ? 8 : 7, i); // nobody handles 8, and it counts
    // A pass takes five messages: first 0 to 4, of which 3 has no handler, then 5 to 9, then 10,
    // 11 and the 12 that was pushed while 2 was handled.
    const size_t counts[] = {4, 9, 12};
    for (const size_t count : counts) {
        queue.Update();
        EXPECT_EQ(handled.size(), count);
    }
    EXPECT_EQ(handled, std::vector<int>({0, 1, 2, 4, 5, 6, 7, 8, 9, 10, 11, 12}));
}

TEST(ThreadCommunicateQueue, AForcedPassLeavesWhatItsHandlersPush)
{
    ThreadCommunicateQueue queue(0);
    int handled = 0;
    queue.RegistHandler(7, [&](std::any&) {
        ++handled;
        queue.Push(7, {});
    });
    EXPECT_THROW(queue.RegistHandler(7, {}), InvalidOperation);
    queue.Push(7, {});
    queue.Push(7, {});
    queue.Update();
    EXPECT_EQ(handled, 0);
    // Each call pushes another message, so a pass that ran until the queue was empty would never
    // end.
    queue.Update(true);
    EXPECT_EQ(handled, 2);
}

TEST(ThreadCommunicateQueue, TakesMessagesFromManyThreads)
{
    ThreadCommunicateQueue queue(1000000);
    int last[4] = {};
    for (int sender = 0; sender < 4; ++sender)
        queue.RegistHandler(sender, [&last, sender](std::any& message) {
            // Only the updating thread gets here, so last needs no lock.
            EXPECT_EQ(std::any_cast<int>(message), ++last[sender]);
        });
    {
        // The threads are joined at the end of this block, so the pass after it finds all that was
        // left.
        std::vector<std::jthread> senders;
        for (int sender = 0; sender < 4; ++sender)
            senders.emplace_back([&queue, sender] {
                for (int i = 1; i <= 1000; ++i)
                    queue.Push(sender, i);
            });
        queue.Update();
    }
    queue.Update();
    for (const int count : last)
        EXPECT_EQ(count, 1000);
}

} // namespace
} // namespace zolt
