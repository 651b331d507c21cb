/*
 * Checks timers by moving a clock by hand instead of waiting. A test starts timers that append to
 * a shared text, passes half-second steps, and compares the text, which shows both which calls
 * came and in what order. Interval timers, the ID generator and the clock texts are checked
 * without the timer manager. The last test makes sure that short-lived timers reuse their memory.
 */
#include "base/flow/Timer.h"
#include "base/flow/Clock.h"
#include "base/flow/GameTimer.h"
#include "base/math/IDGen.h"
#include "base/text/TimerUti.h"
#include "tests/support/AllocationCount.h"
#include "tests/support/RecordingLogger.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

#include <functional>

namespace zolt {
namespace {

class Timers : public RunTest
{
protected:
    // The clock has to move before the manager is updated, and both by the same half second.
    void Pass(int count = 1)
    {
        for (int i = 0; i < count; ++i) {
            Clock::Advance(0.5);
            TimerManager::Instance().Update(500);
        }
    }
    auto Note(const char* text)
    {
        return [this, text] { out += text; };
    }
    auto NoteSeconds()
    {
        return [this](float seconds) { out += Format("{0} ", seconds); };
    }

    std::string out;
};

TEST_F(Timers, CallAfterTheirTimeOnceOrAgainAndAgain)
{
    struct
    {
        const char* expected; // in ten passes, five seconds
        // Run by time, 1.1 seconds is first noticed at 1.5, and the next interval counts from
        // there: 3.0 and 4.5, so three calls. Counting in multiples of 1.1 would give a fourth at
        // 4.5. The countdown reports the seconds left and calls its end instead of reporting 0.
        std::function<TimerID()> start;
    } const cases[] = {
        {"w", [&] { return Timer::Wait(0, Note("w")); }},
        {"lll", [&] { return Timer::RunByTime(1.1f, Note("l"), true); }},
        {"1 2 3 4 5 ", [&] { return Timer::Run(NoteSeconds()); }},
        {"2 1 done", [&] { return Timer::CountDown(3, Note("done"), NoteSeconds()); }},
    };
    for (const auto& [expected, start] : cases) {
        out.clear();
        const TimerID id = start();
        EXPECT_TRUE(Timer::Exists(id));
        Pass(10);
        EXPECT_EQ(out, expected);
        // The timers that run once have ended by now, and cancelling their old ID must do no harm.
        Timer::Cancel(id);
        EXPECT_FALSE(Timer::Exists(id));
    }
}

TEST_F(Timers, FollowTheClockThatTheyAreGiven)
{
    // With the scale at 0 only the timer on real time moves on. The scaled one needs its whole
    // second after the scale is back at 1.
    Clock::timeScale = 0;
    Timer::Wait(1, Note("real"));
    Timer::Wait(1, Note("scaled"), nullptr, true);
    Pass(4);
    EXPECT_EQ(out, "real");
    Clock::timeScale = 1;
    Pass(2);
    EXPECT_EQ(out, "realscaled");
}

TEST_F(Timers, EndWithTheirOwnerOrTheirSlot)
{
    struct Panel : Living
    {
        TimerSlot slot;
    };
    auto panel = std::make_unique<Panel>();
    Timer::Wait(1, Note("owned"), panel.get());
    panel->slot = Timer::Wait(1, Note("replaced"));
    // Assigning to the slot cancels the timer it held, so "replaced" is never called. "held" ends
    // with the slot and "owned" with its owner when the panel is destroyed.
    panel->slot = Timer::Wait(1, Note("held"));
    Pass();
    EXPECT_TRUE(panel->slot.IsRunning());
    panel.reset();
    Pass(3);
    EXPECT_EQ(out, "");
}

TEST_F(Timers, MayBeStartedAndCancelledByTheirCalls)
{
    TimerSlot slot;
    const TimerID later = Timer::Wait(0.5f, Note("never"));
    // The callback assigns to the slot that holds its own timer, which ends the repeating timer
    // during its call. So "a" comes once, and the new timer adds "b" half a second later.
    slot = Timer::RunByTime(
        0.5f,
        [&] {
            out += "a";
            Timer::Cancel(later); // its turn comes behind
            slot = Timer::Wait(0.5f, Note("b"));
        },
        true);
    Pass();
    EXPECT_EQ(out, "a");
    Pass(5);
    EXPECT_EQ(out, "ab");
}

TEST_F(Timers, ThatThrowAreSettledAllTheSame)
{
    const RecordingLogger log;
    const auto fail = [] { throw Error("no"); };
    // Due in the same pass as the timer that throws, so it shows that one failure doesn't hold up
    // the others.
    Timer::Wait(1, Note("other"));
    Timer::Wait(1, fail);
    Timer::RunByTime(2, fail, true);
    Pass(9);
    EXPECT_EQ(out, "other");
    EXPECT_EQ(log.lines.size(), 3u); // once, and at 2 and 4 seconds
}

TEST_F(Timers, IntervalsGoOnFromNowFromTheGridOrFromTheirDeadline)
{
    struct
    {
        void (GameTimer::*reset)();
        float next;
    } const cases[] = {
        {&GameTimer::Reset, 19}, {&GameTimer::ResetStrict, 18}, {&GameTimer::ResetAsContinuousTimer, 14}};
    // The reset at 10 puts the deadline at 12, and the clock then jumps to 17. Reset gives 17 + 2
    // = 19, the strict one the next step of the grid 12, 14, 16, 18, and the continuous one 12 + 2
    // = 14, which is already past.
    for (const auto& [reset, next] : cases) {
        GameTimer timer(2);
        Clock::time = 10;
        EXPECT_TRUE(timer.bIsPassed());
        timer.Reset();
        EXPECT_FALSE(timer.bIsPassed());
        Clock::time = 17;
        EXPECT_TRUE(timer.bIsPassed());
        (timer.*reset)();
        EXPECT_EQ(timer.fNextTime(), next);
    }
    // An interval of zero has no grid to step along, yet a strict reset must cope with it and
    // leave the timer passed.
    GameTimer always(0);
    always.ResetStrict();
    EXPECT_TRUE(always.bIsPassed());
}

TEST(IDGen, StartsOverBeforeTheLastID)
{
    // The generator goes from 0xFFFFFFFE straight to 1, so neither 0xFFFFFFFF nor 0 is handed out
    // here.
    SimpIDGen ids(0xFFFFFFFE);
    EXPECT_EQ(ids.NextFreeID(), 0xFFFFFFFE);
    EXPECT_EQ(ids.NextFreeID(), 1u);
}

TEST(TimerUti, WritesClockTexts)
{
    constexpr auto S = TimerFomatType::S;
    constexpr auto MS = TimerFomatType::MS;
    struct
    {
        TimerFomatType type;
        float seconds;
        const char* expected;
    } const cases[] = {{MS, 59.5f, "01 : 00"},     {MS, 58.5f, "00 : 58"}, {MS, 3599, "59 : 59"},
                       {MS, 3600, "01 : 00 : 00"}, {S, 75, "15"},          {MS, 90061, "25 : 01 : 01"}};
    ZString text;
    // Halves go to the even second: 59.5 becomes 60 and carries into the minutes, while 58.5
    // becomes 58. Hours appear from 3600 on and don't turn into days, and S shows only the seconds
    // within the minute. The form without a type cuts the fraction off.
    for (const auto& [type, seconds, expected] : cases)
        EXPECT_EQ(TimerUti::GetTime(type, seconds, text.Clear()).ToString(), expected);
    EXPECT_EQ(TimerUti::GetTime(12.9f, text.Clear()).ToString(), "12");
}

TEST(TimerManager, TimersThatComeAndGoAllocateNothing)
{
    const Handler<> nothing = [] {};
    const auto pass = [&] {
        for (int i = 0; i < 20; ++i)
            Timer::Wait(0, nothing);
        TimerManager::Instance().Update(33);
    };
    // The first pass may allocate while storage grows to hold twenty timers; only the passes after
    // it are counted.
    pass();
    const size_t before = AllocationCount();
    for (int i = 0; i < 100; ++i)
        pass();
    EXPECT_EQ(AllocationCount(), before);
}

} // namespace
} // namespace zolt
