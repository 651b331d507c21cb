#include "base/text/Format.h"
#include "devtools/console/GConsole.h"
#include "devtools/console/Q7Console.h"
#include "host/system/EngineLog.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

using Words = std::vector<std::string>;

struct Screen : ConsoleScreen
{
    Screen() { Q7Console::Instance().screen = this; }
    void OutputString(std::string_view entry) override { entries.emplace_back(entry); }
    void ClearString() override { entries.clear(); }
    void ConsoleUpdate() override {}

    Words entries;
};

TEST(ConsoleTest, ALineIsCutIntoTokens)
{
    const std::pair<std::string_view, Words> cases[] = {
        {" \t ", {}},
        {"say\t\"a b\"  c ", {"say", "a b", "c"}},
        {R"(say "a\"b")", {"say", R"(a\"b)"}},
        {"\"open", {"open"}},
        {"\"", {""}},
        {R"(""x)", {"", "x"}},
        {R"(a"b)", {R"(a"b)"}},
    };
    for (const auto& [line, tokens] : cases)
        EXPECT_EQ(Tokenize(line), tokens) << line;
    EXPECT_EQ(Tokenize(std::string(30'000, '"')).size(), 10'000u);
}

TEST(ConsoleTest, TheHistoryKeeps49LinesAndTheEditedOne)
{
    ConsoleHistory history;
    EXPECT_EQ(history.Up("edited"), "");
    EXPECT_EQ(history.Down(), "");
    for (int line = 0; line < 60; ++line)
        history.Add(std::to_string(line));
    for (int line = 59; line >= 11; --line)
        EXPECT_EQ(history.Up(line == 59 ? "edited" : "recalled"), std::to_string(line));
    EXPECT_EQ(history.Up("11"), "");
    for (int line = 12; line <= 59; ++line)
        EXPECT_EQ(history.Down(), std::to_string(line));
    EXPECT_EQ(history.Down(), "edited");
    EXPECT_EQ(history.Down(), "");
}

TEST(ConsoleTest, LinesRunInTheirOrderAndAFailureKeepsThoseBehindIt)
{
    Screen screen;
    Q7Console& console = Q7Console::Instance();
    console.AddCommand("Say", [&](Q7Console::Arguments words) { console.OutputString(words.back()); }, "");
    console.AddCommand("say", [](Q7Console::Arguments) { FAIL(); }, "");
    console.AddCommand("fail", [](Q7Console::Arguments) { throw Error("failed"); }, "");
    console.AddCommand(
        "once",
        [&](Q7Console::Arguments) {
            console.RemoveCommandsWithTag(7);
            console.EnqueueCommandNoHistory("ONCE");
        },
        "", 7);
    for (const char* line : {"SAY a \"b c\"", "nothing", "fail", "once", " "})
        console.EnqueueCommand(line);

    EXPECT_THROW(console.ConsoleUpdate(0), Error);
    EXPECT_EQ(std::exchange(screen.entries, {}), (Words{">SAY a \"b c\"", "b c", ">nothing", ">fail"}));
    console.ConsoleUpdate(0);
    EXPECT_EQ(screen.entries, (Words{">once", ">ONCE"}));
    EXPECT_EQ(console.HistoryUp(""), " ");
    EXPECT_TRUE(console.RemoveCommand("SAY"));
    EXPECT_FALSE(console.RemoveCommand("once"));
}

TEST(ConsoleTest, TheEnginesConsoleTakesNamesToTheLetter)
{
    GConsole& console = GConsole::Instance();
    Words printed;
    console.onOutput.Add([&](std::string_view text) { printed.emplace_back(text); });
    EXPECT_TRUE(console.AddCommand("echo", "", [](std::string_view rest) { return Format("[{0}]", rest); }));
    EXPECT_FALSE(console.AddCommand("Water", "", nullptr));
    EXPECT_EQ(host::EngineLog::Entries().back().text,
              "Could not add ConsoleCommand \"Water\" because it already exists.");
    EXPECT_FALSE(console.AddCommand("", "", nullptr));

    for (const char* line : {"echo   a  b ", "Water 1", "Water 9", "water 1", "Lock Fps on", ""})
        console.Eval(line);
    EXPECT_EQ(printed, (Words{"> echo   a  b ", "[a  b]", "> Water 1", "ConfigWater ok", "> Water 9",
                              "> water 1", "Unrecognized command: water", "> Lock Fps on",
                              "Unrecognized command: Lock", "> ", "Invalid Command!"}));
}

} // namespace
} // namespace zolt
