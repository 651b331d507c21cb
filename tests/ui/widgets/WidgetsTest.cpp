#include "host/draw/MeshRenderer.h"
#include "tests/host/UiScreen.h"
#include "tests/support/RecordingLogger.h"
#include "ui/UIComponents.h"
#include "ui/helpers/LayoutHelpers.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/text/ZoltText.h"
#include "ui/widgets/DropdownEx.h"
#include "ui/widgets/RadarChart.h"
#include "ui/widgets/Sliders.h"
#include "ui/widgets/Toggles.h"
#include "ui/widgets/UITiledTextureAnim.h"

namespace zolt {
namespace {

class WidgetsTest : public host::UiScreen
{
protected:
    WidgetsTest() { RegisterUIComponents(); }
};

TEST_F(WidgetsTest, OnlyTheFirstValueOfASliderIsDragged)
{
    host::Node& node = Load(R"(node S { RectTransform { sizeDelta = 200 20 } Graphic {}
        SliderEx { maxValue = 10, wholeNumbers = true, fill = A, fill2 = B }
        node A { RectTransform {} } node B { RectTransform {} } })");
    SliderEx& slider = *node.Get<SliderEx>();
    slider.SetValue2(2.5f);
    slider.SetDirection(SliderEx::Direction::RightToLeft);
    Tap(Vector2{420, 250});
    EXPECT_EQ(slider.Value(), 9);
    EXPECT_EQ(slider.Value2(), 2);
    EXPECT_FLOAT_EQ(node.Find("B")->GetRect()->AnchorMin().x, 0.8f);
}

TEST_F(WidgetsTest, AGroupSharesItsSum)
{
    host::Node& node = Load(R"(node G { SliderGroup { maxSumValue = 10 }
        node A { ESlider { group = ., addBtn = Plus, step = 3 } } node B { ESlider { group = . } }
        node Plus { RectTransform {} Graphic {} Button {} } })");
    ESlider& a = *node.Find("A")->Get<ESlider>();
    ESlider& b = *node.Find("B")->Get<ESlider>();
    const host::Node& plus = *node.Find("Plus");
    node.Get<SliderGroup>()->onValueChanged.Add([&](float) { a.SetValue(a.Value()); });
    Tap(plus);
    EXPECT_EQ(std::pair(a.LimitValue(), b.LimitValue()), std::pair(7.0f, 7.0f));
    Tap(plus);
    EXPECT_EQ(std::pair(a.LimitValue(), b.LimitValue()), std::pair(10.0f, 4.0f));
    b.SetValue(9);
    EXPECT_EQ(b.Value(), 4);
    EXPECT_FALSE(plus.Get<host::Button>()->IsInteractable());
    b.SetEnabled(false);
    EXPECT_EQ(node.Get<SliderGroup>()->curFloatValue(), 6);
    b.SetEnabled(true);
    EXPECT_EQ(a.LimitValue(), 6);
}

TEST_F(WidgetsTest, AStepButtonIsOffWhereTheRoundedValueIsAtItsEnd)
{
    host::Node& node = Load(R"(node S { ESlider { maxValue = 10, wholeNumbers = true, addBtn = Plus }
        node Plus { RectTransform {} Graphic {} Button {} } })");
    ESlider& slider = *node.Get<ESlider>();
    const host::Button& plus = *node.Find("Plus")->Get<host::Button>();
    slider.SetValue(9.6f);
    EXPECT_FALSE(plus.IsInteractable());
    slider.SetLimitValue(7.3f);
    slider.SetValue(8);
    EXPECT_FALSE(plus.IsInteractable());
    slider.SetValue(6);
    EXPECT_TRUE(plus.IsInteractable());
}

TEST_F(WidgetsTest, AToggleTellsOfClicksThatItIgnores)
{
    host::Node& node = Load(R"(node T { RectTransform {} Graphic {} ToggleEx { ColorToggles = . }
        ColorPair { Target = ., OnColor = 1 0 0 } })");
    ToggleEx& toggle = *node.Get<ToggleEx>();
    int clicks = 0;
    toggle.onClick.Add([&] { ++clicks; });
    Tap(node);
    toggle.SetInteractable(false);
    Tap(node);
    EXPECT_EQ(clicks, 2);
    EXPECT_EQ(node.Get<host::Graphic>()->GetColor(), (Color{1, 0, 0, 1}));
}

TEST_F(WidgetsTest, ASwitchShowsOneImageAndTellsOfClicksOnly)
{
    host::Node& node = Load(R"(node T { RectTransform {} Graphic {} UIToggle {}
        node OnImg { RectTransform {} } node OffImg { RectTransform {} } })");
    UIToggle& toggle = *node.Get<UIToggle>();
    std::vector<bool> heard;
    toggle.Init();
    toggle.OnValueChanged = [&](bool isOn) { heard.push_back(isOn); };
    toggle.SetOn(true);
    Tap(node);
    EXPECT_EQ(heard, std::vector{false});
    EXPECT_TRUE(node.Find("OffImg")->IsActive() && !node.Find("OnImg")->IsActive());
}

TEST_F(WidgetsTest, TextsFollowTheirToggleInBothDirections)
{
    host::Node& node = Load(R"(node T { Toggle {} node A { Text {} } node B { Text {} }
        ToggleTextColorEx { toggle = ., SelectedTexts = A, UnSelectedTexts = B, SelectedColor = 1 0 0 } })");
    const auto greenOf = [&](const char* path) { return node.Find(path)->Get<host::Text>()->GetColor().g; };
    for (const bool isOn : {true, false}) {
        node.Get<host::Toggle>()->SetOn(isOn);
        EXPECT_EQ(std::pair(greenOf("A") == 0, greenOf("B") == 1), std::pair(isOn, isOn));
    }
}

TEST_F(WidgetsTest, ALabelWithAKeyShowsItsTemplatesTextWithoutTables)
{
    const RecordingLogger log;
    const host::Node& label = Load("node A { ZoltText { TmpText = stand-in, uiLangKey = 327762982200 } }");
    EXPECT_EQ(label.Get<ZoltText>()->GetText(), "stand-in");
    EXPECT_TRUE(log.lines.empty());
}

TEST_F(WidgetsTest, WhatWasSwitchedWhileHiddenHasItsColours)
{
    const Color red{1, 0, 0, 1}, white;
    for (const bool isOn : {true, false}) {
        host::Node& node = Load(Format(
            R"(node T { active = false, Graphic { color = {0} } ColorPair { Target = ., OnColor = 1 0 0 }
            ToggleEx { isOn = {1}, ColorToggles = . }
            node A { Text { color = {0} } } ToggleTextColorEx { toggle = ., SelectedTexts = A, SelectedColor = 1 0 0 } })",
            isOn ? "1 1 1" : "1 0 0", isOn ? "false" : "true"));
        ToggleEx& toggle = *node.Get<ToggleEx>();
        toggle.onValueChanged.Clear(); // as scripts do before they add their own listener
        toggle.SetOn(isOn);
        node.SetActive(true);
        EXPECT_EQ(node.Get<host::Graphic>()->GetColor(), isOn ? red : white);
        EXPECT_EQ(node.Find("A")->Get<host::Text>()->GetColor(), isOn ? red : white);
    }
}

TEST_F(WidgetsTest, AButtonThatIsHiddenByItsScaleStaysHidden)
{
    host::Node& node = Load("node B { RectTransform {} Graphic {} ScaleButton {} }");
    Press({500, 250});
    EXPECT_EQ(node.LocalScale().x, 1.25f);
    RectTransformEx::Hide(node.GetRect());
    Release({500, 250});
    host::Host::SetFocus(false);
    host::Host::Step(0.02);
    EXPECT_EQ(node.LocalScale().x, 0);
}

TEST_F(WidgetsTest, AMaskTellsTheMaterialsBelowItsEdges)
{
    const auto material = std::make_shared<host::Material>("Sparks");
    host::Host::Step(0); // fits the canvas to the screen
    const host::Node& mask = Load(R"(node M { RectTransform { sizeDelta = 200 100 } Graphic {} CommonMask {}
        node Sparks { MeshRenderer {} } })");
    mask.Find("Sparks")->Get<host::Renderer>()->SetSharedMaterial(material);
    host::Host::Step(0.02);
    for (const auto& [name, edge] :
         {std::pair{"_MinX", 400.0f}, {"_MinY", 200.0f}, {"_MaxX", 600.0f}, {"_MaxY", 300.0f}})
        EXPECT_EQ(material->Get<float>(name), edge) << name;
}

TEST_F(WidgetsTest, AContainerDestroysWhatItGivesUp)
{
    auto& container = AddBox("grid", canvas).Add<UIWidgetContainer>();
    const Ref<UIWidgetItem> item = &AddBox("item", canvas).Add<UIWidgetItem>();
    container.Add(*item);
    EXPECT_EQ(item->Owner().Parent(), &container.Owner());
    container.Remove(item.Get());
    container.Remove(item.Get());
    EXPECT_TRUE(!item && container.Items().empty());
}

TEST_F(WidgetsTest, ADropDownRepeatsItsChoiceAndBarsItemsBeyondItsLimit)
{
    host::Node& node = Load(R"(node D { RectTransform { sizeDelta = 100 20 } Graphic {}
        DropdownEx { listTemplate = List, limit = 2, alwaysCallback = true }
        node List { active = false, RectTransform { anchoredPosition = 0 -90 } VerticalLayoutGroup {}
            node Item { RectTransform { sizeDelta = 100 20 } Graphic {} Toggle {} } } })");
    DropdownEx& dropDown = *node.Get<DropdownEx>();
    dropDown.SetOptions({{"a"}, {"b"}, {"c"}});
    std::vector<int> chosen;
    dropDown.onValueChanged.Add([&](int value) {
        chosen.push_back(value);
        if (value == 0) dropDown.SetValue(2); // and so it stays
    });
    for (const size_t item : {1u, 2u, 3u}) {
        Tap(node);
        Tap(dropDown.List()->Child(item));
    }
    EXPECT_EQ(chosen, (std::vector{0, 2, 1}));
}

TEST_F(WidgetsTest, RadarValuesLieOnTheirAxes)
{
    auto& chart = host::RectTransform::Create("chart", &canvas).Owner().Add<SubRadarChart>();
    EXPECT_THROW(chart.SetRadarVertext(std::array{1.0f}, 100), FormatError);
    chart.SetRadarVertext(std::array{1.0f, 0.0f, 1.0f, 0.5f, 1.0f}, 100);
    chart.Rebuild();
    const Vector2 expected[] = {{0, 0}, {50, 68.82f}, {130.9f, 95.11f}, {50, 111.35f}, {-30.9f, 95.11f}};
    for (size_t i = 0; i < std::size(expected); ++i) {
        EXPECT_NEAR(chart.DrawnMesh().vertices.at(i).position.x + 50, expected[i].x, 0.01);
        EXPECT_NEAR(chart.DrawnMesh().vertices.at(i).position.y + 50, expected[i].y, 0.01);
    }

    auto& pentagon = host::RectTransform::Create("pentagon", &canvas).Owner().Add<RadarChart>();
    pentagon.subRadarChart = &chart;
    for (const float edges : {100.0f, 200.0f}) {
        pentagon.edges = edges;
        pentagon.RebuildSubRadar();
        pentagon.Rebuild();
        EXPECT_FLOAT_EQ(pentagon.DrawnMesh().vertices.at(5).position.x + 50, edges);
    }
}

TEST_F(WidgetsTest, ASheetLoopsOverItsRangeAndAnEmptyOneShowsNothing)
{
    const auto sheet = [&](const char* fields) -> host::RawImage& {
        return *Load(std::string("node A { RawImage {} UITiledTextureAnim { ") + fields + " } }")
                    .Get<host::RawImage>();
    };
    const host::RawImage& image = sheet("splitX = 4, splitY = 2, startFrameIdx = 4, endFrameIdx = 5");
    const host::RawImage& noColumns = sheet("splitY = 2, endFrameIdx = 5");
    const host::RawImage& noRange = sheet("splitX = 4, splitY = 2, startFrameIdx = 1");
    for (const float x : {0.0f, 0.25f, 0.0f}) {
        host::Host::Step(0.3);
        EXPECT_EQ(image.UvRect(), (Rect{x, 0.5f, 0.25f, 0.5f}));
    }
    EXPECT_FALSE(noColumns.IsEnabled() || noRange.IsEnabled());
}

} // namespace
} // namespace zolt
