#include "core/events/Events.h"
#include "core/resources/GameResource.h"
#include "core/settings/GameSetting.h"
#include "feed/model/GeDataMgr.h"
#include "host/scene/Node.h"
#include "host/sound/Studio.h"
#include "platform/PlatformServices.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/RuntimeManager.h"
#include "platform/audio/SoundTriggers.h"
#include "tables/NamedTables.h"
#include "tables/rows/MapInfoTable.h"
#include "tables/rows/VoiceTable.h"
#include "tests/platform/PlatformTest.h"
#include "tests/support/AllocationCount.h"
#include "tests/tables/TestTable.h"

namespace zolt {
namespace {

using host::EventInstance;
using State = EventInstance::State;

enum : uint32_t
{
    kHit = 1,
    kAura,
    kGreeting,
    kInMissingBank,
    kUnknownEvent,
    kOtherMusic,
    kLoginMusic = 8026,
    kRoomMusic = 8031
};

struct AudioTest : PlatformTest
{
    AudioTest()
    {
        const std::pair<const char*, const char*> banks[] = {
            {"Master Bank.strings", "names = Music.bank Other.bank Race.bank"},
            {"Master Bank", "buses = bus:/music bus:/sound"},
            {"system", ""},
            {"Music",
             "defaults { bus = bus:/music, loop = true } event login { a = C4 } event room { a = D4 }"},
            {"Other", "event other { loop = true, a = C4 }"},
            {"Race", R"(defaults { bus = bus:/sound, is3D = true, beat = 2 }
                        event hit { a = C4 } event aura { loop = true, a = C4 } event hello { a = C4 } event hi { a = C4 })"},
        };
        for (const auto& [name, text] : banks)
            host::Files::Write(Format("{0}/FmodBanks/{1}.bank", host::Files::streaming, name),
                               std::string("instrument a { } ") + text);

        const auto row = [](uint32_t key, const char* content, uint32_t flags = 0, const char* dialect = "") {
            VoiceTable voice;
            voice.uiKey = key;
            voice.kContent = content;
            voice.kContent_HN = dialect;
            voice.uiVoiceFlag = flags;
            return voice;
        };
        tables.Load(VoiceTableMgr::Get(),
                    {row(kHit, "Race|hit"), row(kAura, "Race|aura", 1),
                     row(kGreeting, "Race|hello", 0, "Race|hi"), row(kInMissingBank, "Gone|hit"),
                     row(kUnknownEvent, "Race|what"), row(kOtherMusic, "Other|other"),
                     row(kLoginMusic, "Music|login"), row(kRoomMusic, "Music|room")});
        PlatformServices::Instance().cameraFocus = [this] { return focus; };
        audio.Init();
        Settle();
    }

    /// Until all banks are there.
    void Settle()
    {
        audio.WaitForAllLoads();
        for (int frame = 0; frame < 4; ++frame)
            host::Host::Step(0.001);
    }

    std::vector<const EventInstance*> Instances(const char* path, State state = State::Playing) const
    {
        std::vector<const EventInstance*> found;
        for (const EventInstance& instance : studio.Instances())
            if (instance.state == state && instance.id == studio.FindId(path)) found.push_back(&instance);
        return found;
    }

    static int References(const char* bank) { return RuntimeManager::GetLoadedBanks()[bank]; }
    static void LoadScene(const char* name)
    {
        EventManager::dispatchEvent(EventType::SceneLoadEnd, SceneLoadEventData{1, name});
    }

    TestFiles tables;
    Vector3 focus;
    host::Studio& studio = host::Studio::Instance();
    GeFModAudioManager& audio = GeFModAudioManager::Instance();
};

TEST_F(AudioTest, BeginsWithTheLoginMusicMuted)
{
    ASSERT_EQ(Instances("login").size(), 1u);
    EXPECT_EQ(Instances("login")[0]->Gain(), 0);
    audio.SetMuteMusic(false);
    audio.SetVolumeMusic(0.5f);
    EXPECT_EQ(Instances("login")[0]->Gain(), 0.5f);

    audio.SetMuteHeroVoice(true);
    EXPECT_EQ(CountLogged("SetMuteHeroVoice failed, heroVoiceBusPath:bus:/sound/hero-voice\n"), 1);
}

TEST_F(AudioTest, WithoutMasterBanksItSaysSoAndPlaysNothing)
{
    audio.DeInit();
    std::filesystem::remove(host::Files::streaming + "/FmodBanks/Master Bank.bank");
    audio.Init();
    audio.PlaySound(kHit);
    EXPECT_FALSE(audio.Initialized());
    EXPECT_EQ(CountLogged("GeFModAudioManager Init failed"), 1);
    EXPECT_EQ(CountLogged("PlaySound failed"), 0);
}

TEST_F(AudioTest, PlaysWaitForTheirBankAndMayBeCalledOff)
{
    GeDataMgr::Instance().Race.SetCurrentControlID(7);
    host::Node& gone = host::Node::Create("gone");
    gone.SetPosition({9, 9, 9});
    audio.PlaySound(kGreeting);
    audio.PlaySound(kHit, 300, 400, 7);
    audio.PlaySound(kGreeting);
    audio.PlaySound(kAura, 100, 100, -1, false, &gone);
    audio.StopSound(kGreeting);
    gone.Destroy();
    EXPECT_TRUE(Instances("hit").empty());

    Settle();
    EXPECT_TRUE(Instances("hello").empty());
    EXPECT_EQ(Instances("hit").at(0)->position, (Vector3{3, 0, 4}));
    EXPECT_EQ(Instances("hit").at(0)->volume, 1.6f);
    EXPECT_EQ(Instances("aura").at(0)->position, Vector3());
    EXPECT_EQ(Instances("aura").at(0)->volume, 1);
    EXPECT_EQ(audio.GetSoundLength(kHit), 2000);
    EXPECT_EQ(audio.GetSoundLength(kAura), 0);
}

TEST_F(AudioTest, WhatPlaysAndWhatDoesNot)
{
    audio.LoadBank(kHit);
    Settle();
    focus = {1000, 0, 0};
    audio.PlaySound(kHit, 3001, 0, -1, true, nullptr, true);
    audio.PlaySound(kHit, 0, 0, -1, false);
    audio.CloseSound = true;
    audio.PlaySound(kHit);
    audio.CloseSound = false;
    EXPECT_TRUE(Instances("hit").empty());

    const size_t allocations = AllocationCount();
    audio.PlaySound(kHit, 3000, 0, -1, true, nullptr, true);
    studio.Update(0.01f);
    EXPECT_EQ(AllocationCount(), allocations);
    EXPECT_EQ(Instances("hit").size(), 1u);

    audio.PlaySound(kGreeting);
    GameSetting::Instance().SetFangYanType(1);
    audio.PlaySound(kGreeting);
    EXPECT_EQ(Instances("hello").size(), 1u);
    EXPECT_EQ(Instances("hi").size(), 1u);

    audio.PlaySound(kUnknownEvent);
    audio.PlaySound(kUnknownEvent);
    EXPECT_EQ(CountLogged("GetPlaySoundData failed, ID:5"), 1);
}

TEST_F(AudioTest, ASoundFollowsItsNodeAndTheListenerTheCamera)
{
    host::Node& unit = host::Node::Create("unit");
    audio.PlaySound(kAura, 0, 0, -1, false, &unit);
    Settle();
    unit.SetActive(false); // in the fog for a moment
    unit.SetActive(true);
    unit.SetPosition({1, 2, 3});
    Settle();
    EXPECT_EQ(Instances("aura").at(0)->position, (Vector3{1, 2, 3}));
    EXPECT_TRUE(audio.IsPlaying(kAura, &unit));
    EXPECT_FALSE(audio.IsPlaying(kAura, &host::Node::Create("its next body")));

    RuntimeManager::Play(RuntimeManager::PathToGUID("hit"), unit, true, 1, "Race");
    audio.StopSound(kAura);
    unit.SetActive(false); // its pool gives it to another
    unit.SetActive(true);
    unit.SetPosition({50, 0, 50});
    Settle();
    EXPECT_EQ(Instances("hit").at(0)->position, (Vector3{1, 2, 3}));
    EXPECT_EQ(Instances("aura", State::Fading).at(0)->position, (Vector3{1, 2, 3}));

    const auto listenerFor = [&](Vector3 point) {
        focus = point;
        audio.Update(200);
        return studio.listeners.at(0);
    };
    EXPECT_EQ(listenerFor({100, 200, 300}), Vector3()) << "not at the login";
    LoadScene("M003");
    EXPECT_EQ(listenerFor({100, 200, 300}), (Vector3{1, 3, 2}));
    EXPECT_EQ(listenerFor({110, 190, 900}), (Vector3{1, 3, 2}));
}

TEST_F(AudioTest, ABankThatFailsIsGivenUpWithItsPlays)
{
    audio.PlaySound(kInMissingBank);
    Settle();
    EXPECT_EQ(CountLogged("the bank Gone can't be loaded"), 1);
    audio.PlaySound(kInMissingBank);
    EXPECT_EQ(CountLogged("PlaySound failed, ID:4"), 1);
}

TEST_F(AudioTest, MusicFadesIntoTheNextAndKeepsASharedBank)
{
    GeDataMgr::Instance().Global.SetClientState(GCS_SELECTHERO);
    audio.PlayMusic(kRoomMusic);
    EXPECT_EQ(Instances("login", State::Fading).size(), 1u);
    EXPECT_EQ(Instances("room").size(), 1u);
    EXPECT_EQ(References("Music"), 1);

    audio.PlayMusic(kOtherMusic);
    Settle();
    EXPECT_EQ(References("Music"), 0);
    EXPECT_EQ(Instances("other").size(), 1u);
    audio.StopMusic(kOtherMusic, STOP_MODE::IMMEDIATE);
    EXPECT_EQ(Instances("other", State::Fading).size(), 1u);
    EXPECT_EQ(CountLogged("failed"), 0);
}

TEST_F(AudioTest, LeavingASceneReleasesTheBanksOfItsGroup)
{
    audio.LoadBank(kHit, true, "Race");
    Settle();
    audio.LoadBank(kHit);
    EXPECT_EQ(References("Race"), 2);
    LoadScene("M003");
    LoadScene("IntermediateScene");
    EXPECT_EQ(References("Race"), 1);
    audio.UnloadBank(kHit, "Town");
    EXPECT_EQ(CountLogged("UnloadBank failed, try to unload diff state bank :Race(1)"), 1);

    const MapInfoTable town;
    PlatformServices::Instance().mapRow = [&] { return &town; };
    LoadScene("V101");
    EXPECT_EQ(References("Race"), 0);
    audio.LoadBank(kHit);
    EXPECT_TRUE(audio.BankLoadRecords().Contains("Town", "Race"));
}

TEST_F(AudioTest, ComponentsPlayAtTheMomentsOfTheirNode)
{
    using enum SoundHandleEvent;
    audio.LoadBank(kHit);
    host::Node& node = host::Node::Create("button");
    node.SetActive(false);
    node.Add<PlaySoundComponent>().SoundList = {{ObjectOnDown, ObjectOnUp, kHit},
                                                {ObjectDestroy, None, kGreeting}};
    auto& music = node.Add<PlayMusicComponent>();
    music.PlayEvent = ObjectEnable;
    music.SoundID = kRoomMusic;

    node.SetActive(true);
    node.SetActive(false);
    Settle();
    EXPECT_EQ(audio.CurrentMusic(), kLoginMusic);
    node.SetActive(true);
    Settle();
    EXPECT_EQ(audio.CurrentMusic(), kRoomMusic);

    host::PointerEvent press;
    host::Send<host::PointerDownHandler>(node, press);
    EXPECT_EQ(Instances("hit").size(), 1u);
    host::Send<host::PointerUpHandler>(node, press);
    EXPECT_EQ(Instances("hit", State::Fading).size(), 1u);
    node.Destroy();
    EXPECT_EQ(Instances("hello").size(), 1u);
}

} // namespace
} // namespace zolt
