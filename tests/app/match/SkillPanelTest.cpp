#include "base/text/Ids.h"
#include "controls/ControlsServices.h"
#include "controls/operates/RaceOperateMgr.h"
#include "controls/sticks/GameJoyUI.h"
#include "core/events/Raise.h"
#include "devtools/tour/Sight.h"
#include "feed/FeedServices.h"
#include "host/system/Device.h"
#include "host/window/DriverLeaks.h"
#include "host/window/Window.h"
#include "hud/HudServices.h"
#include "hud/minimap/UIMinimap.h"
#include "hud/skills/SkillCastBar.h"
#include "hud/skills/UIBuffPanel.h"
#include "hud/skills/UISkillDamage.h"
#include "hud/skills/UISkillMorphSelectPanel.h"
#include "hud/skills/UISkillPanel.h"
#include "match/camera/FeGamera.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/texts/TableTexts.h"
#include "tests/support/RunningMatch.h"
#include "ui/touch/UITouchTipsPanel.h"
#include "ui/windows/UIManager.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <numbers>

namespace zolt {
namespace {

using host::Input;

constexpr int kLeftThumb = 0, kRightThumb = 1;

using sight::MiddleOf;
Vector2 MiddleOf(const host::Component& component) { return MiddleOf(component.Owner()); }

/// A match that is played by touches alone. In "Practice" the enemy of seat 2 stands just east of the hero.
class Player : public RunningMatch
{
public:
    explicit Player(const char* hero, const char* setup = "Practice")
    {
        if (!Begin({.match = setup, .hero = hero})) throw std::runtime_error("no match: " + Errors());
        ControlsServices::Instance().addOperateTip = [this](OperateTipConditionType why, float) {
            refusals.push_back(why);
        };
        RunFrames(20);
    }

    static UISkillPanel& Panel() { return need(RaceUI<UISkillPanel>(), "skill panel"); }
    static UISkillButton& Skill(int slot)
    {
        return need(Panel().SubPanel().GetSkillButtonAt(slot), "skill button");
    }
    static UIItemButton& Item(int slot) { return need(Panel().SubPanel().ItemButtonAt(slot), "item button"); }
    static Vector2 Place(const char* child) { return MiddleOf(need(Panel().FindChild(child), child)); }
    static Vector2 SlotPlace(size_t slot)
    {
        return MiddleOf(*Panel().SubPanel().Slots().ItemSlotArray[slot]);
    }
    static int Level(int slot) { return Race().GetSkillLevelAt(slot, -1); }

    void Press(Vector2 place, int frames = 2)
    {
        Input::PressPointer(kRightThumb, m_thumb = place);
        RunFrames(frames);
    }
    void DragTo(Vector2 place)
    {
        for (const Vector2 step : {(m_thumb + place) / 2, place}) {
            Input::MovePointer(kRightThumb, m_thumb = step);
            RunFrames(2);
        }
    }
    void Lift()
    {
        Input::ReleasePointer(kRightThumb, m_thumb);
        RunFrames(8);
    }
    void Tap(Vector2 place) { Press(place), Lift(); }
    void Drag(Vector2 from, Vector2 to) { Press(from), DragTo(to), Lift(); }

    void Learn(std::initializer_list<int> slots)
    {
        Tap(Place("AddSkillPointButton"));
        for (const int slot : slots)
            Tap(MiddleOf(Skill(slot)));
        if (Panel().View()->UiAddSkillPointButton->Toggle) Tap(Place("AddSkillPointButton"));
    }
    void Buy(const char* item)
    {
        RunScript(Format("Match.Send(SeRaceCmdType.SRC_UNIT_DIRECTBUY_ITEM, 'I4', {0})", String2ID(item)));
        RunFrames(10);
    }
    template<class Deed>
    bool HurtsEnemy(Deed deed)
    {
        const float before = Hero(2).GetCurHp();
        deed();
        return RunUntil([before] { return Hero(2).GetCurHp() < before - 10; }, 45);
    }

    std::vector<OperateTipConditionType> refusals;

private:
    Vector2 m_thumb;
};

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

TEST(SkillPanel, ASilenceShowsOnEachButtonThatItStops)
{
    Player player("U105");
    player.Learn({0});
    player.Race().SetCarryFlag(player.Hero().GetID(), BUCF_ISFORBIDSKILL | BUCF_ISFORBIDITEM);
    for (const int slot : {BHSP_SKILL1, BHSP_SKILL_TP, BHSP_SKILL_LIGHT_1, BHSP_SKILL_LIGHT_2})
        EXPECT_TRUE(player.Skill(slot).View.IsForbid()) << slot;
}

TEST(SkillPanel, TheCameraReturnsToAHeroWhoFallsWhileThePlayerLooksElsewhere)
{
    for (const int slot : {1, 3}) { // looks on the map, and with the stick
        Player player("U105", "Boss");
        player.Learn({1, 3});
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

TEST(SkillPanel, PointsAreSpentByHandAndByThePlan)
{
    Player player("U101");
    const int points = player.Race().GetSkillPoint(-1);
    player.Tap(MiddleOf(player.Skill(0)));
    EXPECT_EQ(player.Level(0), 0);

    player.Tap(player.Place("AddSkillPointButton"));
    player.Drag(MiddleOf(player.Skill(0)), {640, 360}); // the finger leaves before it lifts
    player.Tap(MiddleOf(player.Skill(1)));
    player.Tap(player.Place("addHeroAttributeButton"));
    EXPECT_EQ((std::array{player.Level(0), player.Level(1), player.Level(4)}), (std::array{0, 1, 1}));
    EXPECT_FALSE(player.Skill(1).IsCDMaskRun());
    EXPECT_EQ(player.Panel().View()->UiAddSkillPointButton->Text->GetText(), std::to_string(points - 2));

    GeDataMgr::Instance().Global.SetSettingIsAutoAddSkillPoint(true);
    player.SkipSeconds(2);
    EXPECT_EQ(player.Race().GetSkillPoint(-1), points - 2); // the opening is the player's
    player.SkipSeconds(36);
    EXPECT_EQ(player.Race().GetSkillPoint(-1), 0);
    EXPECT_EQ(player.Level(3), 1);
    EXPECT_FALSE(player.Panel().View()->UiAddSkillPointButton->Active());
    EXPECT_EQ(player.Errors(), "");
}

TEST(SkillPanel, WhoSwitchesThePlanOnLearnsByIt)
{
    Player player("U101", "Race\nexperience 300");
    player.SkipSeconds(36);
    for (const char* button : {"UIMinimap/BtnSet", "Settings/AutoLearn"})
        player.Tap(MiddleOf(need(sight::Find(button), button)));
    player.RunFrames(30);
    EXPECT_EQ((std::array{player.Level(0), player.Level(1), player.Level(2)}), (std::array{1, 1, 1}));
}

TEST(SkillPanel, TheExclusiveItemOpensTheLastLevelOfTheUltimate)
{
    Player player("U101");
    GeRaceData& race = player.Race();
    race.GetRacePlayerData(0)->m_iControlHeroLevel = 25;
    race.GetSkillInfo(3, -1).m_iSkillLevel = 3;
    EXPECT_FALSE(player.Skill(3).CanLevelUp());
    race.SetItemInfoProperty(0, ITEM_ITEMPROPERTY_EXCLUSIVEITEM, 0);
    EXPECT_TRUE(player.Skill(3).CanLevelUp());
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
    for (const float way :
         {0.0f, 100.0f}) { // the first finger taps, or aims after the second one has pressed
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

TEST(SkillPanel, ARefusedPotionLeavesTheSkillsAlone)
{
    Player player("U102", "Race");
    player.Buy("I401");
    player.Learn({1});
    player.Race().SetSelfHP(1);
    player.Press(MiddleOf(player.Item(0)));
    player.Race().SetSelfHP(player.Race().GetSelfMaxHP()); // it isn't needed any more
    player.Lift();
    player.Tap(MiddleOf(player.Skill(1)));
    EXPECT_TRUE(player.Skill(1).IsCDMaskRun());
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

TEST(SkillPanel, ALongPressExplainsASkill)
{
    Player player("U101");
    player.Learn({0});
    const auto& bubble = *RaceUI<UITouchTipsPanel>();
    player.Press(MiddleOf(player.Skill(0)), 25);
    EXPECT_TRUE(bubble.IsVisible());
    player.DragTo(player.Place("cancelSkillButton"));
    EXPECT_FALSE(bubble.IsVisible());
    player.Lift();
    player.Tap(MiddleOf(player.Skill(0)));
    EXPECT_TRUE(player.RunUntil([&] { return player.Skill(0).GetCurrentCdTime() < 500; }, 300));
    player.Press(MiddleOf(player.Skill(0)), 25);
    player.Lift();
    EXPECT_FALSE(player.Skill(0).IsCDMaskRun()) << "it became ready while the player read";

    player.Race().SetUnlockSkin(0, 1 << 1); // told after the button was made
    player.RunScript(R"(
        local skills = UIManager.Instance:GetRaceUI("UISkillPanel").UISkillPanelView.UISkillSubPanel
        local button = skills:GetSkillButton(0)
        local function has(text, part) assert(text:find(part, 1, true), text) end
        has(button:GenerateTouchTipData(false), "皮肤技能")
        has(button:GenerateTouchTipData(false), "[CD] <color=#ffcc00>9</color> → <color=#ffcc00>8.5</color>      [MP] ")
        has(button:GenerateTouchTipData(false), "#03EF01FF>【等级1】")
        has(button:GenerateTouchTipData(true), "#03EF01FF>【等级2】")
        has(UISkillButtonUtility.GenerateTouchTipData(3, button.InitSkillID, 4), "#E46C0AFF>【等级4】")
        has(UISkillButtonUtility.GenerateTouchTipData(0, button.InitSkillID, 0), "[CD] <color=#ffcc00>9</color>      [MP] ")
        assert(not UISkillButtonUtility.GenerateTouchTipData(0, button.InitSkillID, 9):find("[CD]", 1, true))
        assert(skills:GetSkillButton(4) == nil and skills:GetSkillButton(-1) == nil and not UISkillSubPanel.IsSwapItemState)
        local found, item = skills:TryGetItemButton(1)
        assert(not found and item == nil)
        button.SkillTableTempLevel = 2
        assert(button:GetValueBySkillTableTempLevel("ValueA") == button:GetValueByLevel("ValueA", 2))
        assert(button.UISkillButtonId.DataArrayIndex == 0 and skills.UiSkillSubPanelView:Get7Or8UIItemSlot())
        assert(button.UiSkillButtonBaseView.CdMaskPile.IsCdRun == false)
        button:SetJoyStick(nil)
        skills:SetSkillButtonNull(0)
        assert(not pcall(function() return button:CanLevelUp() end))
    )");
    EXPECT_EQ(player.Errors(), "");
}

TEST(SkillPanel, ItemsAreUsedAndChangePlaces)
{
    Player player("U102", "Race");
    player.Buy("I401");
    player.Buy("I402");
    player.Buy("I501");
    player.Buy("I101");
    EXPECT_EQ(player.Panel().SubPanel().ItemButtonAt(2), nullptr); // it only works by being carried
    UIItemButton &health = player.Item(0), &mana = player.Item(1);
    player.Tap(MiddleOf(health));
    EXPECT_EQ(player.refusals, std::vector{OperateTipConditionType::Skill_Btn_HP_Full});

    player.Press(MiddleOf(health), 45); // held, it moves once
    player.DragTo(MiddleOf(mana));
    player.Lift();
    EXPECT_FALSE(IsSwapItemState());
    EXPECT_EQ(MiddleOf(health), player.SlotPlace(1));
    EXPECT_EQ(MiddleOf(mana), player.SlotPlace(0));

    player.Drag(MiddleOf(mana), player.Place("itemChangePositionBtn")); // aimed there, all move until it ends
    player.Drag(MiddleOf(mana), player.SlotPlace(4));
    player.Drag(MiddleOf(health), {400, 500});
    player.Tap(MiddleOf(player.Item(3)));
    EXPECT_FALSE(player.Item(3).IsCDMaskRun()) << "the hero doesn't leave for home";
    EXPECT_TRUE(IsSwapItemState());
    EXPECT_EQ(MiddleOf(mana), player.SlotPlace(4));
    EXPECT_EQ(MiddleOf(health), player.SlotPlace(1));
    player.Tap(player.Place("itemCancelChangePositionBtn"));
    EXPECT_FALSE(IsSwapItemState());

    player.Learn({1});
    player.Tap(MiddleOf(player.Skill(1)));
    player.Tap(MiddleOf(mana));
    EXPECT_EQ(player.Panel().SubPanel().ItemButtonAt(1), nullptr); // drunk
    player.Buy("I402");
    EXPECT_EQ(MiddleOf(player.Item(1)), player.SlotPlace(4));

    Raise(events::UI_SetSkillButtonWhenRelink);
    EXPECT_EQ(player.Panel().SubPanel().Slots().GetUIItemSlot(0)->Index, 0);
    EXPECT_TRUE(player.Panel().SubPanel().Slots().ItemSlotArray[4]->IsHaveUiItemButton());
    EXPECT_EQ(player.Errors(), "");
}

TEST(SkillPanel, SwitchesShapesAndSkillsAmongTheItems)
{
    Player player("U105");
    player.Learn({0});
    player.Tap(MiddleOf(player.Skill(0)));
    EXPECT_TRUE(player.Skill(0).View.switchEffect->IsActive());
    player.RunFrames(35);
    player.Race().SetSelfMP(0);
    for (const bool isOn : {false, true}) {
        player.Race().SetSkillActive(0, isOn, 0);
        EXPECT_NE(player.Skill(0).View.IsManaMaskActive(), isOn) << "switching off is free";
    }
    player.Tap(MiddleOf(player.Skill(0)));
    EXPECT_FALSE(player.Skill(0).View.switchEffect->IsActive());

    EXPECT_EQ(MiddleOf(player.Skill(13)), player.SlotPlace(7));
    player.Press(player.SlotPlace(7), 45);
    player.DragTo(player.SlotPlace(2));
    player.Lift();
    ASSERT_TRUE(player.LoseLink());
    EXPECT_EQ(MiddleOf(player.Skill(13)), player.SlotPlace(2));
    player.Tap(player.SlotPlace(2)); // finds the weaker enemy by itself
    player.RunFrames(15);            // the missile flies
    EXPECT_LT(player.Hero(3).GetCurHp(), player.Hero(3).GetMaxHp() - 10);

    player.RunScript("function Match.Send(_, _, text) chosen = text end");
    const auto& shapes = *RaceUI<UISkillMorphSelectPanel>();
    player.Tap(MiddleOf(player.Skill(10)));
    ASSERT_TRUE(shapes.IsVisible());
    player.RunScript("assert(BackButton.TapTopmost())");
    EXPECT_FALSE(shapes.IsVisible());
    player.Tap(MiddleOf(player.Skill(10)));
    player.Tap(MiddleOf(*shapes.FindChild("Btn_Morph")));
    EXPECT_FALSE(shapes.IsVisible());
    player.RunScript(Format("assert(chosen:find('^SkillReplaceUnit#{0}#{1}#'), chosen)", String2ID("H505"),
                            GetSkillTable(String2ID("H505"))->iBufferID[0]));
    EXPECT_EQ(player.Errors(), "");
}

TEST(SkillPanel, ChargesShowAsACountAndARing)
{
    Player player("U105");
    player.Learn({1});
    GeRaceData& race = player.Race();
    const UISkillButtonBaseView& view = player.Skill(1).View;
    const auto show = [&](int charges) {
        SePureUnitSkillInfo& skill = race.GetSkillInfo(1, -1);
        skill.m_iSkillMaxPileNum = 2;
        skill.m_iSkillAllCdTime = 10000;
        skill.m_iSkillEnterCdTime = GeMain::Instance().GetGameTime() - 7000;
        race.SetSkillCountAt(0, charges, 1);
        return std::array{view.count->IsActive(), view.CdMask->IsActive(), view.CdMaskPile->IsActive(),
                          view.IsButtonEnable()};
    };
    EXPECT_EQ(show(1), (std::array{true, false, true, true}));
    EXPECT_EQ(show(0), (std::array{false, true, false, false}));
    EXPECT_EQ(view.CdMask->CdText->GetText(), "3");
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

TEST(SkillPanel, TheWaysHomeShareAPlaceAndOfferTheTower)
{
    Player player("U101", "Race");
    GeRaceData& race = player.Race();
    race.SetSkillIDAt(0, String2ID("IA01"), BHSP_SKILL_TP);
    player.Buy("I101");
    UIItemButton& stone = need(player.Panel().SubPanel().FindItemButton(String2ID("I101")), "stone");
    EXPECT_FALSE(player.Skill(BHSP_SKILL_TP).Active());
    EXPECT_EQ(MiddleOf(stone), MiddleOf(player.Skill(BHSP_SKILL_TP)));
    EXPECT_EQ(stone.Swap.UiItemSlot(), nullptr);
    race.SendDeleteItemEvent(0, String2ID("I101"), stone.Id.LogicIndex);
    player.RunFrames(4);
    EXPECT_TRUE(player.Skill(BHSP_SKILL_TP).Active());

    SkillTable& tower = const_cast<SkillTable&>(*GetSkillTable(String2ID("H301")));
    tower.iUIShowPos = BHSP_TowerDefense;
    race.SetSkillIDAt(0, String2ID("H301"), BHSP_TowerDefense);
    EXPECT_FALSE(player.Skill(BHSP_TowerDefense).Active());
    player.Skill(BHSP_SKILL_TP).FrequentClickEnterCd(60000);
    player.Tap(MiddleOf(player.Skill(BHSP_SKILL_TP)));
    EXPECT_TRUE(player.Skill(BHSP_TowerDefense).Active());
    player.SkipSeconds(6);
    EXPECT_FALSE(player.Skill(BHSP_TowerDefense).Active());
    EXPECT_EQ(player.Errors(), "");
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

TEST(SkillPanel, WhileOneFingerMovesAnItemTheOtherStillLetsGo)
{
    Player player("U102", "Race");
    for (const char* item : {"I401", "I402", "I101"})
        player.Buy(item);
    const Vector2 moved = MiddleOf(player.Item(1));
    for (const int item : {0, 2}) { // the last one can't be moved
        const Vector2 aimed = MiddleOf(player.Item(item));
        player.Press(aimed);
        player.DragTo(aimed + Vector2{-90, 0});
        ASSERT_TRUE(player.Panel().View()->SkillJoyStick->IsShow);
        Input::PressPointer(kLeftThumb, moved);
        player.RunFrames(45);
        ASSERT_TRUE(IsSwapItemState());
        player.Lift();
        Input::ReleasePointer(kLeftThumb, moved);
        player.RunFrames(4);
        EXPECT_FALSE(player.Panel().View()->SkillJoyStick->IsShow);
        EXPECT_FALSE(host::IsVisible(*player.Panel().FindChild("cancelSkillButton")));
    }
    EXPECT_EQ(player.Errors(), "");
}

TEST(SkillPanel, AFurtherStepKeepsTheButtonAndADoubleTapTellsTheCooldown)
{
    Player player("U102");
    player.Learn({0});
    const Ref<UISkillButton> button = &player.Skill(0);
    const auto first = static_cast<int>(button->InitSkillID);
    player.Race().GetSkillInfo(0, -1).m_iOrgSkillId = first;
    player.Race().SetSkillIDAt(0, String2ID("H101"), 0);
    ASSERT_TRUE(button);
    EXPECT_EQ(button->View.icon->SpriteName(), "skill_H101");
    EXPECT_EQ(button->View.CdMaskMultiStep->TotalCdTime(), 1850);
    player.Race().SetSkillIDAt(0, first, 0);

    player.Tap(MiddleOf(*button));
    ASSERT_TRUE(player.RunUntil([&] { return button->IsCDMaskRun(); }, 30));
    EXPECT_FALSE(button->View.CdMaskMultiStep->IsCdRun());
    player.RunScript("function SendMapMessage(_, _, _, _, slot, seconds) told = {slot, seconds} end");
    for (int tap = 0; tap < 2; ++tap) {
        player.Press(MiddleOf(*button), 1);
        Input::ReleasePointer(kRightThumb, MiddleOf(*button));
        player.RunFrames(1);
    }
    player.RunScript("assert(told[1] == 0 and told[2] >= 6)");

    const auto other = static_cast<int>(String2ID("H301"));
    player.Race().GetSkillInfo(0, -1).m_iOrgSkillId = other;
    player.Race().SetSkillIDAt(0, other, 0);
    player.RunFrames(4);
    EXPECT_FALSE(button);
    EXPECT_TRUE(player.Skill(0).IsCDMaskRun()) << "the slot still cools down, with another skill";
    EXPECT_EQ(player.Errors(), "");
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

TEST(SkillPanel, MapsHaveTheirOwnRules)
{
    Player player("U101");
    GeRaceData& race = player.Race();
    const int points = race.GetSkillPoint(-1);
    FeedServices::Instance().newPlayerMapId = race.GetRaceMapID();
    Raise(events::UI_New_Player_Map_Skill_Panel_Show, false);
    race.SendSkillIdEvent(0);
    EXPECT_FALSE(player.Skill(0).Active());
    Raise(events::UI_New_Player_Map_Skill_Panel_Show, true);
    EXPECT_TRUE(player.Skill(0).Active());
    FeedServices::Instance().newPlayerMapId = 0;

    race.SetRaceMapID(String2ID("G101"));
    GeDataMgr::Instance().Global.SetSettingIsAutoAddSkillPoint_GuanQia(true);
    player.Panel().OnEndReLink();
    player.RunFrames(60);
    EXPECT_LT(race.GetSkillPoint(-1), points);
    EXPECT_EQ(player.Level(3), 1);
    Raise(events::SetAttackOperateType, 1);
    player.RunFrames(1);
    const bool stops = GeDataMgr::Instance().Global.GetStopAttack();
    player.Tap(player.Place("autoAttackSwitchButton"));
    EXPECT_NE(GeDataMgr::Instance().Global.GetStopAttack(), stops);
    EXPECT_EQ(player.Errors(), "");
}

TEST(SkillPanel, ScriptsSwapItemsAndSetThePanelUpAnew)
{
    Player player("U102", "Race");
    player.Buy("I401");
    player.RunScript(R"(
        local panel = UIManager.Instance:GetRaceUI("UISkillPanel")
        local skills = panel.UISkillPanelView.UISkillSubPanel
        local _, potion = skills:TryGetItemButton(0x49343031)
        local free = skills.UiSkillSubPanelView:Get7Or8UIItemSlot()
        potion.OnPrepareSwap_Item = function(button) held = button end
        potion:OnTriggerSwap()
        assert(UISkillSubPanel.IsSwapItemState and held:GetLogicIndex() == potion:GetLogicIndex())
        skills:OnPrepareSwap_Item(held)
        assert(held.UiItemSlot.IsSelect)
        free.IsTarget = true
        skills:EndOperate_Item(potion)
        assert(potion.UiItemSlot.Index == 6 and skills:GetUIItemSlot(6) and not skills:GetUIItemSlot(0))
        assert(panel.UISkillPanelView.UiAddSkillPointButton.Toggle == false)
        potion.TouchTrigger:CancelTrigger()
        panel:DeInit()
        assert(not UISkillSubPanel.IsSwapItemState and panel.UISkillPanelView == nil)
        panel:Init()
    )");
    player.Race().SendSkillIdEvent(0);
    player.Panel().OnEndReLink();
    player.RunFrames(5);
    player.Learn({0});
    EXPECT_EQ(player.Level(0), 1);
    EXPECT_EQ(player.Errors(), "");
}

TEST(SkillPanel, RapidClicksTellOnceUnlessAnEnemyIsNear)
{
    RunningClient client;
    ASSERT_TRUE(client.Start());
    int locks = 0;
    Subscriptions listening;
    listening.Add(events::UI_Skill_Panel_Frequent_Click_Enter_Cd, [&](const FrequentClick&) { ++locks; });
    FrequentClick guard;
    guard.ClickTimeDuration = 1000;
    guard.ClickRecordMaxNum = 3;
    guard.Init(LogicSlot{1}, AttackFromType::ItemSkill);
    const auto locksAfterClicks = [&](int dataIndex) {
        for (int click = 0; click < 3; ++click)
            Raise(events::UI_Skill_Panel_Frequent_Click_Up, AttackFromType::ItemSkill, dataIndex);
        client.RunFrames(4);
        return std::exchange(locks, 0);
    };
    EXPECT_EQ(locksAfterClicks(1), 0);
    EXPECT_EQ(locksAfterClicks(17), 1);
    guard.OnHaveUnitInArea(true);
    EXPECT_EQ(locksAfterClicks(17), 0);
    client.RunFrames(30);
    EXPECT_EQ(locksAfterClicks(17), 1);
}

TEST(SkillPanel, ABuffShowsWhileItLasts)
{
    Player player("U102");
    player.Learn({1});
    player.Tap(MiddleOf(player.Skill(1)));
    const int type = GetSkillTable(String2ID("H202"))->iBufferID[0];
    const UIBuffPanel& buffs = *RaceUI<UIBuffPanel>();
    ASSERT_TRUE(player.RunUntil([&] { return buffs.GeBuffItemInUsed(type) != nullptr; }, 30));
    const UIBuffButton& icon = *buffs.GeBuffItemInUsed(type);
    EXPECT_TRUE(icon.CDMask().IsCdRun());

    player.Press(MiddleOf(*buffs.FindChild("Pos_0")), 6);
    EXPECT_TRUE(RaceUI<UITouchTipsPanel>()->IsVisible());
    EXPECT_TRUE(player.RunUntil([&] { return !icon.IsActive(); }));
    EXPECT_FALSE(RaceUI<UITouchTipsPanel>()->IsVisible());

    const auto give = [](GeUnit& hero, int buff) {
        hero.Buffs.AddShowBuffer({.iBufferID = 1, .iTypeID = buff, .iRemoveTime = -1});
    };
    const int other = String2ID("BU06");
    give(player.Hero(), type);
    EXPECT_TRUE(buffs.GeBuffItemInUsed(type));
    player.Race().SetLocalPlayerLogicID(player.Hero(1).GetID());
    player.RunFrames(3);
    EXPECT_FALSE(buffs.GeBuffItemInUsed(type)) << "the player has another hero";
    give(player.Hero(1), other);
    EXPECT_TRUE(buffs.GeBuffItemInUsed(other));
    player.Race().SetLocalPlayerLogicID(player.Hero().GetID());
    player.RunFrames(3);
    EXPECT_TRUE(buffs.GeBuffItemInUsed(type)) << "the first hero has kept it";
    GeUnitMgr::Instance().PureDelUnit(player.Hero(2).GetID(), true);
    EXPECT_TRUE(buffs.GeBuffItemInUsed(type)) << "another unit has gone";
    player.Race().SetLocalPlayerLogicID(player.Hero(1).GetID());
    player.RunFrames(3);
    GeUnitMgr::Instance().PureDelUnit(player.Hero(1).GetID(), true);
    EXPECT_FALSE(buffs.GeBuffItemInUsed(other)) << "that has gone too";
    EXPECT_EQ(player.Errors(), "");
}

TEST(SkillPanel, CastBarAndDamageRow)
{
    Player player("U101");
    host::Node* parent = player.Panel().gameObject.Get();
    const auto text = [](const host::Component& part, const char* child) {
        return part.Owner().Find(child)->Get<host::Text>()->GetText();
    };

    auto& bar = *Common::CloneTemplate("UI/UIRace/SkillCastBar", parent)->Get<SkillCastBar>();
    const auto now = static_cast<float>(GeMain::Instance().GetGameTime());
    bar.begin(String2ID("IA01"), 0, true, now + 500, now - 2500);
    bar.Show();
    bar.OnUpdate(0);
    EXPECT_EQ(text(bar, "Time"), "0.5/3.0");
    player.RunFrames(20);
    bar.OnUpdate(0);
    EXPECT_EQ(text(bar, "Time"), "0.0/3.0");
    EXPECT_EQ(bar.GetSkillTypeID(), -1);

    // The skill's icon arrives after the row has been given to a plain attack.
    auto& row = *Common::CloneTemplate("UI/UIRace/SkillDamage", parent)->Get<UISkillDamage>();
    const host::Image& icon = *row.Owner().Find("SkillIcon")->Get<host::Image>();
    row.StartCoroutine(row.InitSkill(0, String2ID("H301"), 80));
    EXPECT_FALSE(icon.IsEnabled()) << "it would be plain white";
    row.StartCoroutine(row.InitSkill(0, 0, 55));
    player.RunFrames(10);
    EXPECT_TRUE(icon.IsEnabled());
    EXPECT_EQ(icon.SpriteName(), "Death_pugong");
    EXPECT_EQ(text(row, "SkillDamage"), GetText("LR737") + "   55");
    row.StartCoroutine(row.InitSkill(0, String2ID("H301"), 80));
    player.RunFrames(10);
    EXPECT_EQ(icon.SpriteName(), "skill_H301");
    row.StartCoroutine(row.InitSkill(0, String2ID("H301"), 80));
    EXPECT_TRUE(icon.IsEnabled()) << "it would flicker each time the recap is opened";
    EXPECT_EQ(player.Errors(), "");
}

} // namespace
} // namespace zolt
