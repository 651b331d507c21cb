// The windows of skills and buffs with their views, for scripts.

#include "feed/model/MatchFacts.h"
#include "hud/HudBinding.h"
#include "hud/buttons/ButtonEffects.h"
#include "hud/skills/SlotChanges.h"
#include "hud/skills/UIBuffPanel.h"
#include "hud/skills/UISkillPanel.h"
#include "script/binding/PartBinding.h"
#include "tables/rows/BufferTable.h"
#include "tables/rows/SkillTable.h"

namespace zolt {

namespace {

void BindSubPanelView(LuaMachine& lua)
{
    using V = UISkillSubPanelView;
    using S = ItemSlots;
    Class<V> view(lua, "UISkillSubPanelView");
    view.Members<&V::OrgSkillButton, &V::OrgItemButton, &V::SkillButtonListRoot, &V::ItemButtonListRoot,
                 &V::UISkillBtnContainerArray, &V::SkillButtonObjArray, &V::ItemButtonObjArray, &V::Init,
                 &V::InitUISkillBtnContainerArray, &V::InitItemButtonCachePosArray,
                 &V::InitItemButtonObjArray, &V::InitSkillButtonObjArray, &V::CloneItemObj,
                 &V::GetSkillBtnContain, &V::GetSkillBtnObj>();
    AddPartMethods<&V::Slots, &S::GetUIItemSlot, &S::Get7Or8UIItemSlot, &S::SetItemButtonCachePosActive,
                   &S::SetItemButtonCachePosArray_DeInit>(view);
    AddPartFields<&V::Slots, &S::ItemSlotArray>(view);
}

bool TryGetItemButton(UISkillSubPanel& panel, uint32_t itemTypeId, UIItemButton*& button)
{
    return (button = panel.FindItemButton(itemTypeId)) != nullptr;
}

bool IsSlotTaken(UISkillSubPanel& panel, int index)
{
    return index >= 0 && index < ItemSlots::kCount &&
           panel.Slots().ItemSlotArray[static_cast<size_t>(index)]->IsHaveUiItemButton();
}

template<auto Show>
void ShowOnItem(UISkillSubPanel& panel, const UIEvent& event)
{
    if (UIItemButton* button = panel.ItemButtonAt(event.IntParam)) Show(*button, event);
}

template<auto Update>
void UpdateOnSkill(UISkillSubPanel& panel, const UIEvent& event)
{
    if (UISkillButton* button = panel.GetSkillButtonAt(event.IntParam)) (button->*Update)();
}

void UpdateSkillActive(UISkillSubPanel& panel, const UIEvent& event)
{
    if (UISkillButton* button = panel.GetSkillButtonAt(event.IntParam))
        button->UpdateSkillActive(event.BoolParam);
}

SwapGesture& GestureOf(SwapGesture& gesture) { return gesture; }
template<class Button>
SwapGesture& GestureOf(Button& button)
{
    return button.Swap;
}

template<auto Handle, class Button, class... Rest>
void HandleSwap(UISkillSubPanel& panel, Button& button, Rest&... rest)
{
    if constexpr (std::is_invocable_v<decltype(Handle), UISkillSubPanel&, SwapGesture&>)
        (panel.*Handle)(GestureOf(button));
    else
        (panel.Slots().*Handle)(GestureOf(button), rest...);
}

/// Scripts pass a button, or what a swap callback or a slot gave them.
template<auto Handle, class... Rest>
void AddSwapHandler(Class<UISkillSubPanel, host::Component>& panel)
{
    panel.Overloads<&HandleSwap<Handle, SwapGesture, Rest...>, &HandleSwap<Handle, UIItemButton, Rest...>,
                    &HandleSwap<Handle, UISkillButton_ItemSwap, Rest...>>(NameOf<Handle>());
}

void BindGuards(LuaMachine& lua)
{
    using F = FrequentClick;
    Class<F>(lua, "FrequentClick")
        .Member<&F::Id>("UISkillButtonId")
        .Members<&F::ClickTimeDuration, &F::ClickRecordMaxNum, &F::ClickCdTime, &F::Init, &F::DeInit,
                 &F::OnHaveUnitInArea, &F::ClearClickRecord, &F::AddClickNum>();
}

template<int FirstSlot>
std::vector<Ref<FrequentClick>> GuardsFrom(UISkillSubPanel& panel)
{
    std::vector<Ref<FrequentClick>> guards;
    for (int i = 0; i < MaxSkillNum; ++i)
        guards.emplace_back(&panel.Guards.At(FirstSlot + i));
    return guards;
}

/// The buttons on the item slots.
std::vector<Ref<SwapGesture>> SwapButtonArray(UISkillSubPanel& panel)
{
    std::vector<Ref<SwapGesture>> buttons;
    for (const Ref<UIItemSlot>& slot : panel.Slots().ItemSlotArray)
        buttons.push_back(slot->IUISwapButton);
    return buttons;
}

/// When an item was bought shows on no button.
template<class Panel, class... Arguments>
void UpdateBuyItemTime(Panel&, Arguments...)
{
}

void BindSubPanel(LuaMachine& lua)
{
    using P = UISkillSubPanel;
    using S = ItemSlots;
    using G = RapidClickGuards;
    Class<P, host::Component> panel(lua, "UISkillSubPanel");
    panel.Static<&SwapMode::IsSwapItemState>()
        .Property<&P::View>("UiSkillSubPanelView")
        .Members<&MaxSkillNum, &P::MaxItemButtonCount, &P::SkillButtonArray, &P::ItemButtonArray,
                 &P::RenderSort, &P::UpdateSkillBtnCallback, &P::SetSkillButtonJoyStick, &P::OnAddItem,
                 &P::OnSetBackCityBtnCallback, &P::OnRemoveItem, &P::OnAddDelItemBtnExtend,
                 &P::OnIsInCancelChangePositionArea, &P::SetItemCancelChangePositionAreaBtnState>()
        .Members<&P::Init, &P::DeInit, &P::AddEvent, &P::RemoveEvent, &P::UpdateSort, &P::OnUpdate,
                 &P::OnFocus, &P::OnFocusLoseCancel, &P::SetSkillButtonWhenRelink, &P::GetSkillButton,
                 &P::UpdateSkillButton, &P::UpdateSkillUiBtnInitData, &P::SetSkillButtonNull,
                 &P::SetAllSkillButtonNull, &P::SetSkillButtonActive, &P::SetAllSkillButtonShow,
                 &P::SetPuYuanSkillBtnActive, &P::UpdateSkillPoint, &P::UpdateSkillForbid,
                 &P::UpdateSkillLevel, &P::UpdateSkillButtonTowerDefense, &P::IsAllSkillMaxLevel>()
        .Members<&P::UpdateAddDelItemBtn, &P::AddItem, &P::RemoveItem, &P::UpdateItemForbid,
                 &P::SelfButtonEnableChange, &P::TPButtonEnableChange, &P::IsItemBeiDong, &TryGetItemButton,
                 &P::AddComponentByType, &P::GetItemButton, &P::GetSkillBtnItemSwap,
                 &P::UpdateFrequentClickEnterCd, &UpdateBuyItemTime<P>>()
        .Properties<&SwapButtonArray>()
        .Property<&GuardsFrom<0>>("SkillButtonFrequentClickArray")
        .Property<&GuardsFrom<kFirstItemSlot>>("ItemButtonFrequentClickArray")
        .Member<&P::SetSkillButtonActive>("SetSkillBtnActive")
        .Member<&IsSlotTaken>("GetUIItemSlot")
        .Member<&P::SetSkillButtonNull>("SetSkillButtonComponentNull")
        .Member<&UpdateOnSkill<&UISkillButton::UpdateSkillCount>>("UpdateSkillCount")
        .Member<&UpdateOnSkill<&UISkillButton::UpdateCdTime>>("UpdateSkillCdTime")
        .Member<&UpdateSkillActive>()
        .Member<&ShowOnItem<ShowItemCD>>("UpdateItemCD")
        .Member<&ShowOnItem<ShowItemCount>>("UpdateItemCount")
        .Member<&ShowOnItem<ShowItemLevelUpNums>>("UpdateItemLevelUpNums")
        .Member<&ShowOnItem<ShowItemRecycleTime>>("UpdateItemRecycleTime")
        .Member<&ShowOnItem<ShowItemValidTime>>("UpdateItemValidTime")
        .Methods<&P::GetUiIndex, &UpdateItemRaceInfo>();
    AddPartMethods<&P::Slots, &S::CancelItemSwapFromTrigger, &S::OnEnterSwapState_Item, &S::OnCancelSwap_Item,
                   &S::SetAllItemBtnDefaultPosition, &S::SetAllItemBtnScaleSmallState,
                   &S::SetAllItemBtnScaleDefault>(panel);
    AddPartFields<&P::Slots, &S::CancelItemSwapCallback>(panel);
    AddSwapHandler<&P::RigestItemOnSwitchSwapState>(panel);
    AddSwapHandler<&P::UnRigestItemOnSwitchSwapState>(panel);
    AddSwapHandler<&S::OnPrepareSwap_Item>(panel);
    AddSwapHandler<&S::EndOperate_Item>(panel);
    AddSwapHandler<&S::OnUpDrag_Item, S::Event>(panel);
    AddSwapHandler<&S::OnBeginDrag_Item, S::Event>(panel);
    AddSwapHandler<&S::OnDrag_Item, S::Event>(panel);
    AddSwapHandler<&S::OnEndDrag_Item, S::Event>(panel);
    AddPartMethods<&P::Guards, &G::InitFrequentClick, &G::OnClickCheckCondition, &G::OnHaveUnitInArea>(panel);
}

void SetAttackPressIcon(UISkillPanelView& view, bool isPress)
{
    view.Attacks.Main->SetScale(PressScale(isPress));
}

template<auto Place>
host::Image* AreaImage(UISkillPanelView& view)
{
    return (view.Areas.*Place).image.Get();
}
template<auto Place>
host::RectTransform& AreaRect(UISkillPanelView& view)
{
    return (view.Areas.*Place).image->GetRect();
}

void BindPanelView(LuaMachine& lua)
{
    using V = UISkillPanelView;
    using A = AttackButtons;
    using D = DropAreas;
    Class<V> view(lua, "UISkillPanelView");
    view.Member<&V::SubPanel>("UISkillSubPanel")
        .Member<&SetAttackPressIcon>()
        .Method<&PressScale>("GetButtonScaleMultiple")
        .Members<&V::BackCityCachePosRectTransform, &V::UiAddAttributeButton, &V::UiAddSkillPointButton,
                 &V::UiAddSkillPointButtonPos, &V::UpdateSort, &V::SetAttributeBtn,
                 &V::SetAttributeBtnPointCount>()
        .Property<&AreaImage<&D::Cancel>>("_cancelSkillImage")
        .Property<&AreaImage<&D::Self>>("_spellToSelfButton")
        .Property<&AreaImage<&D::BeginSwap>>("_itemChangePositionBtn")
        .Property<&AreaImage<&D::EndSwap>>("_itemCancelChangePositionBtn")
        .Property<&AreaRect<&D::Cancel>>("CancelArea")
        .Property<&AreaRect<&D::Self>>("SpellToSelfArea")
        .Property<&AreaRect<&D::BeginSwap>>("ItemChangePositionArea")
        .Property<&AreaRect<&D::EndSwap>>("ItemCancelChangePositionArea");
    AddPartMethods<&V::Attacks, &A::InitUiStyle, &A::OnUpdate, &A::OnClickAttackBtn, &A::PlayAttackEffect>(
        view);
    AddPartFields<&V::Attacks, &A::AttackButtonList, &A::AttackBtnEffectPool, &A::IsActive>(view);
    AddPartMethods<&V::Areas, &D::SetCancelButtonActive, &D::SetSpellToSelfButtonActive,
                   &D::SetItemChangePositionActive, &D::SetItemCancelChangePositionBtnActive,
                   &D::IsInCancelArea, &D::IsInSpellToSelfArea, &D::IsInItemChangePositionArea,
                   &D::IsInItemCancelChangePositionArea, &D::SetCancelSkillImageColor,
                   &D::SetItemChangePositionImageColor, &D::SetSpellToSelfImageColor,
                   &D::SetSkillJoyStickBgState, &D::SetItemCancelChangePositionAreaBtnState,
                   &D::OnUp_ItemCancelChangePositionBtn, &D::CancelItemSwap>(view);
}

LearningPlan& PlanOf(UISkillPanel& panel) { return panel.Points.Plan; }
std::vector<std::string>& learnSkillList(UISkillPanel& panel) { return PlanOf(panel).learnSkillList; }
DropAreas& AreasOf(UISkillPanel& panel) { return need(panel.View(), "view of the skill panel").Areas; }
void OnUpdateBySkillButton(UISkillPanel& panel) { panel.Points.UpdateSkillPointFunc(); }
void UpdateSkillPoint(UISkillPanel& panel, const UIEvent*) { panel.Points.UpdateSkillPointFunc(); }

bool IsoperateModeJoyStick(UISkillPanel&) { return RaceData().IsOperatteModeJoyStick(); }
bool IsJoyStickModeDouble(UISkillPanel&) { return true; }

void BindPanel(LuaMachine& lua)
{
    using P = UISkillPanel;
    using S = SkillPoints;
    Class<P, UIBase> panel(lua, "UISkillPanel");
    panel.Property<&P::View>("UISkillPanelView")
        .Properties<&IsoperateModeJoyStick, &IsJoyStickModeDouble, &learnSkillList>()
        .Member<&kAttackOperateType>("AttackOperateId")
        .Member<&kStageOperateType>("StageSelectTouchOperateId")
        .Member<&kStageMoveOperateType>("StageTouchMoveOperateId")
        .Member<overload<>(&P::Init)>("Init")
        .Members<&P::RefreshUnitInAreaArgs, &P::IsNewPlayerMapShowUI, &P::DeInit, &P::AddEvent,
                 &P::RemoveEvent, &P::InitRaceOperateMgr, &P::ClearPreviousSelectUnitId, &P::ShowPanel,
                 &P::MoveFar, &P::MoveDefault, &P::OnTaoLinMapUnitCanNotRelive,
                 &P::NewPlayerMapShowUIByServer, &P::NewPlayerMapHideUI, &P::OnSetAttackOperateType,
                 &P::OnSelfHeroDeath, &P::CheckCondition, &P::RefreshInfo,
                 &P::IsThisSkillButtonTriggerJoyStick, &P::SetSkillButtonCallBack, &P::AddItemCallBack,
                 &P::OnUpdateSkillBtnCallback, &P::OnSetBackCityBtnCallback, &P::AddDelItemButtonCallBack,
                 &OnUpdateBySkillButton, &UpdateSkillPoint, &UpdateBuyItemTime<P, int, int, int>>();
    AddPartMethods<&P::Points, &S::UpdateSkillPointFunc, &S::GetWillAddSkillPointSkillLogicIndex,
                   &S::AutoAddSkillPoint, &S::ManualAddSkillPoint, &S::CanAttributePointLevelUp,
                   &S::GetAddAttributeBtnCount, &S::SetAddAttributeBtn, &S::AutoAddAttributePoint,
                   &S::AddSkillPointButton_OnShowSkillBtnAddPointBtn,
                   &S::AddSkillPointButton_SetPostitionScale, &S::AddSkillPointButton_OnUpCallback,
                   &S::AddSkillPointButton_OnEnterCallback, &S::AddSkillPointButton_OnExitCallback,
                   &S::AddHeroAttribute_OnDownCallback, &S::AddHeroAttribute_OnUpCallback,
                   &S::AddHeroAttribute_OnEnterCallback, &S::AddHeroAttribute_OnExitCallback>(panel);
    AddPartMethods<&PlanOf, &LearningPlan::TryReadRaceHelpLearnSkillConfig,
                   &LearningPlan::TryReadGuanQianRecmmondLearnSkillConfig>(panel);
    AddPartMethods<&AreasOf, &DropAreas::GetCanCancelSkill, &DropAreas::SkillJoyStick_OnBeginDrag,
                   &DropAreas::SkillJoyStick_OnDrag, &DropAreas::SkillJoyStick_OnEndDrag,
                   &DropAreas::SkillJoyStick_OnHide>(panel);
}

void BindBuffs(LuaMachine& lua)
{
    using B = UIBuffButton;
    Class<B>(lua, "UIBuffButton")
        .Member<&B::Row>("BufferTable")
        .Members<&B::BufferLogicId, &B::BufferTypeId, &B::GenerateTouchTipData>()
        .Property<&B::IsActive, &B::SetIsActive>();
    using P = UIBuffPanel;
    Class<P, UIBase>(lua, "UIBuffPanel")
        .Members<&P::buffIconDictionary, &P::ShowRecommendBtn, &P::AddBuff, &P::RemoveBuff,
                 &P::GetSameBuffCountByTypeId, &P::GeBuffItemInUsed, &P::AddEvent, &P::RemoveEvent>();
}

} // namespace

void BindSkillPanels(LuaMachine& lua)
{
    BindSubPanelView(lua);
    BindGuards(lua);
    BindSubPanel(lua);
    BindPanelView(lua);
    BindPanel(lua);
    BindBuffs(lua);
}

} // namespace zolt
