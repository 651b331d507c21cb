#include "host/system/EngineLog.h"

#include "base/Error.h"

#include <gtest/gtest.h>

#include <thread>

namespace zolt::host {
namespace {

class EngineLogTest : public testing::Test, public Living
{
protected:
    EngineLogTest()
    {
        EngineLog::Clear();
        EngineLog::onMessage.Add(bind<&EngineLogTest::OnMessage>(this));
    }
    ~EngineLogTest() override { EngineLog::SetFilter(LogType::Log); }

    void OnMessage(const LogEntry& entry)
    {
        told += entry.text + ";";
        if (entry.text == "answer me") EngineLog::Write(LogType::Log, "answer");
        if (entry.text == "fail") throw Error("handler");
        if (entry.text.starts_with("echo")) EngineLog::Write(LogType::Error, entry.text + " echo");
    }

    std::string told;
};

TEST_F(EngineLogTest, FilterLetsTheSeverePass)
{
    const struct
    {
        LogType filter;
        std::string_view passing;
    } cases[] = {{LogType::Log, "Error;Assert;Warning;Log;Exception;"},
                 {LogType::Warning, "Error;Assert;Warning;Exception;"},
                 {LogType::Error, "Error;Exception;"}};
    for (const auto& [filter, passing] : cases) {
        told.clear();
        EngineLog::SetFilter(filter);
        EngineLog::Write(LogType::Error, "Error");
        EngineLog::Write(LogType::Assert, "Assert");
        EngineLog::Write(LogType::Warning, "Warning");
        EngineLog::Write(LogType::Log, "Log");
        EngineLog::Write(LogType::Exception, "Exception");
        EXPECT_EQ(told, passing);
    }
    EXPECT_EQ(EngineLog::Entries().size(), 11u);
}

TEST_F(EngineLogTest, HandlersMayLogAndFail)
{
    EngineLog::InstallAsLogger();
    EngineLog::Write(LogType::Log, "answer me");
    EngineLog::Write(LogType::Log, "fail");
    EXPECT_EQ(told, "answer me;answer;fail;");
    EXPECT_EQ(EngineLog::Entries().back().text, "handler: Error: handler");
}

TEST_F(EngineLogTest, AHandlerThatAnswersItselfComesToAnEnd)
{
    EngineLog::Write(LogType::Log, "echo");
    EXPECT_EQ(told, "echo;") << "the answer waits";
    for (int frame = 0; frame < 3; ++frame)
        EngineLog::Update();
    EXPECT_EQ(told, "echo;echo echo;");
    EXPECT_EQ(EngineLog::Entries().back().text, "echo echo echo");
}

TEST_F(EngineLogTest, OtherThreadsAreToldOnTheMainThread)
{
    std::vector<std::thread> threads;
    for (int i = 0; i < 4; ++i)
        threads.emplace_back([] {
            for (int k = 0; k < 50; ++k)
                EngineLog::Write(LogType::Log, "x");
        });
    for (std::thread& thread : threads)
        thread.join();
    EXPECT_EQ(told, "");
    EngineLog::Update();
    EXPECT_EQ(told.size(), 400u);
}

TEST_F(EngineLogTest, StackTraceNamesTheCallers)
{
    const auto trace = [](StackTraceMode mode) {
        EngineLog::SetStackTrace(LogType::Warning, mode);
        EngineLog::Write(LogType::Warning, "w");
        return EngineLog::Entries().back().stackTrace;
    };
    EXPECT_EQ(trace(StackTraceMode::None), "");
    const std::string full = trace(StackTraceMode::Full);
    const std::string own = trace(StackTraceMode::OwnCode);
    EXPECT_NE(own.find("testing::Test::Run"), std::string::npos) << own;
    EXPECT_NE(full.find("__libc_start_main"), std::string::npos) << full;
    EXPECT_EQ(own.find("__libc_start_main"), std::string::npos);
}

} // namespace
} // namespace zolt::host
