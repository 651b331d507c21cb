#include "base/flow/Clock.h"
#include "core/CoreServices.h"
#include "core/events/EventManager.h"
#include "core/pools/MemoryProtect.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/pools/ObjectPoolingManager.h"
#include "core/pools/PoolConfig.h"
#include "host/Host.h"
#include "host/scene/Scene.h"
#include "host/scene/Template.h"
#include "host/store/Assets.h"
#include "host/system/Device.h"
#include "host/system/EngineLog.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

using host::Host;
using host::Node;

class PoolsTest : public RunTest
{
protected:
    Node& model = Node::Create("model");
};

TEST_F(PoolsTest, AModelsCopiesAreUsedAgainAndFreedWhenIdle)
{
    auto& pools = ObjectPoolingManager::Instance();
    EXPECT_TRUE(pools.CreatePool(model, "Unit/a", 1, 2));
    EXPECT_FALSE(pools.CreatePool(model, "Unit/a", 1, 2));
    EXPECT_EQ(pools.GetObject("Unit/b", {}, {}), nullptr);

    Node* first = pools.GetObject("Unit/a", {1, 2, 3}, {});
    ASSERT_TRUE(first);
    EXPECT_TRUE(first->IsActiveInHierarchy());
    EXPECT_EQ(first->Position(), (Vector3{1, 2, 3}));
    ASSERT_TRUE(pools.GetObject("Unit/a", {}, {}));
    EXPECT_FALSE(pools.IsPoolHasUnusedObjects("Unit/a"));
    EXPECT_EQ(pools.GetObject("Unit/a", {}, {}), nullptr);

    EXPECT_TRUE(pools.RecycleObject("Unit/a", *first));
    EXPECT_FALSE(pools.RecycleObject("Unit/a", *first));
    EXPECT_FALSE(first->IsActive());
    EXPECT_EQ(pools.GetObject("Unit/a", {}, {}), first);
    pools.RecycleObject("Unit/a", *first);

    const auto freeAfter = [&pools](double seconds) {
        Clock::Advance(seconds);
        pools.FreeSmart();
        return pools.GetObjectPool("Unit/a")->CurrPoolObjectCount();
    };
    EXPECT_EQ(freeAfter(85), 2u); // a copy may be idle for 180 seconds
    EXPECT_EQ(freeAfter(4), 2u);  // 90, since it was called again soon
    EXPECT_EQ(freeAfter(4), 1u);  // 45; the one in use stays
    pools.Destroy();
    EXPECT_EQ(host::Scenes::Active().Roots().size(), 1u);
}

TEST_F(PoolsTest, ACopyThatWentWithItsSceneIsNotHandedOut)
{
    auto& pools = ObjectPoolingManager::Instance();
    pools.CreatePool(model, "Unit/a", 0, 1);
    pools.GetObject("Unit/a", {}, {})->Destroy();
    EXPECT_TRUE(pools.GetObject("Unit/a", {}, {}));
    host::Scenes::Register("next", [] {});
    host::Scenes::Load("next");
    EXPECT_EQ(pools.GetObject("Unit/a", {}, {}), nullptr); // the original is gone too
}

TEST_F(PoolsTest, TheSizesOfAScenesPools)
{
    PoolConfig& config = PoolConfig::Instance();
    const auto sizes = [&config](const char* scene, const char* path, bool addsDefault) {
        const auto info = config.GetPoolInfo(scene, path, addsDefault);
        return info ? Format("{0}/{1}", info->Count, info->MaxCount) : "none";
    };
    for (int i = 0; i < 3; ++i)
        config.AddPoolConfig("Map/a", "Unit/a", 2, 5);
    EXPECT_EQ(sizes("Map/a", "Unit/a", false), "5/5");
    EXPECT_EQ(sizes("Map/a", "Unit/b", false), "none");
    EXPECT_EQ(sizes("Map/a", "Unit/b", true), "1/1000");
    EXPECT_EQ(sizes("Map/a", "Unit/b", false), "1/1000");

    config.OnConfigLoad(
        R"(<Config><Scene Name="-"><Pool Name="Unit/c" Count="3" MaxCount="4"/></Scene></Config>)");
    EXPECT_EQ(sizes("Map/b", "Unit/c", false), "3/4");
    EXPECT_EQ(sizes("Map/b", "Unit/a", true), "none");
    EXPECT_EQ(sizes("Map/a", "Unit/c", false), "none");
    EXPECT_THROW(
        config.OnConfigLoad(R"(<Config><Scene Name="x"><Pool Name="y" Count="z"/></Scene></Config>)"),
        FormatError);
}

TEST_F(PoolsTest, PreloadingGoesOnWithPoolsThatAreAddedMeanwhile)
{
    host::TestAssets assets;
    host::Template::RegisterLoader();
    assets.files["Unit/a.node"] = "node a {}";
    assets.files["Unit/b.node"] = "node b {}";
    PoolConfig& config = PoolConfig::Instance();
    config.AddPoolConfig("Map/a", "Unit/a", 2, 5);
    config.AddPoolConfig("Map/a", "Unit/missing", 1, 5);
    std::string progress;
    RoutineRunner runner(RoutineRunner::FirstStep::AtOnce, RoutineRunner::Order::Started);
    runner.StartCoroutine(PoolConfig::PreLoadPoolAsync("Map/a", [&](float share) {
        progress += Format("{0:0.00} ", share);
        config.AddPoolConfig("Map/a", "Unit/b", 1, 5);
    }));
    while (!runner.IsEmpty()) {
        Clock::Advance(0.1);
        runner.Update();
    }
    EXPECT_EQ(progress, "0.50 0.67 ") << "a missing asset is no progress";
    EXPECT_EQ(ObjectPoolingManager::Instance().GetObjectPool("Unit/a")->CurrPoolObjectCount(), 2u);
    EXPECT_TRUE(ObjectPoolingManager::Instance().GetObjectPool("Unit/b"));
    EXPECT_FALSE(ObjectPoolingManager::Instance().GetObjectPool("Unit/missing"));
}

TEST_F(PoolsTest, ANamedPoolDoublesAndFailsOnceAtItsLimit)
{
    auto& pools = ObjectPoolManager::Instance();
    EXPECT_TRUE(pools.CreatePool("cells", 1, 600, model));
    EXPECT_FALSE(pools.CreatePool("cells", 1, 1, model));
    for (int i = 0; i < 600; ++i)
        ASSERT_TRUE(pools.Get("cells"));
    EXPECT_EQ(pools.Get("cells"), nullptr);
    EXPECT_TRUE(pools.Get("cells"));
}

TEST_F(PoolsTest, ANamedPoolHandsOutEachNodeOnceAndNoDeadOnes)
{
    auto& pools = ObjectPoolManager::Instance();
    pools.CreatePool("cells", 0, 2, model);
    Node& cell = *pools.Get("cells");
    EXPECT_EQ(cell.Parent(), &pools.AvailablePool());
    pools.Release("cells", cell);
    pools.Release("cells", cell);
    EXPECT_EQ(pools.Get("cells"), &cell);
    EXPECT_NE(pools.Get("cells"), &cell);

    pools.Release("cells", cell);
    pools.ReleaseAllObjects();
    Node* fresh = pools.Get("cells");
    ASSERT_TRUE(fresh);
    EXPECT_TRUE(fresh->IsActiveInHierarchy());
    pools.DisposePool("cells");
    EXPECT_EQ(pools.Get("cells"), nullptr);
}

TEST_F(PoolsTest, APhoneThatRunsShortOfMemoryFreesModelsDuringAMatch)
{
    float megabytes = 0;
    CoreServices::Instance().usedMegabytes = [&megabytes] { return megabytes; };
    bool isInRace = false;
    CoreServices::Instance().isInRace = [&isInRace] { return isInRace; };
    host::thisDevice.platform = host::Platform::IPhone;
    host::thisDevice.memoryMegabytes = 1024;
    MemoryProtect::Instance().Init();

    ObjectPoolingManager::Instance().CreatePool(model, "Unit/a", 1, 1);
    const auto copiesAfter = [&megabytes](float used, double seconds) {
        megabytes = used;
        Clock::Advance(seconds);
        TimerManager::Instance().Update(0);
        return ObjectPoolingManager::Instance().GetObjectPool("Unit/a")->CurrPoolObjectCount();
    };
    EXPECT_EQ(copiesAfter(601, 200), 1u);
    isInRace = true;
    EXPECT_EQ(copiesAfter(600, 200), 1u);
    EXPECT_EQ(copiesAfter(601, 4), 1u);
    EXPECT_EQ(copiesAfter(601, 1), 0u);

    host::thisDevice = {};
}

TEST_F(PoolsTest, ACopyThatWasTakenFromThePoolItselfCanBeGivenBack)
{
    host::Node& root = host::Node::Create("root");
    GameObjectPool pool("cells", host::Node::Create("cell"), 1);
    host::Node* copy = pool.NextAvailableObject(root);
    pool.ReturnObjectToPool("cells", *copy, root);
    EXPECT_EQ(pool.NextAvailableObject(root), copy);
}

} // namespace
} // namespace zolt
