#include "host/Host.h"
#include "host/draw/MeshRenderer.h"
#include "host/draw/RibbonRenderer.h"
#include "host/draw/SpriteRenderer.h"
#include "host/scene/Node.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

class RendererTest : public RunTest
{
protected:
    Node& node = Node::Create("node");
};

TEST_F(RendererTest, AMaterialIsSharedUntilOneRendererChangesItsOwn)
{
    const auto shared = std::make_shared<Material>("Lit");
    shared->Set("_Brightness", 1.0f);
    MeshRenderer& renderer = node.Add<MeshRenderer>();
    renderer.SetMaterials({shared, shared});
    renderer.OwnMaterial(1)->Set("_Brightness", 2.0f);
    EXPECT_EQ(renderer.OwnMaterial(1), renderer.Materials()[1]);
    EXPECT_EQ(renderer.Materials()[0], shared);
    EXPECT_EQ(shared->Get<float>("_Brightness"), 1);
    EXPECT_EQ(renderer.Materials()[1]->Get<float>("_Brightness"), 2);

    // A copy of the renderer shares what the first one has, and changes a copy of that.
    MeshRenderer& copy = *node.Clone().Get<MeshRenderer>();
    copy.OwnMaterial(1)->Set("_Brightness", 3.0f);
    EXPECT_EQ(renderer.Materials()[1]->Get<float>("_Brightness"), 2);
    EXPECT_THROW(renderer.OwnMaterial(2), OutOfRange);
}

TEST_F(RendererTest, ASkinFollowsItsSkeletonAndMakesWhatThatLacks)
{
    const auto mesh = std::make_shared<Mesh>();
    const auto standingAt = [](Vector3 place) { return Matrix4::Place(place, {}, {1, 1, 1}).Inverse(); };
    mesh->bones = {{"Body", -1, standingAt({0, 1, 0})},
                   {"Hand", 0, standingAt({1, 2, 0})},
                   {"Weapon", 1, standingAt({1, 1, 0})}};
    Node& body = Node::Create("Body", &node);
    body.SetLocalPosition({0, 1, 0});
    Node& mounted = Node::Create("Mounted", &node); // a figure on whose hand something hangs too
    mounted.Add<SkinnedMeshRenderer>();
    Node::Create("Hand", &mounted);
    Node& part = Node::Create("Part", &node); // another skin of the same figure
    part.Add<SkinnedMeshRenderer>().skeleton = &node;
    const Node& weapon = Node::Create("Weapon", &part); // a template hangs something on it
    SkinnedMeshRenderer& skin = node.Add<SkinnedMeshRenderer>();
    skin.mesh = mesh;
    skin.FindBones();
    const Node* hand = body.Find("Hand");
    ASSERT_NE(hand, nullptr);
    EXPECT_EQ(hand->Position(), (Vector3{1, 2, 0}));
    EXPECT_NE(mounted.Find("Hand"), nullptr);
    EXPECT_EQ(weapon.Parent(), hand);
    EXPECT_EQ(weapon.Position(), (Vector3{1, 1, 0}));

    node.SetPosition({10, 0, 0});
    body.SetLocalPosition({0, 3, 0});
    EXPECT_EQ(skin.GetShape().bones[1].Point({1, 2, 0}), (Vector3{11, 4, 0}));

    Node& rider = Node::Create("Rider", &body);
    rider.SetAsFirstSibling();
    Node::Create("Weapon", &rider);
    const Node& copy = node.Clone();
    EXPECT_EQ(copy.Get<SkinnedMeshRenderer>()->Bones()[2].Get(), copy.Find("Body/Hand/Weapon"));
}

TEST_F(RendererTest, ATrailKeepsTheWayOfItsLastSeconds)
{
    TrailRenderer& trail = node.Add<TrailRenderer>();
    trail.lifetime = 1;
    for (int i = 0; i < 4; ++i) {
        node.SetPosition({static_cast<float>(i), 0, 0});
        Host::Step(0.4);
    }
    EXPECT_EQ(trail.PointCount(), 3u);
    EXPECT_EQ(trail.WorldBounds().Min().x, 1 - 0.5f);
    EXPECT_EQ(trail.GetShape().mesh->vertices.size(), 6u);
    Host::Step(2);
    EXPECT_EQ(trail.GetShape().mesh, nullptr);
}

TEST_F(RendererTest, ALineIsABandThroughItsPoints)
{
    LineRenderer& line = node.Add<LineRenderer>();
    line.startWidth = 2;
    line.endWidth = 4;
    line.SetPositions({{0, 0, 0}, {1, 0, 0}, {1, 0, 0}, {4, 0, 0}});
    Host::Step(0.03);
    const std::vector<MeshVertex>& vertices = line.GetShape().mesh->vertices;
    ASSERT_EQ(vertices.size(), 6u);
    EXPECT_EQ(vertices[3].uv, (Vector2{0.25f, 1}));
    EXPECT_EQ(vertices[3].uv2.x, 1.25f);
    EXPECT_EQ(line.GetShape().mesh->groups[0].size(), 12u);
    line.SetPositions({});
    Host::Step(0.03);
    EXPECT_EQ(line.GetShape().mesh, nullptr);
}

TEST_F(RendererTest, ASpriteStandsRoundItsPivot)
{
    const auto sprite = std::make_shared<Sprite>();
    sprite->texture = std::make_shared<Texture>(400, 400);
    sprite->rect = {100, 0, 200, 100};
    sprite->pivot = {0, 1};
    SpriteRenderer& renderer = node.Add<SpriteRenderer>();
    renderer.sprite = sprite;
    Host::Step(0.03);
    EXPECT_EQ(renderer.WorldBounds().Min(), (Vector3{0, -1, 0}));
    EXPECT_EQ(renderer.WorldBounds().Max(), (Vector3{2, 0, 0}));
    EXPECT_EQ(renderer.GetShape().mesh->vertices[2].uv, (Vector2{0.75f, 0.25f}));
}

} // namespace
} // namespace zolt::host
