#include "host/ui/RectTransform.h"

#include "host/Host.h"
#include "host/scene/Template.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

class RectTransformTest : public RunTest
{
protected:
    static RectTransform& Make(const char* name, RectTransform* parent, Vector2 size)
    {
        RectTransform& rect = RectTransform::Create(name, parent ? &parent->Owner() : nullptr);
        rect.SetSizeDelta(size);
        return rect;
    }

    RectTransform& parent = Make("parent", nullptr, {200, 100});
    RectTransform& child = Make("child", &parent, {20, 10});
};

TEST_F(RectTransformTest, HangsBetweenItsAnchors)
{
    EXPECT_EQ(child.LocalRect(), (Rect{-10, -5, 20, 10}));
    EXPECT_EQ(child.Owner().LocalPosition(), Vector3());
    EXPECT_EQ(&child.Owner().Add<RectTransform>(), &child); // it stays the only one

    child.SetAnchorMin({0, 0.5f});
    child.SetAnchorMax({1, 0.5f}); // as wide as the parent, and 20 more
    EXPECT_EQ(child.LocalRect(), (Rect{-110, -5, 220, 10}));
    child.SetPivot({0, 1});
    EXPECT_EQ(child.LocalRect(), (Rect{0, -10, 220, 10}));
    EXPECT_EQ(child.Owner().LocalPosition(), (Vector3{-100, 0, 0}));

    parent.SetSizeDelta({300, 100});
    EXPECT_EQ(child.Size(), (Vector2{320, 10}));
    EXPECT_EQ(child.Owner().LocalPosition(), (Vector3{-150, 0, 0}));
}

TEST_F(RectTransformTest, OffsetsMoveTheirCornerAlone)
{
    child.SetPivot({0.25f, 0.5f});
    child.SetAnchoredPosition3D({5, 5, 7});
    const Vector2 upper = child.OffsetMax();
    child.SetOffsetMin({-50, -20});
    EXPECT_EQ(child.OffsetMin(), (Vector2{-50, -20}));
    EXPECT_EQ(child.OffsetMax(), upper);
    child.SetOffsetMax({50, 20});
    EXPECT_EQ(child.OffsetMin(), (Vector2{-50, -20}));
    EXPECT_EQ(child.Size(), (Vector2{100, 40}));
    EXPECT_EQ(child.AnchoredPosition3D(), (Vector3{-25, 0, 7}));
}

TEST_F(RectTransformTest, CopyingEveryPropertyInTurnGivesTheSameRectangle)
{
    RectTransform& other = Make("other", &parent, {1, 2});
    other.SetAnchorMin({0.1f, 0.2f});
    other.SetAnchorMax({0.5f, 0.9f});
    other.SetPivot({0.3f, 0.8f});
    other.SetAnchoredPosition3D({11, -7, 3});

    child.SetAnchorMax(other.AnchorMax());
    child.SetAnchorMin(other.AnchorMin());
    child.SetAnchoredPosition(other.AnchoredPosition());
    child.SetAnchoredPosition3D(other.AnchoredPosition3D());
    child.SetOffsetMax(other.OffsetMax());
    child.SetOffsetMin(other.OffsetMin());
    child.SetPivot(other.Pivot());
    child.SetSizeDelta(other.SizeDelta());
    EXPECT_EQ(child.SizeDelta(), other.SizeDelta());
    EXPECT_EQ(child.LocalRect(), other.LocalRect());
}

TEST_F(RectTransformTest, FollowsItsNodeAndItsParent)
{
    child.Owner().SetPosition({30, 40, 0});
    EXPECT_EQ(child.AnchoredPosition(), (Vector2{30, 40}));

    RectTransform& other = Make("other", nullptr, {1000, 1000});
    other.SetPivot({0, 0});
    child.Owner().SetParent(&other.Owner(), false);
    EXPECT_EQ(child.AnchoredPosition(), (Vector2{30, 40}));
    EXPECT_EQ(child.Owner().LocalPosition(), (Vector3{530, 540, 0}));
    child.Owner().SetParent(&parent.Owner());
    EXPECT_EQ(child.Owner().Position(), (Vector3{530, 540, 0}));
    EXPECT_EQ(child.AnchoredPosition(), (Vector2{530, 540}));
}

TEST_F(RectTransformTest, IsRightOnNodesOfATemplateThatNeverWereActive)
{
    const auto window = Template::Read(R"(node Window {
        RectTransform { sizeDelta = 400 300 }
        node Group { node Closed { active = false
            RectTransform { anchorMin = 0 0, anchorMax = 1 1, sizeDelta = 0 0 }
            node Button { RectTransform { anchorMin = 1 1, anchorMax = 1 1, anchoredPosition = -20 -10 } }
        } }
    })",
                                       "window.node");
    Node& copy = window->Root().Clone(&parent.Owner());
    Node& closed = need(copy.Find("Group/Closed"), "closed part");
    EXPECT_EQ(closed.GetRect()->Size(), Vector2()); // a node without a rectangle has no size
    closed.SetParent(&copy, false);
    EXPECT_EQ(closed.GetRect()->Size(), (Vector2{400, 300}));
    EXPECT_EQ(closed.Find("Button")->LocalPosition(), (Vector3{180, 140, 0}));
    EXPECT_EQ(window->Root().Clone({7, 8, 9}, {}, &parent.Owner()).Position(), (Vector3{7, 8, 9}));
}

TEST_F(RectTransformTest, ConvertsPointsAndBounds)
{
    parent.Owner().SetPosition({100, 100, 0});
    parent.Owner().SetLocalScale({2, 2, 2});
    child.Owner().SetDegrees({0, 0, 90});                                         // its width stands upright
    EXPECT_NEAR(Distance(child.WorldCorners()[0], Vector3{110, 80, 0}), 0, 1e-4); // its lower left
    EXPECT_TRUE(child.ContainsScreenPoint({100, 119.9f}));
    EXPECT_FALSE(child.ContainsScreenPoint({111, 100}));
    EXPECT_NEAR(Distance(child.ScreenToLocal({100, 120}).value(), Vector2{10, 0}), 0, 1e-4);

    const Bounds bounds = parent.BoundsOf(child);
    EXPECT_NEAR(bounds.extents.x, 5, 1e-4);
    EXPECT_NEAR(bounds.extents.y, 10, 1e-4);

    child.Owner().SetLocalScale({});
    EXPECT_FALSE(child.ScreenToLocal({100, 100}));
}

} // namespace
} // namespace zolt::host
