#include "actors/animation/AnimationInstancingMgr.h"
#include "actors/animation/MergeGpuSkin.h"
#include "actors/animation/SkinBaker.h"
#include "actors/effects/DrawSectorSolid.h"
#include "base/helpers/ScopedValue.h"
#include "core/nodes/Common.h"
#include "host/motion/Animator.h"
#include "host/motion/ParticleSystem.h"

#include "tests/actors/ActorsFixture.h"

namespace zolt {
namespace {

using host::FrameDraws;

class ActorAnimationTest : public ActorsFixture
{
protected:
    ActorAnimationTest()
    {
        Common::CheckAnimationInstanceCapacity();
        files["Man.skin"] = "meshes = Man\nclips = stand hit\nfps = 20";
        files["Man.animator"] = R"(state stand { clip = stand }
            state hit { clip = hit }
            parameter stand {}
            parameter hit {}
            transition { to = hit, when = hit, seconds = 0 }
            transition { to = stand, when = stand, seconds = 0 })";
        files["States.node"] = R"(node a { SkinnedMeshRenderer { mesh = Man }
            Animator { controller = Man }
            Play { Animation = Animator } })";
        files["Gpu.node"] = R"(node a { MeshRenderer { mesh = Man, materials = Plain }
            GPUSkinning { AnimSerialize = Man }
            Play { Animation = GPU_Skin } })";
        files["Crowd.node"] = R"(node a { SkinnedMeshRenderer { mesh = Man, materials = Plain }
            AnimationInstancing { AS = Man }
            Play { Animation = GPU_InstanceSkin } })";
        AddCamera();
    }

    static std::vector<size_t> DrawSizes()
    {
        std::vector<size_t> sizes;
        for (const host::MeshDraw& draw : FrameDraws::Meshes())
            sizes.push_back(draw.places.size());
        return sizes;
    }
};

TEST_F(ActorAnimationTest, EveryBackEndKnowsItsClips)
{
    using enum AnimationType;
    files["Named.animator"] = "state Idle { clip = stand }\nstate Hurt { clip = hit }\nparameter hit {}";
    files["Named.node"] = "node a { Animator { controller = Named }\nPlay { Animation = Animator } }";
    for (const auto& [model, type] : {std::pair{"Man", Animation},
                                      {"States", Animator},
                                      {"Named", Animator},
                                      {"Gpu", GPU_Skin},
                                      {"Crowd", GPU_InstanceSkin}}) {
        SCOPED_TRACE(model);
        const int actor = Add(model);
        EXPECT_EQ(Actors::GetAnimationType(actor), type);
        EXPECT_NEAR(Actors::GetActionTime(actor, "stand"), 1.5f, 0.051f);
        EXPECT_TRUE(Actors::SetBehavior(actor, "hit"));
        EXPECT_FALSE(Actors::SetBehavior(actor, "fly"));
    }
}

TEST_F(ActorAnimationTest, AnActorThatIsShownAgainGoesOnWhereItWouldBe)
{
    for (const char* model : {"Man", "States"}) {
        const int mount = Add(model), rider = Add(model), wings = Add(model);
        Actors::AddAttach(mount, rider, "Body");
        Actors::AddAttach(rider, wings, "Body");
        for (const int each : {mount, rider, wings})
            Actors::SetBehavior(each, "stand", 0, 1, 0, true);
        Actors::SetVisible(mount, false);
        Run(4.2);
        Actors::SetVisible(mount, true);
        for (const int each : {mount, rider, wings}) {
            const host::AnimationState& state = *ObjectOf(each).Get<host::ClipPlayer>()->FindState("stand");
            EXPECT_TRUE(state.IsPlaying()) << model;
            EXPECT_NEAR(state.NormalizedTime(), 0.8f, 0.01f) << model;
        }
    }
}

TEST_F(ActorAnimationTest, APausedActorPlaysWhatItWasToldLastWhenThePauseEnds)
{
    for (const char* model : {"Man", "States"}) {
        const int actor = Add(model);
        Actors::SetBehavior(actor, "stand", 0, 1, 0, true);
        Run(0.1);
        Actors::SetBehavior(actor, "hit"); // in the frame in which the pause begins
        Actors::PauseBehavior(actor, true);
        Run(0.1);
        Actors::SetBehavior(actor, "hit");
        Actors::SetBehavior(actor, "stand", 0, 1, 0, true);
        Actors::PauseBehavior(actor, false);
        Run(1);
        auto& player = *ObjectOf(actor).Get<host::ClipPlayer>();
        EXPECT_NEAR(player.FindState("stand")->time, 0.95f, 0.06f) << model;
        EXPECT_FALSE(player.FindState("hit")->IsPlaying()) << model;
    }
}

TEST_F(ActorAnimationTest, AnActorThatIsPausedWhileHiddenIsSeenInThePoseOfItsClip)
{
    for (const char* model : {"Man", "States"}) {
        const int actor = Add(model);
        Actors::SetVisible(actor, false);
        Actors::SetBehavior(actor, "stand", 0, 1, 0, true);
        Run(1);
        Actors::PauseBehavior(actor, true);
        Actors::SetVisible(actor, true);
        Run();
        EXPECT_NEAR(ObjectOf(actor).Find("Body")->LocalPosition().y, 1, 0.06f) << model;
        Actors::SetVisible(actor, false);
        Actors::PauseBehavior(actor, false);
        EXPECT_FALSE(ObjectOf(actor).Get<host::ClipPlayer>()->IsPlaying()) << "a pool may hand it out again";
    }
}

TEST_F(ActorAnimationTest, AClipThatIsRequestedInEveryFrameGoesOnWhileItFadesIn)
{
    files["Man.animator"] = R"(state hit { clip = hit }
        state wait { clip = stand }
        state stand { clip = stand }
        parameter stand {}
        transition { to = stand, when = stand, seconds = 1 })";
    const int actor = Add("States");
    for (int frame = 0; frame < 5; ++frame) {
        Actors::SetBehavior(actor, "stand", 0, 1, 0, true, false);
        Run(0.1);
    }
    EXPECT_GT(ObjectOf(actor).Get<host::Animator>()->CurrentState()->time, 0.3f);
}

TEST_F(ActorAnimationTest, OfTwoClipsInOneFrameTheSecondPlays)
{
    for (const char* model : {"Man", "States"}) {
        const int actor = Add(model);
        Actors::SetBehavior(actor, "hit");
        Actors::SetBehavior(actor, "stand", 0, 1, 1, true);
        Run(0.1);
        EXPECT_EQ(ObjectOf(actor).Get<host::ClipPlayer>()->FindState("stand")->Weight(), 1) << model;
    }
}

TEST_F(ActorAnimationTest, AnEffectIsStretchedToATimeButNotForItsNextOwner)
{
    Pool("Fire", 1);
    const int fire = Actors::AddActor("Fire", {});
    Actors::ScaleAnimationTime(fire, 2);
    Run();
    const host::ParticleSystem& particles = *ObjectOf(fire).Get<host::ParticleSystem>();
    EXPECT_EQ(particles.speed, 0.5f);
    Actors::DelActor(fire);
    ASSERT_EQ(ObjectOf(Add("Fire")).Get<host::ParticleSystem>(), &particles);
    EXPECT_EQ(particles.speed, 1);
}

TEST_F(ActorAnimationTest, AGpuSkinShowsItsClipsFramesWhileItIsSeen)
{
    const int actor = Add("Gpu");
    GPUSkinning& skin = *ObjectOf(actor).Get<GPUSkinning>();
    const auto handHeight = [&] {
        return ObjectOf(actor)
            .Get<host::Renderer>()
            ->SharedMaterial()
            ->Get<std::vector<Matrix4>>("_Matrices")
            .at(1)
            .m[13];
    };
    Run();
    Actors::SetBehavior(actor, "stand", 0, 2, 0, true);
    EXPECT_FALSE(Actors::SetBehavior(actor, "stand", 0, 2, 0, true, false));
    Run(1.05); // the last frame showed second 2 of 1.5
    EXPECT_NEAR(handHeight(), 0.5f, 0.051f);
    Run(3e6, 1e6);
    for (int frame = 0; frame < 5; ++frame) { // it still moves in each of them
        const float before = handHeight();
        Run(0.05);
        EXPECT_NE(handHeight(), before);
    }

    Actors::SetTargetPos(actor, {0, 0, -50});
    Run(0.1);
    const float height = handHeight();
    Run();
    EXPECT_EQ(handHeight(), height);

    Actors::SetTargetPos(actor, {});
    Actors::SetBehavior(actor, "stand"); // once
    Run(1.6);
    EXPECT_EQ(skin.AnimtionName(), "");
    EXPECT_NEAR(handHeight(), 1.45f, 0.01f);
    const AnimationSerialize::Clip empty;
    skin.AddClip({&empty}, "empty");
    EXPECT_FALSE(skin.Play("empty"));
    EXPECT_FALSE(skin.Play("unknown"));
}

TEST_F(ActorAnimationTest, InstancesOfAMeshAreDrawnTwoHundredAtATime)
{
    files["Other.mesh"] = files["Man.mesh"];
    files["Other.node"] = "node a { SkinnedMeshRenderer { mesh = Other, materials = Plain "
                          "}\nAnimationInstancing { AS = Man } }";
    files["Gold.material"] = "shader = Lit";
    files["Gilded.node"] = "node a { SkinnedMeshRenderer { mesh = Man, materials = Plain Gold "
                           "}\nAnimationInstancing { AS = Man } }";
    int last = kNoActor;
    for (int i = 0; i < 202; ++i)
        last = Add("Crowd");
    Add("Other");
    Add("Gilded");
    Actors::SetRendererEnable(last - 1, false);
    Actors::SetVisible(last, false);
    Actors::SetVisible(last, true);
    Actors::SetBehavior(last, "stand", 0, 1, 0, true);
    host::Host::Step(1.65);

    ASSERT_EQ(DrawSizes(), (std::vector<size_t>{200, 1, 1, 1}));
    EXPECT_NEAR(FrameDraws::Meshes()[1].values->Get<std::vector<float>>("frameIndex").at(0), 3, 0.01f);
    EXPECT_NE(FrameDraws::Meshes()[1].mesh, FrameDraws::Meshes()[2].mesh);
    EXPECT_EQ(instancing::LimitWeights({0.5f, 0.3f, 0.2f, 0}, 2), (std::array{0.625f, 0.375f, -0.1f, -0.1f}));
}

TEST_F(ActorAnimationTest, AnInstanceMovesByItsClipTellsItsLastEventInEachRoundAndLosesDetailFarAway)
{
    files["stand.clip"] += "\nevent { time = 0.75, functionName = SetSectorRadius, floatParameter = 7 }";
    host::Node& walker = Make(R"(node a { DetailLevels { levels = Near Far, distances = 5 }
        AnimationInstancing { AS = Man, applyRootMotion = true }
        DrawSectorSolid {}
        position = 0 0 -9
        node Near { SkinnedMeshRenderer { mesh = Man, materials = Plain } }
        node Far { SkinnedMeshRenderer { mesh = Man, materials = Plain } } })");
    const AnimationInstancing& instance = *walker.Get<AnimationInstancing>();
    instancing::AnimationInfo& clip = instance.AS->ListAnimatioInfo.at(0);
    const ScopedValue unchanged(clip, instancing::AnimationInfo(clip));
    clip.rootMotion = true;
    clip.velocity.assign(static_cast<size_t>(clip.totalFrame), {0, 0, 4});
    clip.angularVelocity.resize(clip.velocity.size());
    float& radius = walker.Get<DrawSectorSolid>()->radius;

    Run(0.7);
    EXPECT_AT(walker.Position(), 0, 0, -6.2f);
    EXPECT_EQ(instance.LodLevel(), 0u);
    EXPECT_NE(radius, 7);
    Run(0.2);
    EXPECT_EQ(std::exchange(radius, 0), 7);
    Run(2);
    EXPECT_EQ(radius, 7);
    EXPECT_EQ(instance.LodLevel(), 1u);
}

TEST_F(ActorAnimationTest, ClipsThatDoNotFitOneBoneTextureGoIntoTheNext)
{
    const auto baked =
        SkinBaker::Read("meshes = Man\nclips = stand hit\nfps = 20\ntextureSize = 16", "test").BakeTextures();
    ASSERT_EQ(baked->tex.size(), 2u);
    EXPECT_EQ(baked->ListAnimatioInfo[1].textureIndex, 1);
    // The last frame of the first clip, block 30: the height in the last column of the second bone, 1.5 as a
    // half.
    const size_t pixel = (30 / 4 * 2 + 1) * 16 + 30 % 4 * 4 + 3;
    EXPECT_EQ(baked->tex[0].RawData.at(pixel * 8 + 3), 0x3E);
}

TEST_F(ActorAnimationTest, ASkinWithWildNumbersIsRefused)
{
    files["Endless.clip"] = "length = 1e9";
    for (const char* text : {"textureSize = 757935620", "textureSize = -16", "fps = 1000", "clips = Endless"})
        EXPECT_THROW(SkinBaker::Read(text, "test"), FormatError) << text;
}

TEST_F(ActorAnimationTest, MergedSkinsAreDrawnInPairsAndTheRightOneLeaves)
{
    const int actors[] = {Add("Gpu"), Add("Gpu"), Add("Gpu")};
    for (const int actor : actors) {
        Actors::SetTargetPos(actor, {static_cast<float>(199 - actor), 0, 0});
        MergeGpuSkin::Instance().RegisterItem("man", ObjectOf(actor));
    }
    Run();
    EXPECT_EQ(DrawSizes().size(), 2u);

    MergeGpuSkin::Instance().UnRegisterItem("man", ObjectOf(actors[0]));
    Run();
    ASSERT_EQ(DrawSizes().size(), 1u);
    const auto places = FrameDraws::Meshes()[0].values->Get<std::vector<Matrix4>>("_WorldMatrices");
    EXPECT_EQ(places.at(0).m[12], 1);
    EXPECT_EQ(places.at(1).m[12], 2);
}

TEST_F(ActorAnimationTest, ABodyAndItsWeaponsBecomeOneMeshOnceAllThreeAreThere)
{
    files["Plain.material"] = "shader = Custom/Play";
    files["Blade.mesh"] = "bone Grip {}\nBox { bone = Grip, position = 0 3 0 }";
    files["Blade.node"] = "node b { tag = LWeapon\nSkinnedMeshRenderer { mesh = Blade, materials = Plain } }";
    const int man = Add("Man");
    const int left = Actors::AddActor("Blade", {}), right = Actors::AddActor("Blade", {});
    Actors::AddAttach(man, left, "Hand");
    Actors::AddAttach(man, right, "Body");
    Actors::MergeActor(man, left, right);
    Run(0.3);

    EXPECT_FALSE(ObjectOf(left).IsActive() || ObjectOf(right).IsActive());
    const host::Shape shape = ObjectOf(man).Get<host::SkinnedMeshRenderer>()->GetShape();
    ASSERT_EQ(shape.bones.size(), 4u);
    Vector3 middle; // of the boxes: the body's, and one above each of the two bones
    for (const host::MeshVertex& vertex : shape.mesh->vertices)
        middle += shape.bones[vertex.bones[0]].Point(vertex.position) /
                  static_cast<float>(shape.mesh->vertices.size());
    EXPECT_AT(ObjectOf(man).WorldToLocal().Point(middle), 1 / 3.0f, 7 / 3.0f, 0);
    EXPECT_GE(shape.mesh->vertices.back().uv.x, 0.5f);
}

} // namespace
} // namespace zolt
