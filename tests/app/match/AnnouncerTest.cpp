#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "feed/records/GlobalRecord.h"
#include "host/sound/Studio.h"
#include "match/dispatch/RecordHandlers.h"
#include "match/sounds/MatchSounds.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "tables/NamedTables.h"
#include "tables/rows/BufferTable.h"
#include "tests/app/Seen.h"
#include "tests/support/RunningMatch.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

using Sounds = std::vector<uint32_t>;

class AnnouncerTest : public testing::Test, public RunningMatch
{
protected:
    void SetUp() override
    {
        ASSERT_TRUE(Begin()) << Errors();
        for (const auto& [first, last] : {std::pair(10001u, 10023u), {10161u, 10173u}})
            for (uint32_t sound = first; sound <= last; ++sound)
                if (sound != 10008 && sound != 10020 && sound != 10021) voices.push_back(sound);
        for (const uint32_t sound : voices)
            GeFModAudioManager::Instance().LoadBank(sound, false, "Race");
        GeFModAudioManager::Instance().WaitForAllLoads();
    }

    /// The announcer's sounds that begin in so many seconds.
    Sounds Heard(int seconds)
    {
        Sounds heard;
        for (int frame = 0; frame < seconds * 30; ++frame) {
            RunFrames(1);
            for (const host::EventInstance& playing : host::Studio::Instance().Instances())
                for (const uint32_t sound : voices)
                    if (playing.IsLive() &&
                        playing.id == GeFModAudioManager::Instance().GetPlaySoundData(sound).guid &&
                        known.insert(playing.number).second)
                        heard.push_back(sound);
        }
        return heard;
    }

    static void Kill(BeShareKillHeroData kill, const GeUnit& slain = Hero(5))
    {
        kill.iAttackerID = Hero().GetID();
        kill.iDeathID = slain.GetID();
        Raise(events::AddKillEffectkData, kill);
    }

    static GeUnit& Building(int camp, uint32_t property, int name)
    {
        const auto& buildings = GeUnitMgr::Instance().GetUnitCamp(camp).GetCampBuildings();
        GeUnit& building =
            **std::ranges::find_if(buildings, [&](GeUnit* unit) { return unit->HasProperty(property); });
        building.UserData.SetUD_Int(UDK_TowerName, name);
        return building;
    }

    Sounds voices;
    std::set<uint64_t> known;
};

TEST_F(AnnouncerTest, SpeaksOfKillsOneAfterTheOtherAndDropsOldNews)
{
    Kill({.eType = BKT_FirstBlood});
    Kill({.eType = BKT_KillHero, .iComboKill = 11, .iAttackerGroupComboKill = 7});
    Kill({.eType = BKT_KillHero, .iComboKill = 3, .iAttackerContinueKill = 15, .iAttackerGroupComboKill = 9});
    Kill({.eType = BKT_FirstBlood}, Hero());
    EXPECT_EQ(Heard(12), (Sounds{10003, 10006, 10002, 10012}));
}

TEST_F(AnnouncerTest, AnAnnouncementOfAMatchThatIsOverTakesNoneOfTheNextWithIt)
{
    Kill({.eType = BKT_FirstBlood});
    RunFrames(2);
    RunScript("GeFModAudioManager.Instance:FinializeRace()");
    RunScript(
        "for _, kills in ipairs { 0, 4, 5 } do GeFModAudioManager.Instance:OnComboKillAudio(kills) end");
    EXPECT_EQ(Heard(10), (Sounds{10003, 10002, 10016, 10004}));
}

TEST_F(AnnouncerTest, NamesTheTowerThatFell)
{
    for (const auto& [camp, name, sounds] : {std::tuple(SRPC_CAMPB, 0, Sounds{10171}),
                                             {SRPC_CAMPB, 8, {10169}},
                                             {SRPC_CAMPA, 4, {10166}},
                                             {SRPC_CAMPA, 9, {10168}},
                                             {SRPC_CAMPB, 11, {}}}) {
        Kill({.eType = BKT_Building}, Building(camp, UNIT_PROPERTY_TOWER, name));
        EXPECT_EQ(Heard(1), sounds) << name;
    }
}

TEST_F(AnnouncerTest, WarnsOfAKindOfBuildingOnceInTenSecondsAndNeverLate)
{
    const auto hit = [](uint32_t property, int name) {
        MatchSounds::Instance().OnBuildingBeDamagedAudio(Building(SRPC_CAMPA, property, name));
    };
    hit(UNIT_PROPERTY_TOWER, 1);
    hit(UNIT_PROPERTY_BASEBUILDING, 1); // no more urgent
    EXPECT_EQ(Heard(5), Sounds{10162});
    hit(UNIT_PROPERTY_TOWER, 2);
    EXPECT_EQ(Heard(6), Sounds());

    // The third takes the place of the second, and is heard if it has not waited a second by then.
    hit(UNIT_PROPERTY_TOWER, 2);
    hit(UNIT_PROPERTY_TOWER, 9);
    hit(UNIT_PROPERTY_BASEBUILDING, 11);
    const bool isInTime = GeFModAudioManager::Instance().GetSoundLength(10162) < 900;
    EXPECT_EQ(Heard(5), isInTime ? (Sounds{10162, 10165}) : Sounds{10162});
}

TEST_F(AnnouncerTest, TheScriptsRaiseTheAlarmForAnOwnBuildingThatLosesLife)
{
    const auto hit = [](const GeUnit& building) {
        LogicUpdateUnitInfoWithContext(UpdateUnitDataContext::Init(), {.iChangeFlag = BSUDCF_CURHP,
                                                                       .iUnitLogicID = building.GetID(),
                                                                       .fCurHp = building.GetCurHp() - 10});
    };
    RunFrames(40);
    for (const auto& [camp, sounds] : {std::pair(SRPC_CAMPB, Sounds()), {SRPC_CAMPA, {10162}}}) {
        hit(Building(camp, UNIT_PROPERTY_TOWER, 1));
        EXPECT_EQ(Heard(2), sounds);
    }

    hit(Building(SRPC_CAMPB, UNIT_PROPERTY_BASEBUILDING, 11));
    RunFrames(40);
    EXPECT_EQ(TextsAt("UIPopUpPanel"), "");
    hit(Building(SRPC_CAMPA, UNIT_PROPERTY_BASEBUILDING, 11));
    RunFrames(40);
    EXPECT_EQ(TextsAt("UIPopUpPanel"), "我方基地遭到攻击！|");
    EXPECT_EQ(Errors(), "");
}

TEST_F(AnnouncerTest, TheMatchPlaysItsSoundsToThoseTheyAreFor)
{
    const std::pair<BeSoundPlayData, bool> cases[] = {
        {{.iChangeFlag = BSPCF_PLAY}, true},
        {{.iChangeFlag = BSPCF_PLAY | BSPCF_STOP}, false},
        {{.iChangeFlag = BSPCF_PLAY | BSPCF_PLAYER, .iListenerPlayer = 0}, true},
        {{.iChangeFlag = BSPCF_PLAY | BSPCF_PLAYER, .iListenerPlayer = 1}, false},
        {{.iChangeFlag = BSPCF_PLAY | BSPCF_CAMP, .iListenerCamp = SRPC_CAMPB}, false},
        {{.iChangeFlag = BSPCF_PLAY | BSPCF_SPEAKERID, .iSpeakerID = Hero().GetID()}, true},
        {{.iChangeFlag = BSPCF_PLAY | BSPCF_SPEAKERID, .iSpeakerID = 5000}, false}};
    uint32_t id = 10000;
    for (auto [sound, isHeard] : cases) {
        sound.iSoundID = static_cast<int>(++id);
        BeGloabalData global;
        global.akSoundPlayerData.Add(sound);
        LogicUpdateGlobalInfo(global);
        EXPECT_EQ(Heard(1), isHeard ? Sounds{id} : Sounds()) << id;
    }
}

TEST_F(AnnouncerTest, MusicThatTheMatchHasStoppedCanBeginAgain)
{
    const uint32_t music = GeFModAudioManager::Instance().CurrentMusic();
    voices = {music};
    EXPECT_EQ(Heard(1), Sounds{music});
    const auto heardAfter = [&](int flags) {
        Receive(SPRCT_GLOBALDATA, ByteWriter().U32(BGDCF_SOUND).U8(1).U8(flags).I16(static_cast<int>(music)));
        GeFModAudioManager::Instance().WaitForAllLoads();
        return Heard(1);
    };
    for (const int stop : {BSPCF_STOP | BSPCF_MUSIC, int{BSPCF_STOP}}) {
        EXPECT_EQ(heardAfter(stop), Sounds());
        EXPECT_EQ(heardAfter(BSPCF_PLAY | BSPCF_MUSIC), Sounds{music}) << stop;
    }
}

TEST_F(AnnouncerTest, TheMatchSetsTheVolumeOfTheMusicUntilItsEndAndPlaysNothing)
{
    const float& volume = host::Studio::Instance().FindBus(GeFModAudioManager::musicBusPath)->volume;
    const auto set = [&](int percent, int seat) {
        Receive(SPRCT_GLOBALDATA,
                ByteWriter().U32(BGDCF_SOUND).U8(1, 255).I16(percent, 0, 0, -1).U8(seat, SRPC_CAMPA));
        return volume;
    };
    RunScript("GameConfigMgr.Instance:GameConfigSetItem('MusicVolume', '0.75')");
    for (const char* way : {"Match.Leave(function() Match.Enter('Race') end)", "Match.Leave()"}) {
        ASSERT_TRUE(RunUntilPlaying()) << Errors();
        EXPECT_EQ(set(50, 0), 0.5f);
        EXPECT_EQ(set(20, 1), 0.5f) << "for another player";
        RunScript(way);
        EXPECT_TRUE(RunUntil([&] { return volume == 0.75f; })) << way;
    }
    EXPECT_EQ(Errors(), "");
}

TEST_F(AnnouncerTest, ABuffThatIsRefreshedBeginsItsLoopOnlyWhenItHasStopped)
{
    constexpr int kHaste = String2ID("BU05");
    voices = {GeSoundID::ESI_BGM_TOWN};
    const_cast<BufferTable*>(BufferTableMgr::Get().GetTable(kHaste))->iVoiceCycle = GeSoundID::ESI_BGM_TOWN;
    const auto heardAfter = [this](GeUnit& unit, uint32_t flags = 0) {
        unit.Buffs.UpdateBufData(
            {.iChangeFlag = flags, .iBufferLogicID = unit.GetID(), .iBufferTypeID = kHaste});
        return Heard(1);
    };
    EXPECT_EQ(heardAfter(Hero()), voices);
    EXPECT_EQ(heardAfter(Hero()), Sounds());
    EXPECT_EQ(heardAfter(Hero(1)), voices);
    EXPECT_EQ(heardAfter(Hero(1), BSBCF_REMOVE), Sounds()); // stops both
    EXPECT_EQ(heardAfter(Hero()), voices);
}

} // namespace
} // namespace zolt
