#include "actors/animation/ActionShow.h"
#include "actors/effects/FrameAnimation.h"
#include "actors/map/FakeInstance.h"
#include "actors/map/MapFileHelp.h"
#include "actors/map/SceneAnimations.h"
#include "actors/map/SceneSwitches.h"
#include "base/math/Random.h"
#include "core/events/Events.h"
#include "core/pools/ObjectPoolingManager.h"
#include "core/settings/QualityControllerMgr.h"
#include "feed/model/GeDataMgr.h"
#include "host/scene/Scene.h"
#include "host/ui/Image.h"
#include "script/LuaManage.h"

#include "tests/actors/ActorsFixture.h"

namespace zolt {
namespace {

using host::FrameDraws;

class MapTest : public ActorsFixture
{
protected:
    /// 81 trees in sight behind a template that is missing, and a tree far behind the camera.
    host::Node& MakeForest(std::string_view more = {})
    {
        files["Tree.node"] = "node Tree { MeshRenderer { mesh = Man, materials = Plain } }";
        std::string& grid = files["Forest.grid"] = "radius = 2\nplace { template = Lost }\n";
        for (int i = 0; i < 81; ++i)
            grid += "place { template = Tree.prefab, position = 1 0 2 }\n";
        grid += "place { template = Tree.prefab, position = 0 0 -90 }";
        return Make("node Map { position = 0 0 -10\nCamera { isMain = true }\n" + std::string(more) +
                    "\nFakeInstance { BIO = Forest, MainCamera = . } }");
    }

    const MapFile mapFile{{{1, 2, 3}, {4, 2}, 2, 1, {0, 1, 2, 3, 4, 5}},
                          {{}, 2, 2, 1, {0, 1}},
                          {{}, 2, 2, 1, {1, 1}},
                          {{}, 3, 1, 1, {2}}};
};

TEST_F(MapTest, ASceneLoadsWithProgressAndClearsWhenAsked)
{
    files["Scenes/Field.node"] =
        "node Field { node Ground { tag = terrain, scale = 8 2 1\nMeshRenderer { mesh = Man } } }";
    FeMap& map = FeMap::Instance();
    for (const bool clears : {false, true}) {
        ObjectPoolingManager::Instance().CreatePool(Make("node a {}"), "a", 0, 1);
        const int man = Add("Man");
        std::string seen;
        map.LoadMap(
            "Field", false, [&](const EventData&) { seen += '.'; }, [&](const EventData&) { seen += '!'; },
            false, clears);
        EXPECT_FALSE(map.IsSceneReady());
        EXPECT_EQ(Actors::GetActor(man) == nullptr, clears);
        EXPECT_EQ(ObjectPoolingManager::Instance().AllPools().IsEmpty(), clears);
        Run(1);
        EXPECT_TRUE(map.IsSceneReady());
        EXPECT_TRUE(seen.starts_with('.') && seen.ends_with('!')) << seen;
    }
    EXPECT_FLOAT_EQ(map.GetWidth(), 8);
    EXPECT_FLOAT_EQ(map.GetHeight(), 2);
    Make("node b { tag = terrain }");
    EXPECT_EQ(map.GetWidth(), 0);
}

TEST_F(MapTest, AMapIsReadyFromTheFirstSceneThatComesAfterItsRequest)
{
    files["Scenes/Field.node"] = files["Scenes/Hill.node"] = "node Field { }";
    FeMap& map = FeMap::Instance();
    std::string come;
    const auto load = [&](const char* scene) {
        const auto note = [&, scene](const EventData&) {
            come += scene;
            EXPECT_TRUE(map.IsSceneReady()) << come;
        };
        map.LoadMap(scene, false, {}, note, true, false);
    };
    load("Field");
    load("Hill");
    EXPECT_FALSE(map.IsSceneReady());
    Run(1);
    EXPECT_EQ(come, "HillField");
    EXPECT_TRUE(map.IsSceneReady());
}

TEST_F(MapTest, TheGridDrawsWhatIsInSightInBatches)
{
    MakeForest();
    Run();
    EXPECT_TRUE(Logged("Lost lost"));
    ASSERT_EQ(FrameDraws::Meshes().size(), 2u);
    EXPECT_EQ(FrameDraws::Meshes()[0].places.size(), 80u);
    ASSERT_EQ(FrameDraws::Meshes()[1].places.size(), 1u);
    EXPECT_AT(FrameDraws::Meshes()[1].places[0].Point({}), 1, 0, 2);

    QualityControllerMgr::SetGameQuality(EGameQuality::High);
    Run();
    EXPECT_TRUE(FrameDraws::Meshes()[0].castsShadows);

    Make("node Map { node Eye { position = 0 0 -10, Camera {} } FakeInstance { BIO = Forest, MainCamera = "
         "Eye } }");
    Run();
    EXPECT_EQ(FrameDraws::Meshes().size(), 4u);
    EXPECT_EQ(host::Camera::InDrawOrder().size(), 1u) << "the second would paint over the first";
}

TEST_F(MapTest, WithoutInstancingTheGridDrawsCombinedMeshes)
{
    host::thisDevice.hasInstancing = false;
    MakeForest();
    Run();
    ASSERT_EQ(FrameDraws::Meshes().size(), 3u);
    const auto matrices = FrameDraws::Meshes()[2].values->Get<std::vector<Matrix4>>("_Matrices");
    EXPECT_EQ(std::ranges::count(matrices, kZeroMatrix), 3 * 32 - 81);
    EXPECT_EQ(FrameDraws::Meshes()[2].mesh->vertices.back().uv2.x, 31);
}

TEST_F(MapTest, AThemeThatTheScriptsSwitchOnChangesTheScene)
{
    files["Snow.material"] = "shader = Unlit";
    LuaManage::Instance().mkLuaEnv().Run("ThemeSwitcherConfig = { winter = true }");
    const host::Node& map = MakeForest(R"(
        ThemeSwitcher { themeDesc = winter, fakeMat = Snow, matMap = Plain Snow, goMap = Sun Ice }
        ThemeSwitcher { themeDesc = unknown, goMap = Ice Sun }
        node Sun {}
        node Ice { active = false }
        node Rock { MeshRenderer { materials = Plain } })");
    Run();
    EXPECT_EQ(map.Get<ThemeSwitcher>(), nullptr);
    EXPECT_TRUE(map.Find("Ice")->IsActive() && !map.Find("Sun")->IsActive());
    EXPECT_EQ(map.Find("Rock")->Get<host::Renderer>()->SharedMaterial()->name, "Snow");
    EXPECT_EQ(FrameDraws::Meshes()[0].material->name, "Snow");
}

TEST_F(MapTest, TheSceneFollowsTheEventsOfTheMatch)
{
    files["Snow.material"] = "shader = Unlit";
    const host::Node& node =
        Make(R"(node a { Light {} MeshRenderer { materials = Plain } ChangeLightColor { mRenderers = . }
        ChangeScenceShaderColor {} ChangeSceneMaterial { materials = Plain Snow } SwitchCastShadow {} })");
    Run();
    const Color dusk{1, 0.5f, 0, 1};
    for (const int index : {1, 2, -1})
        EventManager::DispatchEvent(events::OnChangeSceneMaterial, index);
    EventManager::DispatchEvent(events::OnChangeScenceShaderColor, dusk);
    EventManager::DispatchEvent(events::UpdateLightColor, dusk);
    const host::Renderer& renderer = *node.Get<host::Renderer>();
    EXPECT_EQ(renderer.SharedMaterial()->name, "Snow");
    EXPECT_EQ(renderer.SharedMaterial()->Get<Color>("_TintColor"), dusk);
    EXPECT_FALSE(renderer.castsShadows);
    EXPECT_EQ(node.Get<host::Light>()->color, dusk);
}

TEST_F(MapTest, ADecorationPlaysAnotherClipNowAndThenAndShowsItsParts)
{
    GeDataMgr::Instance().Global.SetClientState(GCS_TOWN);
    const host::Node& node = Make(
        R"(node a { Animation { clips = hit stand } AutoAnimation { animationName = stand, randomPlayTime = 2 }
        ActionShowController {}
        node Hammer { SkinnedMeshRenderer {} ActionShowData { actionName = hit } } })");
    std::string seen;
    for (int frame = 0; frame < 150; ++frame) {
        host::Host::Step(0.05);
        const char now = node.Child(0).IsActive() ? 'h' : 's';
        if (!seen.ends_with(now)) seen += now;
    }
    EXPECT_TRUE(seen.starts_with("shshs")) << seen;
}

TEST_F(MapTest, SpritesPlayOneAFrameAtMostAndTheLastEndsTheirNode)
{
    const Ref<host::Node> node =
        &Make("node a { RectTransform {} Image {} FrameAnimation { IsAutoDel = true } }");
    FrameAnimation& animation = *node->Get<FrameAnimation>();
    for (const char* name : {"a", "b", "c"})
        animation.SpriteFrames.emplace_back(std::make_shared<host::Sprite>())->name = name;
    std::string seen;
    animation.onComplete = [&seen] { seen += '!'; };
    animation.Rewind();
    for (int frame = 0; node && frame < 9; ++frame) {
        seen += node->Get<host::Image>()->SpriteName();
        host::Host::Step(frame == 0 ? 0.1 : 1);
    }
    EXPECT_EQ(seen, "aabc!");
}

TEST_F(MapTest, TimelinesAreNumberedUnlessTheirLoadIsRefused)
{
    for (const auto& [file, number] : {std::pair{"Sword", 1}, {"-", -1}, {"Fire", 2}})
        EXPECT_EQ(FeTimeLineManager::Instance().AddTimeLine(file), number) << file;
    Run();
    EXPECT_NE(GameResource::GetCachedResource("Fire"), nullptr);
}

TEST_F(MapTest, TheEndOfATimelineIsToldOnce)
{
    int ends = 0;
    EventManager::AddListener("Done", EventListener(Handler<>([&ends] { ++ends; })));
    const host::Node& node =
        Make("node a { TimelinePlayer { clip = stand } TimeLineCtr { EventName = Done } }");
    Run(1);
    EXPECT_EQ(ends, 0);
    Run(1);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(node.Get<TimeLineCtr>(), nullptr);
}

TEST_F(MapTest, AMapFileComesBackAsItWasWrittenAndShowsAsMeshes)
{
    const std::string bytes = files["Fieldmap.bytes"] = SerializeMapFile::Write(mapFile);
    EXPECT_EQ(bytes.size(), 1 + 28 + 6 * 4 + 3 * 28 + 5u);
    MapFileHelp& help = MapFileHelp::Instance();
    EXPECT_FALSE(help.LoadMapFileForEdit("Nowhere"));
    help.LoadMapFile("Field");
    Run();
    EXPECT_EQ(help.Map(), mapFile);
    ASSERT_TRUE(help.LoadMapFileForEdit("Field"));
    EXPECT_EQ(help.Map(), mapFile);

    const auto heights = help.GenerateNavigationDebugMesh();
    EXPECT_AT(heights->vertices.at(5).position, 4, 5, 2);
    EXPECT_EQ(heights->groups[0], (std::vector<uint32_t>{0, 3, 1, 3, 4, 1, 1, 4, 2, 4, 5, 2}));
    const auto cells = help.GenerateBlockDebugMesh();
    EXPECT_EQ(cells->groups[0], (std::vector<uint32_t>{0, 4, 1, 4, 5, 1, 2, 6, 3, 6, 7, 3}));
    EXPECT_EQ(cells->vertices.at(7).uv, (Vector2{0.25f, 1})); // the second of eight places
}

TEST_F(MapTest, ACutOrRandomMapFileIsAClearError)
{
    const std::string bytes = SerializeMapFile::Write(mapFile);
    for (size_t size = 0; size < bytes.size(); ++size)
        EXPECT_THROW(SerializeMapFile::Read(bytes.substr(0, size)), FormatError) << size;
    Random::Seed(1);
    for (int i = 0; i < 200; ++i) {
        std::string noise(300, 0);
        std::ranges::generate(noise, [] { return static_cast<char>(Random::Range(0, 256)); });
        EXPECT_THROW(SerializeMapFile::Read(noise), FormatError);
    }
}

} // namespace
} // namespace zolt
