#include "actors/effects/UVScale.h"
#include "actors/map/SwitchLightMap.h"
#include "actors/materials/EffectConfig.h"
#include "actors/materials/MaterialStateParam.h"
#include "actors/materials/MaterialStencilManage.h"
#include "core/events/Events.h"
#include "core/pools/ObjectPoolingManager.h"
#include "core/settings/FeGameConfig.h"
#include "core/settings/QualityControllerMgr.h"
#include "host/draw/Light.h"

#include "tests/actors/ActorsFixture.h"
#include "tests/support/TestFolder.h"

namespace zolt {
namespace {

constexpr Color kRed{1, 0, 0, 1};

class LooksTest : public ActorsFixture
{
protected:
    void TearDown() override
    {
        FeGameConfig::DeleteValue("Shadow");
        ActorsFixture::TearDown();
    }

    static host::Renderer& RendererOf(int actor) { return *ObjectOf(actor).GetInChildren<host::Renderer>(); }
    static host::Material& MaterialOf(int actor) { return *RendererOf(actor).SharedMaterial(); }
    static ColorChangeMaterialParam Tint(Color color, bool isOn = true)
    {
        ColorChangeMaterialParam tint;
        tint.isEnable = isOn;
        tint.color = color;
        return tint;
    }
    template<class Param>
    static void PutOn(int actor)
    {
        Param look;
        look.isEnable = true;
        Actors::ChangeMaterialState(actor, look, false);
    }
};

TEST_F(LooksTest, ATintChangesOneActorWithWhatHangsOnIt)
{
    const int man = Actors::AddActor("Man", {}), child = Actors::AddActor("Man", {}),
              other = Actors::AddActor("Man", {});
    Actors::AddAttach(man, child, "Hand");
    Actors::ChangeMaterialState(man, Tint({1, 0, 0, 0.5f}), true);
    Run();
    EXPECT_EQ(MaterialOf(child).GetColor().a, 0.5f);
    EXPECT_EQ(MaterialOf(man).ShaderName(), "Custom/Play_alpha");
    EXPECT_EQ(MaterialOf(other).GetColor(), Color());

    Actors::ChangeMaterialState(man, Tint(kRed, false), false);
    EXPECT_EQ(MaterialOf(man).ShaderName(), "Custom/Play");
    EXPECT_EQ(MaterialOf(man).GetColor(), Color());
    EXPECT_EQ(MaterialOf(child).GetColor().a, 0.5f);

    Actors::ChangeMaterialState(man, ShadowMaterialParam(), false);
    EXPECT_TRUE(Logged("ChangeMaterialState failed, strName:Man, effect:4"));
}

TEST_F(LooksTest, TheShaderModeSaysWhatATintMayChange)
{
    for (const auto& [mode, color, shader] : {std::tuple{"PlayWithGlobalVal", 0.5f, "Custom/Play_alpha"},
                                              {"UseSelfSpecifyShader", 0.5f, "Lit"},
                                              {"UseSpecifyShader", 1.0f, "Lit"}}) {
        files[Format("{0}.node", mode)] =
            std::string("node a { MeshRenderer { materials = Plain }\nPlay { SkinedMeshList = ") + mode +
            " . } }";
        const int actor = Add(mode);
        Actors::ChangeMaterialState(actor, Tint({1, 1, 1, 0.5f}), false);
        EXPECT_EQ(MaterialOf(actor).GetColor().a, color) << mode;
        EXPECT_EQ(MaterialOf(actor).ShaderName(), shader) << mode;
    }
}

TEST_F(LooksTest, AHaloStaysSeeThroughAndFadesWithItsActor)
{
    constexpr Color kGold{1, 0.8f, 0.2f, 0.5f};
    files["Halo.material"] = "shader = Transparent\n_Color = Color 1 0.8 0.2 0.5";
    files["Saint.node"] = "node a { MeshRenderer { materials = Plain }\nPlay {}\nnode Halo { MeshRenderer { "
                          "materials = Halo } } }";
    Pool("Saint", 1);
    for (int use = 0; use < 2; ++use) {
        const int saint = Add("Saint");
        const auto halo = [&] {
            return ObjectOf(saint).Find("Halo")->Get<host::Renderer>()->SharedMaterial();
        };
        EXPECT_EQ(halo()->GetColor(), kGold);
        Actors::ChangeMaterialState(saint, Tint({1, 1, 1, 0.5f}), false);
        EXPECT_EQ(MaterialOf(saint).ShaderName(), "Custom/Play_alpha");
        EXPECT_EQ(halo()->ShaderName(), "Transparent");
        EXPECT_EQ(halo()->GetColor(), kGold * Color(1, 1, 1, 0.5f));
        Actors::DelActor(saint);
    }
}

TEST_F(LooksTest, LooksAddUpAndDoNotFollowAnObjectIntoItsPool)
{
    Pool("Man", 1);
    int man = Add("Man");
    PutOn<OutLineMaterialParam>(man);
    PutOn<FreezeMaterialParm>(man);
    PutOn<AlphaMaterialParam>(man);
    Actors::ChangeMaterialState(man, Tint(kRed), false);
    ASSERT_EQ(RendererOf(man).Materials().size(), 2u);
    EXPECT_EQ(RendererOf(man).Materials()[1]->ShaderName(), "Custom/Outline");
    EXPECT_EQ(MaterialOf(man).ShaderName(), "Custom/Play_alpha");
    EXPECT_EQ(MaterialOf(man).Get<float>("_IsFreeze"), 1);

    Actors::Flash(man, 0xFF00FF00, 0.1f);
    Actors::DelActor(man);
    man = Add("Man");
    Run();
    EXPECT_EQ(RendererOf(man).Materials().size(), 1u);
    EXPECT_EQ(MaterialOf(man).ShaderName(), "Custom/Play");
    EXPECT_EQ(MaterialOf(man).Get<float>("_IsFreeze"), 0);
    EXPECT_EQ(MaterialOf(man).GetColor(), Color());
}

TEST_F(LooksTest, TheShadowFollowsTheSetting)
{
    files["Blob.node"] = "node BlobShadow { MeshRenderer {} }";
    files["Shaded.node"] = "node a { MeshRenderer { materials = Plain }\nPlay { ShadowPlane = Blob } }";
    Pool("Shaded", 1);
    const int actor = Add("Shaded");
    ASSERT_EQ(ObjectOf(actor).ChildCount(), 1u);

    for (const auto& [level, blob, materials, casts] : {std::tuple{3, false, 1u, true},
                                                        {1, true, 1u, false},
                                                        {7, true, 1u, false},
                                                        {2, false, 2u, false},
                                                        {0, false, 1u, false}}) {
        EventManager::DispatchEvent(events::ModiefShaodw, level);
        EXPECT_EQ(ObjectOf(actor).Child(0).IsActive(), blob) << level;
        EXPECT_EQ(RendererOf(actor).Materials().size(), materials) << level;
        EXPECT_EQ(RendererOf(actor).castsShadows, casts) << level;
    }
}

TEST_F(LooksTest, TheShadowKeepsItsMaterial)
{
    files["Gold.material"] = "shader = Unlit";
    files["Blob.node"] = "node BlobShadow { MeshRenderer {} }";
    files["Shaded.node"] = "node a { MeshRenderer { materials = Plain }\nPlay { ShadowPlane = Blob } }";
    const int actor = Add("Shaded");
    Actors::ChangeMaterial(actor, "Gold");
    Run();
    ASSERT_EQ(MaterialOf(actor).name, "Gold");
    EXPECT_NE(ObjectOf(actor).Child(0).Get<host::Renderer>()->SharedMaterial(), Actors::GetMaterial("Gold"));
}

TEST_F(LooksTest, AColorLeavesTheMaterialsOfHiddenEffectsAlone)
{
    files["Spark.material"] = "shader = Unlit";
    files["Caster.node"] =
        "node a { MeshRenderer { materials = Plain }\nPlay {}\nnode Spell { active = false, "
        "MeshRenderer { materials = Spark } } }";
    const int actor = Add("Caster");
    Actors::SetActorColor(actor, kRed);
    EXPECT_EQ(MaterialOf(actor).GetColor(), kRed);
    EXPECT_EQ(ObjectOf(actor).Find("Spell")->Get<host::Renderer>()->SharedMaterial()->GetColor(), Color());
}

TEST_F(LooksTest, TheLastMaterialIsAppliedWhenItAndTheModelAreThereAndStaysWithItsActor)
{
    files["Gold.material"] = files["Iron.material"] = "shader = Unlit";
    assets.held.insert("Iron");
    Pool("Man", 1);
    Actors::DelActor(Add("Man"));
    const int pooled = Add("Man"), fresh = Actors::AddActor("Fire", {});
    for (const int actor : {pooled, fresh})
        for (const char* material : {"Iron", "Gold"})
            Actors::ChangeMaterial(actor, material);
    Actors::SetVisible(fresh, false);
    Run();
    assets.held.clear();
    Run();
    EXPECT_EQ(MaterialOf(pooled).name, "Gold");
    EXPECT_EQ(ObjectOf(fresh).Child(0).Get<host::Renderer>()->SharedMaterial(), Actors::GetMaterial("Gold"));

    Actors::ChangeMaterialState(pooled, Tint(kRed), false);
    EXPECT_EQ(MaterialOf(pooled).GetColor(), kRed);
    EXPECT_EQ(Actors::GetMaterial("Gold")->GetColor(), Color());
    Actors::DelActor(pooled);
    EXPECT_TRUE(ObjectPoolingManager::Instance().IsPoolHasUnusedObjects("Man"));
    EXPECT_EQ(MaterialOf(Add("Man")).name, "Plain");
}

TEST_F(LooksTest, FlashesThatOverlapLeaveTheFirstColour)
{
    const int fire = Add("Fire");
    const auto color = [&] {
        return ObjectOf(fire).Child(0).Get<host::Renderer>()->SharedMaterial()->GetColor();
    };
    Actors::Flash(fire, 0xFF00FF00, 0.3f);
    Run();
    Actors::Flash(fire, 0xFFFF0000, 0.4f);
    Run();
    EXPECT_EQ(color(), kRed);
    Run(0.5);
    EXPECT_EQ(color(), Color());
}

TEST_F(LooksTest, MalformedSettingsKeepTheirDefaults)
{
    files["Engine/EffectConfig.xml"] = R"(<Config><Outline OutlineWidth="2" OutlineColor="1,1,1"/>
        <Shadowing LightDir="1,2,3" ShadowColor="1,1,1"/><Decal/><Freeze Tone="0.5" BlueValue="x"/></Config>)";
    const EffectConfig& config = EffectConfig::Instance();
    EXPECT_EQ(config.OutlineWidth, 2);
    EXPECT_EQ(config.OutLineColor, (Color{0, 0, 0, 1}));
    EXPECT_AT(config.ShadowLight, 1, 2, 3);
    EXPECT_EQ(config.Tone, 0.5f);
    for (const char* complaint :
         {"OutlineColor format error", "Shadowing LightDir format error", "ChunkCount format error"})
        EXPECT_TRUE(Logged(complaint)) << complaint;
}

TEST_F(LooksTest, AStencilCopyIsSharedUntilItsLastHolderGoes)
{
    host::Node& node = Make(
        "node a { MeshRenderer { materials = Plain }\nStencilValueSwitch { bDirectExcuteStencil = true } }");
    const auto plain = node.Get<host::Renderer>()->SharedMaterial();
    Run();
    const auto entry = MaterialStencilManage::Add(plain, 2, 0, 3, 255, 255);
    EXPECT_EQ(node.Get<host::Renderer>()->SharedMaterial()->Get<int>("_Stencil"), 2);
    node.Destroy();
    EXPECT_EQ(entry->count, 1);
    EXPECT_EQ(MaterialStencilManage::Remove(*plain)->customMat, nullptr);
    EXPECT_EQ(MaterialStencilManage::Remove(*plain), nullptr);
}

TEST_F(LooksTest, AMarkGrowsByWholeMilliseconds)
{
    host::Node& mark = Make("node a { MeshRenderer { materials = Plain }\nUVScale { Inside = . } }");
    mark.Get<UVScale>()->SetCircle_Inside(0, 1000, 1000);
    Run(0.0334, 0.0167);
    EXPECT_NEAR(mark.Get<host::Renderer>()->SharedMaterial()->Get<float>("_radius"), 32, 0.01f);
}

TEST_F(LooksTest, LightMapsFollowTheQuality)
{
    Make(R"(node a { SwitchLightMap {
        LowResolutionLightmapColor = Textures/Glow
        HeightResolutionLightmapColor = Textures/Glow Textures/Glow } })");
    const host::Camera& camera = AddCamera();
    using enum EGameQuality;
    for (const auto& [quality, count, isSmooth] :
         {std::tuple{High, 2u, true}, {Low, 1u, false}, {VeryLow, 1u, true}}) {
        QualityControllerMgr::SetGameQuality(quality);
        EXPECT_EQ(host::Surroundings::lightMaps.size(), count);
        EXPECT_EQ(camera.isSmooth, isSmooth);
    }
}

TEST_F(LooksTest, LightMapsAreSortedIntoSetsByTheNamesInTheirFolder)
{
    const std::string picture = host::Files::Read(host::Files::data + "/Resources/Textures/Glow.png");
    const host::TestFolder folder;
    const std::string maps = host::Files::data + "/Resources/Scene/LightMap/replaceMap/";
    std::filesystem::create_directories(maps);
    for (const char* name : {"0_comp_light", "0_comp_dir", "1_comp_shadowmask"})
        host::Files::Write(maps + name + ".png", picture);

    SwitchLightMap::SearchLightMap(SwitchLightMap::SearchPath::ReplaceDir);
    const auto& sets = host::Surroundings::lightMaps;
    ASSERT_EQ(sets.size(), 2u);
    EXPECT_TRUE(sets[0].color && sets[0].direction && !sets[0].shadowMask);
    EXPECT_TRUE(!sets[1].color && sets[1].shadowMask);
}

TEST_F(LooksTest, AChangedShaderReachesAllWhoShareTheMaterial)
{
    const host::Node& node = Make(R"(node a { MeshRenderer { materials = Plain }
        node b {
            MeshRenderer { materials = Plain }
            ShaderChanger { shaderChangeInfo = ./ Shaders/Unlit }
        } })");
    Run();
    EXPECT_EQ(node.Get<host::Renderer>()->SharedMaterial()->ShaderName(), "Unlit");
}

TEST(FiniteStateMachineTest, StatesHearOfTheirNeighbours)
{
    struct Noting : IState
    {
        explicit Noting(std::string& notes) : seen(notes) {}
        void OnEnter(std::string_view from, const StateParam*) override { seen += Format("<{0} ", from); }
        void OnExit(std::string_view to) override { seen += Format(">{0} ", to); }
        std::string& seen;
    };
    std::string seen;
    FiniteStateMachine machine;
    machine.Register("a", std::make_unique<Noting>(seen)).EnterOn("go", "b");
    machine.Register("b", std::make_unique<Noting>(seen)).PushOn("go", "b").PopOn("back");
    for (const char* event : {"go", "go", "go", "back", "back"})
        machine.Trigger(event, nullptr);
    EXPECT_EQ(seen, "< >b <a <b <b >b > ");
    EXPECT_THROW(machine.Trigger("fly", nullptr), InvalidArgument);
}

} // namespace
} // namespace zolt
