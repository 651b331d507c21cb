#include "tests/app/match/skills/Player.h"

#include "core/events/Raise.h"
#include "feed/FeedServices.h"
#include "hud/skills/SkillCastBar.h"
#include "hud/skills/UIBuffPanel.h"
#include "hud/skills/UISkillDamage.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/touch/UITouchTipsPanel.h"

#include <gtest/gtest.h>

#include <array>

namespace zolt {
namespace {

TEST(SkillPanel, ASilenceShowsOnEachButtonThatItStops)
{
    Player player("U105");
    player.Learn({0});
    player.Race().SetCarryFlag(player.Hero().GetID(), BUCF_ISFORBIDSKILL | BUCF_ISFORBIDITEM);
    for (const int slot : {BHSP_SKILL1, BHSP_SKILL_TP, BHSP_SKILL_LIGHT_1, BHSP_SKILL_LIGHT_2})
        EXPECT_TRUE(player.Skill(slot).View.IsForbid()) << slot;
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

TEST(SkillPanel, ATappedStormFindsItsTarget)
{
    Player player("U105");
    player.Learn({3});
    player.Tap(MiddleOf(player.Skill(3)));
    EXPECT_TRUE(player.Skill(3).IsCDMaskRun());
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

    player.Race().SetSkillCountAt(0, 1, 0);
    const auto other = static_cast<int>(String2ID("H301"));
    player.Race().GetSkillInfo(0, -1).m_iOrgSkillId = other;
    player.Race().SetSkillIDAt(0, other, 0);
    player.RunFrames(4);
    EXPECT_FALSE(button);
    EXPECT_TRUE(player.Skill(0).IsCDMaskRun()) << "the slot still cools down, with another skill";
    EXPECT_TRUE(player.Skill(0).View.count->IsActive()) << "and still has its charge";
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
