#include "host/scene/Template.h"

#include "host/controls/Toggle.h"
#include "host/system/Device.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "host/ui/Shadow.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

struct TemplateTest : testing::Test
{
    TemplateTest()
    {
        store.files["UI/Kit/Theme.theme"] = "\xEF\xBB\xBF" // some editors begin so
                                            "$gold = \"#FF0000\"\n$loop = $loop\n"
                                            "style Label { Text { size = 20, color = $gold 0.5 } }";
        store.files["UI/Kit/Tab.node"] = R"(node Tab {
            Image { }, Toggle { mark = Mark }
            node Mark { Image { } }
            node Text : Label { Shadow { } }
            forward = Text text })";
    }

    Node& Make(std::string_view text) { return Template::Read(text, "f")->Root().Clone(); }

    TestAssets store;
};

TEST_F(TemplateTest, InstancesAreChangedAndKeepTheirOwnReferences)
{
    Node& root = Make(R"(node Root {
        node Mark { Image { } }
        node Tabs { ToggleGroup { } }
        node Tabs/Tab_[1..2] : Tab { group = .., text = "tab $i", node Mark { name = On }, node Note_$i }
        node Tabs/Tab_2 { Toggle { mark = Mark }, node Text { Text { size = 30 }, remove = Shadow } } })");
    Node& first = *root.Find("Tabs/Tab_1");
    Node& second = *root.Find("Tabs/Tab_2");
    EXPECT_EQ(first.Get<Toggle>()->mark, first.Find("On")->Get<Graphic>());
    EXPECT_EQ(second.Get<Toggle>()->mark, root.Find("Mark")->Get<Graphic>());
    first.Get<Toggle>()->SetOn(true);
    second.Get<Toggle>()->SetOn(true);
    EXPECT_FALSE(first.Get<Toggle>()->IsOn());

    const std::vector<Text*> texts = second.GetAllInChildren<Text>();
    ASSERT_EQ(texts.size(), 1u);
    EXPECT_EQ(texts[0]->GetText(), "tab 2");
    EXPECT_EQ(texts[0]->FontSize(), 30);
    EXPECT_EQ(texts[0]->GetColor(), (Color{1, 0, 0, 0.5f}));
    EXPECT_TRUE(first.GetInChildren<Shadow>());
    EXPECT_FALSE(second.GetInChildren<Shadow>());
    EXPECT_TRUE(second.Find("Note_2"));
}

TEST_F(TemplateTest, ItsRootCantBeDestroyed)
{
    const auto label = Template::Read("node A : Label", "f");
    EXPECT_THROW(label->Root().Destroy(), InvalidOperation);
    EXPECT_TRUE(label->Root().Clone().Get<Text>());
}

TEST_F(TemplateTest, TextsAreInTheLanguageOfTheDevice)
{
    for (const auto& [language, text] : {std::pair{Language::English, "Shop"}, {Language::Chinese, "商店"}}) {
        thisDevice.language = language;
        EXPECT_EQ(Make("node A : Label { text = 商店 | Shop }").Get<Text>()->GetText(), text);
    }
}

TEST_F(TemplateTest, ShortRectangles)
{
    const std::pair<std::string, Rect> cases[] = {
        {"at = TopRight 10 20 100 50", {290, 130, 100, 50}},
        {"size = 100 50, pivot = 0.5 0.5, at = TopRight 10 20", {290, 130, 100, 50}},
        {"at = Center 10 20 100 50", {160, 95, 100, 50}},
        {"at = Bottom 0 8 *-40 30", {20, 8, 360, 30}},
        {"at = Right 8 0 *-40 *", {32, 0, 360, 200}},
        {"fill = 1 2 3 4, pivot = 0 1", {1, 2, 396, 194}},
        {"fill = 10 20", {10, 20, 380, 160}},
        {"at = TopLeft 0 0 10 10, step = 20 30", {40, 130, 10, 10}},
    };
    for (const auto& [text, expected] : cases) {
        Node& root = Make("node Root { at = BottomLeft 0 0 400 200, node Group/Box[0..2] { " + text + " } }");
        EXPECT_EQ(root.Find("Group/Box2")->GetRect()->ScreenBounds(), expected) << text;
    }
}

TEST_F(TemplateTest, WhatHasNoEndIsAnError)
{
    std::string blocks;
    std::string path;
    for (int level = 0; level < 50'000; ++level) {
        blocks += "node A { ";
        path += "A/";
    }
    store.files["UI/Self.node"] = "node Self { node Inner : UI/Self }";
    const std::pair<std::string, const char*> cases[] = {
        {blocks, "f:1: blocks are nested too deeply"},
        {"node A { node " + path + "B }", "f:1: nested too deeply"},
        {"node A : UI/Self", "UI/Self.node:1: nested too deeply, or made of itself"},
        {"style S : S { }\nnode A : S", "f:1: nested too deeply, or made of itself"},
        {"node A { position = $loop }", "UI/Kit/Theme.theme:2: $loop is made of itself"},
        {"node A { node B[1..500] { node C[1..20] { node D[1..20] } } }", "f:1: too many nodes"},
        {"node A {\n node B : Tap }", "f:2: expected a style, a part of the kit or a template, found Tap"},
    };
    for (const auto& [text, message] : cases) {
        try {
            Template::Read(text, "f");
            ADD_FAILURE() << message;
        } catch (const FormatError& error) {
            EXPECT_STREQ(error.what(), message);
        }
    }
}

} // namespace
} // namespace zolt::host
