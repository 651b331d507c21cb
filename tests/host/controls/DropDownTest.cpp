#include "host/controls/DropDown.h"

#include "host/controls/Toggle.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"

#include "tests/host/UiScreen.h"

namespace zolt::host {
namespace {

class DropDownTest : public UiScreen
{
protected:
    DropDownTest()
    {
        dropDown.SetOptions({{"east", {}}, {"west", std::make_shared<Sprite>()}, {"north", {}}});
        dropDown.onValueChanged.Add([this](int value) { chosen.push_back(value); });
    }

    std::string Caption() const { return node.Find("Caption")->Get<Text>()->GetText(); }
    bool HasPicture() const { return node.Find("Picture")->Get<Image>()->IsEnabled(); }

    Node& node = Load(R"(node Server { RectTransform { sizeDelta = 100 20 } Graphic {}
        DropDown { captionText = Caption, captionImage = Picture, listTemplate = List }
        node Caption { RectTransform {} Text { touchable = false } }
        node Picture { Image { touchable = false } }
        node List { active = false
            RectTransform { sizeDelta = 100 0, anchoredPosition = 0 -60 }
            VerticalLayoutGroup {} SizeFitter { vertical = Preferred }
            node Item { RectTransform { sizeDelta = 100 20 } Graphic {} Toggle {}
                node Text { RectTransform {} Text { touchable = false } } }
        }
    })");
    DropDown& dropDown = *node.Get<DropDown>();
    std::vector<int> chosen;
};

TEST_F(DropDownTest, AnOptionIsChosenFromTheOpenList)
{
    EXPECT_EQ(Caption(), "east");
    EXPECT_FALSE(HasPicture());
    AddBox("cover", canvas, {0, -60}); // the list lies over it all the same
    Tap(node);
    ASSERT_NE(dropDown.List(), nullptr);
    ASSERT_EQ(dropDown.List()->ChildCount(), 4u); // the item's template is the first
    const Node& west = dropDown.List()->Child(2);
    EXPECT_EQ(west.GetInChildren<Text>()->GetText(), "west");
    EXPECT_TRUE(dropDown.List()->Child(1).Get<Toggle>()->IsOn());
    Tap(west);
    EXPECT_EQ(Caption(), "west");
    EXPECT_TRUE(HasPicture());
    EXPECT_EQ(chosen, std::vector<int>{1});
    EXPECT_EQ(dropDown.List(), nullptr);
}

TEST_F(DropDownTest, ATapElsewhereClosesTheListAndNothingElse)
{
    Node& other = AddBox("other", canvas, {300, 0});
    other.Add<Toggle>();
    Tap(node);
    Tap(other);
    EXPECT_EQ(dropDown.List(), nullptr);
    EXPECT_FALSE(other.Get<Toggle>()->IsOn());
    EXPECT_TRUE(chosen.empty());
    Tap(other);
    EXPECT_TRUE(other.Get<Toggle>()->IsOn());

    dropDown.SetValue(99);
    EXPECT_EQ(Caption(), "north");
    dropDown.SetOptions({{"only", {}}});
    EXPECT_EQ(Caption(), "only");
    dropDown.SetOptions({});
    EXPECT_EQ(Caption(), "");
}

} // namespace
} // namespace zolt::host
