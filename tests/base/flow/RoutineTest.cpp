#include "base/flow/Routine.h"
#include "base/Error.h"
#include "base/flow/Clock.h"
#include "tests/support/RecordingLogger.h"

#include <gtest/gtest.h>

#include <functional>

namespace zolt {
namespace {

using FirstStep = RoutineRunner::FirstStep;
using Order = RoutineRunner::Order;

Routine Write(std::string& out, char name, int steps)
{
    for (int i = 0; i < steps; ++i) {
        out += name;
        co_yield Wait::NextFrame();
    }
}

Routine Fail()
{
    co_yield Wait::NextFrame();
    throw Error("no");
}

Routine WaitForTwo(std::string& out)
{
    co_yield Write(out, 'i', 1);
    out += 'o';
    co_yield Fail();
    out += 'x';
}

Routine WaitOnAndOn(RoutineHandle other)
{
    while (true)
        co_yield other;
}

Routine WaitForAnother(int left)
{
    if (left > 0) co_yield WaitForAnother(left - 1);
}

Routine Call(std::function<void()> work)
{
    work();
    co_yield Wait::NextFrame();
    work();
}

void Frame(RoutineRunner& runner)
{
    Clock::Advance(0.1);
    runner.Update();
}

TEST(RoutineRunner, StepsInItsOrder)
{
    std::string out;
    RoutineRunner newest(FirstStep::NextPass, Order::NewestFirst);
    RoutineRunner started(FirstStep::AtOnce, Order::Started);
    for (RoutineRunner* runner : {&newest, &started}) {
        for (const char name : {'a', 'b', 'c'})
            runner->StartCoroutine(Write(out, name, 2));
        out += '.';
        Frame(*runner);
        Frame(*runner);
        Frame(*runner);
        out += '|';
        EXPECT_TRUE(runner->IsEmpty());
    }
    EXPECT_EQ(out, ".cbacba|abc.abc|");
}

TEST(RoutineRunner, OuterGoesOnInTheFrameInWhichTheInnerEndsAndFailsWithIt)
{
    std::string out;
    RoutineRunner runner(FirstStep::AtOnce, Order::Started);
    const RoutineHandle outer = runner.StartCoroutine(WaitForTwo(out));
    EXPECT_EQ(out, "i");
    Frame(runner);
    EXPECT_EQ(out, "io");
    Frame(runner);
    EXPECT_TRUE(outer->failed);
    EXPECT_TRUE(runner.IsEmpty());
    EXPECT_EQ(out, "io");
}

TEST(RoutineRunner, WaitsWithoutEndLetTheFrameEnd)
{
    std::string out;
    RoutineRunner runner(FirstStep::AtOnce, Order::Started);
    const RoutineHandle ended = runner.StartCoroutine(Write(out, 'x', 0));
    EXPECT_FALSE(runner.StartCoroutine(WaitOnAndOn(ended))->HasEnded());
    EXPECT_TRUE(runner.StartCoroutine(WaitForAnother(100'000))->failed);
}

TEST(RoutineRunner, StoppedFromInsideAStepNobodyIsSteppedAgain)
{
    int calls = 0;
    RoutineRunner runner(FirstStep::NextPass, Order::NewestFirst);
    runner.StartCoroutine(Call([&] { ++calls; }));
    runner.StartCoroutine(Call([&] {
        ++calls;
        runner.StopAllCoroutines();
    }));
    Frame(runner);
    Frame(runner);
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(runner.IsEmpty());
}

TEST(RoutineRunner, EndsWithItsOwner)
{
    struct Owner : Living
    {
    };
    int calls = 0;
    RoutineRunner runner(FirstStep::NextPass, Order::Started);
    {
        const Owner owner;
        runner.StartCoroutine(Call([&] { ++calls; }), &owner);
        Frame(runner);
    }
    Frame(runner);
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(runner.IsEmpty());
}

Routine WaitFor(Wait wait, int& steps)
{
    ++steps;
    co_yield wait;
    ++steps;
}

TEST(Routine, AMethodEndsWithItsObjectAlsoBeforeItsFirstStep)
{
    struct Writer : Living
    {
        Routine Write(std::string& out)
        {
            for (;; out += name)
                co_yield Wait::NextFrame();
        }
        std::string name = "a";
    };
    std::string out;
    RoutineRunner runner(FirstStep::NextPass, Order::Started);
    auto first = std::make_unique<Writer>(), second = std::make_unique<Writer>();
    runner.StartCoroutine(first->Write(out));
    runner.StartCoroutine(second->Write(out));
    first = nullptr;
    for (int frame = 0; frame < 3; ++frame)
        Frame(runner);
    second = nullptr;
    Frame(runner);
    EXPECT_EQ(out, "aa");
    EXPECT_TRUE(runner.IsEmpty());
}

TEST(RoutineRunner, AWaitForNothingIsLoggedAndOver)
{
    const RecordingLogger log;
    RoutineRunner runner(FirstStep::NextPass, Order::NewestFirst);
    int others = 0;
    int steps = 0;
    runner.StartCoroutine(Call([&] { ++others; }));
    runner.StartCoroutine(WaitFor(Wait(), steps));
    runner.StartCoroutine(WaitFor(Routine(), steps));
    Frame(runner);
    EXPECT_EQ(log.lines, std::vector<std::string>(2, "awaiter can not be null"));
    EXPECT_EQ(others, 1);
    Frame(runner);
    EXPECT_EQ(steps, 4);
    EXPECT_TRUE(runner.IsEmpty());
}

Routine WriteAfter(std::string& out, RoutineHandle other)
{
    co_yield other;
    out += 'w';
}

TEST(RoutineRunner, WaitersInTheirTurnGoOnAPassLaterAndNeverAfterARemoval)
{
    std::string out;
    RoutineRunner runner(FirstStep::NextPass, Order::NewestFirst, RoutineRunner::Waiters::InTheirTurn);
    const RoutineHandle removed = runner.StartCoroutine(Write(out, 'r', 9));
    runner.StartCoroutine(WriteAfter(out, removed));
    runner.StartCoroutine(WriteAfter(out, runner.StartCoroutine(Write(out, 'a', 1))));
    for (int pass = 0; pass < 4; ++pass) {
        Frame(runner);
        runner.RemoveCoroutine(removed);
        out += '.';
    }
    EXPECT_EQ(out, "ar..w..");
}

} // namespace
} // namespace zolt
