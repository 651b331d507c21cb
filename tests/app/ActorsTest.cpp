#include "actors/map/FeMap.h"
#include "host/draw/FrameDraws.h"
#include "host/system/Device.h"

#include "tests/support/RunningClient.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

class ActorsInTheClient : public testing::TestWithParam<bool>
{
protected:
    ActorsInTheClient() { host::thisDevice.hasInstancing = GetParam(); }
    ~ActorsInTheClient() override { host::thisDevice.hasInstancing = true; }
};

TEST_P(ActorsInTheClient, AMapLoadsWithItsTreesAndScriptsPutActorsOnIt)
{
    RunningClient client;
    ASSERT_TRUE(client.Start());
    FeMap::Instance().LoadMap("Scene/M003", false, {}, {}, false, true);
    ASSERT_TRUE(client.RunUntil([] { return FeMap::Instance().IsSceneReady(); }));
    client.RunFrames(2);
    EXPECT_FALSE(host::FrameDraws::Meshes().empty());

    client.RunScript("soldier = QEngine.FeActorManager.AddActor('Showcase/Instanced/US01', 22, 0, 22, 1, 0)");
    client.RunFrames(5);
    const int soldier = LuaManage::Instance().mkLuaEnv().Get<int>("soldier");
    EXPECT_EQ(FeActorManager::GetAnimationType(soldier),
              GetParam() ? AnimationType::GPU_InstanceSkin : AnimationType::GPU_Skin);
    EXPECT_TRUE(FeActorManager::SetBehavior(soldier, "run"));
    EXPECT_EQ(client.Errors(), "");
}

INSTANTIATE_TEST_SUITE_P(WithAndWithoutInstancing, ActorsInTheClient, testing::Bool());

} // namespace
} // namespace zolt
