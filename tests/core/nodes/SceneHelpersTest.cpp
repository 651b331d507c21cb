#include "base/math/Colors.h"
#include "core/frame/CoroutineScheduler.h"
#include "core/frame/CoroutineToy.h"
#include "core/frame/TimeTask.h"
#include "core/nodes/Common.h"
#include "core/nodes/FeGraph.h"
#include "core/nodes/GameObjectEx.h"
#include "core/nodes/SingletonMono.h"
#include "core/nodes/ZBasis.h"
#include "host/Host.h"
#include "host/scene/Scene.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

using host::Host;
using host::Node;

struct SceneHelpersTest : testing::Test
{
};

struct Popper : SingletonMono<Popper>
{
};

struct Renderer : engine::Singleton<Renderer>
{
};

TEST_F(SceneHelpersTest, AComponentSingletonIsFoundOrMade)
{
    Popper& placed = Node::Create("placed").Add<Popper>();
    EXPECT_EQ(&Popper::Instance(), &placed);
    placed.Release();
    Popper& made = Popper::Instance();
    EXPECT_EQ(made.Owner().Name(), "(MonoSingleton) Popper");
    host::Scenes::Register("next", [] {});
    host::Scenes::Load("next");
    EXPECT_EQ(&Popper::Instance(), &made);

    EXPECT_FALSE(Renderer::IsDestroy());
    Renderer::Instance().Owner().Destroy();
    EXPECT_TRUE(Renderer::IsDestroy());
}

TEST_F(SceneHelpersTest, ChildrenAreFoundByPathOrAtAnyDepth)
{
    Node& root = Node::Create("root");
    Node& a = Node::Create("a", &root);
    Node& deep = Node::Create("deep", &Node::Create("b", &a));
    EXPECT_EQ(Common::FindChild(&root, "a/b"), deep.Parent());
    EXPECT_EQ(Common::FindChild(&root, "b/deep"), &deep);
    EXPECT_EQ(Common::FindChild(&root, "c"), nullptr);
    EXPECT_EQ(Common::FindChild(nullptr, "a"), nullptr);
    EXPECT_EQ(Common::FindGameObject("root"), &root);
    EXPECT_EQ(Common::FindGameObject("deep"), nullptr);
}

TEST_F(SceneHelpersTest, AHiddenPooledNodeStaysActiveFarAway)
{
    Node& node = Node::Create("node");
    node.SetActive(false);
    GameObjectEx::FastSetActive(&node, false);
    EXPECT_TRUE(node.IsActive());
    EXPECT_EQ(node.Position(), GameObjectEx::UNACTIVE_POS);
    GameObjectEx::FastSetActive(&node, true);
    EXPECT_EQ(node.Position(), GameObjectEx::UNACTIVE_POS);
    GameObjectEx::ExSetActive(nullptr, true);
}

TEST_F(SceneHelpersTest, ATimedTaskRunsEveryFrameAndEndsOnce)
{
    struct Shake : TimeTask
    {
        Shake(std::string& text) : TimeTask(0.25f), seen(text) {}
        void TaskBeing() override { seen += "begin "; }
        void DoTask() override { seen += "tick "; }
        void TaskEnd() override { seen += "end "; }
        std::string& seen;
    };
    std::string seen;
    std::make_shared<Shake>(seen)->StartTask();
    for (int i = 0; i < 5; ++i)
        Host::Step(0.1);
    EXPECT_EQ(seen, "begin tick tick end ");
    EXPECT_FALSE(engine::CoroutineScheduler::GetInstance().HasCoroutines());
}

TEST_F(SceneHelpersTest, TheMainCameraShakesAndIsPutBack)
{
    Node& node = Node::Create("camera");
    node.Add<host::Camera>().isMain = true;
    node.SetLocalPosition({1, 2, 3});
    FeGraph::StartCameraShake(0.2f, 0.5f);
    float farthest = 0;
    for (int i = 0; i < 4; ++i) {
        Host::Step(0.1);
        const Vector3 offset = node.LocalPosition() - Vector3{1, 2, 3};
        EXPECT_EQ(offset.x, 0);
        EXPECT_EQ(offset.y, 0);
        farthest = std::max(farthest, std::abs(offset.z));
    }
    EXPECT_GT(farthest, 0);
    EXPECT_LE(farthest, 0.2001f);
    FeGraph::StartCameraShake(0.2f, 0.5f); // while it still shakes
    Host::Step(0.2);
    Host::Step(0.1);
    EXPECT_NE(node.LocalPosition(), (Vector3{1, 2, 3}));
    Host::Step(0.5);
    EXPECT_EQ(node.LocalPosition(), (Vector3{1, 2, 3}));
}

TEST_F(SceneHelpersTest, APeriodicTaskPausesAtMinusOne)
{
    struct Tick : TimeTask
    {
        Tick() : TimeTask(0.25f, TimeType::TIMING) {}
        void DoTask() override { ++count; }
        int count = 0;
    };
    const auto task = std::make_shared<Tick>();
    task->StartTask();
    const auto run = [&task](int frames) {
        for (int i = 0; i < frames; ++i)
            Host::Step(0.125);
        return std::exchange(task->count, 0);
    };
    EXPECT_EQ(run(7), 3);
    task->Duration = -1;
    run(3); // the wait that has begun
    EXPECT_EQ(run(10), 0);
    task->Duration = 0.25f;
    EXPECT_GT(run(5), 0);
}

TEST_F(SceneHelpersTest, AToyRunsRoutinesUntilItIsDestroyed)
{
    static int s_steps;
    s_steps = 0;
    struct Steps
    {
        static Routine Run()
        {
            for (;; ++s_steps)
                co_yield Wait::NextFrame();
        }
    };
    CoroutineToy& toy = CoroutineToy::Create("load");
    bool isGone = false;
    toy.OnDestroyEvent.Add([&isGone] { isGone = true; });
    toy.StartCoroutine(Steps::Run());
    Host::Step(0.1);
    Host::Step(0.1);
    CoroutineToy::Destroy(toy);
    Host::Step(0.1);
    EXPECT_EQ(s_steps, 2);
    EXPECT_TRUE(isGone);
}

TEST_F(SceneHelpersTest, ARandomHeightIsAddedEachTime)
{
    Node& node = Node::Create("node");
    ZBasis& basis = node.Add<ZBasis>();
    basis.minBasis = basis.maxBasis = 2;
    Host::Step(0.1);
    node.SetActive(false);
    node.SetActive(true);
    Host::Step(0.1);
    EXPECT_EQ(node.Position(), (Vector3{0, 4, 0}));
}

TEST(ExtensionsTest, UnitsColoursAndLists)
{
    EXPECT_EQ(Common::ParseLogic2VantorCoordinate({100, 200, 300}), (Vector3{1, 3, 2}));
    EXPECT_EQ(Common::CoordinateConversion({1, 3, 2}), (Vector3{100, 200, 300}));
    EXPECT_EQ(RichTextColor("gold", {1, 0.5f, -1, 2}), "<color=#FF7F00FF>gold</color>");
    host::Material red, copy;
    red.SetColor({1, 0, 0});
    Common::CopyMaterial(copy, red);
    EXPECT_EQ(copy.GetColor(), red.GetColor());
}

} // namespace
} // namespace zolt
