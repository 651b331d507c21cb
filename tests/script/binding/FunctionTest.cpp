#include "base/flow/Clock.h"
#include "script/binding/Class.h"
#include "tests/support/LoggedErrors.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(ScriptFn, CallsWhatTheScriptsDefineAndThrowsWithoutIt)
{
    LuaMachine lua;
    lua.Run("function Join(a, b) return a .. b end "
            "function Fail() error('broken') end "
            "function Outer(call) coroutine.wrap(function() call() end)() end");
    const auto join = lua.Get<ScriptFn<std::string(int, const std::string&)>>("Join");
    EXPECT_EQ(join(3, "x"), "3x");
    lua.Run("function Nothing() end");
    EXPECT_EQ(lua.Get<ScriptFn<std::string()>>("Nothing")(), "");

    const auto missing = lua.Get<ScriptFn<void()>>("Missing");
    EXPECT_FALSE(missing);
    EXPECT_THROW(missing(), MissingObject);

    // An error passes through both sides and keeps the traceback of where it happened.
    const auto fail = lua.Get<ScriptFn<void()>>("Fail");
    const auto outer = lua.Get<ScriptFn<void(std::function<void()>)>>("Outer");
    try {
        outer([&] { fail(); });
        FAIL();
    } catch (const ScriptError& error) {
        const std::string text = error.what();
        EXPECT_NE(text.find("broken\nstack traceback:"), text.npos) << text;
        EXPECT_NE(text.find("in function 'Fail'"), text.npos) << text;
        EXPECT_EQ(text.find("stack traceback:"), text.rfind("stack traceback:")) << text;
    }
    EXPECT_EQ(lua_gettop(lua.State()), 0);
}

TEST(ScriptFn, MayBeReplacedWhileItRuns)
{
    LuaMachine lua;
    std::function<int()> number;
    lua.Set("Set", std::function([&](std::function<int()> chosen) { number = std::move(chosen); }));
    lua.Run("Set(function() Set(nil) return 'none' end)");
    EXPECT_THROW(number(), WrongValue);
    EXPECT_FALSE(number);
}

TEST(ScriptFunction, MakesEqualHandlersOfOneFunction)
{
    std::vector<Handler<int>> listeners;
    auto lua = std::make_unique<LuaMachine>();
    lua->Set("Listen", std::function([&](Handler<int> handler) { listeners.push_back(handler); }));
    lua->Run(
        "heard = 0; function Hear(by) heard = heard + by end; Listen(Hear); Listen(Hear); Listen(print)");
    EXPECT_EQ(listeners[0], listeners[1]);
    EXPECT_FALSE(listeners[0] == listeners[2]);

    listeners[0](5);
    EXPECT_EQ(lua->Get<int>("heard"), 5);
    lua = nullptr;
    listeners[0](5);
}

/// The routines of a script, run until they end, write into the global "out".
std::string RunRoutine(const char* script)
{
    LuaMachine lua;
    RoutineRunner runner(RoutineRunner::FirstStep::AtOnce, RoutineRunner::Order::Started);
    lua.Run("out = ''; function Write(text) out = out .. text end");
    lua.Run(script);
    runner.StartCoroutine(lua.Get<Routine>("routine"));
    while (!runner.IsEmpty()) {
        lua.Run("Write('.')");
        Clock::Advance(0.1);
        runner.Update();
    }
    return lua.Get<std::string>("out");
}

TEST(ScriptRoutine, WaitsForWhatItYields)
{
    const std::pair<const char*, const char*> cases[] = {
        {"routine = coroutine.create(function() Write('a') coroutine.yield() Write('b') coroutine.yield(2)"
         " Write('c') coroutine.yield(0.25) Write('d') end)",
         "a.b..c...d"},
        {"routine = { MoveNext = function(self) Write('m') self.n = (self.n or 0) + 1 self.Current = 2"
         " return self.n < 3 end }",
         "m..m..m"},
        {"local inner = coroutine.create(function() Write('i') coroutine.yield(2) Write('j') end)"
         " routine = coroutine.create(function() coroutine.yield(inner) Write('o') error('ends it') end)",
         "i..jo"},
    };
    for (const auto& [script, expected] : cases)
        EXPECT_EQ(RunRoutine(script), expected) << script;
}

TEST(ScriptRoutine, LogsAnErrorThatIsNoText)
{
    RunRoutine("routine = coroutine.create(function() error({}) end)");
    EXPECT_NE(LoggedErrors().find("ScriptError: table: 0x"), std::string::npos) << LoggedErrors();
}

} // namespace
} // namespace zolt
