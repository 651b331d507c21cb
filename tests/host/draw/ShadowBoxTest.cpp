#include "host/draw/ShadowBox.h"

#include "host/scene/Node.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

TEST(ShadowBox, FitsTheGroundInViewAndMovesByWholePixels)
{
    constexpr int kPixels = 1024;
    Camera& camera = Node::Create("camera").Add<Camera>();
    camera.fieldOfView = 38;
    camera.Owner().SetDegrees({52, 0, 0});
    const auto boxFrom = [&](float x) {
        camera.Owner().SetPosition({x, 17, -13});
        return FitShadowBox(camera, 60, Quaternion::FromDegrees({56, 48, 0}), kPixels).value();
    };
    const Frustum box(boxFrom(0));
    for (const Vector2 corner : {Vector2{0, 0}, Vector2{1, 0}, Vector2{0, 1}, Vector2{1, 1}}) {
        const Ray ray = camera.ScreenToRay(corner * camera.PictureSize());
        EXPECT_TRUE(box.Touches(Sphere{ray.At(-ray.origin.y / ray.direction.y), 0}));
    }
    EXPECT_FALSE(box.Touches(Sphere{{0, 0, 40}, 0}));
    const float moved = (boxFrom(0).Point({}).x - boxFrom(0.7f).Point({}).x) * kPixels / 2;
    EXPECT_GT(moved, 1);
    EXPECT_NEAR(moved, std::round(moved), 0.01f);
}

} // namespace
} // namespace zolt::host
