#include "hud/buttons/UISkillButtonBase.h"

#include "controls/ControlsServices.h"
#include "controls/operates/GeUtility.h"
#include "controls/operates/RaceOperateMgr.h"
#include "core/events/Raise.h"
#include "core/nodes/GameObjectEx.h"
#include "feed/model/MatchFacts.h"
#include "hud/buttons/ButtonEffects.h"
#include "match/units/GeUnit.h"
#include "tables/lookup/TableExtension.h"
#include "tables/lookup/TableLookup.h"
#include "ui/touch/UITouchTipsPanel.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

constexpr int kLongestWithoutMinimap = 1999; // centimetres; a longer line also shows on the minimap

bool IsMapOpen() { return ControlsServices::Instance().minimap.isCasting(); }
bool IsAnyOperated() { return RaceOperateMgr::Instance().CurrentRaceOperate() != nullptr; }

/// Whether a finger aims with the stick, or on the map.
bool IsAnyAimed()
{
    const RaceOperate* operate = RaceOperateMgr::Instance().CurrentRaceOperate();
    return operate && (operate->GetStickControl() || IsMapOpen());
}

} // namespace

// Setup and end

void UISkillButtonBase::Init()
{
    SetActive(true);
    if (!View.root) View = BindView<UISkillButtonBaseView>(Owner());
    View.Init();
    View.CdMask->CdBeginCallback.Add(bind<&UISkillButtonBase::OnCdBegin>(this));
    View.CdMask->ActiveCallback.Add(bind<&UISkillButtonBase::OnCdActive>(this));
    View.CdMask->CdOverCallback.Add(bind<&UISkillButtonBase::OnCdOver>(this));
    Aim.triggerDistance = UIConfig::Instance().SkillButtonBeginDragTriggerDistance;
}

void UISkillButtonBase::InitState()
{
    SetActive(false);
    IsCancelOperate = true;
    InitUiStyle();
}

void UISkillButtonBase::SetButtonData(LogicSlot, uint32_t skillId, host::Node*)
{
    if (!View.root || !IsSkillTP(skillId) || RaceData().IsWatching()) return;
    View.AddTPLisenter();
    m_events.Clear();
    m_events.Add(events::UIMinimap_SetMapMode, bind<&UISkillButtonBase::OnSetMapMode>(this));
}

void UISkillButtonBase::DeInit()
{
    const UITouchTipsPanel* bubble = RaceUI<UITouchTipsPanel>();
    if (bubble && bubble->IsVisible() && bubble->VantorObjectInstanceID() == Owner().Id()) {
        CloseTip(); // first, because a script may end the button again when it is told
        if (m_trigger) m_trigger->CancelTrigger();
    }
    if (m_trigger) m_trigger->DeInit();
    DropOperate();
    m_events.Clear();
    GameObjectEx::ExSetActive(View.tpLabel.root.Get(), false);
    if (View.CdMask) View.CdMask->InitUI();
    SetActive(false);
}

void UISkillButtonBase::OnUpdate(float deltaTime)
{
    View.CdMask->OnUpdate(deltaTime);
    View.CdMaskPile->OnUpdate(deltaTime);
    View.CdMaskMultiStep->OnUpdate(deltaTime);
    View.CdMaskRecycle->OnUpdate(deltaTime);
}

// Touches

void UISkillButtonBase::UpdateTouchTrigger()
{
    if (!Row) return;
    UITouchItemBtnTrigger* trigger = nullptr;
    if (!UITouchTrigger::TryGetTrigger(Owner(), trigger)) {
        trigger = &UITouchTrigger::AddUiTouchTipsTrigger<UITouchItemBtnTrigger>(
            Owner(), View.OperateButton().GetRect());
        trigger->GetRect().SetAnchoredPosition(View.buttonMask->AnchoredPosition());
    }
    m_trigger = trigger;
    trigger->Init();
    trigger->SetActive(true);
    RegisterOpertateTouchTriggerAction();
}

TouchHooks UISkillButtonBase::OperateHooks()
{
    using B = UISkillButtonBase;
    return {.press = {.down = bind<&B::OnDown>(this),
                      .up = bind<&B::OnUp>(this),
                      .beginDrag = bind<&B::OnBeginDrag>(this),
                      .drag = bind<&B::OnDrag>(this),
                      .endDrag = bind<&B::OnEndDrag>(this)},
            .doubleClick = {ask<&B::OnCheckCanDoubleClick>(this), bind<&B::OnDoubleClickAction>(this)},
            .tip = {.wait = ask<&B::OnCheckWaitTime>(this)}};
}

void UISkillButtonBase::SetHooks(const TouchHooks& hooks)
{
    if (m_trigger) hooks.AssignTo(*m_trigger);
}

float UISkillButtonBase::OnCheckWaitTime()
{
    const UIConfig& config = UIConfig::Instance();
    const bool isUsable = IsLevelEnough() && !IsBeiDong() && !IsCDMaskRun() && View.IsButtonEnable() &&
                          !View.IsManaMaskActive();
    return isUsable ? config.SkillButtonBasePressShowTipTime : config.SkillButtonBasePressShowTipShortTime;
}

void UISkillButtonBase::OnDown(Event& event)
{
    if (!IsPrimary(event)) return;
    Raise(events::UI_UISkillButtonOnDown);
    Aim.Press(event);
    IsBtnOnDown = true;
    IsCancelOperate = IsTouchTipHasShow = m_isBeginDrag = m_isBeginOperateSkill = false;
    SetButtonScaleDefault();
    if (!CanJoyStickEnable() || !IsReady()) return;

    BeginOperateSkill(true);
    if (!IsCDMaskRun() && !View.IsForbid()) SetButtonScale(true);
}

void UISkillButtonBase::OnDrag(Event& event)
{
    if (!Aim.Follows(event) || !CanJoyStickEnable()) return;
    if (!IsCancelOperate && Aim.ReachesForStick(event)) IsReady() ? BeginAim(event) : DropOperate();
    if (!m_isBeginDrag) return;

    if (HoldsStick()) Aim.SkillJoyStick->OnDrag(event);
    if (!HoldsStick() || !CanOperator(false)) return DropOperate();
    // An item can be dragged before it is ready. Whoever taps another skill meanwhile comes first.
    if (!m_isBeginOperateSkill && !(event.isHeld ? IsAnyOperated() : IsAnyAimed())) BeginOperateSkill(false);
    Aim.Steer(OwnOperate());
}

void UISkillButtonBase::BeginAim(const Event& event)
{
    if (IsTaken()) {
        m_isBeginOperateSkill = false; // until the other finger has cast
    } else if (!m_isBeginOperateSkill) {
        BeginOperateSkill(false);
        SetButtonScale(true);
    }
    Aim.CanCancelSkillOperate = false;
    Aim.SkillJoyStick->Show(*this);
    Aim.SkillJoyStick->OnBeginDrag(event);
    m_isBeginDrag = true;
    IsBtnOnDown = false;
}

void UISkillButtonBase::OnUp(Event& event)
{
    if (!IsPrimary(event)) return;
    SetButtonScale(false);
    if (!Aim.Follows(event)) return;
    // The skill may have become ready while the finger rested.
    if (event.isDragging && !event.isCancelled) OnDrag(event);
    if (event.isCancelled) {
        DropOperate();
    } else if (CanJoyStickEnable() && IsBtnOnDown && !m_isBeginDrag) {
        const bool canOperate = CanOperator(true), hasReadTip = m_trigger && m_trigger->IsCanel();
        if (IsSkillForbid(true) || !canOperate)
            SetCurOperateValid(false);
        else if (IsTaken() && !Aim.HasLeft(event))
            TakeBack();
        else if (!m_isBeginOperateSkill && !hasReadTip)
            BeginOperateSkill(false);
        EndOperateSkill();
        HideJoyStick();
    }
    IsBtnOnDown = false;
}

void UISkillButtonBase::OnEndDrag(Event& event)
{
    if (!Aim.Follows(event)) return;
    const bool wasAimed = std::exchange(m_isBeginDrag, false);
    const bool isCancelled = event.isCancelled || (wasAimed && Aim.CanCancelSkillOperate);
    if (wasAimed && CanJoyStickEnable() && !event.isCancelled) {
        if (!CanOperator(true) || IsSkillForbid(true)) SetCurOperateValid(false);
        if (RaceOperate* operate = OwnOperate()) operate->Update(); // the aim may be a frame old
        if (!isCancelled) EndOperateSkill();
    }
    if (HoldsStick()) Aim.SkillJoyStick->OnEndDrag(event);
    if (isCancelled || !IsMapOpen()) CancelCurrentOperate(); // or else the cast goes on there
    HideJoyStick();
    SetButtonScale(false);
}

// The operate

void UISkillButtonBase::BeginOperateSkill(bool isShowTip)
{
    if (!CanBeginOperateSkill(isShowTip)) return;
    m_isBeginOperateSkill = true;
    m_isDropped = false;
    RaceOperateMgr& operates = RaceOperateMgr::Instance();
    RaceOperate* operate = FindOperate();
    if (!operate) return;
    const int slot = Id.DataArrayIndex(), heldSlot = operate->GetLogicIndex();
    operates.SetCurrentOperate(slot, operate);
    if (heldSlot >= 0 && heldSlot != slot) operate->Reset(); // another finger has begun it
    operate->OnTouchBegin(slot, Id.From);
}

/// The operate for the slot's skill, which other skills share, or null.
RaceOperate* UISkillButtonBase::FindOperate() const
{
    const SkillTable* row = RaceData().GetSkillTable(Id.DataArrayIndex());
    return row ? RaceOperateMgr::Instance().GetOperate(static_cast<int>(row->uiOperateType)) : nullptr;
}

/// The current operate, or null when another button has begun it.
RaceOperate* UISkillButtonBase::OwnOperate() const
{
    const RaceOperateMgr& operates = RaceOperateMgr::Instance();
    return operates.CurrentOperateIndex() == Id.DataArrayIndex() ? operates.CurrentRaceOperate() : nullptr;
}

/// Whether another finger has begun its operate since this one was pressed.
bool UISkillButtonBase::IsTaken() const { return m_isBeginOperateSkill && !m_isDropped && !OwnOperate(); }

/// Begins the operate again for a tap, unless another finger aims. While the map is open for another skill,
/// it casts beside that one.
void UISkillButtonBase::TakeBack()
{
    if (!IsAnyAimed()) return BeginOperateSkill(false);
    const bool needsMap = SkillOperateType >= SKILL_OPERATETYPE_MAPSKILL;
    RaceOperate* operate = FindOperate();
    if (!operate || needsMap || !IsMapOpen() || !CanBeginOperateSkill(false)) return;
    operate->OnTouchBegin(Id.DataArrayIndex(), Id.From);
    operate->OnTouchEnd();
}

void UISkillButtonBase::EndOperateSkill()
{
    RaceOperate* operate = OwnOperate();
    if (!operate) return;
    if (!CanEndOperateSkill(false)) return CancelCurrentOperate();
    operate->OnTouchEnd();
    operate->SetStickControl(false);
    Raise(events::UI_Skill_Panel_Frequent_Click_Up, Id.From, Id.DataArrayIndex());
}

void UISkillButtonBase::SetCurOperateValid(bool isValid)
{
    if (RaceOperate* operate = OwnOperate()) operate->SetCurrentOperateValid(isValid);
}

void UISkillButtonBase::CancelCurrentOperate()
{
    m_isDropped = true;
    RaceOperate* operate = OwnOperate();
    if (!operate) return;
    operate->Reset();
    operate->SetStickControl(false);
}

void UISkillButtonBase::DropOperate()
{
    CancelCurrentOperate();
    HideJoyStick();
}

void UISkillButtonBase::CancelOperating() { DropOperate(); }

bool UISkillButtonBase::HoldsStick() const
{
    const IJoyStickOperate* holder = Aim.StickHolder();
    return holder && holder->GetDataArrayIndex() == GetDataArrayIndex();
}

void UISkillButtonBase::HideJoyStick()
{
    if (!HoldsStick()) return;
    IsCancelOperate = true;
    Aim.SkillJoyStick->Hide();
}

void UISkillButtonBase::FinallyCancelOperate()
{
    if (SkillOperateType == SKILL_OPERATETYPE_XIANXING &&
        RaceData().GetSpellDistance(Id.LogicIndex, -1) > kLongestWithoutMinimap)
        Raise(events::CancelMiniMapIndicator);
}

// Conditions

uint32_t UISkillButtonBase::GetUIOperatorType(const SkillTable& row) { return row.uiOperateType; }

bool UISkillButtonBase::IsPassive(uint32_t operateType)
{
    return operateType == SKILL_OPERATETYPE_BEIDONG || operateType == SKILL_OPERATETYPE_BEIDONGSHIFA;
}

bool UISkillButtonBase::IsFaQiuSkill() const
{
    return Row && SkillOperateType == SKILL_OPERATETYPE_KAIGUAN &&
           !HasProperty(Row, SKILL_SKILLPROPERTY_KAIGUAN);
}

bool UISkillButtonBase::IsLevelEnough() const
{
    return RaceData().GetSkillLevelAt(Id.DataArrayIndex(), -1) > 0;
}

bool UISkillButtonBase::IsDeath() const
{
    const GeUnit* hero = ControlledUnit();
    return hero && hero->IsDeath();
}

bool UISkillButtonBase::CanOperator(bool isShowTip)
{
    using enum OperateTipConditionType;
    if (IsCDMaskRun())
        ShowOperateTip(Skill_Btn_Base_Is_Cd_Run, isShowTip);
    else if (!IsManaEnough())
        ShowOperateTip(Skill_Btn_Base_Mana_Not_Enough, isShowTip);
    else if (!IsMoneyEnough())
        ShowOperateTip(Skill_Btn_Base_Money_Not_Enough, isShowTip);
    else
        return !IsBeiDong() && !IsDeath() && View.IsButtonEnable() && IsLevelEnough();
    return false;
}

bool UISkillButtonBase::IsSkillForbid(bool isShowTip) const
{
    if (View.IsForbid() && !IsBeiDong())
        ShowOperateTip(OperateTipConditionType::Skill_Btn_Can_Usabele, isShowTip);
    return View.IsForbid();
}

// Tips and messages

void UISkillButtonBase::ShowOperateTip(OperateTipConditionType condition, bool isShowTip) const
{
    if (isShowTip && !IsTouchTipHasShow) ControlsServices::Instance().addOperateTip(condition, 1);
}

bool UISkillButtonBase::OpenTip(const std::function<std::string()>& text)
{
    IsTouchTipHasShow = true;
    UITouchTipsPanel* bubble = RaceUI<UITouchTipsPanel>();
    if (!bubble || bubble->IsVisible() || !m_trigger) return false;
    bubble->Show(text(), m_trigger->Position(), Owner().Id());
    return true;
}

void UISkillButtonBase::CloseTip()
{
    IsTouchTipHasShow = false;
    if (UITouchTipsPanel* bubble = RaceUI<UITouchTipsPanel>()) bubble->Hide();
}

void UISkillButtonBase::CancelTipOnFocus()
{
    if (m_trigger) m_trigger->CancelTrigger();
}

void UISkillButtonBase::AnnounceCooldown() const
{
    if (!Row || !ControlledUnit()) return;
    GeUtility::UIRaceSkillButtonOperator_SendMessage(static_cast<int16_t>(Id.DataArrayIndex()),
                                                     toInt<int16_t>(GetCurrentCdTime() / 1000));
}

void UISkillButtonBase::OfferTowerDefense() const
{
    Raise(events::UI_UpdateSkillButtonTowerDefense,
          {.IntParam = m_isBeginOperateSkill ? 0 : 1, .BoolParam = true});
}

// Display

void UISkillButtonBase::SetButtonInteracdtable(bool isEnabled)
{
    View.SetButtonIconColor(isEnabled);
    View.OperateButton().touchable = isEnabled && !IsBeiDong();
}

void UISkillButtonBase::Disable()
{
    SetButtonInteracdtable(false);
    SetManaMaskIcon(false);
}

void UISkillButtonBase::UpdateButtonInteracdtable()
{
    if (IsDeath()) {
        Disable();
        return CancelOperating();
    }
    SetButtonInteracdtable(true);
    UpdateManaMask();
}

void UISkillButtonBase::UpdateManaMask()
{
    SetManaMaskIcon(!CanPay());
    if (!CanPay()) CancelOperating();
}

void UISkillButtonBase::UpdateOperateType(const SkillTable& row)
{
    SkillOperateType = GetUIOperatorType(row);
    View.passiveText->SetActive(IsBeiDong());
    View.passiveMask->SetActive(IsBeiDong());
}

void UISkillButtonBase::UpdateSkillLevel(int skillLevel, bool isSkillBg)
{
    View.SetSkillButtonBg(SkillButtonBgType::Bg1, skillLevel, isSkillBg);
}

float UISkillButtonBase::GetPressScaleArg() const { return PressScale(true); }

void UISkillButtonBase::SetButtonScale(bool isPress)
{
    const float press = isPress ? GetPressScaleArg() : 1;
    if (host::Node* scaled = GetScaleObject()) TweenScale(*scaled, GetDefaultScaleArg() * press);
    if (m_trigger) m_trigger->Owner().SetLocalScale(Vector3{1, 1, 1} * ratio(1, press));
}

// The cooldown

void UISkillButtonBase::OnCdBegin()
{
    View.icon->touchable = false;
    View.CdMaskMultiStep->InitState();
    DropOperate();
}

void UISkillButtonBase::OnCdActive(bool isActive)
{
    if (View.CdMaskPile->IsCdRun()) View.CdMaskPile->SetActive(!isActive);
}

void UISkillButtonBase::OnCdOver()
{
    View.OperateButton().touchable = true;
    if (m_trigger) m_trigger->SetWaitSeconds(OnCheckWaitTime()); // tips come sooner during a cooldown
    CDOverCallback();
}

void UISkillButtonBase::CDOverCallback()
{
    if (IsManaEnough() && !IsDeath() && Id.LogicIndex >= 0 && View.IsButtonEnable() && !IsFaQiuSkill() &&
        !IsBeiDong())
        PlayCDOverEffect();
}

void UISkillButtonBase::PlayCDOverEffect() { View.PlayCDOverEffect("UI_jinengzhunbei", 1); }

bool UISkillButtonBase::TryGetFrequentClickCd(int& clickCd) const
{
    clickCd = Row ? std::max(Row->iFrequentClickCD, 0) : 0;
    return clickCd > 0;
}

void UISkillButtonBase::FrequentClickEnterCd(int cdTime)
{
    if (!IsCDMaskRun()) View.CdMask->StartCD(cdTime);
}

} // namespace zolt
