#include "host/controls/Button.h"
#include "host/controls/Slider.h"
#include "host/controls/Toggle.h"
#include "host/ui/EventSystem.h"
#include "host/ui/Image.h"

#include "host/scene/Scene.h"
#include "host/ui/QuickButtons.h"
#include "tests/host/UiScreen.h"

namespace zolt::host {
namespace {

using ControlsTest = UiScreen;

TEST_F(ControlsTest, AButtonClicksWhileItIsInteractable)
{
    Node& node = AddBox("button", canvas);
    Button& button = node.Add<Button>();
    int clicks = 0;
    button.onClick.Add([&] { ++clicks; });
    Press({500, 250});
    EXPECT_EQ(node.Get<Graphic>()->tint, button.pressedTint);
    Release({500, 250});
    EXPECT_EQ(node.Get<Graphic>()->tint, Color());
    EXPECT_EQ(clicks, 1);
    EventSystem::Select(&node);
    PressKey(Key::Return);
    EXPECT_EQ(clicks, 2);

    button.SetInteractable(false);
    EXPECT_EQ(node.Get<Graphic>()->tint, button.disabledTint);
    Tap(node);
    EventSystem::Select(&node);
    PressKey(Key::Return);
    EXPECT_EQ(clicks, 2);

    const Node& closed = Load("node Closed { Button { interactable = false } Image {} }");
    EXPECT_EQ(closed.Get<Graphic>()->tint, button.disabledTint);
}

TEST_F(ControlsTest, DirectionKeysLeadToTheNearestControl)
{
    for (const auto& [name, place] :
         {std::pair{"middle", Vector2{}}, {"right", {150, 40}}, {"farRight", {350, 0}}, {"up", {20, 150}}})
        AddBox(name, canvas, place).Add<Button>();
    canvas.Find("up")->Get<Button>()->SetInteractable(false);
    EventSystem::Select(canvas.Find("middle"));
    Host::Step(0);
    PressKey(Key::Up);
    EXPECT_EQ(EventSystem::Selected()->Name(), "right"); // a little further up
    PressKey(Key::Right);
    EXPECT_EQ(EventSystem::Selected()->Name(), "farRight");
    PressKey(Key::Right);
    EXPECT_EQ(EventSystem::Selected()->Name(), "farRight");
}

TEST_F(ControlsTest, OfAGroupOneToggleIsOn)
{
    Node& tabs = Load(R"(node Tabs { RectTransform {} ToggleGroup {}
        node A { RectTransform { anchoredPosition = -100 0 } Graphic {} Toggle { group = ., isOn = true, mark = A/Mark }
                 node Mark { RectTransform {} Image { touchable = false } } }
        node B { RectTransform { anchoredPosition = 100 0 } Graphic {} Toggle { group = . } }
    })");
    Toggle& a = *tabs.Find("A")->Get<Toggle>();
    Toggle& b = *tabs.Find("B")->Get<Toggle>();
    std::string seen;
    a.onValueChanged.Add([&](bool on) { seen += on ? "A " : "a "; });
    b.onValueChanged.Add([&](bool on) { seen += on ? "B " : "b "; });
    EXPECT_TRUE(IsVisible(*tabs.Find("A/Mark")));

    Tap(b.Owner());
    EXPECT_EQ(seen, "a B ");
    EXPECT_FALSE(IsVisible(*tabs.Find("A/Mark")));
    Tap(b.Owner()); // the one that is on stays on
    EXPECT_EQ(seen, "a B ");
    EXPECT_EQ(tabs.Get<ToggleGroup>()->Active(), &b);
    a.Set(true, false);
    EXPECT_FALSE(b.IsOn());
    EXPECT_EQ(seen, "a B ");

    tabs.Get<ToggleGroup>()->allowsNone = true;
    Tap(a.Owner());
    EXPECT_EQ(tabs.Get<ToggleGroup>()->Active(), nullptr);
}

class SliderTest : public UiScreen
{
protected:
    Node& node = Load(R"(node Slider { RectTransform { sizeDelta = 200 20 } Graphic {}
        Slider { fill = Fill, handle = Handle, maxValue = 10 }
        node Fill { RectTransform { sizeDelta = 0 0 } Image {} }
        node Handle { RectTransform { sizeDelta = 20 0, pivot = 0 0.5 } Image {} }
    })");
    Slider& slider = *node.Get<Slider>();
};

TEST_F(SliderTest, FollowsAPressOnTheTrackAndADragOfTheHandle)
{
    std::vector<float> values;
    slider.onValueChanged.Add([&](float value) { values.push_back(value); });
    Press({450, 250}); // the track goes from 400 to 600
    EXPECT_EQ(slider.Value(), 2.5f);
    Release({450, 250});
    EXPECT_EQ(node.Find("Fill")->GetRect()->Size().x, 50);
    Press({455, 250}); // on the handle, beside the value's place
    EXPECT_EQ(slider.Value(), 2.5f);
    Move({457, 250}); // no threshold
    EXPECT_NEAR(slider.Value(), 2.6f, 1e-5);
    Move({900, 250});
    EXPECT_EQ(slider.Value(), 10);
    EXPECT_EQ(values.size(), 3u);
    EXPECT_EQ(node.Find("Handle")->GetRect()->ScreenBounds().x, 600);
}

TEST_F(SliderTest, RoundsAndCutsItsValue)
{
    slider.SetWholeNumbers(true);
    const std::pair<float, float> cases[] = {{2.5f, 2}, {3.5f, 4}, {-3, 0}, {99, 10}};
    for (const auto& [value, expected] : cases) {
        slider.SetValue(value);
        EXPECT_EQ(slider.Value(), expected) << value;
    }
    Tap(node); // at 5
    EventSystem::Select(&node);
    PressKey(Key::Left);
    EXPECT_EQ(slider.Value(), 4);
    slider.SetRange(3, 3);
    EXPECT_EQ(slider.Share(), 0);
    EXPECT_EQ(slider.Value(), 3);
}

using KeysTest = UiScreen;

TEST_F(KeysTest, KeysReachOnlyWhatAFingerCould)
{
    Node& root = Load(R"(node Root { fill = 0
        node A { Graphic { } Button { } }
        node Mute { at = Center 150 0, Canvas { } Graphic { } Button { } }
        node B { at = Center 300 0, Graphic { } Button { } }
        node Shade { fill = 0, active = false, Graphic { } } })");
    int clicks = 0;
    root.Find("B")->Get<Button>()->onClick.Add([&] { ++clicks; });
    Tap(*root.Find("B"));
    PressKey(Key::Return);
    EXPECT_EQ(std::exchange(clicks, 0), 1); // keys that walk must not press what was touched last
    EventSystem::Select(root.Find("A"));
    PressKey(Key::Right);
    PressKey(Key::Return);
    EXPECT_EQ(clicks, 1);

    root.Find("Shade")->SetActive(true);
    Host::Step(0);
    PressKey(Key::Return);
    PressKey(Key::Left);
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(EventSystem::Selected(), root.Find("B"));
}

using SliderPartsTest = UiScreen;

TEST_F(SliderPartsTest, ASliderIsNoPartOfItself)
{
    Node& slider = Load("node S { Slider { fill = ., handle = ., value = 0.5 } }");
    EXPECT_EQ(slider.GetRect()->Size(), (Vector2{100, 100}));
}

using QuickButtonsTest = UiScreen;

TEST_F(QuickButtonsTest, AreThereWhileTheyAreAskedFor)
{
    TestAssets store;
    store.files["UI/Kit/QuickButtons.node"] =
        "node Q { Canvas { } Raycaster { } node Column { VerticalLayoutGroup { } } }";
    store.files["UI/Kit/Button.node"] = "node B { Graphic { } Button { } node Text { Text { } } }";
    std::string clicked;
    std::string labels = "ab";
    Host::OnStage(Host::Stage::Layout, [&] {
        for (const char label : labels)
            if (QuickButtons::Show({&label, 1})) clicked += label;
    });
    Host::Step(0);
    const Node& second = Scenes::FindActive("Column")->Child(1);
    Tap(second);
    Host::Step(0);
    EXPECT_EQ(clicked, "b");
    labels = "a";
    Host::Step(0);
    EXPECT_FALSE(second.IsActive());
}

} // namespace
} // namespace zolt::host
