#include "host/motion/SpringBone.h"
#include "host/Host.h"
#include "tests/support/RunTest.h"

#include "tests/support/AllocationCount.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

/// A tail of two bones, a metre each, that points backwards from a head.
class SpringBoneTest : public RunTest
{
protected:
    SpringBoneTest()
    {
        tail.SetLocalPosition({0, 0, -1});
        middle.SetLocalPosition({0, 0, -1});
        tip.SetLocalPosition({0, 0, -1});
        spring.root = &tail;
        spring.SetEnabled(true);
    }

    static void Run(int frames)
    {
        for (int i = 0; i < frames; ++i)
            Host::Step(0.033);
    }
    Vector3 Tip() const { return tip.Position() - head.Position(); }

    Node& head = Node::Create("head");
    Node& tail = Node::Create("tail", &head);
    Node& middle = Node::Create("middle", &tail);
    Node& tip = Node::Create("tip", &middle);
    SpringBone& spring = [this]() -> SpringBone& {
        SpringBone& made = head.Add<SpringBone>();
        made.SetEnabled(false);
        return made;
    }();
};

TEST_F(SpringBoneTest, TheBonesFollowLateAndComeToRest)
{
    Run(5);
    EXPECT_LT(Distance(Tip(), {0, 0, -3}), 1e-4f);
    head.SetPosition({1, 0, 0});
    Run(1);
    EXPECT_LT(Tip().x, -0.3f);
    EXPECT_NEAR(Distance(tail.Position(), middle.Position()), 1, 1e-4f);
    EXPECT_NEAR(Distance(middle.Position(), tip.Position()), 1, 1e-4f);

    const size_t before = AllocationCount();
    spring.OnLateFrame();
    EXPECT_EQ(AllocationCount(), before);
    Run(150);
    EXPECT_LT(Distance(Tip(), {0, 0, -3}), 1e-3f);
}

TEST_F(SpringBoneTest, TheyHangAndStandStillAgainWhenItIsOff)
{
    spring.gravity = {0, -20, 0};
    Run(150);
    EXPECT_LT(Tip().y, -0.2f);
    spring.SetEnabled(false);
    EXPECT_EQ(Tip(), (Vector3{0, 0, -3}));
}

TEST_F(SpringBoneTest, TheySwingAboutThePoseOfAClip)
{
    for (int i = 0; i < 150; ++i) {
        tail.SetLocalDegrees({0, 90, 0}); // as a clip does every frame
        Run(1);
    }
    EXPECT_LT(Distance(Tip(), {-2, 0, -1}), 1e-3f);
}

TEST_F(SpringBoneTest, AFarJumpDoesNoLastingHarm)
{
    head.SetPosition({1000, 1000, 1000});
    Run(200);
    EXPECT_LT(Distance(Tip(), {0, 0, -3}), 1e-2f);
}

} // namespace
} // namespace zolt::host
