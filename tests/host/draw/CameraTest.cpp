#include "host/draw/Camera.h"
#include "host/Host.h"
#include "host/draw/CullingGroup.h"
#include "host/draw/FrameDraws.h"
#include "host/draw/MeshRenderer.h"
#include "host/scene/Node.h"
#include "host/system/Device.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

/// A camera 10 in front of the middle of the world, on a screen of 800 by 400.
class CameraTest : public RunTest
{
protected:
    CameraTest()
    {
        thisDevice.screenWidth = 800;
        thisDevice.screenHeight = 400;
        camera.Owner().SetPosition({0, 0, -10});
        camera.fieldOfView = 90;
    }
    ~CameraTest() override { thisDevice = {}; }

    static MeshRenderer& AddBox(Vector3 position, int layer = Layers::kDefault)
    {
        MeshRenderer& box = Node::Create("box").Add<MeshRenderer>();
        box.mesh = std::make_shared<Mesh>();
        box.mesh->bounds.extents = {1, 1, 1};
        box.Owner().SetPosition(position);
        box.Owner().layer = layer;
        return box;
    }

    Camera& camera = Node::Create("camera").Add<Camera>();
};

void ExpectNear(Vector3 a, Vector3 b) { EXPECT_LT(Distance(a, b), 0.01f) << a.x << ' ' << a.y << ' ' << a.z; }

TEST_F(CameraTest, PointsOfTheWorldAndOfTheScreen)
{
    ExpectNear(camera.WorldToScreen({0, 0, 0}), {400, 200, 10});
    ExpectNear(camera.WorldToScreen({10, 10, 0}), {600, 400, 10});
    camera.Owner().SetDegrees({20, 30, 0});
    for (const bool isOrthographic : {false, true}) {
        camera.isOrthographic = isOrthographic;
        const Vector3 point{1, 2, 3};
        ExpectNear(camera.ScreenToWorld(camera.WorldToScreen(point)), point);
        const Vector3 seen = camera.WorldToScreen(point);
        const Ray ray = camera.ScreenToRay({seen.x, seen.y});
        ExpectNear(ray.At(Dot(point - ray.origin, ray.direction)), point);
    }
}

TEST_F(CameraTest, TheUiStandsInPixels)
{
    camera.showsUi = true;
    ExpectNear(camera.WorldToScreen({10, 20, 3}), {10, 20, 3});
    ExpectNear(camera.ScreenToWorld({30, 40, 0}), {30, 40, 0});
}

TEST_F(CameraTest, SeesWhatStandsInFrontOnItsLayers)
{
    camera.sees = LayerMask::Of({"Default"});
    const MeshRenderer& inFront = AddBox({0, 0, 0});
    const MeshRenderer& onTheEdge = AddBox({20.5f, 0, 0});
    const MeshRenderer& beside = AddBox({24, 0, 0});
    const MeshRenderer& behind = AddBox({0, 0, -20});
    const MeshRenderer& onAnotherLayer = AddBox({0, 0, 0}, Layers::kUi);
    Host::Step(0.03);
    EXPECT_TRUE(inFront.IsSeen() && onTheEdge.IsSeen());
    EXPECT_FALSE(beside.IsSeen() || behind.IsSeen() || onAnotherLayer.IsSeen());
    camera.SetEnabled(false);
    Host::Step(0.03);
    EXPECT_FALSE(inFront.IsSeen());
}

TEST_F(CameraTest, CullingGroupsTellWhatChanges)
{
    std::vector<std::pair<size_t, bool>> told;
    CullingGroup group;
    group.camera = &camera;
    group.spheres = {{{0, 0, 0}, 1}, {{0, 0, -12}, 1}};
    group.onChange = {[&](size_t sphere, bool isSeen) { told.emplace_back(sphere, isSeen); }};
    Host::Step(0.03);
    Host::Step(0.03);
    EXPECT_EQ(told, (std::vector<std::pair<size_t, bool>>{{0, true}}));
    camera.Owner().SetPosition({0, 0, -14});
    group.spheres[0].center.y = 100;
    Host::Step(0.03);
    EXPECT_EQ(told, (std::vector<std::pair<size_t, bool>>{{0, true}, {0, false}, {1, true}}));
}

TEST_F(CameraTest, TheMainOneIsMarkedAndDrawsOverTheOthers)
{
    EXPECT_EQ(Camera::Main(), nullptr);
    camera.isMain = true;
    EXPECT_EQ(Camera::Main(), &camera);
    auto& second = Node::Create("of a second scene").Add<Camera>();
    second.isMain = true;
    EXPECT_EQ(Camera::Main(), &second);
    second.depth = camera.depth - 1;
    EXPECT_EQ(Camera::Main(), &camera);
    second.Owner().SetActive(false);
    camera.Owner().SetActive(false);
    EXPECT_EQ(Camera::Main(), nullptr);
}

TEST_F(CameraTest, DrawsOfOneFrame)
{
    struct Drawer : Component
    {
        void OnFrame() override
        {
            const std::vector<Matrix4> places(3);
            FrameDraws::DrawInstances(std::make_shared<Mesh>(), 0, std::make_shared<Material>("a"), places);
            Camera::Main()->Render("b");
        }
    };
    camera.isMain = true;
    Drawer& drawer = Node::Create("drawer").Add<Drawer>();
    Host::Step(0.03);
    Host::Step(0.03);
    ASSERT_EQ(FrameDraws::Meshes().size(), 1u);
    EXPECT_EQ(FrameDraws::Meshes()[0].places.size(), 3u);
    ASSERT_EQ(FrameDraws::Pictures().size(), 1u);
    EXPECT_EQ(FrameDraws::Pictures()[0].shader, "b");
    drawer.SetEnabled(false);
    Host::Step(0.03);
    EXPECT_TRUE(FrameDraws::Meshes().empty() && FrameDraws::Pictures().empty());
}

} // namespace
} // namespace zolt::host
