#include "base/flow/Clock.h"
#include "base/flow/CoroutineMgr.h"
#include "base/probe/FPS.h"
#include "base/text/Ids.h"
#include "core/frame/GameThreadMgr.h"
#include "core/settings/GameAppConfigs.h"
#include "feed/FeedServices.h"
#include "feed/MatchScene.h"
#include "feed/model/GeDataMgr.h"
#include "host/outside/DesktopCrash.h"
#include "host/system/Device.h"
#include "platform/PlatformServices.h"
#include "platform/reports/DebugHelper.h"
#include "platform/reports/ExceptionUploadProcessor.h"
#include "platform/reports/HttpClient.h"
#include "platform/reports/OvraMgr.h"
#include "platform/sdk/ServiceSettings.h"
#include "platform/sdk/ZQSDKHandler.h"
#include "tests/platform/PlatformTest.h"
#include "tests/support/LoggedErrors.h"
#include "tests/support/TestServer.h"

namespace zolt {
namespace {

using host::TestServer;

const std::string kFine = "HTTP/1.0 200 OK\r\n\r\nhello";

template<class Condition>
void StepUntil(Condition isDone)
{
    for (int frame = 0; frame < 5000 && !isDone(); ++frame) {
        host::Host::Step(0);
        CoroutineMgr::Instance().Update();
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    ASSERT_TRUE(isDone());
}

int Count(std::string_view text, std::string_view part)
{
    int count = 0;
    for (size_t at = text.find(part); at != text.npos; at = text.find(part, at + 1))
        ++count;
    return count;
}

using HttpTest = PlatformTest;

TEST_F(HttpTest, TriesThreeTimesWithAllThatWasSetAndCallsBackOnce)
{
    const std::string moved = "HTTP/1.0 301 Moved\r\nLocation: /elsewhere\r\n\r\n";
    const std::string empty = "HTTP/1.0 204 No Content\r\n\r\n";
    for (const auto& [last, expected] : {std::pair{kFine, "200 hello"}, {moved, "301 "}}) {
        TestServer server({moved, empty, last});
        Texts answers;
        const auto request = HttpClient::Instance().CreatRequest(server.url + "?token=secret", "PUT");
        request->pushHeader("X-Key", "old");
        request->pushHeader("X-Key", "new");
        request->SetRequestData("数据");
        request->SetResponseCallback(
            [&](const auto& web) { answers.push_back(Format("{0} {1}", web->Status(), web->Answer())); });
        HttpClient::Instance().Send(request);
        request->SetResponseCallback({});
        StepUntil([&] { return !answers.empty() && server.HasServed(); });

        EXPECT_EQ(answers, Texts{expected});
        for (const char* part : {"PUT /file?token=secret ", "X-Key", "X-Key: new\r\n", "\r\n\r\n数据"})
            EXPECT_EQ(Count(server.asked, part), 3) << part << " in " << server.asked;
    }
    EXPECT_EQ(CountLogged("错误码"), 5);
    EXPECT_EQ(CountLogged("request ok, url: http://127.0.0.1"), 1);
    EXPECT_EQ(CountLogged("secret"), 0);
}

TEST_F(HttpTest, CallsBackAlsoWhenNothingCanBeSent)
{
    Texts answers;
    const auto request = HttpClient::Instance().CreatRequest("http://127.0.0.1");
    request->pushHeader("X-Key", "two\nlines");
    request->SetResponseCallback(
        [&](const auto& web) { answers.push_back(Format("{0} {1}", web->Status(), web->Error())); });
    HttpClient::Instance().Send(request);
    StepUntil([&] { return !answers.empty(); });
    EXPECT_EQ(answers, Texts{"0 a header has a name of one word and a value of one line"});
}

TEST_F(HttpTest, WithoutARequestOnlyTheRoutineFails)
{
    const RoutineHandle sending =
        CoroutineMgr::Instance().Global.StartCoroutine(HttpClient::Instance().SendRequest(nullptr, {}));
    CoroutineMgr::Instance().Update();
    EXPECT_TRUE(sending->failed);
}

struct StatisticsTest : PlatformTest, MatchScene
{
    StatisticsTest()
    {
        FeedServices::Instance().scene = this;
        ZQSDKHandler::Create({});
        GeDataMgr::Instance().Global.SetPlayerID(5000000000);
    }
    int GetGameTime() override { return time; }

    /// Seconds of a match with one pass of the timers in each.
    void Play(int seconds, int delay, int fps = 30)
    {
        SetDelay(delay);
        FPS::Instance().Init();
        for (int i = 0; i < 5; ++i) {
            Clock::Advance(1.0 / (fps + 0.25));
            FPS::Instance().Update();
        }
        for (int i = 0; i < seconds; ++i) {
            time += 1000;
            statistics.Update(0);
            statistics.UpdateSec(0);
        }
    }

    /// What follows the fields that name player and match.
    Texts Tracked()
    {
        Texts events = JavaCalls();
        for (std::string& event : events)
            if (const size_t at = event.find("scene_id="); at != event.npos)
                event.erase(0, event.find(' ', at) + 1);
        return events;
    }

    void UseServer(const TestServer& server)
    {
        ServiceSettings::Instance().statisticsServer = server.url;
        ServiceSettings::Instance().statisticsAppId = 9;
    }

    int time = 0;
    GeRaceData& race = GeDataMgr::Instance().Race;
    OvraMgr& statistics = OvraMgr::Instance();
};

TEST_F(StatisticsTest, TenLowFrameRatesInAMinuteAreReportedInEveryMatch)
{
    for (int match = 0; match < 2; ++match) {
        time = 0;
        statistics.Start();
        Play(29, 50, 5); // too early to count
        Play(10, 50, 9);
        Play(21, 50, 10);
        EXPECT_EQ(Tracked(), Texts());
        Play(1, 50, 20);
        EXPECT_EQ(Tracked(),
                  Texts{"under30_cnt=32 under30_fps_avg=10 under30_fps_max=20 under30_fps_min=9})"});
        Play(9, 50, 9);
        Play(100, 50);
        EXPECT_EQ(Tracked(), Texts());
        statistics.Stop();
    }
}

TEST_F(StatisticsTest, SixSlowSecondsAreReportedWithTheSumsOfTwoMinutes)
{
    statistics.Start();
    Play(500, 100);
    Play(2, 900); // a window that the match leaves open
    statistics.Stop();

    time = 0;
    statistics.Start();
    Play(40, -1);
    Play(10, 150);
    Play(5, 151);
    Play(200, 30);
    EXPECT_EQ(Tracked(), Texts());
    Play(1, 400);
    EXPECT_EQ(Tracked(),
              Texts{"server_ip= server_port= avg_ping=35 min_ping=30 max_ping=400 server_respond_avg=35 "
                    "server_respond_max=400 server_respond_min=30 netspeed_state=-1 "
                    "netspeed_ip=255.255.255.255 netspeed_type=0})"});
}

TEST_F(StatisticsTest, TheEndOfAMatchSendsItsRecord)
{
    TestServer server({kFine});
    UseServer(server);
    host::thisDevice = {.systemName = "OS", .model = "Phone1,2", .name = "A&B #1"};
    GeDataMgr::Instance().Global.SetRaceIP("10.0.0.1");
    race.SetRacePlayerDataOrgPlayerId(0, 3000000000);
    statistics.Start();
    Play(31, 40);
    Play(1, 70);
    statistics.Stop();
    StepUntil([&] { return server.HasServed(); });

    const std::string start = "GET /file/play_delayavg?appid=9&data=";
    ASSERT_TRUE(server.asked.starts_with(start)) << server.asked;
    Texts fields(1);
    for (const char c : server.asked.substr(start.size(), server.asked.find(" HTTP") - start.size()))
        c == ',' ? fields.emplace_back() : fields.back() += c;
    ASSERT_EQ(fields.size(), 30u) << server.asked;
    const std::pair<size_t, const char*> expected[] = {
        {5, "10.0.0.1"},      {7, "1"},      {14, "3-50-70-40"},
        {15, "3-50-70-40"},   {16, "32000"}, {21, "70-40-40-40-40-40-40-40-40-40"},
        {23, "30"},           {24, "50"},    {27, "Phone1%202"},
        {28, "A%26B%20%231"}, {30, "1"}};
    for (const auto& [number, text] : expected)
        EXPECT_EQ(fields[number - 1], text) << "field " << number;
    EXPECT_EQ(fields[1], "3000000000");
    EXPECT_TRUE(fields[11].starts_with("255.255.255.255-0-0-"));
    EXPECT_EQ(CountLogged("ping A: " + fields[11]), 1);
}

TEST_F(StatisticsTest, HostsArePingedWhileTheMatchOfTheirLookUpLasts)
{
    Texts pinged;
    FeedServices::Instance().startPing = [&](const std::string& ip) {
        pinged.push_back(ip);
        return nullptr;
    };
    ServiceSettings::Instance().pingedHosts = {"127.0.0.1", "127.0.0.2"};
    const auto step = [] {
        host::Host::Step(1);
        CoroutineMgr::Instance().Update();
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    };
    statistics.Start();
    step(); // begins to look up
    statistics.Stop();
    for (int second = 0; second < 30; ++second)
        step();
    EXPECT_EQ(pinged, Texts());

    statistics.Start();
    for (int second = 0; second < 5000 && pinged.size() < 2; ++second)
        step();
    std::ranges::sort(pinged);
    EXPECT_EQ(pinged, (Texts{"127.0.0.1", "127.0.0.2"}));
}

TEST_F(StatisticsTest, AKindWithoutAPathHoldsUpNoOther)
{
    TestServer server({kFine});
    UseServer(server);
    race.SetSingleGame(true);
    statistics.Start();
    statistics.Stop();
    statistics.PostData(E_OVRA_LOGTYPE::HERO_DEAD, "lost");
    statistics.PostData(E_OVRA_LOGTYPE::BUTTON, "3");
    StepUntil([&] { return server.HasServed(); });
    EXPECT_TRUE(server.asked.starts_with("GET /file/button_click?appid=9&data=3 ")) << server.asked;
    EXPECT_EQ(CountLogged("takes no message of kind 5"), 1);
}

TEST_F(StatisticsTest, EachStepOfTheGuidedMapIsTrackedOnceAMatch)
{
    using enum OvraNewbieMap5v5Phase;
    OvraNewbieMap5v5& guide = statistics.kOvraNewbieMap5v5;
    guide.AddPhase(Phase2);
    PlatformServices::Instance().mapTypeId = [] { return String2ID("M008"); };
    for (int match = 0; match < 2; ++match) {
        for (const auto phase : {Phase3, End, Phase3}) {
            time += 61500;
            guide.AddPhase(phase);
        }
        time = 0;
        statistics.Stop();
        EXPECT_EQ(
            JavaCalls(),
            Texts{
                "track(guidestep, {track_platform=velmora log_type=guidestep zid=1 sid=1 role_id=5000000000 "
                "user_id=0 step_id=M008_3 step_state=2 step_type=new_player_5v5 role_level=0 vip_level=0 "
                R"(step_param_json="{\"kills\":\"0\",\"deaths\":\"0\",\"assistant\":\"0\",\"gold\":\"0\",)"
                R"(\"zhengbu\":\"0\",\"fanbu\":\"0\",\"gametime\":\"61\"}"}))"});
    }
}

using ExceptionReportTest = PlatformTest;

TEST_F(ExceptionReportTest, GoesToTheCrashServiceUnlessTheRegionHasNone)
{
    const auto listen = [](int region) {
        const int before = std::exchange(GameAppRegion::Instance().Login_Region, region);
        ExceptionUploadProcessor::Instance().Init(GameThreadMsgMgr::Instance().WorkerThreadQueue, "");
        GameAppRegion::Instance().Login_Region = before;
    };
    listen(7);
    DebugHelper::ReportToPindrel(false, "unheard");
    listen(1);
    EventManager::dispatchEvent(EventType::Crash, std::string("passed over"));
    DebugHelper::ReportToPindrel(true, "nil");
    DebugHelper::ReportToPindrel(true, "c# exception");
    EventManager::dispatchEvent(EventType::Exception, std::string("update: ScriptError: nil"));

    Texts reports;
    for (const auto& report : dynamic_cast<host::DesktopCrash&>(*host::Outside::Instance().crash).told.Take())
        reports.push_back(Format("{0} {1} {2}", report.category, report.message, report.stackTrace));
    EXPECT_EQ(reports, (Texts{"6 ,GameState GCS_LOGIN_0 LuaException:nil",
                              "4 ,GameState GCS_LOGIN_0 LuaException:c# exception",
                              "6 ,GameState GCS_LOGIN_0 update: ScriptError: nil"}));
    EXPECT_EQ(Count(host::Files::Read(host::Files::persistent + "/CrashReports.txt"), "LuaException:"), 2);
    EXPECT_EQ(Count(LoggedErrors(), "missing"), 0) << "there are no scripts yet";
}

} // namespace
} // namespace zolt
