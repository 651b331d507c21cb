#include "core/resources/GameResource.h"

#include "core/CoreServices.h"
#include "core/frame/CoroutineScheduler.h"
#include "host/Host.h"
#include "host/art/Picture.h"
#include "host/scene/Scene.h"
#include "host/scene/Template.h"
#include "host/system/EngineLog.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

using host::Host;

class GameResourceTest : public RunTest
{
protected:
    GameResourceTest()
    {
        host::Template::RegisterLoader();
        host::Assets::Register<host::Sprite>(
            {".sprite"}, [](host::AssetFile) { return std::make_shared<host::Sprite>(); });
        host::Assets::Register<host::SpriteAtlas>({".atlas"}, [](host::AssetFile) {
            const auto atlas = std::make_shared<host::SpriteAtlas>();
            atlas->sprites["icon"] = std::make_shared<host::Sprite>();
            atlas->sprites["icon"]->texture = std::make_shared<host::Texture>(1, 1);
            return atlas;
        });
        assets.files["Unit/a.node"] = "node a {}";
        for (const EventType type :
             {EventType::ResourceLoad, EventType::ResourceExist, EventType::NodifActorManager,
              EventType::CreatePool, EventType::AllocPoolObject})
            EventManager::addEventListener(type, note);
    }

    /// Notes who gets what: "7:ResourceLoad ".
    GameResource::EventHandler Note(std::string who)
    {
        return {&owner, [this, who](const EventData& event) {
                    const auto* load = event.Get<LoadExist>();
                    seen += Format("{0}{1}:{2}{3} ", who, load->Index,
                                   NamesOf(event.type)[static_cast<size_t>(event.type)],
                                   load->obj ? "" : " nothing");
                }};
    }
    std::string Seen() { return std::exchange(seen, {}); }
    static void Run(int frames = 4)
    {
        for (int i = 0; i < frames; ++i)
            Host::Step(0.1);
    }

    struct Owner : Living
    {
    };
    Owner owner;
    host::TestAssets assets;
    std::string seen;
    GameResource::EventHandler note = Note("");
};

TEST_F(GameResourceTest, AModelIsLoadedOnceForAllWhoAsk)
{
    constexpr auto kModel = ActorType::ActorType_PreFab;
    EXPECT_TRUE(GameResource::LoadResource("Unit/a", kModel, 1, Note("listener")));
    EXPECT_TRUE(GameResource::LoadResource("Unit/a", kModel, 2, Note("listener")));
    EXPECT_TRUE(GameResource::LoadResource("Unit/a", kModel, 3));
    EXPECT_EQ(Seen(), "");
    Run();
    EXPECT_EQ(Seen(), "1:ResourceLoad 1:NodifActorManager 2:ResourceExist listener2:ResourceExist "
                      "3:ResourceExist listener1:ResourceLoad ");
    EXPECT_EQ(assets.asked.size(), 1u);

    GameResource::LoadResource("Unit/a", kModel, 4, Note("listener"));
    EXPECT_EQ(Seen(), "4:ResourceExist listener4:ResourceExist ");
}

TEST_F(GameResourceTest, APoolIsMadeOnceForAllWhoWait)
{
    constexpr auto kModel = ActorType::ActorType_PreFab;
    GameResource::LoadResource("Unit/a", kModel, 1);
    EXPECT_TRUE(GameResource::LoadResourcePool("Unit/a", kModel, 2));
    EXPECT_TRUE(GameResource::LoadResourcePool("Unit/a", kModel, 3, Note("listener")));
    Run();
    EXPECT_EQ(Seen(),
              "1:ResourceLoad 1:NodifActorManager 2:CreatePool 3:AllocPoolObject listener3:ResourceExist ");
    EXPECT_TRUE(GameResource::LoadResourcePool("Unit/a", kModel, 4));
    EXPECT_EQ(Seen(), "");
}

TEST_F(GameResourceTest, WhatIsMissingOrOfAnUnknownTypeIsToldAndRefusedFromThenOn)
{
    constexpr auto kModel = ActorType::ActorType_PreFab;
    EXPECT_FALSE(GameResource::LoadResource("-", kModel));
    for (const auto& [path, type] : {std::pair{"Unit/b", kModel}, {"Unit/a", ActorType{7}}}) {
        EXPECT_TRUE(GameResource::LoadResource(path, type, 1, Note("listener")));
        Run();
        EXPECT_EQ(Seen(),
                  "1:ResourceLoad nothing 1:NodifActorManager nothing listener1:ResourceLoad nothing ");
        EXPECT_FALSE(GameResource::LoadResource(path, type, 2));
        EXPECT_FALSE(GameResource::LoadResourcePool(path, type, 2));
    }
}

TEST_F(GameResourceTest, WhatWasForgottenReachesItsListenersAlone)
{
    GameResource::LoadResource("Unit/a", ActorType::ActorType_PreFab, 1, Note("listener"));
    GameResource::LoadResourcePool("Unit/a", ActorType::ActorType_PreFab, 2, Note("listener"));
    GameResource::Clear();
    Run();
    EXPECT_EQ(Seen(), "1:ResourceLoad listener2:ResourceExist listener1:ResourceLoad ");
}

TEST_F(GameResourceTest, ThePlayersLanguageComesFirst)
{
    assets.files["Localize/ja/UI/a.txt"] = "ja";
    assets.files["UI/a.txt"] = "any";
    assets.files["UI/b.txt"] = "any";
    CoreServices::Instance().language = [] { return "ja"; };
    EXPECT_EQ(GameResource::Load<host::TextAsset>("UI", "a")->bytes, "ja");
    EXPECT_EQ(GameResource::LoadTextAsset("UI/b")->bytes, "any");
    EXPECT_EQ(GameResource::LoadTextAsset("UI/c"), nullptr);
}

TEST_F(GameResourceTest, SpritesAreLooseOrInAnAtlasOrWhite)
{
    assets.files["UITex.txt"] = "Back/loose\nBack/lost\n";
    assets.files["UITex/Back/loose.sprite"] = "";
    assets.files["UITex/Atlas/Hero.atlas"] = "";
    const auto white = GameResource::GetWhiteSprite();
    const auto isReal = [&white](const auto& sprite) { return sprite && sprite != white; };
    EXPECT_TRUE(isReal(GameResource::LoadSprite("Back_Login", "loose")));
    EXPECT_EQ(GameResource::LoadSprite("Back_Login", "lost"), nullptr);
    EXPECT_TRUE(isReal(GameResource::LoadSprite("Hero", "icon")));
    EXPECT_EQ(GameResource::LoadSprite("Hero", "lost"), white);

    EXPECT_EQ(GameResource::LoadSprite("Late", "icon"), white);
    const size_t asked = assets.asked.size();
    EXPECT_EQ(GameResource::LoadSprite("Late", "icon"), white);
    EXPECT_EQ(assets.asked.size(), asked);
    GameResource::UnloadSpriteAtlas("Late");
    assets.files["UITex/Atlas/Late.atlas"] = "";
    RoutineRunner runner(RoutineRunner::FirstStep::AtOnce, RoutineRunner::Order::Started);
    runner.StartCoroutine(GameResource::LoadSpriteAtlasAsync("Late"));
    for (int i = 0; i < 4; ++i) {
        Run(1);
        runner.Update();
    }
    EXPECT_TRUE(runner.IsEmpty());
    EXPECT_TRUE(isReal(GameResource::LoadSprite("Late", "icon")));
}

TEST_F(GameResourceTest, AnAtlasThatWasLoadedInTheBackgroundIsThereUntilItIsUnloaded)
{
    assets.files["My/Hero.atlas"] = "";
    GameResource::LoadResource("My/Hero", ActorType::ActorType_SpriteAtlas, -1, Note("listener"));
    Run();
    EXPECT_EQ(Seen(), "-1:ResourceLoad -1:NodifActorManager listener-1:ResourceLoad ");
    const size_t asked = assets.asked.size();
    const std::weak_ptr<host::SpriteAtlas> atlas = GameResource::LoadSpriteAtlas("Hero");
    EXPECT_EQ(assets.asked.size(), asked);
    GameResource::UnloadSpriteAtlas("Hero");
    EXPECT_TRUE(atlas.expired());
}

TEST_F(GameResourceTest, AnAtlasThatIsLoadedAheadIsUploadedBeforeItIsShown)
{
    assets.files["UITex/Atlas/Race.atlas"] = "";
    std::shared_ptr<const host::Texture> uploaded;
    host::uploadTexture = [&](const auto& texture) { uploaded = texture; };
    engine::CoroutineScheduler::GetInstance().StartCoroutine(GameResource::LoadSpriteAtlasAsync("Race"));
    Run();
    host::uploadTexture = nullptr;
    EXPECT_EQ(uploaded, GameResource::LoadSprite("Race", "icon")->texture);
}

TEST_F(GameResourceTest, AConfigurationTextReachesAllWhoAskedForIt)
{
    assets.files["Map/M003.txt"] = "map";
    const GameResource::EventHandler readText(&owner, [this](const EventData& event) {
        const auto& file = *event.Get<ConfigLoadParameter>();
        seen += *file.strBundleName + std::string(*file.Content.Text()) + " ";
    });
    EventManager::addEventListener(EventType::ConfigLoad, readText);
    GameResource::LoadConfigFileAsync("Map/M003", readText);
    GameResource::LoadConfigFileAsync("Map/M003", readText, "my");
    GameResource::LoadConfigFileAsync("Map/M004", readText);
    Run();
    EXPECT_EQ(Seen(), "map map mymap ");
}

TEST_F(GameResourceTest, ASceneLoadTellsItsProgressAndItsEnd)
{
    host::Scenes::Register("arena", [] { host::Node::Create("ground"); });
    float progress = -1;
    GameResource::LoadSceneAsync(
        "arena", true, [&](const EventData& event) { progress = *event.Get<float>(); },
        [&](const EventData& event) { seen = event.Get<SceneLoadEventData>()->MapName; });
    Run();
    EXPECT_GT(progress, 0);
    EXPECT_EQ(Seen(), "arena");
    EXPECT_TRUE(host::Scenes::Active().FindRoot("ground"));
}

} // namespace
} // namespace zolt
