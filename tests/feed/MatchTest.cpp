#include "base/flow/Clock.h"
#include "feed/link/ClientCommand.h"
#include "feed/link/DllInterfaceMgr.h"
#include "feed/link/NetMgr.h"
#include "feed/model/GeDataMgr.h"
#include "host/system/EngineLog.h"
#include "script/LuaManage.h"
#include "tables/NamedTables.h"
#include "tests/feed/PlayedMatch.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

#include <functional>
#include <random>

namespace zolt {
namespace {

class Match : public testing::Test
{
protected:
    void SetUp() override
    {
        for (TableManagerBase* table : AllTables())
            table->ReLoad();
    }
};

TEST_F(Match, IsPlayedToItsEndThroughTheLibraryThreeTimes)
{
    host::EngineLog::Clear();
    PlayedMatch match;
    GeRaceData& race = GeDataMgr::Instance().Race;
    for (const int seed : {1, 2, 3}) {
        match.frames = match.commands = 0;
        match.Begin(seed);
        ASSERT_TRUE(match.IsRunning());
        match.RunFrames(30);
        EXPECT_EQ(race.GetRacePlayerCount(), 10);
        EXPECT_EQ(match.followed, race.GetCurrentControlID());
        const TestUnit& self = need(static_cast<TestUnit*>(race.GetSelfUnit()), "own unit");

        EXPECT_TRUE(ClientCommand::SendUnitDirectMove(self.id, 0.8f));
        EXPECT_EQ(self.simulated, 0.8f) << "the library lets the hero set off at once";
        match.RunFrames(10);
        EXPECT_NEAR(self.face, 0.8f, 0.001f) << "the match has taken the command up";
        EXPECT_TRUE(ClientCommand::SendPlayerTuoGuan(race.GetLocalPlayerIndex()));
        EXPECT_EQ(match.commands, 3);

        match.RunFrames(9000);
        const int kills = race.GetCampAKill() + race.GetCampBKill();
        match.RunToTheEnd();
        ASSERT_FALSE(match.IsRunning());

        GeTownData& town = GeDataMgr::Instance().Town;
        const SeRaceSendInfo& own = town.GetRaceEndInfo(0);
        EXPECT_GT(kills, 0);
        EXPECT_GT(own.dwRaceTime, 300u);
        EXPECT_NE(own.iRaceEndFlag, town.GetRaceEndInfo(9).iRaceEndFlag);
        EXPECT_EQ(town.GetRacePlayerCount(), 10);

        EXPECT_EQ(race.GetRaceMapID(), -1);
        EXPECT_EQ(race.GetPlayerAllMoney(0), 0);
        EXPECT_EQ(race.GetHeroIDBySeat(0), -1);
        EXPECT_TRUE(race.GetMapUserDataDic().IsEmpty());
        EXPECT_EQ(DllInterfaceMgr::GetServerModle_GetCurFrameCount(), 0);
    }
    EXPECT_EQ(LuaManage::Instance().mkLuaEnv().Get<std::string>("heard"),
              "connected 1connected 1connected 1");
    for (const host::LogEntry& entry : host::EngineLog::Entries())
        EXPECT_EQ(entry.type, host::LogType::Log) << entry.text;
}

/// What the match tells in its first minute, and how its seats stand then.
std::string FirstMinute(PlayedMatch& match)
{
    uint64_t checksum = 0;
    match.onMessage = [&](int, std::span<const uint8_t> message) {
        for (const uint8_t byte : message)
            checksum = (checksum ^ byte) * 1099511628211u;
    };
    match.Begin(7);
    match.RunFrames(1800);
    match.onMessage = nullptr;
    GeRaceData& race = GeDataMgr::Instance().Race;
    std::string text = Format("{0} {1} {2}", checksum, match.units.Count(), race.GetCurrentControlID());
    for (int seat = 0; seat < GeRaceData::kSeats; ++seat)
        text += Format(", {0} {1} {2}", race.GetPlayerAllMoney(seat), race.GetItemTypeId(0, seat),
                       race.GetSkillLevelAt(0, seat));
    match.Leave();
    return text;
}

/// What players and networks may do at any time.
void Storm(PlayedMatch& match, std::mt19937& random)
{
    NetMgr& links = NetMgr::Instance();
    for (int step = 0; step < 300 && match.IsRunning(); ++step) {
        std::vector<uint8_t> command(4 + random() % 20);
        for (uint8_t& byte : command)
            byte = static_cast<uint8_t>(random());
        command[3] = static_cast<uint8_t>(random() % SPRCT_BEGIN << 1);
        links.Send(NET_RACESERVER, CMD_CR_RACECMD, command, GNET_SOCK_NULL);
        if (random() % 10 == 0) {
            links.Disconnect(NET_RACESERVER);
            links.OnNetDisconnected(NET_RACESERVER, GNET_SOCK_NULL);
        }
        Clock::Advance(1);
        links.Update();
        match.RunFrames(static_cast<int>(random() % 60));
    }
}

TEST_F(Match, LeavesNothingToTheNextHoweverItWasLeft)
{
    PlayedMatch match;
    const std::string expected = FirstMinute(match);
    std::mt19937 random(1);
    const std::pair<const char*, std::function<void()>> beginnings[] = {
        {"on the way", [&] { NetMgr::Instance().Connect(NET_RACESERVER, "Race", 3, true); }},
        {"loading", [&] { match.Load(3); }},
        {"before the first frame", [&] { match.Begin(3); }},
        {"link lost",
         [&] {
             match.Begin(3);
             match.RunFrames(300);
             NetMgr::Instance().Disconnect(NET_RACESERVER);
             match.RunFrames(300);
         }},
        {"after a storm",
         [&] {
             match.Begin(3);
             Storm(match, random);
         }},
    };
    for (const auto& [when, begin] : beginnings) {
        begin();
        match.Leave();
        EXPECT_EQ(FirstMinute(match), expected) << when;
    }
}

TEST_F(Match, TheLibraryReadsWhatShipsByItsAddressToo)
{
    const host::TestFolder folder;
    const std::string ground = host::Files::streaming + "/Ground.txt";
    std::filesystem::create_directory(host::Files::streaming);
    std::filesystem::copy("content/Resources/Map/M003/Ground.txt", ground);
    DllInterfaceMgr::Init();
    DllInterfaceMgr::SetGeMapData_CurMap(("file://" + ground).c_str());
    EXPECT_GT(DllInterfaceMgr::GetGeMapDataFloat(UDK_GEMAPDATA_WIDTH), 0);
    DllInterfaceMgr::UnInit();
}

TEST_F(Match, ScriptsEncryptThroughTheLibrary)
{
    PlayedMatch match;
    LuaMachine& lua = LuaManage::Instance().mkLuaEnv();
    lua.Run(R"(
        DesEncrpty.DES_InitializeKey("12345678")
        secret = DesEncrpty.DES_EncryptData("Hello, race server")
        plain = DesEncrpty.DES_DecryptData(secret:match("%x+"))
        assert(DesEncrpty.DES_DecryptData(nil) == "")
    )");
    EXPECT_EQ(lua.Get<std::string>("secret").size(), 512u);
    EXPECT_STREQ(lua.Get<std::string>("plain").c_str(), "Hello, race server");
}

} // namespace
} // namespace zolt
