#include "host/controls/RecycledList.h"
#include "host/controls/ScrollBar.h"
#include "host/ui/Image.h"
#include "host/ui/LayoutGroups.h"

#include "tests/host/UiScreen.h"

namespace zolt::host {
namespace {

/// A view of 100 by 100 in the middle of the screen over a content of 100 by 300.
class ScrollViewTest : public UiScreen
{
protected:
    float Scrolled() const { return content.AnchoredPosition().y; }
    static void Wait(int frames)
    {
        for (int i = 0; i < frames; ++i)
            Host::Step(0.02);
    }

    Node& node = Load(R"(node View { RectTransform {} Graphic {} Mask {}
        ScrollView { content = Content }
        node Content { RectTransform { anchorMin = 0.5 1, anchorMax = 0.5 1, pivot = 0.5 1, sizeDelta = 100 300 } }
    })");
    ScrollView& view = *node.Get<ScrollView>();
    RectTransform& content = *node.Find("Content")->GetRect();
};

TEST_F(ScrollViewTest, FollowsTheFingerAndRunsOn)
{
    EXPECT_EQ(view.Position(Axis::Vertical), 1);
    Press({500, 210});
    for (float y = 220; y <= 280; y += 10)
        Move({500, y});
    EXPECT_EQ(Scrolled(), 60); // from where the drag began, a threshold after the press
    Release({500, 280});
    Wait(5);
    EXPECT_GT(Scrolled(), 75);
    Wait(300);
    EXPECT_EQ(view.velocity, Vector2());
    EXPECT_LE(Scrolled(), 200);

    view.inertia = false;
    view.SetPosition(Axis::Vertical, 0.5f);
    EXPECT_FLOAT_EQ(Scrolled(), 100);
    Press({500, 210});
    Move({500, 220});
    Move({500, 250});
    Release({500, 250});
    Wait(5);
    EXPECT_FLOAT_EQ(Scrolled(), 130);
}

TEST_F(ScrollViewTest, ElasticComesBackAndClampedStops)
{
    int notices = 0;
    view.onValueChanged.Add([&](Vector2) { ++notices; });
    Press({500, 290});
    Move({500, 280});
    Move({500, 210});
    EXPECT_LT(Scrolled(), -20);
    EXPECT_GT(Scrolled(), -60); // it follows less and less
    Release({500, 210});
    Wait(100);
    EXPECT_NEAR(Scrolled(), 0, 0.01);
    notices = 0;
    Wait(10);
    EXPECT_EQ(notices, 0);

    view.movement = ScrollView::Movement::Clamped;
    Press({500, 290});
    Move({500, 280});
    Move({500, 210});
    EXPECT_NEAR(Scrolled(), 0, 1e-3);
    Move({560, 290}); // sideways there is nowhere to go
    EXPECT_NEAR(content.AnchoredPosition().x, 0, 1e-3);
}

TEST_F(ScrollViewTest, AWheelShowsWhatLiesWhereItIsTurned)
{
    content.SetSizeDelta({300, 300});
    Move({500, 250}, Input::kMouse);
    Input::scroll = {1, -1};
    Wait(1);
    EXPECT_EQ(content.AnchoredPosition(), Vector2(-40, 40));
    view.vertical = false;
    Input::scroll = {-1, 1}; // both move a horizontal list
    Wait(1);
    EXPECT_EQ(content.AnchoredPosition(), Vector2(40, 40));
}

TEST_F(ScrollViewTest, ABarShowsWhatIsInViewAndMovesIt)
{
    Node& track = Load(R"(node Bar { RectTransform { anchoredPosition = 100 0, sizeDelta = 10 90 } Graphic {}
        ScrollBar { handle = Handle }
        node Handle { RectTransform { sizeDelta = 0 0 } Image {} }
    })");
    track.Get<ScrollBar>()->view = &view;
    const RectTransform& handle = *track.Find("Handle")->GetRect();
    Wait(1);
    EXPECT_EQ(handle.ScreenBounds(), (Rect{595, 265, 10, 30}));
    Press({600, 280});
    EXPECT_NEAR(Scrolled(), 0, 1e-3); // it is held where it is
    Move({600, 265});
    EXPECT_NEAR(Scrolled(), 50, 1e-3);
    Release({600, 265});
    Press({600, 210}); // beside it
    EXPECT_NEAR(Scrolled(), 200, 1e-3);
}

/// 100 by 100 as well; row i is 10 high, but every fifth is 30 high.
class RecycledListTest : public UiScreen
{
protected:
    RecycledListTest()
    {
        list.fill = [this](Node& row, int index) {
            ++fills;
            row.SetName(std::to_string(index));
            row.Get<LayoutElement>()->SetPreferredSize({-1, index % 5 == 0 ? 30.0f : 10.0f});
        };
    }

    /// "first+count top..bottom": the rows in view, and where their outer edges lie below its top.
    std::string Rows() const
    {
        const Rect view = node.GetRect()->ScreenBounds();
        std::string names;
        float top = 1e9f, bottom = -1e9f;
        for (const auto& row : node.Find("Content")->Children()) {
            if (!row->IsActive()) continue;
            const Rect bounds = row->GetRect()->ScreenBounds();
            top = std::min(top, view.YMax() - bounds.YMax());
            bottom = std::max(bottom, view.YMax() - bounds.y);
        }
        return std::to_string(list.FirstVisible()) + "+" + std::to_string(list.VisibleCount()) + " " +
               std::to_string(std::lround(top)) + ".." + std::to_string(std::lround(bottom));
    }

    Node& node = Load(R"(node View { RectTransform {} Graphic {}
        RecycledList { content = Content, rowTemplate = Content/Row }
        node Content { RectTransform { sizeDelta = 100 100 }
            node Row { active = false, RectTransform { sizeDelta = 100 10 } LayoutElement {} SizeFitter { vertical = Preferred } }
        }
    })");
    RecycledList& list = *node.Get<RecycledList>();
    int fills = 0;
};

TEST_F(RecycledListTest, HasNodesForTheRowsInViewAlone)
{
    list.SetCount(1000);
    Host::Step(0.02);
    EXPECT_EQ(Rows(), "0+6 0..100"); // 30 10 10 10 10 30
    EXPECT_EQ(fills, 10);            // four more were made while all seemed 10 high
    Host::Step(0.02);
    EXPECT_EQ(fills, 10);

    Press({500, 210});
    Move({500, 220});
    Move({500, 260}); // two rows leave at the top
    EXPECT_EQ(Rows(), "2+8 0..100");
    EXPECT_LE(node.Find("Content")->ChildCount(), 12u);
}

TEST_F(RecycledListTest, MakesRowsAnewThatWereDestroyed)
{
    list.SetCount(1000);
    Host::Step(0.02);
    node.Find("Content")->Child(1).Destroy();
    Host::Step(0.02);
    list.Refill();
    EXPECT_EQ(Rows(), "0+6 0..100");
}

TEST_F(RecycledListTest, StaysInOrderWhenRowsEndWhileTheyAreFilled)
{
    const auto show = list.fill;
    list.fill = [&](Node& row, int index) {
        show(row, index);
        if (index == 2) row.Destroy();
    };
    list.SetCount(1000);
    Host::Step(0.02);
    EXPECT_EQ(Rows(), "0+6 0..100"); // the others keep their places

    list.fill = [&](Node& row, int index) {
        show(row, index);
        if (index == 4) list.SetCount(2);
    };
    list.Refill();
    EXPECT_EQ(Rows(), "0+2 0..40");
}

TEST_F(RecycledListTest, MeasuresRowsThatWereFilledWhileItWasHidden)
{
    node.SetActive(false);
    list.SetCount(1000);
    list.SetRowPosition(0);
    node.SetActive(true);
    Host::Step(0.02);
    EXPECT_EQ(Rows(), "0+6 0..100");
}

TEST_F(RecycledListTest, ShowsItsEndAndKeepsTheViewSteadyOnTheWayBack)
{
    list.SetCount(1000);
    list.ShowEnd();
    EXPECT_EQ(list.FirstVisible() + list.VisibleCount(), 1000);
    EXPECT_FLOAT_EQ(list.RowPosition(), 1);
    const std::string atEnd = Rows();
    EXPECT_EQ(atEnd.substr(atEnd.size() - 5), "..100");

    // Rows above turn out to be higher; what is seen moves with the finger all the same.
    Press({500, 290});
    Move({500, 270});
    const Node& seen = *node.Find("Content/993");
    const float before = seen.Position().y;
    Move({500, 220});
    EXPECT_NEAR(seen.Position().y, before - 50, 0.1);

    list.SetCount(3);
    Host::Step(0.02);
    Release({500, 220});
    for (int i = 0; i < 100; ++i)
        Host::Step(0.02);
    EXPECT_EQ(Rows(), "0+3 0..50");
    list.SetCount(0);
    Host::Step(0.02);
    EXPECT_EQ(list.VisibleCount(), 0);
}

} // namespace
} // namespace zolt::host
