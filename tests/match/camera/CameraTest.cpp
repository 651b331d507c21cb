#include "host/draw/Camera.h"
#include "base/math/Angles.h"
#include "host/Host.h"
#include "host/scene/Node.h"
#include "match/MatchServices.h"
#include "match/camera/FeGamera.h"
#include "match/camera/GeRaceCamera.h"
#include "match/camera/ShakeTrack.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

class CameraTest : public testing::Test
{
protected:
    CameraTest() { node.Add<host::Camera>().isMain = true; }

    template<class Command, class... Arguments>
    std::shared_ptr<Command> Push(Arguments... arguments)
    {
        const auto command = std::make_shared<Command>(arguments...);
        stack.PushCommand(command);
        return command;
    }
    void Run(int frames, float milliseconds = 100)
    {
        for (int frame = 0; frame < frames; ++frame)
            stack.UpdateRaceCamara(milliseconds);
    }
    testing::AssertionResult LooksAt(float x, float y) const
    {
        const Vector3 focus = camera.GetFoucsPos();
        if (Distance(Vector2{focus.x, focus.y}, {x, y}) < 0.1f) return testing::AssertionSuccess();
        return testing::AssertionFailure() << "it looks at " << focus.x << ", " << focus.y;
    }

    host::Node& node = host::Node::Create("Camera");
    FeGamera& camera = FeGamera::Instance();
    GeRaceCamera& stack = GeRaceCamera::Instance();
};

TEST_F(CameraTest, StandsBehindAndAboveItsFocus)
{
    camera.SetFoucsPos(1000, 2000);
    EXPECT_LT(Distance(node.Position(), {10, 29.08f, 20 - 11.81f}), 0.02f);
    EXPECT_NEAR(camera.GetRotateX(), 67.9f, 0.05f);

    camera.SetCameraHeight(50, false, true);
    EXPECT_NEAR(Distance(node.Position(), {10, 0, 20}), 45, 0.01f);
}

TEST_F(CameraTest, KeepsItsFocusInBounds)
{
    camera.SetCameraLimitFormTable(900, 0, 100, 900);
    camera.SetFoucsPos(5000, 5000);
    EXPECT_TRUE(LooksAt(5000, 5000)) << "a side of 0 is no limit";

    camera.SetCameraLimitFormTable(900, 100, 100, 800);
    camera.SetFoucsPos(5000, -5000);
    EXPECT_TRUE(LooksAt(800, 100));

    camera.SetCameraLimitLock(1, 3000, 2000, 2000, 3000);
    camera.SetFoucsPos(0, 5000);
    EXPECT_TRUE(LooksAt(2000, 3000));

    camera.SetCameraLimitLock(2, 0, 0, 0, 0);
    camera.SetFoucsPos(500, 500);
    EXPECT_TRUE(LooksAt(2000, 3000));
}

TEST_F(CameraTest, TurnsItsOffsetWithTheRoll)
{
    camera.SetCameraParamFormTable(true, 0, 0, 0, 0, 1, 0, 2, 0, 0, 0);
    for (const auto& [roll, x, y] : {std::tuple(0.05f, 0, 200), {kPi / 2, -200, 0}, {kPi, 0, -200}}) {
        camera.SetRollDegree(roll);
        camera.SetFoucsPos(0, 0);
        EXPECT_TRUE(LooksAt(x, y)) << roll;
        const Vector3 focused = camera.GetFocusedPoint();
        camera.SetFoucsPos(focused.x, focused.y);
        EXPECT_TRUE(LooksAt(x, y)) << roll;
    }
}

TEST_F(CameraTest, TheHighestCommandThatPlacesHasTheLastWord)
{
    Push<HoldCameraCommand>(1e6f);
    Push<TweenCameraCommand>(1100.0f, 100.0f, 1000.0f, false);
    Push<SetCameraCommand>(100.0f, 100.0f);
    Run(5);
    EXPECT_TRUE(LooksAt(600, 100));
    Run(5);
    EXPECT_TRUE(LooksAt(100, 100));
    EXPECT_FALSE(stack.HasCommand(CameraPriority::Tween));

    const auto bind = Push<BindCameraCommand>(Vector2{100, 400}, 1000.0f);
    Run(2);
    EXPECT_TRUE(LooksAt(100, 300));
    Run(3);
    EXPECT_TRUE(LooksAt(100, 100)) << "once there it lets the others show";
    EXPECT_TRUE(bind->IsActive());
}

TEST_F(CameraTest, MovesAndZoomsOfNoTimeFinishAtOnce)
{
    camera.DefaultDistance = 30;
    Push<MoveCameraCommand>(Vector3{1, 1, 25}, Vector3{700, 800, 40}, 0.0f);
    Run(1);
    EXPECT_TRUE(LooksAt(700, 800));
    EXPECT_EQ(camera.CurDistance, 30);

    stack.Clear();
    Push<ZoomHeightCameraCommand>(30.0f, 60.0f, 0.0f, true);
    Run(1);
    EXPECT_EQ(camera.DefaultDistance, 60);
    EXPECT_FALSE(stack.HasCommand(CameraPriority::ZoomHeight));
}

TEST_F(CameraTest, ARotationGoesTheWayOfItsSignAndEndsOnlyWhenItIsDropped)
{
    for (const auto& [from, to, halfway] : {std::tuple(300.0f, 30.0f, 345.0f), {10.0f, -30.0f, 200.0f}}) {
        camera.SetRotateZ(from);
        const auto turn = Push<RotateCameraCommand>(0, 1000.0f, false, 0.0f, true, to);
        Run(2, 500);
        stack.RemoveCommand(turn);
        EXPECT_NEAR(camera.GetRotateZ(), halfway, 0.1f);

        stack.PushCommand(turn);
        stack.RemoveCommandByPriority(CameraPriority::Rotate);
        EXPECT_NEAR(camera.GetRotateZ(), 30, 0.1f);
    }
}

TEST_F(CameraTest, ACommandMayClearTheStackWhileItRuns)
{
    struct Clearing : CameraCommand
    {
        Clearing() : CameraCommand(CameraPriority::Set) {}
        bool Excute(float) override
        {
            GeRaceCamera::Instance().Clear();
            return true;
        }
    };
    Push<Clearing>();
    Push<BindCameraCommand>(Vector2{500, 500}, 0.0f);
    Run(2);
    EXPECT_TRUE(LooksAt(0, 0));
}

TEST_F(CameraTest, AShakeLeavesTheCameraWhereOthersPutItMeanwhile)
{
    MatchServices::Instance().town.playerPosition = [] { return Vector2{100, 0}; };
    host::Node::Create("Quake").Add<ShakeTrack>();
    host::Host::Step(0.03);
    EXPECT_NEAR(node.Position().x, 0.1f / 11, 0.0005f);

    node.SetPosition({5, 6, 7});
    for (int frame = 0; frame < 20; ++frame)
        host::Host::Step(0.03);
    EXPECT_EQ(node.Position(), (Vector3{5, 6, 7}));
    EXPECT_EQ(node.Rotation(), Quaternion());
}

} // namespace
} // namespace zolt
