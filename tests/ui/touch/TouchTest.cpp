#include "tests/host/UiScreen.h"
#include "ui/touch/GuideMask.h"
#include "ui/touch/UITouchTipsPanel.h"
#include "ui/touch/UITouchTrigger.h"
#include "ui/windows/UIConfig.h"

namespace zolt {
namespace {

constexpr Vector2 kMiddle{500, 250};

class TouchTest : public host::UiScreen
{
protected:
    TouchTest()
    {
        UIConfig& config = UIConfig::Instance();
        config.SkillButtonBasePressShowTipTime = 0.5f;
        config.SkillButtonCanelTipDragDistance = 20;
        config.SkillButtonBaseDoubleClickInterval = 5;
        trigger = &UITouchTrigger::AttachTo<UITouchItemBtnTrigger>(*button.GetRect());
        trigger->OnTrigger = Note("tip ");
        trigger->OnCancelTrigger = Note("cancel ");
    }

    std::function<void()> Note(const char* word)
    {
        return [this, word] { heard += word; };
    }
    template<class Argument>
    Handler<Argument&> Note(const char* word)
    {
        return [this, word](Argument&) { heard += word; };
    }
    std::string Heard() { return std::exchange(heard, {}); }
    static void Wait(double seconds) { host::Host::Step(seconds); }

    host::Node& button = AddBox("button", canvas);
    UITouchItemBtnTrigger* trigger;
    std::string heard;
};

TEST_F(TouchTest, ALongPressFiresOnceAndEndsOnce)
{
    Press(kMiddle);
    Move(kMiddle + Vector2{20, 0}); // not yet too far
    Wait(0.6);
    Wait(0.6);
    Release(kMiddle);
    EXPECT_EQ(Heard(), "tip cancel ");

    Press(kMiddle);
    Wait(0.6);
    Move(kMiddle + Vector2{21, 0});
    EXPECT_EQ(Heard(), "tip cancel ");
    Release(kMiddle);

    Press(kMiddle);
    Move(kMiddle + Vector2{21, 0});
    Move(kMiddle);
    Wait(0.6);
    Release(kMiddle);
    EXPECT_EQ(Heard(), "");
}

TEST_F(TouchTest, NoTipFiresAfterDeInit)
{
    Press(kMiddle);
    trigger->DeInit();
    Wait(0.6);
    EXPECT_EQ(Heard(), "");
}

TEST_F(TouchTest, TwoQuickClicksAreOneDoubleClickAndThenThereIsAPause)
{
    trigger->OnCheckCanDoubleClick = [] { return true; };
    trigger->OnDoubleClickAction = Note<host::Node>("!");
    for (const double pause : {0.0, 1.5, 0.5, 0.5, 0.5, 5.0, 0.5}) {
        Wait(pause);
        heard += ".";
        Tap(kMiddle);
    }
    EXPECT_EQ(Heard(), "...!....!");
}

TEST_F(TouchTest, ASwapThatFiresDuringADragBeginsBeforeItsFirstMove)
{
    trigger->OnTrigger = {};
    trigger->OnBeginDragActionSwap = Note<host::PointerEvent>("begin ");
    trigger->OnDragActionSwap = Note<host::PointerEvent>("drag ");
    trigger->OnEndDragActionSwap = Note<host::PointerEvent>("end ");
    Press(kMiddle);
    Move(kMiddle + Vector2{15, 0});
    Wait(0.6);
    Move(kMiddle + Vector2{200, 0});
    Release(kMiddle + Vector2{200, 0});
    EXPECT_EQ(Heard(), "begin drag end ");
}

TEST_F(TouchTest, AGuideMaskPassesOnOnlyWhatHitsItsTargetAndItsRelease)
{
    host::Node& target = AddBox("target", canvas, {200, 0});
    EventTriggerListener::Get(target).onClick = Note<host::Node>("target ");
    trigger->OnClickAction = Note<host::Node>("covered ");
    host::RectTransform& rect = host::RectTransform::Create("mask", &canvas);
    rect.SetSizeDelta({1000, 500});
    auto& mask = rect.Owner().Add<GuideMask>();
    mask.onTargetTouch.Add(Note("guide "));
    mask.SetTarget(target.GetRect());
    EXPECT_EQ(mask.Hole(), (Rect{150, -50, 100, 100}));

    Tap(button);
    Tap(target);
    EventTriggerListener::Get(target).EnableClickEvent(false);
    EventTriggerListener::Get(rect.Owner()); // takes drags too
    Press(kMiddle + Vector2{200, 0});
    Move(kMiddle + Vector2{215, 0});
    Release(kMiddle + Vector2{215, 0});
    EventTriggerListener::Get(target).onUp = Note<host::PointerEvent>("let go ");
    Press(kMiddle + Vector2{200, 0});
    Release(kMiddle);
    Press(kMiddle + Vector2{200, 0});
    mask.SetTarget(button.GetRect());
    Release(kMiddle);
    mask.SetTarget(target.GetRect());
    mask.IsRaycast = false;
    Tap(target);
    EXPECT_EQ(Heard(), "target guide guide let go let go ");
}

TEST_F(TouchTest, TheSpotlightClosesInPulsesAndGoes)
{
    host::Node& node = host::RectTransform::Create("mask", &canvas).Owner();
    host::RectTransform::Create("area", &node).Owner().Add<host::Image>();
    auto& mask = node.Add<UIGuideMask>();
    mask.Init();
    mask.Play(*AddBox("target", canvas, {200, 0}).GetRect(), 1, 1);
    EXPECT_FLOAT_EQ(mask.Hole().width, 800);
    Wait(0.71);
    EXPECT_NEAR(mask.Hole().x, 150, 1);
    Wait(9);
    EXPECT_TRUE(mask.Active());
    EXPECT_EQ(mask.GetColor().a, 0);
    Wait(1.1);
    EXPECT_FALSE(mask.Active());
}

TEST(TipPlaceTest, TheBubbleFacesTheMiddleAndStaysOnTheScreen)
{
    const std::tuple<Vector2, float, TipPlace> cases[] = {
        {{500, 250}, 100, {{550, 250}, {0, 0}}}, {{900, 400}, 100, {{850, 400}, {1, 1}}},
        {{100, 240}, 300, {{150, 200}, {0, 0}}}, {{100, 260}, 300, {{150, 300}, {0, 1}}},
        {{100, 260}, 600, {{150, 500}, {0, 1}}}, {{100, 100}, 600, {{150, -100}, {0, 0}}}};
    for (const auto& [trigger, height, place] : cases)
        EXPECT_EQ(PlaceTip(trigger, height, {1000, 500}), place) << trigger.y << " " << height;
}

} // namespace
} // namespace zolt
