// Recordings, lost links, and matches that go on after the client has ended.
#include "tests/native/FakeClient.h"

#include "base/text/Format.h"
#include "base/text/Ids.h"
#include "tests/support/FullDisk.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

namespace zolt {
namespace {

TEST(NativeMatch, IsTheSameFromItsRecording)
{
    const host::TestFolder folder;
    FakeClient live;
    live.Connect(7, "Race\nhero U103\nauto\nrecord " + folder.path + "/Replay/Last");
    live.RunFrames(100);
    EXPECT_EQ(live.Hero().data.iUnitTypeID, String2ID("U103"));
    live.SwitchAutoPlay(); // takes the hero over, and leaves it standing
    live.RunToTheEnd();

    FakeClient replay;
    replay.ViewReplay(folder.path + "/Replay/Last");
    EXPECT_GT(GetServerModle_GetLastFrameCount(), 5 * 60 * 30);
    replay.RunToTheEnd();
    EXPECT_EQ(replay.checksum, live.checksum);
    EXPECT_EQ(replay.log, Strings());
}

TEST(NativeMatch, NeedsNoPlaceForItsRecording)
{
    FakeClient client;
    client.Connect(1, "Race\nrecord /dev/null/Last");
    client.RunFrames(10);
    EXPECT_EQ(GetServerModle_GetCurFrameCount(), 10);
}

TEST(NativeMatch, GoesOnWithoutTheClientAndTellsAllAnewWhenItIsBack)
{
    FakeClient client;
    client.Connect(1);
    client.RunFrames(600);
    Disconnect(NET_RACESERVER);
    const int messages = client.messages;
    client.RunFrames(600);
    EXPECT_EQ(client.messages, messages);

    const size_t units = client.units.size();
    client.units.clear();
    client.events.clear();
    client.Connect(1);
    EXPECT_EQ(client.events, (Strings{"connected 1", "relink begins", "relink ends"}));
    EXPECT_GE(client.units.size(), units);
    EXPECT_EQ(client.Hero().data.iUnitTypeID, String2ID("U101"));
    client.RunToTheEnd();
    EXPECT_EQ(client.statistics.size(), 10u);
}

TEST(NativeMatch, WhoIsAwayDoesNotWalkOn)
{
    const host::TestFolder folder;
    const std::string file = folder.path + "/Last";
    Vector2 place;
    {
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\nrecord " + file);
        client.RunFrames(10);
        client.Steer(0.7f);
        client.RunFrames(30);
        place = client.Hero().position;
        Disconnect(NET_RACESERVER);
        client.RunFrames(90);
        client.Connect(1, "Own");
        EXPECT_LT(Distance(client.Hero().position, place), 50);

        client.Steer(0.7f);
        client.RunFrames(30);
        place = client.Hero().position;
    }
    FakeClient restarted;
    restarted.Connect(0, "continue " + file);
    restarted.RunFrames(90);
    EXPECT_LT(Distance(restarted.Hero().position, place), 50);
}

/// What a client is told of the setup in its first ten frames after a return: type, skill and resource of
/// each message to a window.
std::string ToldOnReturn(FakeClient& client)
{
    EXPECT_TRUE(client.windows.empty()) << "of each type the client would only keep the last";
    for (int frame = 0; frame < 10; ++frame)
        client.RunFrames(1);
    std::string told;
    for (const BeShareUIWindowData& window : client.windows)
        told += Format("{0} {1} {2}, ", static_cast<int>(window.eWindowType), window.iSkillID, window.iResID);
    return told;
}

TEST(NativeMatch, WhoReturnsIsToldWhatStillHolds)
{
    const std::pair<std::string, std::string> cases[] = {
        {"at 1: window BWT_RACEMISSIONUI iSkillID=1\nat 1: window BWT_RACEMISSIONUI iSkillID=2\n"
         "at 2: window BWT_RACEMISSIONUI iSkillID=1 iResID=7",
         "39 2 0, 39 1 7, "},
        {"at 1: window BWT_WORLDBOSSMAP_UI iID=1 iResID=5\nat 2: window BWT_WORLDBOSSMAP_UI iSkillID=6",
         "59 0 5, 59 6 0, "},
        {"at 1: window BWT_TALKUI iUnitID=1 iSkillID=1 iRemoveTime=+1\n"
         "at 1: window BWT_TALKUI iUnitID=2 iSkillID=2 iRemoveTime=+9",
         "54 2 0, "},
        {"at 1: window BWT_DEBUGSTR iSkillID=1", ""},
        {"at 1: spawn wolf M101 14 9000 9000\nat 1: window BWT_RACEFBOSS_NUQIUI iUnitID=@wolf\nat 1: kill "
         "@wolf",
         ""},
    };
    const host::TestFolder folder;
    const std::string file = folder.path + "/Last";
    for (const auto& [lines, told] : cases) {
        SCOPED_TRACE(lines);
        {
            FakeClient client;
            client.ConnectToOwn("seat 1 U101 You\nrecord " + file + "\n" + lines);
            client.RunFrames(10);
            Disconnect(NET_RACESERVER);
            client.RunFrames(5 * 30);
            client.Connect(1, "Own");
            EXPECT_EQ(ToldOnReturn(client), told);
        }
        FakeClient restarted;
        restarted.Connect(0, "continue " + file);
        EXPECT_EQ(ToldOnReturn(restarted), told);
    }
}

TEST(NativeMatch, WhoReturnsIsToldWhenHeCanBuyTheNextRevival)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\nat 1: kill @0");
    client.RunFrames(40);
    client.Command(SRC_PLAYER_RELIVEHERO);
    client.RunFrames(1);
    ASSERT_EQ(client.windows.size(), 1u);
    const uint32_t time = std::exchange(client.windows, {})[0].iValue1;
    client.RunFrames(30);
    Disconnect(NET_RACESERVER);
    client.Connect(1, "Own");
    ASSERT_EQ(client.windows.size(), 1u);
    EXPECT_EQ(client.windows[0].iValue1, time);
}

TEST(NativeMatch, TheStateOnReturnIncludesWhatTheSetupHasChanged)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\nat 1: unit @0 iUnitTypeID=M101");
    client.RunFrames(40);
    client.units.clear();
    Disconnect(NET_RACESERVER);
    client.Connect(1, "Own");
    EXPECT_EQ(client.events.back(), "relink ends");
    EXPECT_EQ(client.Hero().data.iUnitTypeID, String2ID("M101"));
}

TEST(NativeMatch, IsKeptWhenTheLibraryEndsAndGoesOnFromThere)
{
    const host::TestFolder folder;
    const std::string file = folder.path + "/Last";
    Vector2 place;
    {
        FakeClient client;
        client.Connect(1, "Race\nrecord " + file);
        client.RunFrames(10);
        client.Steer(0.7f);
        client.RunFrames(90);
        client.LetGo();
        client.RunFrames(100);
        place = client.Hero().position;
    }
    for (const auto& [ends, isAway] : {std::pair(false, false), {true, false}, {true, true}}) {
        SCOPED_TRACE(isAway);
        std::filesystem::copy_file(file + ".kept", file + "2.kept");
        FakeClient client;
        client.Connect(0, "continue " + file + "2");
        client.RunFrames(1);
        EXPECT_EQ(GetServerModle_GetCurFrameCount(), 201);
        EXPECT_NEAR(client.Hero().position.x, place.x, 1);
        EXPECT_NEAR(client.Hero().position.y, place.y, 1);
        EXPECT_TRUE(std::filesystem::exists(file + "2.kept")) << "the client may still be killed";

        client.VoteToGiveUp(ends);
        if (isAway) Disconnect(NET_RACESERVER);
        client.RunFrames(2);
        if (!ends || isAway) FinilizeRace(); // the player's own choice, or that of a client without a link
        EXPECT_FALSE(std::filesystem::exists(file + "2.kept"));
    }
}

TEST(NativeMatch, IsKeptToTheSecondWhenTheClientIsKilled)
{
    const host::TestFolder folder;
    const std::string file = folder.path + "/Last";
    Vector2 place;
    {
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\nrecord " + file);
        client.RunFrames(10);
        client.Steer(0.7f);
        client.RunFrames(30);
        client.LetGo();
        client.RunFrames(60);
        place = client.Hero().position;
        std::filesystem::copy_file(file + ".kept", file + "2.kept");
        FinilizeRace();
        EXPECT_FALSE(std::filesystem::exists(file + ".kept")) << "the player has left on purpose";
    }
    for (const int frame : {91, 121}) {
        std::ofstream(file + "2.kept", std::ios::app) << "99 0 0000"; // a line that was cut off
        FakeClient restarted;
        restarted.Connect(0, "continue " + file + "2");
        restarted.RunFrames(1);
        EXPECT_EQ(GetServerModle_GetCurFrameCount(), frame);
        EXPECT_LT(Distance(restarted.Hero().position, place), 1);
        restarted.RunFrames(30);
        std::filesystem::copy_file(file + "2.kept", file + ".kept");
        FinilizeRace();
        std::filesystem::rename(file + ".kept", file + "2.kept");
    }
}

TEST(NativeMatch, IsKeptAsSoonAsAFullDiskHasRoom)
{
    const host::TestFolder folder;
    const std::string file = folder.path + "/Last";
    FakeClient client;
    const auto loseRoomForASecond = [&] {
        {
            const host::FullDisk full;
            client.RunFrames(30);
        }
        client.RunFrames(30);
    };
    client.ConnectToOwn("seat 1 U101 You\nrecord " + file);
    for (const int frame : {60, 120}) {
        loseRoomForASecond();
        std::ifstream kept(file + ".kept");
        const std::string text(std::istreambuf_iterator<char>(kept), {});
        EXPECT_TRUE(text.ends_with(Format("\n{0} 0 \n", frame))) << text;
    }
    client.VoteToGiveUp(true);
    loseRoomForASecond();
    EXPECT_FALSE(std::filesystem::exists(file + ".kept")) << "the match has a winner";
}

TEST(NativeMatch, LeavesAnOlderOneThatWaitsAlone)
{
    const host::TestFolder folder;
    const std::string file = folder.path + "/Last";
    {
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\nrecord " + file);
        client.RunFrames(10);
    }
    FakeClient client;
    client.ConnectToOwn("seat 1 U102 You\nrecord " + file);
    client.RunFrames(40);
    FinilizeRace();
    Disconnect(NET_RACESERVER);
    client.Connect(0, "continue " + file);
    client.RunFrames(1);
    EXPECT_EQ(client.Hero().data.iUnitTypeID, String2ID("U101"));
    FinilizeRace();
}

TEST(NativeMatch, AFileThatClaimsTooMuchIsRefused)
{
    const host::TestFolder folder;
    const std::string file = folder.path + "/Last";
    const std::string setup = std::string(kEmptyBattlefield) + "seat 1 U101 You\n";
    for (const char* claim : {"commands 2000000000", "commands 524288", "commands -1", "commands 9\n1 -1 00",
                              "commands 9\n1 1 00", "commands 9\n524288 0 00"}) {
        SCOPED_TRACE(claim);
        std::ofstream(file + ".kept") << setup << claim << '\n';
        FakeClient client;
        client.Connect(0, "continue " + file);
        client.RunFrames(1);
        EXPECT_EQ(client.events.back(), "lost 1");
        client.ViewReplay(file + ".kept");
        EXPECT_EQ(client.state, 0);
    }
}

TEST(NativeMatch, AnAnswerEndsTheOffer)
{
    const host::TestFolder folder;
    const std::string file = folder.path + "/Last";
    constexpr int kDeclines = 2;
    {
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\nrecord " + file +
                            "\nat 1: player 0 aiRandSkillTypeID=0,0,0,H104");
        const auto offersOnReturn = [&] {
            client.offers = 0;
            Disconnect(NET_RACESERVER);
            client.RunFrames(30);
            client.Connect(1, "Own");
            return client.offers;
        };
        client.RunFrames(60);
        EXPECT_EQ(offersOnReturn(), 1);
        client.Operate(kDeclines, BHWD_RandomSkillUI_Report);
        client.RunFrames(30);
        EXPECT_EQ(offersOnReturn(), 0);
    }
    FakeClient restarted;
    restarted.Connect(0, "continue " + file);
    restarted.RunFrames(10);
    EXPECT_EQ(GetServerModle_GetCurFrameCount(), 160);
    EXPECT_EQ(restarted.offers, 0);
}

} // namespace
} // namespace zolt
