#include "tests/app/match/skills/Player.h"

#include "controls/operates/RaceOperateMgr.h"
#include "controls/sticks/GameJoyUI.h"
#include "core/events/Raise.h"
#include "host/system/Device.h"
#include "host/window/DriverLeaks.h"
#include "host/window/Window.h"
#include "hud/minimap/UIMinimap.h"
#include "match/camera/FeGamera.h"
#include "tests/app/Seen.h"
#include "ui/touch/UITouchTipsPanel.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <numbers>

namespace zolt {
namespace {

TEST(SkillPanel, OneThumbWalksWhileTheOtherAimsCancelsAndCasts)
{
    Player player("U102");
    player.Learn({0});
    ASSERT_EQ(player.Level(0), 1);
    UISkillButton& arrow = player.Skill(0);

    const Vector2 stick = MiddleOf(*RaceUI<GameJoyUI>()->FindChild("BackStick"));
    const float startX = player.Hero().GetPosition().x;
    Input::PressPointer(kLeftThumb, stick);
    player.RunFrames(1);
    Input::MovePointer(kLeftThumb, stick + Vector2{-100, 0});
    EXPECT_FALSE(player.HurtsEnemy([&] {
        player.Drag(MiddleOf(arrow), player.Place("cancelSkillButton"));
        Input::MovePointer(kLeftThumb, stick);
    }));
    EXPECT_FALSE(arrow.IsCDMaskRun());
    EXPECT_LT(player.Hero().GetPosition().x, startX - 100);

    Input::MovePointer(kLeftThumb, stick + Vector2{100, 0});
    player.Press(MiddleOf(arrow));
    player.DragTo(MiddleOf(arrow) + Vector2{100, 15});
    EXPECT_TRUE(player.Panel().IsThisSkillButtonTriggerJoyStick(arrow));
    EXPECT_FALSE(player.Panel().FindChild("skillJoy/spellToSelfButton")->IsActive()) << "it's no heal";
    EXPECT_TRUE(player.RunUntil([&] { return player.Hero().GetPosition().x > startX - 80; }, 90));
    EXPECT_TRUE(player.HurtsEnemy([&] { player.Lift(); }));
    Input::ReleasePointer(kLeftThumb, stick);

    player.Tap(MiddleOf(arrow));
    EXPECT_EQ(player.refusals, std::vector{OperateTipConditionType::Skill_Btn_Base_Is_Cd_Run});
    EXPECT_NEAR(arrow.GetCurrentCdTime(), 7000, 900);
    EXPECT_TRUE(player.RunUntil([&] { return arrow.GetCurrentCdTime() < 100; }, 250));
    player.Press(MiddleOf(arrow)); // becomes ready under the thumb
    EXPECT_TRUE(player.RunUntil([&] { return !arrow.IsCDMaskRun(); }, 10));
    EXPECT_TRUE(arrow.View.cdOverEffect);
    player.RunFrames(6); // a slow tap
    player.Lift();
    EXPECT_TRUE(player.RunUntil([&] { return arrow.IsCDMaskRun(); }, 30));
    EXPECT_TRUE(player.HurtsEnemy([&] { player.Tap(player.Place("attackButton")); }));
    EXPECT_EQ(player.Errors(), "");
}

TEST(SkillPanel, TheBackKeyEndsAnAimUnderTheFinger)
{
    Player player("U102");
    player.Learn({0});
    const Vector2 arrow = MiddleOf(player.Skill(0));
    player.Press(arrow);
    player.DragTo(arrow + Vector2{100, 15});
    Input::PressKey(host::Key::Escape);
    player.RunFrames(1);
    Input::ReleaseKey(host::Key::Escape);
    player.RunFrames(2);
    EXPECT_FALSE(Sees("cancelSkillButton") || Sees("Notice"));
    player.DragTo(arrow + Vector2{100, 0});
    player.Lift();
    player.RunFrames(20);
    EXPECT_FALSE(player.Skill(0).IsCDMaskRun());
}

TEST(SkillPanel, ASkillAtTheScreensEdgeIsAimedFromWhereTheFingerWentDown)
{
    Player player("U105");
    const Vector2 skill = MiddleOf(player.Skill(13));
    const UIJoyStick& stick = *player.Panel().View()->SkillJoyStick;
    player.Press(skill);
    player.DragTo(skill + Vector2{0, 40});
    ASSERT_GT(MiddleOf(stick).y, skill.y + 30) << "it has been pushed onto the screen";
    EXPECT_NEAR(stick.Radians(), std::numbers::pi / 2, 0.01);
    EXPECT_NEAR(stick.Distance(), 40, 1);
}

TEST(SkillPanel, AHurriedDragIsAimedWhereItEnds)
{
    Player player("U103");
    player.Learn({2});
    const Vector2 freeze = MiddleOf(player.Skill(2));
    EXPECT_TRUE(player.HurtsEnemy([&] {
        Input::PressPointer(kRightThumb, freeze);
        Input::ReleasePointer(kRightThumb, freeze + Vector2{100, 0});
        player.RunFrames(8);
    }));
    const auto isNearlyReady = [&] { return player.Skill(2).GetCurrentCdTime() < 300; };
    EXPECT_TRUE(player.RunUntil(isNearlyReady, 450));
    EXPECT_TRUE(player.HurtsEnemy([&] {
        player.Press(freeze);
        player.DragTo(freeze + Vector2{100, 0});
        player.RunFrames(10); // the finger rests until the skill is ready
        player.Lift();
    }));
}

TEST(SkillPanel, ASkillAmongTheItemsIsCastWhenItBecomesReadyUnderTheFinger)
{
    Player player("U105");
    const UISkillButton& icicle = player.Skill(BHSP_SKILL_LIGHT_2);
    const Vector2 place = MiddleOf(icicle);
    player.Tap(place);
    for (const float way : {0.0f, 100.0f}) { // tapped, and aimed
        EXPECT_TRUE(player.RunUntil([&] { return icicle.GetCurrentCdTime() < 100 + 2 * way; }, 350));
        player.Press(place);
        if (way > 0) player.DragTo(place + Vector2{0, way});
        EXPECT_TRUE(player.RunUntil([&] { return !icicle.IsCDMaskRun(); }, 10));
        player.Lift();
        EXPECT_TRUE(icicle.IsCDMaskRun()) << way;
    }
}

TEST(SkillPanel, AFingerThatSlipsStillOpensTheMapOfASkill)
{
    Player player("U105");
    player.Learn({1});
    const Vector2 skill = MiddleOf(player.Skill(1));
    const UIMinimap& map = *RaceUI<UIMinimap>();
    player.Drag(skill, player.Place("cancelSkillButton"));
    EXPECT_EQ(map.GetMapMode(), UIMM_Small);
    for (const float way : {15.0f, 80.0f}) { // without the stick, and with it
        player.Drag(skill, skill + Vector2{0, way});
        EXPECT_EQ(map.GetMapMode(), UIMM_Cast) << way;
        player.Tap(skill);
        EXPECT_EQ(map.GetMapMode(), UIMM_Small) << way;
    }

    player.Press(skill);
    player.DragTo(skill + Vector2{0, 15});
    player.Race().SetCarryFlag(player.Hero().GetID(), BUCF_ISFORBIDSKILL);
    player.Lift();
    EXPECT_EQ(RaceOperateMgr::Instance().CurrentRaceOperate(), nullptr) << "refused, it has ended";
}

TEST(SkillPanel, AHealerWithoutFriendsHealsHimself)
{
    Player player("U104", "Duel");
    player.Learn({3});
    player.Tap(MiddleOf(player.Skill(3)));
    EXPECT_TRUE(player.Skill(3).IsCDMaskRun());
}

TEST(SkillPanel, AHealIsDraggedOntoOneselfOrBackToAFriend)
{
    Player player("U104");
    player.Learn({0});
    const Vector2 heal = MiddleOf(player.Skill(0));
    player.Press(heal);
    for (int turn = 0; turn < 2; ++turn) {
        player.DragTo(heal + Vector2{-100, 0});
        EXPECT_TRUE(player.Hero(1).Marks.IsSelected()) << turn;
        player.DragTo(player.Place("skillJoy/spellToSelfButton"));
        EXPECT_TRUE(player.Hero().Marks.IsSelected()) << turn;
    }
    player.Lift();
}

TEST(SkillPanel, ALockedAttackIsAimedOrCancelled)
{
    Player player("U102");
    GeDataMgr::Instance().Global.SetAttackLock(true);
    const Vector2 attack = player.Place("attackButton");
    player.Drag(attack, attack + Vector2{5, 70});
    EXPECT_EQ(player.Race().GetTargetUnitID(true), player.Hero(3).GetID());
    player.Drag(attack, player.Place("cancelSkillButton"));
    EXPECT_EQ(player.Race().GetTargetUnitID(true), 0);
    EXPECT_FALSE(player.Panel().View()->SkillJoyStick->IsShow);
    Input::PressPointer(kRightThumb, attack);
    Input::ReleasePointer(kRightThumb, attack + Vector2{5, 70}); // in a hurry
    player.RunFrames(2);
    EXPECT_EQ(player.Race().GetTargetUnitID(true), player.Hero(3).GetID());

    player.Learn({0});
    player.Press(MiddleOf(player.Skill(0)));
    player.DragTo(MiddleOf(player.Skill(0)) + Vector2{90, 0});
    const float aim = player.Panel().View()->SkillJoyStick->Radians();
    Input::PressPointer(kLeftThumb, attack);
    player.RunFrames(2);
    Input::MovePointer(kLeftThumb, attack + Vector2{0, 30});
    player.RunFrames(2);
    Input::ReleasePointer(kLeftThumb, attack + Vector2{0, 30});
    player.RunFrames(2);
    EXPECT_EQ(player.Panel().View()->SkillJoyStick->Radians(), aim) << "the other finger still aims";
    EXPECT_TRUE(host::IsVisible(*player.Panel().FindChild("cancelSkillButton")));
    EXPECT_EQ(player.Errors(), "");
}

TEST(SkillPanel, AnotherFingerThatLiftsDoesntCastWhatIsAimed)
{
    Player player("U103");
    player.Learn({0, 1});
    const Vector2 held = MiddleOf(player.Skill(1)), aimed = MiddleOf(player.Skill(0));
    Input::PressPointer(kLeftThumb, held);
    player.RunFrames(2);
    player.Press(aimed);
    player.DragTo(aimed + Vector2{0, 100});
    Input::ReleasePointer(kLeftThumb, held);
    player.RunFrames(8);
    EXPECT_FALSE(player.Skill(0).IsCDMaskRun());
    player.Lift();
    EXPECT_TRUE(player.Skill(0).IsCDMaskRun());
}

TEST(SkillPanel, TwoFingersThatUseTwoSkillsTogetherCastBoth)
{
    // The first finger taps, or aims after the second one has pressed.
    for (const float way : {0.0f, 100.0f}) {
        for (const bool liftsInOrder : {true, false}) {
            Player player("U102");
            player.Learn({0, 2});
            const UISkillButton &first = player.Skill(0), &second = player.Skill(2);
            const Vector2 tapped = MiddleOf(second);
            player.Press(MiddleOf(first));
            Input::PressPointer(kLeftThumb, tapped);
            player.RunFrames(2);
            if (way > 0) player.DragTo(MiddleOf(first) + Vector2{way, 0});
            if (liftsInOrder) player.Lift();
            Input::ReleasePointer(kLeftThumb, tapped);
            player.RunFrames(2);
            if (!liftsInOrder) player.Lift();
            player.RunFrames(40);
            EXPECT_TRUE(first.IsCDMaskRun()) << way << liftsInOrder;
            EXPECT_TRUE(second.IsCDMaskRun()) << way << liftsInOrder;
        }
    }
}

TEST(SkillPanel, ATapThatEndsWhileTheMapIsOpenForAnotherSkillKeepsItOpen)
{
    Player player("U105");
    player.Learn({1});
    const UISkillButton& icicle = player.Skill(BHSP_SKILL_LIGHT_2);
    player.Press(MiddleOf(icicle));
    player.TapAt(MiddleOf(player.Skill(1)));
    player.Lift();
    player.RunFrames(30);
    EXPECT_TRUE(icicle.IsCDMaskRun());
    EXPECT_EQ(RaceUI<UIMinimap>()->GetMapMode(), UIMM_Cast);
}

TEST(SkillPanel, ACastEndsWithItsMap)
{
    Player player("U105");
    player.Learn({1});
    const Vector2 skill = MiddleOf(player.Skill(1));
    const UIMinimap& map = *RaceUI<UIMinimap>();
    const auto isOver = [&map] {
        return map.GetMapMode() == UIMM_Small && !RaceOperateMgr::Instance().CurrentRaceOperate();
    };
    player.Tap(skill);
    ASSERT_EQ(map.GetMapMode(), UIMM_Cast);
    Raise(events::GotoSmallModel); // a window opens
    EXPECT_TRUE(isOver());

    player.Press(skill);
    player.TapAt(MiddleOf(*map.FindChild("Zoom"))); // the icons of the big map take touches
    player.Lift();
    ASSERT_EQ(map.GetMapMode(), UIMM_Cast);
    player.TapAt(MiddleOf(*map.Icons.FindIcon(player.Hero(1).GetID())));
    EXPECT_TRUE(isOver());
}

TEST(SkillPanel, ALostLinkClosesTheDescriptionUnderTwoFingers)
{
    Player player("U101");
    player.Learn({0});
    const Vector2 skill = MiddleOf(player.Skill(0));
    const auto& bubble = *RaceUI<UITouchTipsPanel>();
    player.RunScript(R"(
        local skills = UIManager.Instance:GetRaceUI("UISkillPanel").UISkillPanelView.UISkillSubPanel
        ends = 0
        skills:GetSkillButton(0).TouchTrigger.OnCancelTrigger = function()
            ends = ends + 1
            skills:SetSkillButtonNull(0)
        end)");
    player.Press(skill, 25);
    Input::PressPointer(kLeftThumb, skill);
    player.RunFrames(2);
    ASSERT_TRUE(bubble.IsVisible());
    ASSERT_TRUE(player.LoseLink());
    EXPECT_FALSE(bubble.IsVisible());
    player.RunScript("assert(ends == 1, ends)");
}

TEST(SkillPanel, ASecondFingerTakesOverAlsoFromASkillOfTheSameKind)
{
    struct Case
    {
        const char* hero;
        int held, tapped;
    };
    for (const Case& skills : {Case{"U102", 0, 3}, {"U105", 10, 12}}) {
        Player player(skills.hero);
        player.Learn({0, 3});
        const UISkillButton &held = player.Skill(skills.held), &tapped = player.Skill(skills.tapped);
        const Vector2 place = MiddleOf(held), aim = place + Vector2{0, 100};
        Input::PressPointer(kLeftThumb, place);
        player.RunFrames(2);
        Input::MovePointer(kLeftThumb, aim);
        player.RunFrames(2);
        player.Tap(MiddleOf(tapped));
        EXPECT_TRUE(tapped.IsCDMaskRun()) << skills.hero;
        Input::ReleasePointer(kLeftThumb, aim);
        player.RunFrames(8);
        EXPECT_FALSE(held.IsCDMaskRun()) << skills.hero;
    }
}

TEST(SkillPanel, AHeldSkillIsLetGoWhenTheOtherThumbTapsThePoints)
{
    Player player("U102");
    player.Learn({0});
    const host::Node& shown = player.Skill(0).Container->Owner();
    player.Press(MiddleOf(player.Skill(0)), 10);
    ASSERT_LT(shown.LocalScale().x, 1);
    player.TapAt(player.Place("AddSkillPointButton"));
    player.Lift();
    EXPECT_EQ(shown.LocalScale().x, 1);
    EXPECT_EQ(player.Level(0), 1);
    EXPECT_FALSE(player.Skill(0).IsCDMaskRun());

    player.TapAt(player.Place("AddSkillPointButton"));
    player.Press(MiddleOf(player.Skill(0)));
    for (int tap = 0; tap < 2; ++tap)
        player.TapAt(player.Place("AddSkillPointButton"));
    player.Lift();
    player.RunFrames(30);
    EXPECT_FALSE(player.Skill(0).IsCDMaskRun());
}

TEST(SkillPanel, AButtonIsReplacedUnderTheFinger)
{
    Player player("U102");
    player.Learn({0});
    player.Press(MiddleOf(player.Skill(0)));
    player.DragTo(MiddleOf(player.Skill(0)) + Vector2{80, 0});
    const Ref<UISkillButton> former = &player.Skill(0);

    Subscriptions replacing; // from inside the button's own handler
    replacing.Add(events::UI_Skill_Panel_Frequent_Click_Up, [&](AttackFromType, int) {
        player.Race().GetSkillInfo(0, -1).m_iOrgSkillId = 0;
        player.Race().SetSkillIDAt(0, String2ID("H101"), 0);
    });
    player.Lift();
    EXPECT_FALSE(former);
    EXPECT_FALSE(player.Panel().View()->SkillJoyStick->IsShow);
    EXPECT_EQ(player.Errors(), "");
}

TEST(SkillPanel, APressEndsWithoutACastWhenItsButtonIsHidden)
{
    Player player("U102");
    player.Learn({0, 1});
    const UISkillButton& arrow = player.Skill(0);
    const IndicatorObject& reach = IndicatorMgr::Instance().Get(E_RECT);
    player.Press(MiddleOf(arrow));
    player.DragTo(MiddleOf(arrow) + Vector2{90, 20});
    ASSERT_TRUE(player.Panel().View()->SkillJoyStick->IsShow && reach.visible());
    Raise(events::UI_Skill_Panel_Show, false);
    player.RunFrames(2);
    EXPECT_FALSE(player.Panel().View()->SkillJoyStick->IsShow || reach.visible());
    player.Lift();
    Raise(events::UI_Skill_Panel_Show, true);
    player.RunFrames(2);
    EXPECT_FALSE(arrow.IsCDMaskRun());
    EXPECT_TRUE(arrow.UiSkillButtonView.addPointSuccessEffect->HasStopped());
    EXPECT_EQ(RaceOperateMgr::Instance().CurrentRaceOperate(), nullptr);

    EXPECT_TRUE(player.HurtsEnemy([&] { player.Drag(MiddleOf(arrow), MiddleOf(arrow) + Vector2{90, 15}); }));
    ASSERT_TRUE(arrow.IsCDMaskRun());
    Raise(events::UI_Skill_Panel_Show, false);
    player.SkipSeconds(9);
    Raise(events::UI_Skill_Panel_Show, true);
    player.RunFrames(2);
    EXPECT_FALSE(arrow.IsCDMaskRun()) << "its cooldown went on unseen";
    EXPECT_EQ(player.Errors(), "");
}

TEST(SkillPanel, TheCameraReturnsToAHeroWhoFallsWhileThePlayerLooksElsewhere)
{
    for (const int slot : {1, 3}) { // looks on the map, and with the stick
        Player player("U105", "Boss");
        player.SkipSeconds(2); // learns by itself
        const Vector2 skill = MiddleOf(player.Skill(slot));
        const auto wayFromHero = [] {
            const Vector3 focus = FeGamera::Instance().GetFoucsPos2();
            return Distance({focus.x, focus.y}, Player::Hero().GetPosition());
        };
        if (slot == 1) {
            player.Tap(skill);
            player.Press(
                MiddleOf(need(RaceUI<UIMinimap>()->FindChild("JumpImage"), "map")) + Vector2{100, 100}, 20);
        } else {
            player.Press(skill);
            player.DragTo(skill + Vector2{-90, 90});
            player.RunFrames(30);
        }
        ASSERT_GT(wayFromHero(), 500) << slot;
        player.RunScript("SendGuanQiaCMD('fall', 0, 0)");
        ASSERT_TRUE(player.RunUntil([&] { return player.Hero().IsDead(); })) << slot;
        player.RunFrames(4);
        EXPECT_LT(wayFromHero(), 100) << slot;
    }
}

TEST(SkillPanel, TheCameraReturnsToAHeroWhoFallsDuringALookAtHisTarget)
{
    Player player("U101", "Practice\n"
                          "returns 60\n"
                          "at 1: window BWT_SPELL_CAST iSkillID=H104 iValue1=1 fValue1=2000 iRemoveTime=+60\n"
                          "at 3: kill @0 @2\n"
                          "      window BWT_SPELL_CAST iSkillID=H104 bRemove=1\n"
                          "at 6: window BWT_SPELL_CAST iSkillID=H104 bRemove=1");
    player.SkipSeconds(1);
    player.Tap(MiddleOf(Seen("SkillCastBar/ViewChange")));
    EXPECT_NEAR(FeGamera::Instance().GetFoucsPos().x, 2000, 10);
    ASSERT_TRUE(player.RunUntil([] { return Player::Hero().IsDead(); }));
    player.RunFrames(4);
    EXPECT_NEAR(FeGamera::Instance().GetFoucsPos().x, Player::Hero().GetX(), 10);

    player.Drag({640, 400}, {340, 400});
    const float chosen = FeGamera::Instance().GetFoucsPos().x;
    EXPECT_GT(Player::Hero().GetX() - chosen, 100);
    player.SkipSeconds(5);
    EXPECT_EQ(FeGamera::Instance().GetFoucsPos().x, chosen) << "no look has ended";
}

/// A mouse on the client's window, and the window's focus.
class Desktop
{
public:
    static void Send(uint32_t type, Vector2 place)
    {
        SDL_Event event{};
        event.type = type;
        (type == SDL_MOUSEMOTION ? event.motion.x : event.button.x) = toInt(place.x);
        (type == SDL_MOUSEMOTION ? event.motion.y : event.button.y) =
            toInt(static_cast<float>(host::thisDevice.screenHeight) - place.y);
        if (type != SDL_MOUSEMOTION) event.button.button = SDL_BUTTON_LEFT;
        SDL_PushEvent(&event);
    }
    static void LoseFocus()
    {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
        SDL_PushEvent(&event);
    }

private:
    const host::DriverLeaks m_ignored{};
    host::Window m_window{{.isHidden = true}};
};

TEST(SkillPanel, WhoLeavesTheWindowCastsNothing)
{
    Player player("U102", "Race");
    player.Learn({0});
    player.Buy("I402");
    const UISkillButton& arrow = player.Skill(0);
    const Desktop desktop;
    player.RunFrames(2);
    const struct
    {
        Vector2 pressed, aimed;
        bool isReleasedFirst; // as some systems do
    } cases[] = {
        {MiddleOf(arrow), {}, false},
        {MiddleOf(arrow), {90, 20}, false},
        {MiddleOf(arrow), {90, 20}, true},
        {MiddleOf(player.Item(0)), player.Place("itemChangePositionBtn") - MiddleOf(player.Item(0)), false}};
    for (const auto& [pressed, aimed, isReleasedFirst] : cases) {
        Desktop::Send(SDL_MOUSEBUTTONDOWN, pressed);
        player.RunFrames(2);
        Desktop::Send(SDL_MOUSEMOTION, pressed + aimed / 2);
        player.RunFrames(2);
        Desktop::Send(SDL_MOUSEMOTION, pressed + aimed);
        player.RunFrames(2);
        EXPECT_EQ(player.Panel().View()->SkillJoyStick->IsShow, aimed != Vector2());
        if (isReleasedFirst) Desktop::Send(SDL_MOUSEBUTTONUP, pressed + aimed);
        Desktop::LoseFocus();
        player.RunFrames(6);
        Desktop::Send(SDL_MOUSEBUTTONUP, pressed + aimed);
        player.RunFrames(6);
        EXPECT_FALSE(arrow.IsCDMaskRun() || player.Panel().View()->SkillJoyStick->IsShow ||
                     IsSwapItemState());
    }
    EXPECT_EQ(player.Errors(), "");
}

} // namespace
} // namespace zolt
