// The buttons of skills and items, their masks and their tips, for scripts.

#include "hud/HudBinding.h"
#include "hud/buttons/AddPointButtons.h"
#include "hud/buttons/SkillTips.h"
#include "hud/buttons/UIAttackButton.h"
#include "hud/buttons/UIItemButton.h"
#include "hud/buttons/UISkillButton.h"
#include "script/binding/PartBinding.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/SkillTable.h"
#include "ui/helpers/UIUtility.h"

namespace zolt {

namespace {

void BindMasks(LuaMachine& lua)
{
    using M = UICDMask;
    Class<M, host::Component>(lua, "UICDMask")
        .Members<&M::InitUI, &M::InitState, &M::Reset, &M::SetActive, &M::StopCD, &M::OnUpdate, &M::SetCDTime,
                 &M::ContinueCD, &M::SetMaskActive, &M::SetCdTextActive, &M::SetRaycast, &M::SetLocalPosition,
                 &M::SetSizeDelta, &M::ActiveCallback, &M::CdBeginCallback, &M::CdOverCallback>()
        .Overloads<overload<int>(&M::StartCD), overload<int, int>(&M::StartCD)>("StartCD")
        .Properties<&M::IsCdRun, &M::IsActive, &M::TotalCdTime, &M::CurrentCdTime>();
    Class<UICDMaskPileSkill, M>(lua, "UICDMaskPileSkill");
    Class<UIUtility>(lua, "UIUtility").Method<&UIUtility::SetItemCD<M>>("SetItemCD");
}

void BindId(LuaMachine& lua)
{
    Class<AttackFromType>(lua, "AttackFromType")
        .Members<AttackFromType::ItemSkill, AttackFromType::Skill, AttackFromType::Attack>();
    using I = UISkillButtonId;
    Class<I>(lua, "UISkillButtonId")
        .Member<&I::From>("AttackFromType")
        .Members<&I::LogicIndex>()
        .Properties<&I::DataArrayIndex>();
}

host::Node& GetTransform(UISkillButtonBase& button) { return button.Owner(); }
UiPosition GetUiIndex(UISkillButtonBase& button) { return button.UiIndex; }
UITouchTrigger* TouchTrigger(UISkillButtonBase& button) { return button.TouchTrigger(); }

void BindBase(LuaMachine& lua)
{
    using B = UISkillButtonBase;
    Class<B, host::Component> base(lua, "UISkillButtonBase");
    base.Member<&B::Id>("UISkillButtonId")
        .Member<&B::Row>("SkillTable")
        .Members<&B::UiIndex, &B::InitSkillID, &B::SkillOperateType, &B::IsBtnOnDown, &B::IsCancelOperate,
                 &B::IsTouchTipHasShow, &GetTransform, &GetUiIndex>()
        .Members<&B::Init, &B::InitState, &B::SetJoyStick, &B::SetButtonData, &B::UpdateSort, &B::InitOver,
                 &B::DeInit, &B::OnUpdate, &B::UpdateTouchTrigger, &B::RegisterOpertateTouchTriggerAction,
                 &B::OnDown, &B::OnUp, &B::OnBeginDrag, &B::OnDrag, &B::OnEndDrag, &B::OnCheckCanDoubleClick,
                 &B::OnDoubleClickAction, &B::OnCheckWaitTime>()
        .Members<&B::CancelCurrentOperate, &B::CancelOperating, &B::CancelOperatingOnFocus,
                 &B::CancelTipOnFocus, &B::HideJoyStick, &B::FinallyCancelOperate, &B::SetCurOperateValid,
                 &B::GetUIOperatorType, &B::IsBeiDong, &B::IsFaQiuSkill, &B::IsLevelEnough,
                 &B::CanJoyStickEnable, &B::CanBeginOperateSkill, &B::CanEndOperateSkill, &B::CanOperator,
                 &B::IsSkillForbid, &B::IsManaEnough, &B::IsMoneyEnough, &B::IsDeath>()
        .Members<&B::UpdateButtonInteracdtable, &B::UpdateManaMask, &B::SetButtonInteracdtable,
                 &B::UpdateOperateType, &B::UpdateSkillLevel, &B::UpdateForbid, &B::UpdateFobidTexture,
                 &B::GetCurrentCdTime, &B::IsCDMaskRun, &B::CDOverCallback, &B::PlayCDOverEffect,
                 &B::TryGetFrequentClickCd, &B::FrequentClickEnterCd, &B::GetScaleObject,
                 &B::GetPressScaleArg, &B::GetDefaultScaleArg, &B::SetButtonScale, &B::SetButtonScaleDefault,
                 &B::SetItemPositionByScreenPosition>()
        .Members<&B::SetCancelOperate, &B::SetItemChangePositionOperate, &B::SetSpellToSelf,
                 &B::GetRectTransform, &B::CanTriggerCancelOperate, &B::CanTriggerItemChangePositionOperate,
                 &B::GetDataArrayIndex, &B::JoyStickCancelOperate>()
        .Property<&B::Active, &B::SetActive>()
        .Property<&B::GetRectTransform>("RectTransform")
        .Properties<&TouchTrigger>();
    AddPartFields<&B::Aim, &PressAim::PointerId, &PressAim::CanCancelSkillOperate, &PressAim::CanSpellToSelf>(
        base);
}

void StartCdTime(UISkillButton& button, int elapseTime, int allCD)
{
    button.View.CdMask->StartCD(elapseTime, allCD);
}
void ResetCdTime(UISkillButton& button) { button.View.CdMask->Reset(); }
void StopCdTime(UISkillButton& button) { button.View.CdMask->StopCD(); }
void StartPileCd(UISkillButton& button, int cd) { button.View.StartPileCD(cd); }
void StopPileCd(UISkillButton& button) { button.View.CdMaskPile->StopCD(); }

void SetContainer(UISkillButton& button, UISkillBtnContainer* container) { button.Container = container; }

void BindSkillButton(LuaMachine& lua)
{
    using V = UISkillButtonView;
    Class<V>(lua, "UISkillButtonView")
        .Member<&V::addPointSuccessEffect>("m_kAddPointSuccessEffect")
        .Member<&V::addPointBtnEffect>("m_kAddPointBtnEffect")
        .Members<&V::PlayAddPointSuccessEffect, &V::PlayAddPointEffect, &V::UpdateSort>();

    using B = UISkillButton;
    using T = HeroSkillTip;
    Class<B, UISkillButtonBase> skill(lua, "UISkillButton");
    skill
        .Members<&B::UiSkillButtonView, &B::Container, &SetContainer, &B::IsULTimateSkill, &B::IsTpButton,
                 &B::IsLightButton, &B::IsExtendButton, &B::SetIconSprite, &B::GetSkillButtonBgType,
                 &B::UpdateCdTime, &B::UpdateMultiStepCdTime, &B::UpdateSkillCount, &B::GetUIShowSkillCount,
                 &B::UpdateSkillActive, &B::SetSkillBtnToContainer, &B::OnTrigger, &B::OnCancelTrigger,
                 &StartCdTime, &ResetCdTime, &StopCdTime, &StartPileCd, &StopPileCd>()
        .Members<&B::CanLevelUp, &B::UpdateSkillPoint, &B::GetAddButtonActive, &B::ResetAddSkillBtnScale,
                 &B::AddSkillPointBtn_Auto, &B::RegisterAddSkillPointTouchTriggerAction,
                 &B::RegisterAddSkillPointCantLevelUpAction, &B::OnDown_AddSkillPointBtn,
                 &B::OnUp_AddSkillPointBtn, &B::OnEnter_AddSkillPointBtn, &B::OnExit_AddSkillPointBtn,
                 &B::OnTrigger_AddSkillPointBtn, &B::OnCheckWaitTime_AddSkillPointBtn>()
        .Member<&B::OnCancelTrigger>("OnCancelTrigger_AddSkillPointBtn")
        .Member<&B::IsCDMaskRun>("IsCdMaskRun")
        .Property<&ThroughPart<B, &B::Tip, &T::SkillTableTipUse>::Call,
                  &ThroughPart<B, &B::Tip, &T::SetSkillTableTipUse>::Call>("SkillTableTipUse");
    AddPartMethods<&B::Tip, &T::GenerateTouchTipData, &T::FormatLevelTipText, &T::GenerateSkillSkinTips,
                   &T::IsHaveMoMian, &T::GetMoMianTipString, &T::GetValueByLevel, &T::GetValue,
                   &T::GetSkillLevelTipString, &T::GetValueBySkillTableTempLevel>(skill);
    AddPartFields<&B::Tip, &T::SkillTableTempLevel>(skill);

    using C = UISkillBtnContainer;
    Class<C, host::Component>(lua, "UISkillBtnContainer")
        .Members<&C::Index, &C::Init, &C::AddContainer, &C::IsContainIndex, &C::ShowSkillBtn>();
}

UISkillButtonBase& ButtonOf(SwapGesture& gesture) { return gesture.Button; }
LogicSlot LogicIndexOf(SwapGesture& gesture) { return gesture.Button.Id.LogicIndex; }
SwapGesture::Listeners& ListenersOf(SwapGesture& gesture) { return gesture.listeners; }

/// The functions of the slots that a button calls.
template<auto Listeners, class Button, class Base>
void AddSwapListeners(Class<Button, Base>& button)
{
    using L = SwapGesture::Listeners;
    AddPartFields<Listeners, &L::OnEnterSwapState_Item, &L::OnPrepareSwap_Item, &L::OnUpDrag_Item,
                  &L::OnBeginDrag_Item, &L::OnDrag_Item, &L::OnEndDrag_Item, &L::OnCancelSwap_Item>(button);
}

/// What the slots hold, and what the swap callbacks are handed.
void BindSwapping(LuaMachine& lua)
{
    using G = SwapGesture;
    using B = UISkillButtonBase;
    Class<G> button(lua, "IUISwapButton");
    button.Members<&G::SetUiItemSlot, &G::SetPosition, &G::TouchTriggerCancelSwap>()
        .Member<&LogicIndexOf>("GetLogicIndex")
        .Member<&ThroughPart<G, &ButtonOf, &B::Active>::Call>("GetActive")
        .Properties<&G::UiItemSlot>();
    AddPartMethods<&ButtonOf, &B::SetButtonScale, &B::SetButtonScaleDefault,
                   &B::SetItemPositionByScreenPosition>(button);
    AddSwapListeners<&ListenersOf>(button);

    using S = UIItemSlot;
    Class<S, host::Component>(lua, "UIItemSlot")
        .Members<&S::Index, &S::IUISwapButton, &S::DefaultPosition, &S::IsSelect, &S::Init, &S::DeInit,
                 &S::GetPositon, &S::CheckInInSlot, &S::IsInSlotScreen, &S::GetSwapTime, &S::SetSwapTime>()
        .Property<&S::Active, &S::SetActive>()
        .Property<&S::IsTarget, &S::SetIsTarget>()
        .Properties<&S::IsHaveUiItemButton>();
}

template<class Button>
LogicSlot GetLogicIndex(Button& button)
{
    return button.Id.LogicIndex;
}
template<class Button>
SwapGesture::Listeners& SlotsOf(Button& button)
{
    return button.Swap.listeners;
}

/// What a button on a slot can do beyond others of its kind.
template<class B, class Base>
void AddSwapMembers(Class<B, Base>& button)
{
    using G = SwapGesture;
    button.template Member<&B::Active>("GetActive")
        .template Members<&GetLogicIndex<B>, &B::CanOperateSkill>()
        .template Property<&ThroughPart<B, &B::Swap, &G::UiItemSlot>::Call>("UiItemSlot");
    AddPartMethods<&B::Swap, &G::SetUiItemSlot, &G::SetPosition, &G::TouchTriggerCancelSwap,
                   &G::OnCheckWaitTimeSwap, &G::OnTriggerSwap, &G::OnBeginDrag_Swap, &G::OnDrag_Swap,
                   &G::OnEndDrag_Swap, &G::OnUp_Swap, &G::OnCancel_Swap, &G::IsInCancelChangePositionArea>(
        button);
    AddPartFields<&B::Swap, &G::OnIsInCancelChangePositionArea, &G::SetItemCancelChangePositionAreaBtnState>(
        button);
    AddSwapListeners<&SlotsOf<B>>(button);
}

void SetName(UIItemButton& button, std::string_view name) { button.Owner().SetName(name); }
void SetUiIndex(UIItemButton& button, UiPosition position) { button.UiIndex = position; }
void UpdateBuyItemTime(UIItemButton&) {} // no button shows this time

void BindItemButton(LuaMachine& lua)
{
    using B = UIItemButton;
    Class<B, UISkillButtonBase> item(lua, "UIItemButton");
    item.Member<&B::Item>("ItemTable")
        .Members<&B::DefaultLevel, &B::GetItemTypeId, &B::SetIconSprite, &B::UpdatePileCount,
                 &B::UpdateLevelUpNum, &B::SetGrowthWeapon, &B::UpdateValidTime, &B::UpdateRecycleTime,
                 &SetName, &SetUiIndex, &UpdateBuyItemTime>()
        .Members<&B::OnCheckWaitTimeShowTip, &B::OnTriggerShowTip, &B::OnCancelTriggerShowTip,
                 &B::UpdateBuyItemTouchTipTime, &B::SetTextTimeCoolDownTime, &B::SetTextTimeActiveFalse,
                 &B::GenerateTouchTipData, &B::GenerateTouchTipCoolDownTimeData, &B::GetValue>();
    AddSwapMembers(item);

    Class<UISkillButton_ItemSwap, UISkillButton> skill(lua, "UISkillButton_ItemSwap");
    AddSwapMembers(skill);
}

/// Those that the panel's view hands out, at which guides point.
void BindPanelButtons(LuaMachine& lua)
{
    using A = UIAttackBaseButton;
    Class<A, host::Component>(lua, "UIAttackBaseButton")
        .Members<&A::SetScale, &A::SetBaseScale, &A::SetOrgPos, &A::SetText, &A::SetIcon>();
    using P = UIAddSkillPointButton;
    Class<P, host::Component>(lua, "UIAddSkillPointButton")
        .Members<&P::Toggle, &P::Hide, &P::OnClick, &P::SetSkillPoint, &P::SetShowEffect, &P::SetDefault>()
        .Property<&P::Active, &P::SetActive>();
    Class<UIAddAttributeButton, host::Component>(lua, "UIAddAttributeButton")
        .Members<&UIAddAttributeButton::AddButton>();
}

void BindTips(LuaMachine& lua)
{
    using U = UISkillButtonUtility;
    Class<U>(lua, "UISkillButtonUtility")
        .Static<&U::Row>("SkillTable")
        .Statics<&U::SkillOperateType, &U::level, &U::UiIndex, &U::GenerateTouchTipData,
                 &U::FormatLevelTipText, &U::IsBeiDong, &U::IsULTimateSkill, &U::GetSkillMana, &U::GetSkillCD,
                 &U::IsHaveMoMian, &U::GetMoMianTipString, &U::GetValueByLevel, &U::GetValue,
                 &U::GetSkillLevelTipString>();
}

} // namespace

void BindSkillButtons(LuaMachine& lua)
{
    BindMasks(lua);
    BindId(lua);
    BindBase(lua);
    BindButtonView(lua); // derived buttons take over its members
    BindSkillButton(lua);
    BindSwapping(lua);
    BindItemButton(lua);
    BindPanelButtons(lua);
    BindTips(lua);
}

} // namespace zolt
