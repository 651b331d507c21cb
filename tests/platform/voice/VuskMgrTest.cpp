#include "platform/voice/VuskMgr.h"

#include "core/events/Events.h"
#include "core/events/Subscriptions.h"
#include "feed/model/GeDataMgr.h"
#include "host/outside/DesktopVoice.h"
#include "platform/sdk/ServiceSettings.h"
#include "tests/platform/PlatformTest.h"

namespace zolt {
namespace {

struct VoiceTest : PlatformTest
{
    VoiceTest()
    {
        ServiceSettings::Instance().voiceAppId = "1400000000";
        ServiceSettings::Instance().voiceAuthKey = "secret";
        GeDataMgr::Instance().Global.SetPlayerID(77);
    }

    host::DesktopVoice& service = dynamic_cast<host::DesktopVoice&>(*host::Outside::Instance().voice);
    VuskMgr& voice = VuskMgr::Instance();
};

TEST_F(VoiceTest, TheCallbackComesOnceAndOnlyWhenARoomIsEntered)
{
    int entered = 0;
    service.enterResult = 7;
    voice.JoinChannel("red", [&] { ++entered; });
    host::Host::Step(0);
    voice.LeaveChannel();
    EXPECT_EQ(entered, 0);
    EXPECT_EQ(CountLogged("语音进入房间失败：错误码7"), 1);
    EXPECT_EQ(service.told.Take(),
              (Texts{"init 1400000000 77", "push to talk 1400000000//77", "enter red 1 1400000000/red/77"}));

    service.onRoomEntered(0, "");
    service.onRoomEntered(0, "");
    EXPECT_EQ(entered, 1);
    EXPECT_EQ(CountLogged("secret"), 0);
}

TEST_F(VoiceTest, SwitchesWorkOnlyWhileTheChatIsOn)
{
    const auto work = [&] {
        service.told.Take();
        voice.EnableMic(true);
        voice.EnableSpeaker(true);
        voice.SetAudioBlackList("5", true);
        voice.AdjustPlaybackSignalVolume(99.9f);
        return service.told.Take();
    };
    voice.InitEngine();
    EXPECT_EQ(work(), Texts());
    voice.VoiceChatSwitch = true;
    EXPECT_EQ(work(), (Texts{"microphone True", "speaker True", "mute 5 True", "volume 99"}));
    voice.UnInit();
    EXPECT_EQ(work(), Texts());
}

TEST_F(VoiceTest, TellsWhoSpeaks)
{
    Texts speakers;
    Subscriptions listeners;
    listeners.Add(events::OnVolumeIndication, [&](const OrderedMap<std::string, bool>& speaking) {
        for (const auto& [user, speaks] : speaking)
            speakers.push_back(user);
    });
    voice.InitEngine();
    service.levels = {{"1", 30}, {"2", 0}, {"3", 1}};
    service.onMembers(host::VoiceService::MemberEvent::HasAudio, Texts{"3", "2", "1"});
    EXPECT_EQ(speakers, (Texts{"3", "1"}));
}

} // namespace
} // namespace zolt
