#include "host/ui/LayoutGroups.h"

#include "host/Host.h"
#include "host/scene/Template.h"
#include "host/ui/Image.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

/// Wants a height that depends on its width, as a text does.
struct Paragraph : UiComponent, LayoutSource
{
    LayoutSize WantedSize(Axis axis) const override
    {
        const float area = 4000;
        return axis == Axis::Horizontal ? LayoutSize{0, area} : LayoutSize{0, area / GetRect().Size().x};
    }
};

class LayoutTest : public RunTest
{
protected:
    LayoutTest() { ComponentType::Register<Paragraph>("Paragraph"); }

    static Node& Load(std::string_view text) { return Template::Read(text, "test.node")->Root().Clone(); }

    /// Where a rectangle lies in its parent, from the upper left corner.
    static Rect In(const Node& parent, const char* child)
    {
        const RectTransform& rect = *parent.Find(child)->GetRect();
        const Rect bounds = rect.ScreenBounds();
        const Rect room = parent.GetRect()->ScreenBounds();
        return {bounds.x - room.x, room.YMax() - bounds.YMax(), bounds.width, bounds.height};
    }
};

TEST_F(LayoutTest, StacksItemsAndFitsRoundThemAtOnce)
{
    Node& list = Load(R"(node List { RectTransform { sizeDelta = 100 0 }
        VerticalLayoutGroup { padding = 5 10 5 20, spacing = 2, controlsWidth = true, controlsHeight = true }
        SizeFitter { vertical = Preferred } Image {}
        node A { LayoutElement { preferredSize = 60 30 } RectTransform {} }
        node Off { active = false, RectTransform {} LayoutElement { preferredSize = 60 30 } }
        node Mark { RectTransform { sizeDelta = 7 7 } LayoutElement { ignoresLayout = true } }
        node Text { RectTransform {} Paragraph {} LayoutElement { flexibleSize = 1 0 } }
    })");
    RebuildLayout(*list.GetRect());
    EXPECT_EQ(In(list, "A"), (Rect{5, 20, 60, 30}));
    EXPECT_EQ(In(list, "Text"), (Rect{5, 52, 90, 4000 / 90.0f}));
    EXPECT_EQ(In(list, "Mark").Size(), (Vector2{7, 7}));
    EXPECT_FLOAT_EQ(list.GetRect()->Size().y, 20 + 30 + 2 + 4000 / 90.0f + 10);

    list.Find("A")->Get<LayoutElement>()->SetPreferredSize({60, 10});
    list.Find("Text")->SetActive(false);
    Host::Step(0);
    EXPECT_EQ(list.GetRect()->Size().y, 20 + 10 + 10);
    list.Find("Off")->SetActive(true);
    Host::Step(0);
    EXPECT_EQ(In(list, "Off"), (Rect{5, 32, 60, 30}));
    const std::vector<UiVertex>& background = list.Get<Image>()->DrawnMesh().vertices;
    EXPECT_EQ(background[2].position.y - background[0].position.y, list.GetRect()->Size().y);
    list.Find("Off")->SetAsFirstSibling();
    Host::Step(0);
    EXPECT_EQ(In(list, "A"), (Rect{5, 52, 60, 10}));
}

TEST_F(LayoutTest, RowsWithoutAWidthFillTheList)
{
    Node& list = Load(R"(node List { RectTransform { sizeDelta = 100 200 }
        VerticalLayoutGroup { padding = 5 0 5 0, controlsWidth = true }
        node Row { RectTransform { sizeDelta = 0 30 } }
    })");
    Host::Step(0);
    EXPECT_EQ(In(list, "Row"), (Rect{5, 0, 90, 30}));
}

TEST_F(LayoutTest, ARowSharesItsRoom)
{
    Node& row = Load(R"(node Row { RectTransform { sizeDelta = 300 50 }
        HorizontalLayoutGroup { spacing = 10, alignment = MiddleLeft, controlsWidth = true }
        node Icon { RectTransform { sizeDelta = 1 20 } LayoutElement { minSize = 40 0, preferredSize = 80 0 } }
        node Name { RectTransform { sizeDelta = 1 10 } LayoutElement { preferredSize = 100 0, flexibleSize = 1 0 } }
        node Score { RectTransform { sizeDelta = 1 10 } LayoutElement { flexibleSize = 3 0 } }
    })");
    Host::Step(0);
    EXPECT_EQ(In(row, "Icon"), (Rect{0, 15, 80, 20}));
    EXPECT_EQ(In(row, "Name"), (Rect{90, 20, 125, 10}));
    EXPECT_EQ(In(row, "Score"), (Rect{225, 20, 75, 10}));
    row.GetRect()->SetSize(Axis::Horizontal, 130); // half way from the smallest to what they prefer
    Host::Step(0);
    EXPECT_EQ(In(row, "Icon"), (Rect{0, 15, 60, 20}));
    EXPECT_EQ(In(row, "Name"), (Rect{70, 20, 50, 10}));
}

TEST_F(LayoutTest, AGridFillsItsRows)
{
    Node& grid = Load(R"(node Grid { RectTransform { sizeDelta = 100 0 }
        GridLayoutGroup { cellSize = 30 20, spacing = 5 5, padding = 0 5 0 10, alignment = UpperCenter }
        SizeFitter { vertical = Preferred }
        node A { RectTransform {} } node B { RectTransform {} } node C { RectTransform {} } node D { RectTransform {} }
    })");
    Host::Step(0);
    EXPECT_EQ(In(grid, "C"), (Rect{70, 10, 30, 20}));
    EXPECT_EQ(In(grid, "D"), (Rect{0, 35, 30, 20}));
    EXPECT_EQ(grid.GetRect()->Size(), (Vector2{100, 60}));
    grid.Get<GridLayoutGroup>()->SetColumns(1);
    Host::Step(0);
    EXPECT_EQ(In(grid, "D"), (Rect{35, 85, 30, 20}));
    EXPECT_EQ(grid.GetRect()->Size(), (Vector2{100, 110}));
}

TEST_F(LayoutTest, OnRequestAlsoBelowAnInactiveParent)
{
    Node& window = Load(R"(node Window { active = false
        node List { VerticalLayoutGroup { } SizeFitter { vertical = Preferred }
            node Row[1..3] { size = 100 30 }
            node Row2 { active = false } } })");
    RectTransform& list = *window.Find("List")->GetRect();
    RebuildLayout(list);
    EXPECT_EQ(list.Size().y, 60);
    EXPECT_EQ(In(list.Owner(), "Row3").y, 30);
}

TEST_F(LayoutTest, AGridMayHaveAnyNumberOfColumns)
{
    Node& grid = Load(R"(node Grid { GridLayoutGroup { columns = 2147483647, cellSize = 10 20 }
        SizeFitter { vertical = Preferred } node Cell[1..3] { size = 1 1 } })");
    RebuildLayout(*grid.GetRect());
    EXPECT_EQ(grid.GetRect()->Size().y, 20);
}

} // namespace
} // namespace zolt::host
