#include "core/events/Subscriptions.h"
#include "core/log/Q7Debug.h"
#include "devtools/DevtoolsComponents.h"
#include "devtools/console/VantorDebugLog.h"
#include "host/scene/Node.h"
#include "host/store/Json.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

#include <regex>

namespace zolt {
namespace {

TEST(JsonLogTest, EveryMessageIsARecordAndAnExceptionIsToldOnce)
{
    host::TestFolder folder;
    RegisterDevtoolsComponents();
    auto& log = host::Node::Create("Log").Add<VantorDebugLog>();
    std::vector<std::string> told;
    Subscriptions events;
    events.Add(EventType::Exception, [&](const EventData& event) {
        told.push_back(*event.Get<std::string>());
        Q7Debug::LogException(Error("of the listener"));
    });

    Q7Debug::LogError("a \"quoted\"\nline", DLogType::Network);
    log.logTime = false;
    Q7Debug::LogErrorFormat("no category");
    Q7Debug::LogWarningFormat("[x]text\xFF");
    Q7Debug::LogAssertion("asserted");
    Q7Debug::LogException(Error("[Log] thrown"));
    log.SetEnabled(false);
    Q7Debug::Log("too late");

    EXPECT_EQ(told, std::vector{log.FilePathFull()});
    const host::Json records = host::ParseJson(host::Files::Read(log.FilePathFull()));
    std::string seen;
    for (const host::Json& record : records)
        seen += Format("{0}|{1}|", record["t"].get<std::string>(), record["l"].get<std::string>());
    EXPECT_EQ(seen, "Network|a \"quoted\"\nline|Error|no category|Warning|[x]text\uFFFD|Assert|asserted|"
                    "Exception|Error: [Log] thrown|");
    EXPECT_TRUE(std::regex_match(records[0]["tm"].get<std::string>(), std::regex(R"(\d{4}(\.\d\d){5})")));
    EXPECT_EQ(records[1].dump(), R"({"t":"Error","tm":"","l":"no category","s":""})");
}

} // namespace
} // namespace zolt
