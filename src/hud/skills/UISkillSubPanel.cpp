#include "hud/skills/UISkillSubPanel.h"

#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "host/Host.h"
#include "hud/HudServices.h"
#include "hud/buttons/UIConstID.h"
#include "hud/skills/SlotChanges.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableExtension.h"
#include "tables/lookup/TableLookup.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/UIUtility.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

constexpr float kTowerDefenseSeconds = 5;
constexpr int kPuYuanSkills = 3;

/// An event that names a slot, and the reaction of the slot's button.
template<class Button>
struct SlotEvent
{
    const Event<const UIEvent&>& event;
    void (*show)(Button&, const UIEvent&);
};

constexpr SlotEvent<UISkillButton> kSkillEvents[] = {
    {events::UI_Skill_Panel_Skill_Forbid, [](UISkillButton& button, const UIEvent&) { ShowForbid(button); }},
    {events::UI_Skill_Panel_Skill_Count,
     [](UISkillButton& button, const UIEvent&) { button.UpdateSkillCount(); }},
    {events::UI_Skill_Panel_Skill_Cd_Update,
     [](UISkillButton& button, const UIEvent&) { button.UpdateCdTime(); }},
    {events::UI_Skill_Panel_Skill_Active,
     [](UISkillButton& button, const UIEvent& event) { button.UpdateSkillActive(event.BoolParam); }}};

constexpr SlotEvent<UIItemButton> kItemEvents[] = {
    {events::UI_Skill_Panel_Item_Cool_Down, ShowItemCD},
    {events::UI_Skill_Panel_Item_Back_Bag_Cool_Down, ShowItemCD},
    {events::UI_Skill_Panel_Item_Use_Pile_Count, ShowItemCount},
    {events::UI_Skill_Panel_Item_Level_Up_Nums, ShowItemLevelUpNums},
    {events::UI_Skill_Panel_Item_Recycle_Time, ShowItemRecycleTime},
    {events::UI_Skill_Panel_Item_Valid_Time, ShowItemValidTime}};

template<class Button, size_t Count>
Button* At(const std::array<Ref<Button>, Count>& buttons, int index)
{
    return static_cast<size_t>(index) < Count ? buttons[static_cast<size_t>(index)].Get() : nullptr;
}

void ShowToNewPlayers(UIItemButton& button)
{
    using namespace UIConstID;
    GeGlobalData& global = GlobalData();
    const uint32_t type = button.GetItemTypeId();
    if (type == Item_II48 || type == Item_II49)
        global.AddGuideTarget("ItemButton_GrowthWeapon", &button.GetRect());
    if (type == Item_I221) global.AddGuideTarget("ItemButton_I221", &button.GetRect());
}

} // namespace

template<class Visit>
void UISkillSubPanel::ForEachButton(Visit visit) const
{
    for (const Ref<UISkillButton>& button : SkillButtonArray)
        if (button) visit(*button);
    for (const Ref<UIItemButton>& button : ItemButtonArray)
        if (button) visit(*button);
}

// Setup and end

void UISkillSubPanel::Init()
{
    AddEvent();
    host::Host::Bury(std::exchange(m_view, NewUISkillSubPanelView()));
    m_view->Init();
    if (RaceData().IsRaceMap() && UIConfig::Instance().UISkillPanelFrequentClickEnable())
        Guards.InitFrequentClick();
}

std::unique_ptr<UISkillSubPanelView> UISkillSubPanel::NewUISkillSubPanelView()
{
    return std::make_unique<UISkillSubPanelView>(Owner());
}

void UISkillSubPanel::AddEvent()
{
    using P = UISkillSubPanel;
    m_events.Clear();
    for (const auto& row : kSkillEvents)
        m_events.Add(row.event, [this, show = row.show](const UIEvent& event) {
            if (UISkillButton* button = GetSkillButtonAt(event.IntParam)) show(*button, event);
        });
    for (const auto& row : kItemEvents)
        m_events.Add(row.event, [this, show = row.show](const UIEvent& event) {
            if (UIItemButton* button = ItemButtonAt(event.IntParam)) show(*button, event);
        });

    m_events.Add(events::UI_Skill_Panel_Skill_Id, bind<&P::UpdateSkillButton>(this));
    m_events.Add(events::UI_Skill_Panel_Skill_Level, bind<&P::UpdateSkillLevel>(this));
    m_events.Add(events::UI_Skill_Panel_Item_Forbid, bind<&P::UpdateItemForbid>(this));
    m_events.Add(events::UI_Skill_Panel_Item_Add_Del, bind<&P::UpdateAddDelItemBtn>(this));
    m_events.Add(events::UI_Update_Item_Add_Del, &UpdateItemRaceInfo);
    m_events.Add(events::UI_UpdateSkillButtonTowerDefense, bind<&P::UpdateSkillButtonTowerDefense>(this));
    m_events.Add(events::UI_SetSkillButtonWhenRelink, bind<&P::SetSkillButtonWhenRelink>(this));

    m_events.Add(events::UI_Self_MP_Change, [this](const UIEvent&) { SelfButtonEnableChange(); });
    m_events.Add(events::SelfHeroRelive, bind<&P::SelfButtonEnableChange>(this));
    m_events.Add(events::SelfHeroDeath, bind<&P::SelfButtonEnableChange>(this));
    m_events.Add(events::SetPlayerSelfGold, bind<&P::TPButtonEnableChange>(this));

    m_events.Add(events::UI_Skill_Panel_Is_Have_Unit_In_Area,
                 bind<&RapidClickGuards::OnHaveUnitInArea>(&Guards));
    m_events.Add(events::UI_Skill_Panel_Click_Check_All_Condition,
                 bind<&RapidClickGuards::OnClickCheckCondition>(&Guards));
    m_events.Add(events::UI_Skill_Panel_Frequent_Click_Enter_Cd, bind<&P::UpdateFrequentClickEnterCd>(this));
}

void UISkillSubPanel::DeInit()
{
    ForEachButton([](UISkillButtonBase& button) { button.DeInit(); });
    SkillButtonArray = {};
    ItemButtonArray = {};
    Guards.DeInit();
    m_towerDefenseTimer.Cancel();
    RemoveEvent();
    OnIsInCancelChangePositionArea = {};
    SetItemCancelChangePositionAreaBtnState = {};
    UpdateSkillBtnCallback = {};
    if (m_view) Slots().CancelItemSwapCallback = {};
}

void UISkillSubPanel::OnUpdate(float deltaTime)
{
    ForEachButton([deltaTime](UISkillButtonBase& button) { button.OnUpdate(deltaTime); });
}

void UISkillSubPanel::OnFocus(bool isFocus)
{
    if (isFocus) CatchUp();
}

void UISkillSubPanel::CatchUp()
{
    SelfButtonEnableChange();
    GeRaceData& race = RaceData();
    const int seat = race.GetLocalPlayerIndex();
    for (int slot = 0; slot <= MaxSkillNum; ++slot)
        race.SendSkillCDTimeEvent(seat, slot);
    for (int slot = 0; slot < MaxItemButtonCount; ++slot) {
        race.SendItemInfoLastUseTimeEvent(seat, slot);
        race.SendItemInfoPileCount(seat, slot);
        race.SendItemInfoRecycleTimeEvent(seat, slot);
        race.SendItemInfoValidTimeEvent(seat, slot);
    }
}

void UISkillSubPanel::OnFocusLoseCancel()
{
    ForEachButton([](UISkillButtonBase& button) {
        button.CancelOperatingOnFocus();
        button.CancelTipOnFocus();
        button.SetButtonScaleDefault();
    });
    for (const Ref<UISkillButton>& button : SkillButtonArray)
        if (button) button->ResetAddSkillBtnScale();
}

void UISkillSubPanel::SetSkillButtonWhenRelink()
{
    SelfButtonEnableChange();
    Slots().CancelItemSwapFromTrigger();
    SetAllSkillButtonNull();
    Slots().SetItemButtonCachePosArray_DeInit();
}

// Making the buttons of skills

UISkillButton* UISkillSubPanel::GetSkillButton(LogicSlot index) const { return At(SkillButtonArray, index); }

void UISkillSubPanel::UpdateSkillButton(const UIEvent& event)
{
    const LogicSlot index{event.IntParam};
    if (index < 0 || index >= MaxSkillNum) return;
    const GeRaceData& race = RaceData();
    const int id = race.GetSkillIDAt(index, -1);
    if (id < 1 && race.IsRacSwapSkill(index)) return SetSkillButtonNull(index);
    const SkillTable* row = race.GetSkillTable(index);
    if (!row) return;
    SetSkillButtonActive(index, true);

    UISkillButton* button = GetSkillButton(index);
    if (race.IsOrgSkillYanShenSkill(index)) {
        UpdateSkillUiBtnInitData(index, static_cast<uint32_t>(race.GetSkillOrgId(index, -1)));
        if ((button = GetSkillButton(index))) ShowNextStep(*button, *row);
    } else if (button && button->InitSkillID == static_cast<uint32_t>(id)) {
        button->UpdateOperateType(*row);
        button->SetIconSprite(*row);
        button->Tip.SetSkillTableTipUse(nullptr);
    } else {
        ReplaceSkillButton(index, static_cast<uint32_t>(id));
    }

    if (event.IntParam == BHSP_TowerDefense) SetSkillButtonActive(index, false);
    UpdateSkillForbid(index);
    UpdateSkillBtnCallback(index);
}

void UISkillSubPanel::ReplaceSkillButton(LogicSlot index, uint32_t skillId)
{
    const bool hadButton = GetSkillButton(index) != nullptr;
    SetSkillButtonNull(index);
    UpdateSkillUiBtnInitData(index, skillId);
    RaiseDelayed(events::UI_Skill_Panel_Skill_Count, {.IntParam = index}); // shows the slot's cooldown too
    RaceData().SendItemForbidEvent();                                      // which also concerns some skills
    const UISkillButton* button = GetSkillButton(index);
    if (hadButton && button) button->UiSkillButtonView.PlayAddPointSuccessEffect();
}

UiPosition UISkillSubPanel::GetUiIndex(LogicSlot logicIndex, uint32_t skillId)
{
    if (const SkillTable* row = GetSkillTable(skillId)) return UiPosition{row->iUIShowPos};
    Q7Debug::LogError(Format("CreateNewSkillUiBtn skillTable is null, skill logincIndex : {0}", logicIndex));
    return UiPosition{-1};
}

void UISkillSubPanel::UpdateSkillUiBtnInitData(LogicSlot logicIndex, uint32_t skillId)
{
    const SkillTable* row = GetSkillTable(skillId);
    if (!row || GetSkillButton(logicIndex)) return;
    const UiPosition position = GetUiIndex(logicIndex, skillId);

    if (GeRaceData::IsRacSwapSkill(position)) {
        SetSkillButtonNull(static_cast<LogicSlot>(position));
        UISkillButton_ItemSwap* button = GetSkillBtnItemSwap(position);
        if (!button) return;
        SetUp(*button, position, logicIndex, skillId);
        button->Swap.positionId = skillId;
        return Seat(button->Swap, Slots().GetSkillSlot(skillId));
    }
    UISkillBtnContainer* container = View().GetSkillBtnContain(position);
    UISkillButton* button = container ? AddComponentByType(*row, position) : nullptr;
    if (!button) return;
    button->Container = container;
    SetUp(*button, position, logicIndex, skillId);
}

void UISkillSubPanel::SetUp(UISkillButton& button, UiPosition position, LogicSlot logicIndex,
                            uint32_t skillId)
{
    SkillButtonArray.at(static_cast<size_t>(position)) = &button;
    button.UiIndex = position;
    button.Init();
    button.InitState();
    guarded("SetSkillButtonJoyStick", [&] { SetSkillButtonJoyStick(button); });
    button.SetButtonData(logicIndex, skillId, nullptr);
    button.UpdateSort(RenderSort);
    button.InitOver();
}

UISkillButton* UISkillSubPanel::AddComponentByType(const SkillTable& table, UiPosition arrayIndex)
{
    if (HasRole(arrayIndex, SkillRole::Attribute)) return nullptr;
    host::Node* node = View().GetSkillBtnObj(arrayIndex);
    if (!node) {
        Q7Debug::Log(
            Format("UISkillSubPanel AddComponentByType, SkillTable UIShowPos do not find, arrayIndex : {0}",
                   arrayIndex));
        return nullptr;
    }
    if (UISkillButtonBase::GetUIOperatorType(table) == SKILL_OPERATETYPE_KAIGUAN)
        return &node->GetOrAdd<UISkillButtonSwitch>();
    return &node->GetOrAdd<UISkillButton>();
}

UISkillButton_ItemSwap* UISkillSubPanel::GetSkillBtnItemSwap(UiPosition index)
{
    return View().GetItem<UISkillButton_ItemSwap>(index);
}

/// Puts a button on a slot. Without a slot the button isn't shown.
void UISkillSubPanel::Seat(SwapGesture& button, UIItemSlot* slot)
{
    RigestItemOnSwitchSwapState(button);
    button.OnIsInCancelChangePositionArea = OnIsInCancelChangePositionArea;
    button.SetItemCancelChangePositionAreaBtnState = SetItemCancelChangePositionAreaBtnState;
    button.SetUiItemSlot(slot);
    button.Button.SetActive(slot != nullptr);
}

void UISkillSubPanel::SetSkillButtonNull(LogicSlot index)
{
    UISkillButton* button = GetSkillButton(index);
    if (!button) return;
    button->DeInit();
    button->Destroy();
}

void UISkillSubPanel::SetAllSkillButtonNull()
{
    for (int index = 0; index < MaxSkillNum; ++index)
        SetSkillButtonNull(LogicSlot{index});
}

// The state of skills

void UISkillSubPanel::SetSkillButtonActive(int position, bool isActive) const
{
    if (UISkillButton* button = GetSkillButtonAt(position)) button->SetActive(isActive);
}

void UISkillSubPanel::SetAllSkillButtonShow(bool isShown) const
{
    for (int position = 0; position < MaxSkillNum; ++position)
        SetSkillButtonActive(position, isShown);
}

void UISkillSubPanel::SetPuYuanSkillBtnActive(bool isShown) const
{
    if (!RaceData().IsPuYuan1SkillLearned()) return;
    for (int i = 0; i < kPuYuanSkills; ++i) {
        SetSkillButtonActive(BHSP_SKILL_PUYUAN_1 + i, isShown);
        SetSkillButtonActive(BHSP_SKILL1 + i, !isShown);
    }
}

void UISkillSubPanel::UpdateSkillPoint(bool isShow) const
{
    for (const Ref<UISkillButton>& button : SkillButtonArray)
        if (button && !button->IsTpButton() && !button->IsLightButton() && !button->IsExtendButton())
            button->UpdateSkillPoint(isShow);
}

void UISkillSubPanel::UpdateSkillForbid(LogicSlot index) const
{
    if (UISkillButton* button = GetSkillButton(index)) ShowForbid(*button);
}

void UISkillSubPanel::UpdateSkillLevel(const UIEvent& event)
{
    UISkillButton* button = GetSkillButtonAt(event.IntParam);
    if (!button) return;
    button->UpdateSkillLevel(event.IntParam1, true);
    if (!button->GetAddButtonActive()) SetPuYuanSkillBtnActive(true);
}

bool UISkillSubPanel::IsAllSkillMaxLevel() const
{
    const GeRaceData& race = RaceData();
    for (int slot = BHSP_SKILL1; slot <= BHSP_SKILL4; ++slot) {
        const SkillTable* row = race.GetOrgSkillTableCheckIsYanShenSkill(slot);
        const bool isLastLevelShut = slot == kUltimatePosition && !race.HasExclusiveItem(-1);
        if (!row || race.GetSkillLevelAt(slot, -1) < row->iSkillMaxLevel - isLastLevelShut) return false;
    }
    return true;
}

void UISkillSubPanel::UpdateSkillButtonTowerDefense(const UIEvent& event)
{
    UISkillButton* button = GetSkillButtonAt(BHSP_TowerDefense);
    if (!button) return;
    const bool isForAWhile = event.IntParam == 1;
    const bool takesOfferBack = isForAWhile && m_towerDefenseTimer.IsRunning();
    m_towerDefenseTimer.Cancel();
    button->SetActive(event.BoolParam && !takesOfferBack);
    if (button->Active() && isForAWhile)
        m_towerDefenseTimer =
            Timer::Wait(kTowerDefenseSeconds, bind<&UISkillSubPanel::HideTowerDefense>(this));
}

void UISkillSubPanel::HideTowerDefense()
{
    UISkillButton* button = GetSkillButtonAt(BHSP_TowerDefense);
    if (!button) return;
    button->CancelOperating();
    button->CancelTipOnFocus();
    button->SetActive(false);
}

// Items

UIItemButton* UISkillSubPanel::ItemButtonAt(int index) const { return At(ItemButtonArray, index); }

UIItemButton* UISkillSubPanel::FindItemButton(uint32_t itemTypeId) const
{
    for (const Ref<UIItemButton>& button : ItemButtonArray)
        if (button && button->GetItemTypeId() == itemTypeId) return button.Get();
    return nullptr;
}

void UISkillSubPanel::UpdateAddDelItemBtn(const UIEvent& event)
{
    event.BoolParam ? AddItem(LogicSlot{event.IntParam}) : RemoveItem(LogicSlot{event.IntParam});
    OnAddDelItemBtnExtend(event);
}

bool UISkillSubPanel::IsItemBeiDong(const SkillTable& table) const
{
    return UISkillButtonBase::IsPassive(table.uiOperateType);
}

UIItemButton* UISkillSubPanel::GetItemButton(LogicSlot index)
{
    if (UIConstID::IsBackCityItem(static_cast<uint32_t>(RaceData().GetItemTypeId(index, -1))))
        return View().GetItem<UIItemButton_BackCity>(index);
    return View().GetItem<UIItemButton>(index);
}

void UISkillSubPanel::AddItem(LogicSlot index)
{
    if (index < 0 || index >= MaxItemButtonCount) return;
    const auto type = static_cast<uint32_t>(RaceData().GetItemTypeId(index, -1));
    const ItemTable* item = ItemTableMgr::Get().GetTable(type);
    int skillId = 0;
    if (!item || !UIUtility::TryGetItemLastZhuDongSkillId(*item, skillId)) return;
    const SkillTable* skill = GetSkillTable(static_cast<uint32_t>(skillId));
    if (!skill || IsItemBeiDong(*skill)) return;

    RemoveItem(index);
    UIItemButton& button = need(GetItemButton(index), "button of an item");
    ItemButtonArray[static_cast<size_t>(index)] = &button;
    button.Owner().SetName(Format("UIItemButton{0}", index));
    button.UiIndex = static_cast<UiPosition>(index);
    button.Init();
    button.InitState();
    button.SetButtonData(index, static_cast<uint32_t>(skillId), View().ItemButtonListRoot.Get());
    button.UpdateSort(RenderSort);
    button.InitOver();
    if (RaceData().IsNewPlayerMap()) ShowToNewPlayers(button);

    if (RaceData().IsWatching() || !UIConstID::IsBackCityItem(type)) {
        Seat(button.Swap, Slots().GetUIItemSlot(item->uiPosRelatedID));
    } else {
        UnRigestItemOnSwitchSwapState(button.Swap);
        guarded("OnSetBackCityBtnCallback", [&] { OnSetBackCityBtnCallback(button, type); });
    }
    OnAddItem(button);
}

void UISkillSubPanel::RemoveItem(LogicSlot index)
{
    UIItemButton* button = ItemButtonAt(index);
    if (!button) return;
    guarded("OnRemoveItem", [&] { OnRemoveItem(*button, button->GetItemTypeId()); });
    button->DeInit();
    button->Owner().SetParent(View().ItemButtonListRoot.Get(), false);
    button->Destroy();
}

void UISkillSubPanel::UpdateItemForbid(const UIEvent& event) const
{
    for (const Ref<UIItemButton>& button : ItemButtonArray) {
        if (!button) continue;
        button->UpdateForbid(event.BoolParam);
        if (event.BoolParam) button->SetButtonScaleDefault();
    }
    for (const int slot : {BHSP_SKILL_TP, BHSP_SKILL_LIGHT_1, BHSP_SKILL_LIGHT_2})
        if (UISkillButton* button = GetSkillButtonAt(slot)) button->UpdateForbid(event.BoolParam);
}

// Skills and items

void UISkillSubPanel::SelfButtonEnableChange() const
{
    ForEachButton([](UISkillButtonBase& button) { button.UpdateButtonInteracdtable(); });
}

void UISkillSubPanel::TPButtonEnableChange(int) const
{
    if (UISkillButton* wayHome = GetSkillButtonAt(BHSP_SKILL_TP)) wayHome->UpdateButtonInteracdtable();
}

void UISkillSubPanel::UpdateFrequentClickEnterCd(const FrequentClick& guard) const
{
    UISkillButtonBase* button = GetSkillButton(guard.Id.LogicIndex);
    if (guard.Id.From != AttackFromType::Skill) button = ItemButtonAt(guard.Id.LogicIndex);
    int cooldown = 0;
    if (!button || !button->TryGetFrequentClickCd(cooldown)) return;
    button->FrequentClickEnterCd(cooldown);
    HudServices::Instance().addTip(GetText("DJ001"), 1);
}

} // namespace zolt
