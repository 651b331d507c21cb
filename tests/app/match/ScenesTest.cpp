#include "app/start/MainApp.h"
#include "host/scene/Scene.h"
#include "host/store/Assets.h"
#include "host/store/Files.h"
#include "match/MatchServices.h"
#include "tests/app/Seen.h"
#include "tests/support/RunningMatch.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

/// Scripts load whatever scenes they like, and whenever.
class ScenesTest : public testing::Test, public RunningMatch
{
protected:
    void SetUp() override
    {
        store.files["Scenes/Decor.node"] = "node Decor { node Lantern { } }";
        store.files["Scenes/Winter.node"] =
            host::Files::Read(host::Files::data + "/Resources/Scenes/Scene/M003.node");
        ASSERT_TRUE(Start()) << Errors();
        RunScript(R"(
            Login.As('You')
            maps, resources = GeMapMgr.Instance, QEngine.GameResource.GetInstance()
            function Connect() NetMgr.Instance:ConnectToRS('Race', 1, true, eSockRouteType.GNET_SOCK_NULL) end
        )");
        ASSERT_TRUE(ComesHome()) << Errors();
    }

    bool ComesHome()
    {
        return RunUntil([] { return Sees("Town/Play"); }, 300);
    }
    void ExpectMatch()
    {
        ASSERT_TRUE(RunUntilPlaying()) << Errors();
        EXPECT_TRUE(RunUntil([] { return Sees("UIWidgetPanel"); }, 30));
        EXPECT_EQ(host::Scenes::FindTagged("terrain").size(), 1u);
    }

    host::TestAssets store;
};

TEST(ScriptsAndScenesTest, AMapBeginsAlthoughAListenerOfTheScriptsFails)
{
    RunningClient client;
    ASSERT_TRUE(client.Start()) << client.Errors();
    client.RunScript(R"(
        QEngine.EventManager.addEventListener(QEngine.EventType.SceneLoadEnd, function() error('tired') end)
        Login.As('You')
    )");
    EXPECT_TRUE(client.RunUntil([] { return Sees("Town/Play"); }, 300)) << client.Errors();
}

TEST_F(ScenesTest, AMatchBeginsInWhateverSceneScriptsLoad)
{
    RunScript(R"(
        local function Pass(_, name) return function(_, ...) return maps[name](maps, ...) end end
        GeMapMgr = { Instance = setmetatable({}, { __index = Pass }) }
        Match.Enter('Race')
    )");
    ExpectMatch();
    for (const char* loads : {
             "maps:ChangeToRaceMap('Winter', false)",
             "maps:ChangeMap('Winter', false, false)",
             "maps:ChangeToRaceMap(path, false) maps:ChangeToRaceMap('Decor', false)",
             "maps:ChangeToRaceMap('Decor', false) Frame.Next(function() maps:ChangeToRaceMap(path, false) "
             "end)",
             "maps:ChangeToRaceMap(path, false) resources:LoadSceneAsync('', 'Decor', "
             "LoadSceneMode.Additive)",
             "resources:LoadSceneAsync('', path, LoadSceneMode.Additive)",
         }) {
        SCOPED_TRACE(loads);
        RunScript(Format("function GeMapMgr.Instance:ChangeToRaceMap(path) {0} end", loads));
        RunScript("Match.Leave(function() Match.Enter('Race') end)");
        RunFrames(2);
        ExpectMatch();
    }
    EXPECT_EQ(Errors(), "");
}

TEST_F(ScenesTest, ACameraThatOutlivesItsSceneDoesntHideTheHeroInTheNext)
{
    RunScript(R"(
        flight = Node.Create('Flight'):AddComponent('Camera')
        flight.node:SurviveSceneLoads()
    )");
    for (const char* change : {"", "flight.depth = 1", "flight.isEnabled = false"}) {
        SCOPED_TRACE(change);
        RunScript(Format("CameraManager.Instance:SetMainCamera(flight) {0} Match.Enter('Practice')", change));
        ExpectMatch();
        RunFrames(10);
        const Vector2 hero = Hero().GetPosition() / 100;
        const Vector3 place = SceneCamera().WorldToViewport({hero.x, 0, hero.y});
        EXPECT_NEAR(place.x, 0.5, 0.1);
        EXPECT_NEAR(place.y, 0.5, 0.1);
        RunScript("Match.Leave()");
        ASSERT_TRUE(ComesHome()) << Errors();
    }
}

TEST_F(ScenesTest, EdgesAreSmoothUnlessTheQualityIsLow)
{
    EXPECT_TRUE(SceneCamera().isSmooth);
    RunScript("GameConfigMgr.Instance:GameQualitySetItem(0) Match.Enter('Practice')");
    ExpectMatch();
    EXPECT_FALSE(SceneCamera().isSmooth);
    RunScript("GameConfigMgr.Instance:GameQualitySetItem(1)");
    EXPECT_TRUE(SceneCamera().isSmooth);
}

TEST_F(ScenesTest, AMatchBeginsHoweverSoonItFollowsTheEmptyScene)
{
    RunScript("Match.Enter('Race')");
    ExpectMatch();
    for (const int frames : {1, 3, 4, 6}) { // a scene takes three
        SCOPED_TRACE(frames);
        RunScript("Match.Leave(function() Lobby.Leave(function() maps:ChangeToEmtpy() end) end)");
        RunFrames(frames);
        RunScript("Connect()");
        ExpectMatch();
    }
    EXPECT_EQ(Errors(), "");
}

TEST_F(ScenesTest, AMatchDoesntBeginInATownThatComesMeanwhile)
{
    RunScript("Match.Enter('Race')");
    ASSERT_TRUE(RunUntil([] { return State() == GCS_LOAD; }));
    RunScript("maps:ChangeMap(Util.String2ID('V101'), false, true)");
    RunFrames(30);
    EXPECT_TRUE(host::Scenes::FindActive("Village"));
    EXPECT_EQ(State(), GCS_LOAD);
}

TEST_F(ScenesTest, ATownThatIsAskedForAgainWhileItLoadsComesOnce)
{
    int towns = 0;
    MatchServices::Instance().town.load = [&towns](const MapInfoTable&) { ++towns; };
    const auto ask = [this] { RunScript("maps:ChangeMap(Util.String2ID('V101'), false, true)"); };
    int frames = 0;
    for (; towns == 0; ++frames) {
        SCOPED_TRACE(frames);
        ask();
        RunFrames(frames);
        if (towns > 0) break;
        ask();
        RunFrames(30);
        EXPECT_EQ(std::exchange(towns, 0), 1);
    }
    EXPECT_GT(frames, 3);
    EXPECT_EQ(Errors(), "");
}

TEST_F(ScenesTest, AMatchWithAFaultyMapLeadsHomeWithTheReason)
{
    for (const char* file : {"Scenes/Scene/M003.node", "Materials/ClearSky.material"}) {
        SCOPED_TRACE(file);
        host::Assets::UnloadAll();
        store.files = {{file, "nonsense"}};
        RunScript("Match.Enter('Race')");
        ASSERT_TRUE(RunUntil([] { return Sees("Notice"); }, 200)) << Errors();
        EXPECT_EQ(TextsAt("Notice"), "客户端没有这张地图|");
        EXPECT_TRUE(RunUntil([] { return Sees("Town/Play") && !Sees("Notice"); }, 200));
    }
}

TEST_F(ScenesTest, APlayerLogsOutAndInAgain)
{
    Launch::Instance().wishes.match = "Duel"; // counts only for the first login
    for (int round = 0; round < 2; ++round) {
        RunScript(R"(
            Menu.Show('KeptMatch')
            GeDataMgr.Instance.Global:SetClientState(GE_CLIENT_STATE.GCS_LOGIN)
            NetMgr.Instance:Disconnect(E_NETTYPE.NET_TOWNSERVER)
            Lobby.Leave(function() maps:ChangeMap('Login', false, true) Login.Begin() end)
        )");
        ASSERT_TRUE(RunUntil([] { return host::Scenes::FindActive("StartUp") && Sees("Login/Enter"); }, 100));
        RunFrames(10);
        EXPECT_FALSE(host::Host::IsQuitting());
        EXPECT_FALSE(Sees("StartUp/Bar"));
        EXPECT_FALSE(Sees("KeptMatch"));
        EXPECT_EQ(host::Scenes::FindAll<MainApp>().size(), 1u);
        host::Input::PressKey(host::Key::Return);
        RunFrames(1);
        host::Input::ReleaseKey(host::Key::Return);
        ASSERT_TRUE(ComesHome()) << Errors();
    }
    RunScript("Match.Enter('Race')");
    EXPECT_TRUE(RunUntilPlaying());
    EXPECT_EQ(Errors(), "");
}

} // namespace
} // namespace zolt
