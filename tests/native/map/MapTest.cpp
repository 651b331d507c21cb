#include "tests/native/FakeClient.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

constexpr Vector2 kHome{1280, 1280}, kWolves{3584, 7424}, kGrass{8064, 1408};

/// A client that has chosen the map of the match.
class NativeMap : public testing::Test
{
protected:
    NativeMap() { SetGeMapData_CurMap("Map/M003/Ground"); }

    FakeClient client;
};

TEST_F(NativeMap, RefusesNumbersThatAMatchCouldNotCountWith)
{
    const auto isRefused = [this](const std::string& line) {
        client.files["Pond"] = "ground\n..\nend\n" + line;
        client.log.clear();
        SetGeMapData_CurMap("Pond");
        return !client.log.empty();
    };
    EXPECT_FALSE(isRefused("waves 86400 30 0.1"));
    for (const char* line : {"waves 2000000000 30 0.1", "waves 10 0 0.1", "waves 10 30 1e30",
                             "waves 10 30 0,1", "gold 2147483647", "monster M101 2000000000 1 1",
                             "home 1 nan 1", "building 1 -2147483648 B001 1 1"})
        EXPECT_TRUE(isRefused(line)) << line;
}

TEST_F(NativeMap, LeadsToItsEdgeForATargetFarOutside)
{
    int32_t count = 0, result = 0;
    void* path = FindPath(&count, &result, kHome.x, kHome.y, 1e30f, 2147483648.0f, 2, 0, 1);
    ASSERT_GT(count, 0);
    const BePos2 end = static_cast<BePos2*>(path)[count - 1];
    EXPECT_TRUE(IsInMapArea(end.fX, end.fY));
    FreePathResultMemery(path);
}

TEST_F(NativeMap, LeadsAroundRocks)
{
    struct Case
    {
        const char* command;
        Vector2 from, to;
        int result;
        Vector2 end;
    };
    const Case cases[] = {
        {"", kHome, kHome, 4, {}},
        {"", kHome, {1800, 5000}, 2, {1800, 5000}},
        {"", kHome, kWolves, 3, kWolves},
        {"", {1792, 5000}, {1152, 5000}, 2, {1370, 5000}}, // a far place in rock: to its edge
        {"", {1500, 5000}, {1250, 5000}, 2, {1370, 5000}}, // a near one: straight ahead
        {"Direct", {1792, 5000}, {800, 5000}, 2, {1370, 5000}},
        {"Direct", {1370, 5000}, {1250, 5060}, 2, {1370, 5045}}, // along the rock
        {"Direct", {1370, 5000}, {800, 5000}, 0, {}},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(testing::Message() << one.command << " to " << one.to.x << ", " << one.to.y);
        ExecutePathFinderCmd(one.command);
        int32_t count = -1, result = -1;
        void* path = FindPath(&count, &result, one.from.x, one.from.y, one.to.x, one.to.y, 2, 0, 1);
        EXPECT_EQ(result, one.result);
        Vector2 last = one.from;
        for (const BePos2 corner : std::span(static_cast<BePos2*>(path), static_cast<size_t>(count))) {
            const Vector2 next{corner.fX, corner.fY};
            for (int part = 0; part <= 100; ++part) {
                const Vector2 point = Lerp(last, next, static_cast<float>(part) / 100);
                EXPECT_FALSE(GetMapPointIsObstacle(point.x, point.y, 1, 1));
            }
            last = next;
        }
        EXPECT_LT(Distance(last, count > 0 ? one.end : one.from), 2);
        EXPECT_EQ(count > 0, one.end != Vector2());
        FreePathResultMemery(path);
    }
}

TEST_F(NativeMap, AnswersForTheGround)
{
    EXPECT_EQ(GetGeMapDataFloat(UDK_GEMAPDATA_WIDTH), 16384);
    EXPECT_EQ(GetMapNavGridNumWidth(), 256);
    EXPECT_TRUE(IsInMapArea(0, 16383));
    EXPECT_FALSE(IsInMapArea(-1, 100));
    EXPECT_GT(GetMapPointHeight(kHome.x, kHome.y), GetMapPointHeight(kWolves.x, kWolves.y)); // on a hill
    void* terrain = nullptr;
    EXPECT_TRUE(GetMapGridData(&terrain, 512 * 512));
    EXPECT_EQ(static_cast<uint8_t*>(terrain)[0], 2);
    EXPECT_FALSE(GetMapGridData(&terrain, 512 * 512 + 1));
    for (const float far : {-1e30f, 1e30f, std::nanf("")}) { // scripts may ask anything
        int32_t count = 0, result = 0;
        FreePathResultMemery(FindPath(&count, &result, far, 100, 100, far, 2, 0, 1));
        EXPECT_FALSE(GeVisionMgr_IsInSight2(1, far, far));
        GetMapPointHeight(far, far);
    }
}

TEST_F(NativeMap, ShowsEachCampWhatItsUnitsSee)
{
    GeVisionMgr_Initialize("Map/M003/Ground");
    client.units[5];
    const auto look = [&](Vector2 from, void* vision) {
        return GeVisionMgr_UpdateUnitVision(5, from.x, from.y, 1, vision, 1000, false);
    };
    EXPECT_TRUE(look(kHome, nullptr));
    void* vision = client.units[5].vision;
    ASSERT_NE(vision, nullptr);
    GeVisionMgr_Update();
    EXPECT_TRUE(GeVisionMgr_IsInSight2(1, kHome.x + 900, kHome.y));
    EXPECT_FALSE(GeVisionMgr_IsInSight2(1, kHome.x + 1100, kHome.y));
    EXPECT_FALSE(GeVisionMgr_IsInSight2(2, kHome.x, kHome.y));
    void* grid = nullptr;
    ASSERT_TRUE(GeVisionMgr_GetVision(&grid, 1, 256 * 256));
    EXPECT_TRUE(static_cast<uint8_t*>(grid)[20 * 256 + 20]);

    EXPECT_TRUE(look(kWolves, vision));
    GeVisionMgr_Update();
    EXPECT_FALSE(GeVisionMgr_IsInSight2(1, kHome.x, kHome.y)); // that hill is too high
    for (const auto& [distance, isSeen] : {std::pair(200.0f, true), {550.0f, false}}) { // into the grass
        EXPECT_TRUE(look(kGrass + Vector2{0, distance}, vision));
        GeVisionMgr_Update();
        EXPECT_EQ(GeVisionMgr_IsInSight2(1, kGrass.x, kGrass.y), isSeen) << distance;
    }
    EXPECT_TRUE(GeVisionMgr_ReleaseUnitVision(5, 1, vision));
    EXPECT_FALSE(look(kWolves, vision));
    GeVisionMgr_Update();
    EXPECT_FALSE(GeVisionMgr_IsInSight2(1, kWolves.x, kWolves.y));
    SetGeMapData_NoWarFog(true);
    EXPECT_TRUE(GeVisionMgr_IsInSight2(1, kWolves.x, kWolves.y));
}

TEST(NativeLibrary, EncryptsForTheScripts)
{
    FakeClient client;
    char text[512] = {};
    DES_InitializeKey("12345678");
    DES_EncryptData("Hello, race server", text);
    EXPECT_STREQ(text, "706d57ccaa25feed183bd7ae79d9b1c8df566cf600758080");
    DES_DecryptData(text, 48);
    EXPECT_STREQ(text, "Hello, race server");
    DES_InitializeKeyMarvane(); // from its setting
    EXPECT_EQ(client.log, std::vector<std::string>());
    DES_EncryptData(std::string(300, 'x').c_str(), text);
    EXPECT_EQ(client.log.size(), 1u);
}

TEST(NativeLibrary, AnswersOnTheLinksWithoutAMatch)
{
    FakeClient client;
    EXPECT_FALSE(SendDataFromLua(NET_LOGINSERVER, 5, "hi", 2, 0));
    Connect(NET_LOGINSERVER, "login", 1, true);
    UpdateDll();
    EXPECT_TRUE(SendDataFromLua(NET_LOGINSERVER, 5, "hi", 2, 0));
    UpdateDll();
    EXPECT_EQ(client.events, (std::vector<std::string>{"connected 2", "message 5 on 2: hi"}));
}

} // namespace
} // namespace zolt
