#include "actors/table/ActorTable.h"
#include "actors/ActorsServices.h"
#include "actors/table/AnimtionConfig.h"
#include "actors/table/AttachPoint.h"
#include "actors/table/OwnedActor.h"
#include "core/nodes/Common.h"
#include "core/pools/ObjectPoolingManager.h"
#include "host/draw/MeshRenderer.h"
#include "host/draw/ParticleRenderer.h"
#include "host/motion/Animation.h"
#include "host/motion/ParticleSystem.h"

#include "tests/actors/ActorsFixture.h"
#include "tests/support/AllocationCount.h"

namespace zolt {
namespace {

class ActorTableTest : public ActorsFixture
{
protected:
    /// Notes its name, and with "?" that the actor had no object.
    Actors::EventHandler Note(std::string name)
    {
        return [this, name](const EventData& event) {
            seen += name + (Actors::GetActor(event.Get<LoadExist>()->Index) ? " " : "? ");
        };
    }
    std::string seen;
};

TEST_F(ActorTableTest, HandlesComeFromAStackAndAreFreedOnce)
{
    EXPECT_EQ(Actors::AddActor("", {}), kNoActor);
    EXPECT_EQ(Actors::AddActor("-", {}), kNoActor);
    EXPECT_EQ(Add("Man"), 199);
    EXPECT_EQ(Add("Man"), 198);
    Actors::DelActor(199);
    Actors::DelActor(199);
    EXPECT_EQ(Add("Man"), 199);
    EXPECT_EQ(Add("Man"), 197);
    for (int i = 0; i < 197; ++i)
        Add("Sword");
    EXPECT_EQ(Add("Sword"), 200);
    EXPECT_EQ(Actors::GetActor(201), nullptr);
}

TEST_F(ActorTableTest, AnActorThatWakesAsItsParentGoesMayAddOthers)
{
    struct Waking : host::Component
    {
        void OnEnable() override
        {
            for (int i = 0; i < ActorTable::kFirstSize; ++i)
                Add("Sword");
        }
    };
    const int man = Add("Man"), sword = Add("Sword");
    Actors::AddAttach(man, sword, "", true);
    ObjectOf(man).SetActive(false);
    ObjectOf(sword).Add<Waking>();
    Actors::DelActor(man);
    EXPECT_TRUE(ObjectOf(sword).IsActiveInHierarchy());
    EXPECT_GT(ActorTable::Instance().Size(), ActorTable::kFirstSize);
}

TEST_F(ActorTableTest, AMissingModelCostsNoHandle)
{
    const int first = Actors::AddActor("Nobody", {}, 1, 0, Note("first"));
    Run();
    EXPECT_EQ(seen, "first? ");
    Actors::DelActor(first);
    EXPECT_EQ(Actors::AddActor("Nobody", {}), kNoActor);
    EXPECT_EQ(Add("Man"), first);
}

TEST_F(ActorTableTest, WhatIsSetWhileTheModelLoadsIsAppliedOnArrival)
{
    const int man = FeMap::Instance().AddActor("Man", {1, 1, 1});
    Actors::SetPos(man, {100, 200, 300});
    Actors::SetFace(man, 3.1415925f / 2);
    Actors::SetPitch(man, 3.1415925f / 6);
    Actors::SetScale(man, 2);
    Actors::SetScale(man, 3);
    for (const char* clip : {"stand", "hit", "stand", "unknown"})
        EXPECT_FALSE(Actors::SetBehavior(man, clip, 0, 2, 0, true));
    Actors::AddComponent<AttachPoint>(man, [&](AttachPoint&) { seen += "first "; });
    Actors::AddComponent<AttachPoint>(man, [&](AttachPoint&) { seen += "second "; });
    EXPECT_FALSE(Actors::HasBehavior(man, "stand"));
    Run();

    EXPECT_AT(ObjectOf(man).Position(), 1, 3, 2);
    EXPECT_AT(ObjectOf(man).Forward(), 0, -0.5f, 0.866f);
    EXPECT_AT(ObjectOf(man).LocalScale(), 3, 3, 3);
    EXPECT_TRUE(ObjectOf(man).Get<host::Animation>()->IsPlaying("stand"));
    EXPECT_EQ(ObjectOf(man).Get<host::Animation>()->FindState("stand")->speed, 2);
    EXPECT_EQ(seen, "first ");
}

TEST_F(ActorTableTest, ObjectsComeInOrderThenRequestsAndOneThatFailsOrGoesHarmsNoOther)
{
    const int a = Actors::AddActor("Man", {}, 1, 0, Note("a"));
    Actors::WhenLoaded(a, "fails", [](host::Node&) { throw Error("failed"); });
    const int b = Actors::AddActor("Man", {}, 1, 0, Note("b"));
    const int c = Actors::AddActor("Man", {}, 1, 0, Note("c"));
    for (const int actor : {c, b, a})
        Actors::WhenLoaded(actor, "note", [this, actor](host::Node&) { seen += Format("{0} ", actor); });
    Actors::DelActor(b);
    Actors::SetScale(b, 2);
    EXPECT_TRUE(Logged("AddTask error, name:ScaleTask198"));
    Run();

    EXPECT_EQ(seen, "a c 197 199 ");
    EXPECT_EQ(Add("Sword"), b);
}

TEST_F(ActorTableTest, ALoadFromBeforeAClearIsNotHeard)
{
    Actors::AddActor("Man", {}, 1, 0, Note("old"));
    Actors::ClearAll();
    assets.held.insert("Sword");
    const int sword = Actors::AddActor("Sword", {}, 1, 0, Note("sword"));
    Actors::AddActor("Man", {}, 1, 0, Note("new"));
    Run();
    EXPECT_EQ(seen, "new ");
    EXPECT_EQ(Actors::GetActor(sword), nullptr);
}

TEST_F(ActorTableTest, PooledObjectsAreUsedAgainAsNewAndAFullPoolGivesFreshOnes)
{
    Actors::DelActor(Add("Man")); // loaded, but without a pool
    Pool("Man", 1);
    const int first = Add("Man");
    const host::Node* object = &ObjectOf(first);
    const int beyond = Add("Man");
    Actors::SetScale(first, 2);
    Actors::PauseBehavior(first, true);
    Actors::DelActor(first);

    const int again = Actors::AddActor("Man", {1, 0, 0}, 1, 0, Note("at once"));
    EXPECT_EQ(seen, "at once ");
    EXPECT_EQ(&ObjectOf(again), object);
    EXPECT_NE(&ObjectOf(beyond), object);
    EXPECT_AT(object->LocalScale(), 1, 1, 1);
    EXPECT_TRUE(object->Get<host::Animation>()->IsActiveAndEnabled());
}

TEST_F(ActorTableTest, APreloadedModelGetsItsPool)
{
    Actors::Init();
    Pool("Man", 3);
    GameResource::LoadResourcePool("Man", ActorType::ActorType_PreFab, kNoActor);
    Run();
    EXPECT_TRUE(ObjectPoolingManager::Instance().IsPoolHasUnusedObjects("Man"));

    Pool("Sword", 3);
    PoolConfig::PreLoadPool("");
    Actors::AddActor("Sword", {}, 1, 0, [this](const EventData& event) {
        if (std::dynamic_pointer_cast<host::Template>(event.Get<LoadExist>()->obj)) seen += "a template";
    });
    EXPECT_EQ(seen, "a template");
}

TEST_F(ActorTableTest, AnAttachmentWaitsForBothModelsAndOutlivesItsParent)
{
    assets.held.insert("Sword");
    const int man = Actors::AddActor("Man", {5, 0, 0}, 1, 3.1415925f / 2);
    const int sword = Actors::AddActor("Sword", {});
    Actors::AddAttach(man, sword, "Hand");
    Actors::SetScale(sword, 0.5f);
    Run();
    assets.held.clear();
    Run();

    Actors::SetPos(sword, {900, 900, 900});
    Actors::AddAttach(sword, man, ""); // would close a ring
    Vector3 logic;
    EXPECT_TRUE(Actors::GetAttachPos(man, "Tip", logic));
    EXPECT_AT(logic / 100, 6, 0, 2);
    EXPECT_FALSE(Actors::GetAttachPos(man, "Tail", logic));
    EXPECT_AT(logic, 500, 0, 0);

    Actors::DelActor(man);
    EXPECT_EQ(Actors::GetParentActor(sword), kNoActor);
    EXPECT_EQ(ObjectOf(sword).Parent(), nullptr);
}

TEST_F(ActorTableTest, AWaitingChildDoesNotHangOnTheNextOwnerOfItsParentsHandle)
{
    const int man = Add("Man");
    const int sword = Actors::AddActor("Sword", {});
    Actors::AddAttach(man, sword, "Hand");
    Actors::DelActor(man);
    ASSERT_EQ(Add("Man"), man);
    Run();
    EXPECT_EQ(ObjectOf(sword).Parent(), nullptr);
}

TEST_F(ActorTableTest, AFollowerTakesThePlaceAlone)
{
    const int man = Add("Man"), sword = Add("Sword");
    Actors::AddAttach(man, sword, "Hand", false);
    Actors::SetFace(man, 3.1415925f / 2);
    Run();
    EXPECT_AT(ObjectOf(sword).Position(), 1, 1, 0);
    EXPECT_AT(ObjectOf(sword).Forward(), 1, 0, 0);
    Actors::DelAttach(man, sword);
    Actors::SetPos(man, {900, 0, 0});
    Run();
    EXPECT_AT(ObjectOf(sword).Position(), 1, 1, 0);
    Actors::AddAttach(man, sword, "Hand", false);
    Run();
    EXPECT_AT(ObjectOf(sword).Position(), 10, 1, 0);
}

TEST_F(ActorTableTest, EffectsFadeByTheirDeleteType)
{
    struct Case
    {
        ActorDeleteType type;
        float lifetime;
        bool showsMesh;
        double goneAfter;
    };
    for (const Case& each : {Case{E_DEL_EFFECT_DELETE, 1, false, 0},
                             {E_DEL_EFFECT_DELAY, 1, true, 1},
                             {E_DEL_EFFECT_DELAY_WITHOUT_MESH, 1, false, 1},
                             {E_DEL_EFFECT_DELAY, 60, true, 3}}) {
        SCOPED_TRACE(each.type);
        const int fire = Add("Fire", each.type);
        ObjectOf(fire).Get<host::ParticleSystem>()->lifetime = {each.lifetime, each.lifetime};
        const Ref<host::MeshRenderer> mesh = ObjectOf(fire).GetInChildren<host::MeshRenderer>();
        Run();
        Actors::DelActor(fire);
        Actors::DelActor(fire);
        Actors::SetRendererEnable(fire, true);
        EXPECT_EQ(mesh && mesh->IsEnabled(), each.showsMesh);
        Run(each.goneAfter - 0.2);
        EXPECT_EQ(Actors::IsDelete(fire), each.goneAfter > 0);
        Run(0.4);
        ASSERT_EQ(Add("Sword"), fire);
        Run(3.5, 0.5);
        EXPECT_NE(Actors::GetActor(fire), nullptr);
    }
}

TEST_F(ActorTableTest, AnEffectWithoutItsMeshHidesParticlesThatAreMeshes)
{
    files["Stones.node"] = R"(node Stones { ParticleSystem { duration = 1, rate = 20, lifetime = 1 1 }
        ParticleRenderer { mode = Mesh, mesh = Man, materials = Plain }
        node Smoke { ParticleSystem { duration = 1, rate = 20, lifetime = 1 1 }
                     ParticleRenderer { materials = Plain } } })";
    const int stones = Add("Stones", E_DEL_EFFECT_DELAY_WITHOUT_MESH);
    const host::Node& object = ObjectOf(stones);
    Actors::DelActor(stones);
    EXPECT_FALSE(object.Get<host::ParticleRenderer>()->IsEnabled());
    EXPECT_TRUE(object.Child(0).Get<host::ParticleRenderer>()->IsEnabled());
}

TEST_F(ActorTableTest, APooledObjectHasTheModelsPoseAgain)
{
    Pool("Man", 1);
    const int man = Add("Man");
    const host::Node& body = need(ObjectOf(man).Find("Body"), "bone");
    const Vector3 place = body.LocalPosition();
    Actors::SetBehavior(man, "stand", 0, 1, 0, false);
    Run(1);
    EXPECT_NE(body.LocalPosition(), place);
    Actors::DelActor(man);
    ASSERT_EQ(ObjectOf(Add("Man")).Find("Body"), &body);
    EXPECT_EQ(body.LocalPosition(), place);
}

TEST_F(ActorTableTest, APooledObjectThatHasLostANodeIsReplaced)
{
    Pool("Man", 1);
    const int man = Add("Man");
    ObjectOf(man).Find("Body/Hand")->Destroy();
    host::Node::Create("Smoke", ObjectOf(man).Find("Body")); // has its place now
    Actors::DelActor(man);
    EXPECT_TRUE(ObjectOf(Add("Man")).Find("Body/Hand"));
}

TEST_F(ActorTableTest, AnEffectThatIsDeletedBeforeItsModelArrivesIsStillSeen)
{
    files["Burst.node"] =
        "node a { ParticleSystem { isLooping = false, duration = 1, rate = 0, burst = 5 } }";
    const int burst = Actors::AddActor("Burst", {}, 1, 0, Note("burst"), E_DEL_EFFECT_DELAY);
    Actors::DelActor(burst);
    Run(0.4);
    EXPECT_EQ(ObjectOf(burst).Get<host::ParticleSystem>()->Count(), 5u);
    Run(1.5);
    EXPECT_EQ(Add("Sword"), burst);
    EXPECT_EQ(seen, "");
}

TEST_F(ActorTableTest, AHiddenPooledEffectIsSeenByItsNextOwner)
{
    Pool("Fire", 1);
    const int fire = Add("Fire", E_DEL_EFFECT_DELETE);
    const host::MeshRenderer& mesh = *ObjectOf(fire).GetInChildren<host::MeshRenderer>();
    ActorsServices::Instance().isUnitInSight = [](int) { return false; };
    Actors::UpdateActorByWarFog();
    EXPECT_FALSE(mesh.IsEnabled());
    Actors::DelActor(fire);
    Actors::SetShowFlag(Add("Fire", E_DEL_EFFECT_DELETE), ASF_SHOWINWAR);
    EXPECT_TRUE(mesh.IsActiveAndEnabled());
    Actors::UpdateActorByWarFog();
    EXPECT_TRUE(mesh.IsActiveAndEnabled());
}

TEST_F(ActorTableTest, ThePooledLifeOfAnEffectAllocatesNothing)
{
    constexpr std::string_view kModel = "Effect/WithANameOfSomeLength";
    files[Format("{0}.node", kModel)] = R"(node a { Animation { clip = hit }
        ParticleSystem { duration = 1, rate = 20, lifetime = 0.2 0.2 }
        node Log { MeshRenderer { mesh = Man, materials = Plain } } })";
    Pool(kModel, 1);
    const int man = Add("Man");
    size_t allocations = 0;
    for (int life = 0; life < 4; ++life) { // the first ones make the memory
        const size_t before = AllocationCount();
        const int effect = Add(kModel, E_DEL_EFFECT_DELAY_WITHOUT_MESH);
        Actors::AddAttach(man, effect, "Hand");
        Actors::ScaleAnimationTime(effect, 0.3f);
        Run();
        Actors::DelActor(effect);
        Run(1);
        allocations = AllocationCount() - before;
        ASSERT_FALSE(Actors::IsDelete(effect));
    }
    EXPECT_EQ(allocations, 0u);
}

TEST_F(ActorTableTest, AnOwnerDeletesItsActorAndNoOther)
{
    OwnedActor owner(Add("Man"));
    const int first = owner;
    owner = OwnedActor(Add("Sword"));
    EXPECT_EQ(Actors::GetActor(first), nullptr);

    const int second = owner;
    Actors::ClearAll();
    EXPECT_EQ(owner, kNoActor);
    Add("Man");
    ASSERT_EQ(Add("Man"), second);
    owner.Reset();
    EXPECT_NE(Actors::GetActor(second), nullptr);
}

TEST_F(ActorTableTest, ADeviceWithoutInstancingShowsTheReplacement)
{
    files["Engine/AnimtionConfig.txt"] = "Crowd Man\r\nCrowd Sword\none two three\n";
    for (const bool hasInstancing : {true, false}) {
        host::thisDevice.hasInstancing = hasInstancing;
        Common::CheckAnimationInstanceCapacity();
        EXPECT_EQ(Actors::GetActorName(Actors::AddActor("Crowd", {})), hasInstancing ? "Crowd" : "Man");
    }
    for (const char* complaint :
         {"Miss Entity", "duplicate path :Crowd", "[line:3] :one two three", "[line:4] :"})
        EXPECT_TRUE(Logged(complaint)) << complaint;
}

} // namespace
} // namespace zolt
