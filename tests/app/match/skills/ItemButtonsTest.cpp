#include "tests/app/match/skills/Player.h"

#include "core/events/Raise.h"
#include "hud/minimap/UIMinimap.h"
#include "hud/skills/UISkillMorphSelectPanel.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/SkillTable.h"
#include "tables/texts/TableTexts.h"
#include "tests/app/Seen.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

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
    player.Tap(MiddleOf(need(sight::Find("UISkillMorphSelectPanel/Img_BG/Btn_Morph#4"), "last shape")));
    EXPECT_FALSE(shapes.IsVisible());
    player.RunScript(Format("assert(chosen:find('^SkillReplaceUnit#{0}#{1}#'), chosen)", String2ID("H505"),
                            GetSkillTable(String2ID("H505"))->iBufferID[3]));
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

TEST(SkillPanel, ALongPressTellsForHowLongAPotionIsPaidBack)
{
    Player player("U102", "Race");
    player.Buy("I401");
    player.Race().SetSelfHP(1);
    player.Tap(MiddleOf(player.Item(0)));
    player.SkipSeconds(12); // it cools down
    player.Buy("I401");
    player.Press(MiddleOf(player.Item(0)), 25);
    EXPECT_PRED2(Has, TextsAt("UITouchTipsPanel"), Format(GetText("SY053"), 9));
}

TEST(SkillPanel, APotionIsStillAimedWhenItsRefundEnds)
{
    Player player("U102", "Race");
    player.Buy("I401");
    player.Race().SetSelfHP(1);
    player.Tap(MiddleOf(player.Item(0)));
    player.Buy("I401");
    player.SkipSeconds(9);
    player.Race().SetSelfHP(1);
    player.Press(MiddleOf(player.Item(0)));
    player.DragTo(MiddleOf(player.Item(0)) + Vector2{-90, 0});
    EXPECT_TRUE(player.RunUntil([&] { return player.Race().GetItemInfo(0, 0).iBuyTime == 0; }, 60));
    player.RunFrames(2);
    EXPECT_TRUE(player.Panel().View()->SkillJoyStick->IsShow);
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

TEST(SkillPanel, ScriptsThatFailLockNeitherItemsNorSkillsNorTheMap)
{
    Player player("U105");
    player.Learn({1});
    player.Buy("I401");
    player.RunScript(R"(
        local function fail() error("on purpose") end
        local skills = UIManager.Instance:GetRaceUI("UISkillPanel").UISkillPanelView.UISkillSubPanel
        local item = select(2, skills:TryGetItemButton(0x49343031))
        item.OnEndDrag_Item, item.OnCancelSwap_Item = fail, fail
        local touches = item.TouchTrigger
        touches.OnCheckWaitTime, touches.OnDownAction, touches.OnUpAction = fail, fail, fail
        touches.OnEndDragAction, touches.OnCancelTrigger = fail, fail
        local addStick = skills.SetSkillButtonJoyStick
        skills.SetSkillButtonJoyStick = function(button) addStick(button) fail() end
        skills.OnRemoveItem = fail
        UIManager.Instance:GetRaceUI("UIMinimap").Lua_Guide_OnSetMapModeCallback = fail)");
    for (const bool isMoved : {false, true}) {
        player.Press(MiddleOf(player.Item(0)), 45);
        EXPECT_TRUE(IsSwapItemState());
        if (isMoved) player.DragTo(player.SlotPlace(2));
        player.Lift();
        EXPECT_FALSE(IsSwapItemState());
        EXPECT_FALSE(host::IsVisible(*player.Panel().FindChild("itemCancelChangePositionBtn")));
    }
    player.Race().SendDeleteItemEvent(0, String2ID("I401"), 0);
    player.RunFrames(4);
    EXPECT_EQ(player.Panel().SubPanel().ItemButtonAt(0), nullptr);

    ASSERT_TRUE(player.LoseLink());
    for (const UIMapMode mode : {UIMM_Cast, UIMM_Small}) {
        player.Tap(MiddleOf(player.Skill(1)));
        EXPECT_EQ(RaceUI<UIMinimap>()->GetMapMode(), mode);
    }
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

} // namespace
} // namespace zolt
