#include "feed/model/GeDataMgr.h"
#include "host/controls/Selectable.h"
#include "host/outside/DesktopCrash.h"
#include "host/outside/DesktopJava.h"
#include "host/outside/Outside.h"
#include "host/scene/Template.h"
#include "host/sound/Studio.h"
#include "host/system/Input.h"
#include "platform/audio/GeFModAudioManager.h"
#include "tables/NamedTables.h"
#include "tables/rows/VoiceTable.h"
#include "tests/support/RunningClient.h"
#include "tests/support/TestServer.h"

#include <gtest/gtest.h>

#include <chrono>

namespace zolt {
namespace {

struct PlatformInTheClient : testing::Test
{
    void SetUp() override
    {
        ASSERT_TRUE(client.Start()) << client.Errors();
        Settle();
    }

    /// Until what other threads were given has come back.
    void Settle()
    {
        for (int round = 0; round < 3; ++round) {
            java.Flush();
            GeFModAudioManager::Instance().WaitForAllLoads();
            client.RunFrames(4);
        }
    }

    RunningClient client;
    host::DesktopJava& java = dynamic_cast<host::DesktopJava&>(*host::Outside::Instance().java);
};

TEST_F(PlatformInTheClient, TheStartLogsInPlaysMusicAndReportsFailures)
{
    std::string milestones;
    for (const auto& call : java.told.Take())
        if (call.method == "log") milestones += std::get<std::string>(call.arguments[0]).substr(0, 7);
    EXPECT_EQ(milestones, "110000:211000:211001:");
    EXPECT_EQ(GeDataMgr::Instance().Global.GetZQAccountID(), "10001");
    EXPECT_TRUE(
        std::ranges::any_of(host::Studio::Instance().Instances(), [](const host::EventInstance& sound) {
            return sound.IsLive() && sound.event->loop && sound.Gain() > 0;
        }));

    guarded("test", [] { throw Error("on purpose"); });
    const auto reports = dynamic_cast<host::DesktopCrash&>(*host::Outside::Instance().crash).told.Take();
    ASSERT_EQ(reports.size(), 1u) << client.Errors();
    EXPECT_TRUE(reports[0].message.starts_with("GameVersion 1.0.0_PRODUCTION,GameState GCS_"))
        << reports[0].message;
}

TEST_F(PlatformInTheClient, EveryRowOfTheVoiceTableHasItsSound)
{
    GeFModAudioManager& audio = GeFModAudioManager::Instance();
    const auto& rows = VoiceTableMgr::Get().GetTableVec();
    ASSERT_FALSE(rows.empty());
    for (const VoiceTable* row : rows)
        audio.LoadBank(row->uiKey);
    Settle();
    for (const VoiceTable* row : rows)
        EXPECT_TRUE(host::Studio::Instance().FindEvent(audio.GetPlaySoundData(row->uiKey).guid))
            << row->uiKey;
}

TEST_F(PlatformInTheClient, TheKitsControlsClickUnlessTheyAreSwitchedOff)
{
    host::Studio& studio = host::Studio::Instance();
    const auto soundsOfPress = [&](const host::Node& control) {
        studio.Stop(*studio.FindBus("bus:/sound"), STOP_MODE::IMMEDIATE);
        const Vector2 point = control.GetRect()->ScreenBounds().Center();
        host::Input::PressPointer(0, point);
        host::Input::ReleasePointer(0, point);
        client.RunFrames(1);
        return std::ranges::count_if(studio.Instances(), [](const host::EventInstance& sound) {
            return sound.IsLive() && !sound.event->loop && sound.Gain() > 0;
        });
    };
    host::Node& screen = host::Assets::Load<host::Template>("UI/Kit/QuickButtons")->Root().Clone(nullptr);
    for (const std::string part : {"Button", "IconButton", "CloseButton", "Tab", "CheckBox", "Slider"}) {
        host::Node& control = host::Assets::Load<host::Template>("UI/Kit/" + part)->Root().Clone(&screen);
        client.RunFrames(2);
        EXPECT_EQ(soundsOfPress(control), 1) << part;
        control.Get<host::Selectable>()->SetInteractable(false);
        EXPECT_EQ(soundsOfPress(control), 0) << part;
        control.SetActive(false);
    }
}

TEST_F(PlatformInTheClient, ScriptsReachAllServices)
{
    host::TestServer server({"HTTP/1.0 200 OK\r\n\r\nhello"});
    LuaManage::Instance().mkLuaEnv().Set("url", server.url);
    client.RunScript(R"(
        local audio = GeFModAudioManager.Instance
        audio:PlaySound(GeSoundID.ESI_GOLD)
        audio:PlaySound(GeSoundID.ESI_SIGNAL[1], 100, 200, -1, true, nil)
        audio:StopSound(GeSoundID.ESI_GOLD)
        audio:LoadBank(GeSoundID.ESI_GOLD, true, "Mine")
        local found, banks = audio.BankLoadRecords:TryGetBanks("Mine")
        assert(found and banks[0] == "Race")
        audio:UnloadBank(GeSoundID.ESI_GOLD, "Mine")
        audio:StopMusic(GeSoundID.ESI_BGM_LOGIN, STOP_MODE.IMMEDIATE)
        audio:StopMusic()
        assert(select(2, GeSoundID.TryGetQuickMessageSoundId(6)) == 10136)

        ZQSDKHandler.Instance:DeInit()
        ZQSDKHandler(nil):DeInit()
        heard = {}
        local handler = GameApp.SDKSystem.ZQSDKHandler(function(request, _, data) heard[request] = data end)
        handler:Init()
        local order = ZQSDKHelper.ZQSDKPayInfo()
        order.Uid = 7
        order.Price = "6"
        order.Price = nil
        assert(order:toJson() == '{"uid":"7","memo":"memo"}')
        ZQSDKHandler.Pay(order)
        ZQSDKHandler.Track("event", nil)
        ZQSDKHandler.ShowFAQ(ZQSDKHelper.ZQParam.Builder():put("a", "b"):toDictionary())
        ZQSDKHelper.playAd({ place = "shop" }, ZQSDKHandler.Instance)
        ZQSDKHelper.link("text", handler)
        handler:__onZQSDKResult(50, 0, "by hand")
        assert(ZQSDKHelper.ZQJsonParam.Builder():put("n", 10 / 2):put("t", "5.0"):toJson() == '{"n":"5","t":"5.0"}')

        local request = HttpClient.Instance:CreatRequest(url)
        request:SetResponseCallback(function(web) answer = web.responseCode .. web.text .. tostring(web.error) end)
        HttpClient.Instance:Send(request)
        OvraMgr.Instance:PostPingData(1, 2, nil)
        OvraMgr.Instance.kOvraNewbieMap5v5:AddPhase(OvraNewbieMap5v5Phase.Phase1)
        DebugHelper.ReportToSDKLog(true, nil, LogReportEnum.ClientNotice)
        assert(LogReportEnum.TrialChallenge == "test16")

        VuskMgr.Instance:JoinChannel("room", function() joined = true end)
        BatteryInfo.Instance.EventBatteryLevelChange:Add(function(now) level = now.BatteryLevel end)
        BatteryInfo.Instance:UpdateForce()
        assert(level == 1 and WifiInfo.GetPingValueText(85) == "85ms")
    )");
    EXPECT_TRUE(client.RunUntil([] {
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
        return LuaManage::Instance().mkLuaEnv().Get<std::optional<std::string>>("answer").has_value();
    }));
    Settle();
    client.RunScript(R"(assert(answer == "200hellonil", answer)
                        assert(joined and heard[2] and heard[7] and heard[23] and heard[50] == "by hand"))");
    EXPECT_EQ(client.Errors(), "");
}

} // namespace
} // namespace zolt
