#include "host/motion/ParticleSystem.h"
#include "host/Host.h"
#include "host/scene/Node.h"
#include "tests/support/RunTest.h"

#include "tests/support/AllocationCount.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

class ParticleSystemTest : public RunTest
{
protected:
    ParticleSystemTest()
    {
        system.playsWhenEnabled = false;
        node.SetActive(true);
        system.duration = 1;
        system.isLooping = false;
        system.lifetime = {0.5f, 0.5f};
    }

    /// How many particles there are after each tenth of a second.
    std::vector<size_t> Counts(int count)
    {
        std::vector<size_t> counts;
        for (int i = 0; i < count; ++i) {
            Host::Step(0.1);
            counts.push_back(system.Count());
        }
        return counts;
    }
    const std::vector<Particle>& Shown() const { return node.Get<ParticleRenderer>()->particles; }

    static Node& MakeInactive()
    {
        Node& made = Node::Create("effect");
        made.SetActive(false);
        return made;
    }
    Node& node = MakeInactive();
    ParticleSystem& system = node.Add<ParticleSystem>();
};

TEST_F(ParticleSystemTest, PlaysOnceAndFinishes)
{
    EXPECT_EQ(Counts(1), std::vector<size_t>{0});
    EXPECT_TRUE(system.HasStopped());
    system.burst = 3;
    system.Play();
    EXPECT_FALSE(system.HasStopped());
    EXPECT_EQ(Counts(7), (std::vector<size_t>{4, 5, 6, 7, 8, 5, 5}));
    system.Play(); // goes on
    Counts(4);
    EXPECT_FALSE(system.HasStopped());
    EXPECT_EQ(Counts(5).back(), 0u);
    EXPECT_TRUE(system.HasStopped());
    system.Play();
    EXPECT_EQ(Counts(1), std::vector<size_t>{4});
}

TEST_F(ParticleSystemTest, LoopsUntilItIsStopped)
{
    Node& child = Node::Create("child", &node);
    ParticleSystem& inner = child.Add<ParticleSystem>();
    system.isLooping = true;
    system.burst = 5;
    system.speed = 2;
    system.Play();
    EXPECT_EQ(Counts(10), (std::vector<size_t>{7, 9, 11, 6, 6, 11, 11, 11, 6, 6}));
    system.Stop();
    EXPECT_GT(system.Count(), 0u);
    EXPECT_EQ(Counts(3).back(), 0u);
    Counts(10);
    EXPECT_TRUE(system.HasStopped());
    EXPECT_TRUE(inner.HasStopped());

    system.playsWhenEnabled = true;
    node.SetActive(false);
    node.SetActive(true);
    EXPECT_GT(Counts(1).back(), 0u);
    system.Clear();
    node.SetActive(false);
    EXPECT_TRUE(system.HasStopped());
}

TEST_F(ParticleSystemTest, FliesFromItsNode)
{
    system.rate = 0;
    system.burst = 1;
    system.startSpeed = {2, 2};
    system.acceleration = {0, -10, 0};
    system.size = {1, 1};
    system.endSize = 0;
    system.endColor = {1, 0, 1, 0};
    for (const bool usesWorldSpace : {false, true}) {
        system.usesWorldSpace = usesWorldSpace;
        node.SetLocalPosition({1, 0, 0});
        node.SetLocalScale({2, 2, 2});
        system.Play();
        Host::Step(0);
        node.SetLocalPosition({5, 0, 0});
        Host::Step(0.1);
        ASSERT_EQ(Shown().size(), 1u);
        const Particle& particle = Shown()[0];
        const float height = usesWorldSpace ? 0.3f : 0.2f; // a local fall is scaled like everything
        EXPECT_LT(Distance(particle.position, {usesWorldSpace ? 1.0f : 5.0f, height, 0}), 1e-4);
        EXPECT_FLOAT_EQ(particle.size, 1.6f);
        EXPECT_FLOAT_EQ(particle.color.g, 0.8f);
        system.Clear();
        Host::Step(1);
        EXPECT_TRUE(Shown().empty());
    }
}

TEST_F(ParticleSystemTest, AllocatesNothing)
{
    system.isLooping = true;
    system.rate = 300;
    system.Play();
    Counts(20);
    const size_t before = AllocationCount();
    for (int i = 0; i < 100; ++i)
        Host::Step(0.1);
    EXPECT_EQ(AllocationCount(), before);
}

TEST(ParticleSheet, AParticleRunsThroughItsFramesFromTheTopLeft)
{
    ParticleSystem& system = Node::Create("effect").Add<ParticleSystem>();
    system.rate = 0;
    system.burst = 1;
    system.sheet = {2, 2};
    system.frames = {1, 2};
    const std::vector<Particle>& shown = system.Owner().Get<ParticleRenderer>()->particles;
    Host::Step(0.1);
    EXPECT_EQ(shown.at(0).uv, (Rect{0.5f, 0.5f, 0.5f, 0.5f}));
    Host::Step(0.6);
    EXPECT_EQ(shown.at(0).uv, (Rect{0, 0, 0.5f, 0.5f}));
}

} // namespace
} // namespace zolt::host
