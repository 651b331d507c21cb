#include "app/start/EngineInit.h"

#include "host/Host.h"
#include "host/scene/Node.h"
#include "host/store/Files.h"
#include "host/system/WebRequest.h"
#include "tests/support/TestFolder.h"
#include "tests/support/TestServer.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

namespace zolt {
namespace {

TEST(EngineInitTest, TheDumpThatAReportNamesIsSent)
{
    const host::TestFolder folder;
    const std::string dump = host::Files::persistent + "/dump";
    host::Files::Write(dump, "where it happened");
    {
        host::TestServer server({"HTTP/1.0 200 OK\r\n\r\n"});
        auto& init = host::Node::Create("init").Add<EngineInit>();
        init.DumpSeverRul = server.url;
        init.UserName = "ann";
        EventManager::addEventListener(EventType::Exception, bind<&EngineInit::OnException>(&init));
        EventManager::dispatchEvent(EventType::Exception, std::string("an error's own text"));
        EventManager::dispatchEvent(EventType::Exception, 7);
        EventManager::dispatchEvent(EventType::Exception, dump);
        for (int i = 0; i < 2000 && !server.HasServed(); ++i) {
            host::Host::Step(0.01);
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        }
        ASSERT_TRUE(server.HasServed());
        EXPECT_NE(server.asked.find("\r\n\r\nann\r\n"), std::string::npos) << server.asked;
        EXPECT_NE(server.asked.find("\r\n\r\nwhere it happened\r\n"), std::string::npos) << server.asked;
    }
}

} // namespace
} // namespace zolt
