#include "app/match/load/GePreLoadMgr.h"
#include "app/match/load/RaceLoadMgr.h"
#include "base/text/Ids.h"
#include "core/pools/ObjectPoolingManager.h"
#include "core/pools/PoolConfig.h"
#include "core/resources/GameResource.h"
#include "feed/link/NetMgr.h"
#include "host/draw/Camera.h"
#include "host/scene/Scene.h"
#include "host/store/Assets.h"
#include "match/MatchServices.h"
#include "match/map/GeMapMgr.h"
#include "tables/NamedTables.h"
#include "tables/lookup/SkillResources.h"
#include "tables/rows/MapInfoTable.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/TownItemTable.h"
#include "tests/app/Seen.h"
#include "tests/support/RunningMatch.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

class LoadTest : public testing::Test, public RunningMatch
{
protected:
    void SetUp() override
    {
        ASSERT_TRUE(Start()) << Errors();
        RunScript("Login.As('You')");
        ASSERT_TRUE(RunUntil([] { return State() == GCS_TOWN; })) << Errors();
    }

    host::TestAssets store;
};

TEST_F(LoadTest, AMatchIsPreparedByItsConfigurationAndItsHeroes)
{
    store.files["ObjectPoolConfig/M003.txt"] =
        R"({"ModelResPoolConfigs": {"Scene/M003": {"Soldier/US01": 12}, "1429286963": {"Hero/U103": 1}}})";
    RunScript("Match.Enter('Race', { hero = 'U103' })");
    ASSERT_TRUE(RunUntil([] { return State() == GCS_LOAD; }));
    RunFrames(2);
    RunScript(
        "NetMgr.Instance:ConnectToRS('Race', 1, true, eSockRouteType.GNET_SOCK_NULL)"); // lost meanwhile
    ASSERT_TRUE(RunUntilPlaying()) << Errors();
    EXPECT_EQ(Hero().GetTypeID(), String2ID("U103"));

    const auto copiesOf = [](std::string_view model) {
        const auto pool = PoolConfig::Instance().GetPoolInfo("Scene/M003", model, false);
        return pool ? pool->Count : -1;
    };
    EXPECT_EQ(copiesOf("Soldier/US01"), 12);
    EXPECT_EQ(copiesOf("Hero/U103"), 2) << "one for each seat";
    EXPECT_EQ(copiesOf("Effect/IceLance"), 1) << "of a skill";
    for (const auto& [model, pool] : ObjectPoolingManager::Instance().AllPools())
        EXPECT_TRUE(GameResource::GetCachedResource(model)) << model << " would be read again in the fight";
}

TEST_F(LoadTest, ScriptsKnowTheSizeOfTheMapWhileItLoads)
{
    store.files["Map/M003/Ground.txt"] = "ground\n....\n....\nend";
    RunScript("GeMain.Instance:OnGameLoad(Util.String2ID('M003'), '', 0, '')");
    EXPECT_EQ(Vector2(Race().GetMapWidth(), Race().GetMapHeight()), Vector2(1024, 512));
}

TEST(Load, AMatchBeginsWithoutTheShopThatItsConfigurationNames)
{
    RunningMatch match;
    host::TestAssets store;
    store.files["Excel/Xml/Client/RaceShopData.xml"] = "<Rows/>";
    EXPECT_TRUE(match.Begin()) << match.Errors();
}

TEST_F(LoadTest, TheModelsOfWeaponsGetPools)
{
    const ModelResTable& model = *ModelResTableMgr::Get().GetTable(24000);
    const_cast<TownItemTable*>(TownItemTableMgr::Get().GetTable(String2ID("W101")))->uiAttachModel2 = 24000;
    RunScript("Match.Enter('Race')");
    ASSERT_TRUE(RunUntil([] { return State() == GCS_LOAD; }));
    std::vector<SePtlEquipItem> worn(SEQ_NUM);
    worn[SEQ_WEAPON].dwItemTypeID = String2ID("W101");
    Race().SetEquipItem(3, worn);
    ASSERT_TRUE(RunUntilPlaying()) << Errors();
    EXPECT_TRUE(PoolConfig::Instance().GetPoolInfo("Scene/M003", model.kPath, false));
}

TEST_F(LoadTest, AContinuedMatchKeepsItsSceneAndBeginsOnce)
{
    store.files["Scenes/Decor.node"] = "node Decor { node Lantern { } }";
    RunScript("Match.Enter('Race')");
    ASSERT_TRUE(RunUntilPlaying()) << Errors();
    const Ref<host::Node> camera = &host::Camera::Main()->Owner();
    int begins = 0;
    auto& begin = MatchServices::Instance().windows.onGameLoad;
    begin = [&begins, begin](int map) { begin(map), ++begins; };
    RunScript(R"(
        GeDataMgr.Instance.Race:SetLastRaceContinue(true)
        GeDataMgr.Instance.Race:SetIsLoading(true)
        RaceLoadMgr.Instance:Clear()
        GeMapMgr.Instance:ChangeMap(Util.String2ID("M003"), false, true)
    )");
    EXPECT_TRUE(RunUntil([] { return !Race().IsLoading(); }));
    EXPECT_TRUE(camera);
    EXPECT_FALSE(RaceLoadMgr::Instance().IsPreloadStart);
    for (const char* load : {"GeMapMgr.Instance:ChangeToRaceMap('Decor', false)",
                             "QEngine.GameResource.GetInstance():LoadSceneAsync('', 'Decor', "
                             "LoadSceneMode.Additive)"}) {
        RunScript(load);
        EXPECT_TRUE(RunUntil([] { return host::Scenes::FindActive("Lantern"); }, 30));
        RunFrames(30);
        EXPECT_EQ(begins, 1) << load;
        host::Scenes::Unload("Decor");
    }
    EXPECT_EQ(Errors(), "");
}

TEST_F(LoadTest, AMatchThatBeginsAgainWhileItLoadsHasItsMapOnce)
{
    for (const int frames : {1, 2, 3}) {
        RunScript("Match.Enter('Race')");
        ASSERT_TRUE(RunUntil([] { return State() == GCS_LOAD; }));
        RunFrames(frames);
        RunScript("NetMgr.Instance:ConnectToRS('Race', 1, true, eSockRouteType.GNET_SOCK_NULL)");
        ASSERT_TRUE(RunUntilPlaying()) << Errors();
        EXPECT_EQ(host::Scenes::FindTagged("terrain").size(), 1u) << frames;
        RunScript("Match.Leave()");
        ASSERT_TRUE(RunUntil([] { return Sees("Town/Play"); }, 200));
    }
    EXPECT_EQ(Errors(), "");
}

TEST_F(LoadTest, AMatchLoadsAgainWhenItsLinkWasLostAtTheEndOfItsLoad)
{
    RunScript("Match.Enter('Duel')");
    ASSERT_TRUE(RunUntil([] { return State() == GCS_LOAD; }));
    NetMgr::Instance().Disconnect(NET_RACESERVER);
    ASSERT_TRUE(RunUntil([] { return !Race().IsLoading(); }));
    NetMgr::Instance().OnNetDisconnected(NET_RACESERVER, GNET_SOCK_NULL);
    EXPECT_TRUE(RunUntilPlaying());
    EXPECT_EQ(Errors(), "");
}

TEST_F(LoadTest, ATownComesByWayOfAnEmptyScene)
{
    uint32_t town = 0;
    MatchServices::Instance().town.load = [&](const MapInfoTable& map) { town = map.uiMapTypeID; };
    RunScript("GeMapMgr.Instance:ChangeMap(Util.String2ID('V101'), false, true)");
    EXPECT_TRUE(RunUntil([&] { return town == String2ID("V101"); }));
    EXPECT_EQ(Errors(), "");

    GeMapMgr::Instance().ChangeMap(5, false, true);
    EXPECT_EQ(Errors(), "Load map failed, can not find map type id 5\n");
    EXPECT_EQ(GeMapMgr::Instance().iMapTypeID(), 4294967295);
}

TEST_F(LoadTest, AMatchOrRecordingThatIsMissingIsRefusedWithTheReason)
{
    const std::pair<const char*, const char*> cases[] = {
        {"Match.Enter('Nowhere')", "无法进行比赛：missing: file Match/Nowhere|"},
        {"Replay.Watch('Replay/None')", "无法进行比赛：Replay/None|"},
    };
    for (const auto& [start, notice] : cases) {
        SCOPED_TRACE(start);
        RunScript(start);
        ASSERT_TRUE(RunUntil([] { return Sees("Notice"); }, 100));
        EXPECT_EQ(TextsAt("Notice"), notice);
        EXPECT_EQ(State(), GCS_TOWN);
        EXPECT_TRUE(RunUntil([] { return Sees("Town/Play") && !Sees("Notice"); }, 200));
    }
    EXPECT_EQ(Errors(), "[Error] [Library] match: missing: file Match/Nowhere\n"
                        "[Error] [Library] GeServerModle_OnViewReplay: can't read D:\\Replay/None\n"
                        "[Error] there is no recording Replay/None\n");
}

TEST_F(LoadTest, AMatchThatDoesntComeLeadsBackToTheTownWithTheReason)
{
    RunScript(R"(
        links = NetMgr.Instance
        NetMgr = { Instance = { Disconnect = function() end, ConnectToRS = function() return Answer() end } }
    )");
    constexpr auto kNoServer = "服务器没有响应|", kNoMap = "客户端没有这张地图|";
    const std::pair<const char*, const char*> cases[] = {
        {"return false", kNoServer},
        {"links:OnNetTimeOut(E_NETTYPE.NET_RACESERVER, 0) return true", kNoServer},
        {"links:OnNetDisconnected(E_NETTYPE.NET_RACESERVER, 0) return true", kNoServer},
        {"links:OnNetConnected(E_NETTYPE.NET_RACESERVER, 0) "
         "GeMain.Instance:OnGameLoad(Util.String2ID('M999'), '', 0, '') return true",
         kNoMap},
    };
    for (const auto& [answer, notice] : cases) {
        SCOPED_TRACE(answer);
        RunScript(Format("function Answer() {0} end Match.Enter('Race')", answer));
        ASSERT_TRUE(RunUntil([] { return Sees("Notice"); }, 100));
        EXPECT_EQ(TextsAt("Notice"), notice);
        EXPECT_TRUE(RunUntil([] { return Sees("Town/Play") && !Sees("Notice"); }, 200));
    }
    EXPECT_EQ(Errors(), "[Error] there is no map M999\n");
}

TEST(Login, CanBeTriedAgainWhenAServerDoesntAnswer)
{
    RunningClient client;
    ASSERT_TRUE(client.Start()) << client.Errors();
    client.RunScript(R"(
        local links = NetMgr.Instance
        local function Pass(_, name) return function(_, ...) return links[name](links, ...) end end
        NetMgr = { Instance = setmetatable({}, { __index = Pass }) }
        function NetMgr.Instance:Connect(link, ...) return link ~= deafLink and links:Connect(link, ...) end
    )");
    const auto enter = [&](const char* deafLink) {
        client.RunScript("deafLink = " + std::string(deafLink));
        ASSERT_TRUE(client.RunUntil([] { return Sees("Login/Enter") && !Sees("Notice"); }, 200));
        client.TapAt(sight::MiddleOf(Seen("Login/Enter")));
    };
    for (const char* deafLink : {"E_NETTYPE.NET_LOGINSERVER", "E_NETTYPE.NET_TOWNSERVER"}) {
        enter(deafLink);
        EXPECT_TRUE(client.RunUntil([] { return Sees("Notice"); }, 100)) << deafLink;
    }
    enter("nil");
    EXPECT_TRUE(client.RunUntil([] { return Sees("Town/Play"); }, 200));
    EXPECT_EQ(client.Errors(), "");
}

TEST(Login, TakesANameWithoutATapAndKnowsThePlayerAtTheNextStart)
{
    RunningClient client;
    const auto enter = [&client](const char* name) {
        ASSERT_TRUE(client.Start() && client.RunUntil([] { return Sees("Login/Enter"); })) << client.Errors();
        host::Input::typed = name;
        host::Input::PressKey(host::Key::Return);
        ASSERT_TRUE(client.RunUntil([] { return Sees("Town/Play"); }, 200));
        host::Input::ReleaseKey(host::Key::Return);
    };
    enter("Rowan");
    client.TapAt(sight::MiddleOf(Seen("Town/Play")));
    client.TapAt(sight::MiddleOf(Seen("Menu/Hero_3")));
    host::Host::End();
    host::Host::Start();
    enter("");
    EXPECT_EQ(TextsAt("Town/Player"), "Rowan|霜语|");
}

TEST_F(LoadTest, ASkillNamesItsModelsOnceAndOnlyRealSounds)
{
    std::vector<int> models, sounds{-5};
    GetSkillEffectModelsResID(-1, models, &sounds);
    EXPECT_EQ(sounds, std::vector{-5});
    GetSkillEffectModelsResID(String2ID("H101"), models, &sounds);
    const std::vector<int> once = models;
    GetSkillEffectModelsResID(String2ID("H101"), models, nullptr);
    EXPECT_FALSE(models.empty());
    EXPECT_EQ(models, once);
    EXPECT_TRUE(std::ranges::all_of(sounds, [](int sound) { return sound > 0; }));
    EXPECT_EQ(GetSkillEffectModelResID(1, "12|Weapon_R"), 12);
    EXPECT_EQ(GetSkillEffectModelResID(1, "-"), 0);
}

} // namespace
} // namespace zolt
