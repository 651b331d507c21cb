#include "host/controls/InputField.h"

#include "host/ui/Image.h"
#include "host/ui/TextGraphic.h"

#include "tests/host/UiScreen.h"

namespace zolt::host {
namespace {

/// Ten units for each byte.
struct Typeface : TextGraphic
{
    Rect CaretAt(size_t place) const override { return {10 * static_cast<float>(place), -5, 0, 10}; }
};

class InputFieldTest : public UiScreen
{
protected:
    InputFieldTest()
    {
        field.onEndEdit.Add([this](const std::string& text) {
            ended.push_back(text);
            endedWithReturn = Input::IsHeld(Key::Return);
        });
        field.onSubmit.Add([this](const std::string& text) { submitted = text; });
    }

    static void Type(const char* text)
    {
        Input::typed = text;
        Host::Step(0.02);
    }

    const bool isRegistered = (ComponentType::Register<Typeface>("Typeface"), true);
    Node& node = Load(R"(node Field { RectTransform {} Graphic {}
        InputField { text = "ab", characterLimit = 6, placeholder = Hint, textGraphic = Text, caret = Text/Caret }
        node Hint { RectTransform {} Image { touchable = false } }
        node Text { RectTransform {} Typeface { touchable = false }
            node Caret { RectTransform { sizeDelta = 2 0 } Image { touchable = false } } }
    })");
    InputField& field = *node.Get<InputField>();
    const Node& caret = *node.Find("Text/Caret");
    std::vector<std::string> ended;
    bool endedWithReturn = false;
    std::string submitted;
};

TEST_F(InputFieldTest, TakesWhatIsTypedWhileItHasTheFocus)
{
    Type("x");
    EXPECT_EQ(field.GetText(), "ab");
    Tap(node);
    EXPECT_TRUE(field.IsFocused() && Input::isTyping);
    Type("中");
    PressKey(Key::Left);
    PressKey(Key::Left);
    PressKey(Key::Delete);
    Type("c");
    EXPECT_EQ(field.GetText(), "ac中");
    EXPECT_EQ(field.CaretPosition(), 2);
    EXPECT_EQ(node.Find("Text")->Get<TextGraphic>()->GetText(), "ac中");
    EXPECT_EQ(caret.LocalPosition().x, 20);
    EXPECT_TRUE(IsVisible(caret));
    PressKey(Key::End);
    PressKey(Key::Backspace);
    EXPECT_EQ(field.GetText(), "ac");

    Input::PressKey(Key::Return);
    Host::Step(0.02);
    EXPECT_EQ(ended, std::vector<std::string>{"ac"});
    EXPECT_EQ(submitted, "ac");
    EXPECT_TRUE(endedWithReturn);
    EXPECT_FALSE(field.IsFocused() || Input::isTyping || IsVisible(caret));
}

TEST_F(InputFieldTest, CountsUtf16UnitsAndNeverSplitsACharacter)
{
    field.Focus();
    Type("😀😀😀"); // two units each; only two fit beside "ab"
    EXPECT_EQ(field.GetText(), "ab😀😀");
    EXPECT_EQ(field.CaretPosition(), 6);
    field.SetCharacterLimit(5);
    EXPECT_EQ(field.GetText(), "ab😀");
    PressKey(Key::Backspace);
    EXPECT_EQ(field.GetText(), "ab");
}

TEST_F(InputFieldTest, ALongTextMovesWithTheCaret)
{
    const Node& text = *node.Find("Text"); // as wide as ten letters, from -50 on
    field.SetCharacterLimit(0);
    field.Focus();
    Type("cdefgh");
    EXPECT_EQ(text.LocalPosition().x, -30);
    PressKey(Key::Left);
    EXPECT_EQ(text.LocalPosition().x, -30);
    PressKey(Key::Backspace);
    EXPECT_EQ(text.LocalPosition().x, -20);
    field.EndEdit();
    EXPECT_EQ(text.LocalPosition().x, 0);
}

TEST_F(InputFieldTest, EscapeBringsTheOldTextBackAndATapElsewhereKeepsTheNewOne)
{
    bool isHeardByOthers = false;
    Host::OnStage(Host::Stage::Layout, Handler<>([&] { isHeardByOthers |= Input::IsReleased(Key::Escape); }));
    field.Focus();
    Type("c");
    PressKey(Key::Escape);
    EXPECT_FALSE(isHeardByOthers);
    field.Focus();
    Type("d");
    Tap({5, 5});
    EXPECT_EQ(ended, (std::vector<std::string>{"ab", "abd"}));
}

TEST_F(InputFieldTest, GetsNoFocusWhenTheEndOfAnotherPreventsIt)
{
    InputField& other = *node.Clone(&canvas).Get<InputField>();
    const std::function<void()> ways[] = {
        [&] { other.Focus(); },
        [&] { field.SetInteractable(false); },
        [&] { node.SetActive(false); },
    };
    for (const auto& prevent : ways) {
        const Handler<std::string> onEnd([&](const std::string&) { prevent(); });
        field.SetInteractable(true);
        other.Focus();
        other.onEndEdit.Add(onEnd);
        field.Focus();
        other.onEndEdit.Remove(onEnd);
        EXPECT_FALSE(field.IsFocused());
        EXPECT_EQ(Input::isTyping, other.IsFocused());
    }
}

TEST_F(InputFieldTest, AHeldKeyCountsAgainAndTheHintShowsWithoutText)
{
    field.SetText("abcdef");
    EXPECT_FALSE(IsVisible(*node.Find("Hint")));
    field.Focus();
    Input::PressKey(Key::Backspace);
    Host::Step(0.02);
    EXPECT_EQ(field.GetText(), "abcde");
    for (int i = 0; i < 50; ++i)
        Host::Step(0.02);
    EXPECT_EQ(field.GetText(), "");
    EXPECT_TRUE(IsVisible(*node.Find("Hint")));
}

TEST_F(InputFieldTest, TheCaretGoesToATapAndTakesCompositionsAndPastes)
{
    Tap(node);
    Tap({512, 250});
    EXPECT_EQ(field.CaretPosition(), 1);

    Input::composition = "zhong";
    Host::Step(0);
    PressKey(Key::Backspace);
    EXPECT_EQ(field.textGraphic->GetText(), "azhongb");
    Input::composition.clear();
    Input::typed = "中";
    PressKey(Key::Return); // chooses the word
    EXPECT_TRUE(field.IsFocused());

    Input::Paste("1\r\n234");
    Host::Step(0);
    EXPECT_EQ(field.GetText(), "a中1 2b");

    Input::composition = "guo";
    Host::Step(0);
    Host::SetFocus(false); // drops the word
    Host::Step(0);
    PressKey(Key::Backspace);
    EXPECT_EQ(field.GetText(), "a中1 b");
}

} // namespace
} // namespace zolt::host
