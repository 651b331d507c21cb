#pragma once

#include "core/events/Subscriptions.h"
#include "hud/buttons/PressAim.h"
#include "hud/buttons/TouchHooks.h"
#include "hud/buttons/UISkillButtonBaseView.h"
#include "hud/buttons/UISkillButtonId.h"
#include "hud/minimap/UIMapMode.h"

namespace zolt {

struct SkillTable;
enum class OperateTipConditionType;

/// Base of the buttons of skills and items: a press begins the operate of the skill, a drag aims it with the
/// skill stick, and the release casts. It is set up by Init, InitState, SetJoyStick, SetButtonData,
/// UpdateSort and InitOver, in this order. After DeInit it keeps its view, so that a handler which is still
/// running can return.
class UISkillButtonBase : public host::UiComponent, public IJoyStickOperate
{
public:
    using Event = host::PointerEvent;

    UISkillButtonId Id;
    UiPosition UiIndex{};
    UISkillButtonBaseView View;
    PressAim Aim;
    const SkillTable* Row = nullptr; // of the skill that it was set up with
    uint32_t InitSkillID = 0;
    uint32_t SkillOperateType = 0;  // E_SKILLTABLE_OPERATETYPE of the skill that it shows
    bool IsBtnOnDown = false;       // a press that has not become a drag
    bool IsCancelOperate = false;   // the stick stays away until the next press
    bool IsTouchTipHasShow = false; // meanwhile nothing says why it can't be used

    // Its life

    virtual void Init();
    virtual void InitState();
    void SetJoyStick(UIJoyStick* stick) { Aim.SkillJoyStick = stick; }
    virtual void SetButtonData(LogicSlot logicIndex, uint32_t skillId, host::Node* parent);
    virtual void UpdateSort(int sort);
    virtual void InitOver() {}
    virtual void DeInit();
    /// With the milliseconds since the last pass.
    void OnUpdate(float fDeltaTime);

    bool Active() const { return Owner().IsActive(); }
    void SetActive(bool isActive) { Owner().SetActive(isActive); }

    // Touches

    UITouchItemBtnTrigger* TouchTrigger() const { return m_trigger.Get(); }
    /// Gives it a trigger, in the mode in which it casts. Nothing without a skill.
    void UpdateTouchTrigger();
    void RegisterOpertateTouchTriggerAction() { SetHooks(OperateHooks()); }
    virtual void OnDown(Event& event);
    virtual void OnUp(Event& event);
    virtual void OnBeginDrag(Event&) {}
    virtual void OnDrag(Event& event);
    virtual void OnEndDrag(Event& event);
    virtual bool OnCheckCanDoubleClick() { return false; }
    virtual void OnDoubleClickAction(host::Node&) {}
    /// The seconds of a press until the tip shows.
    virtual float OnCheckWaitTime();

    // Cancelling

    /// Resets the current operate, if it is this button's.
    void CancelCurrentOperate();
    /// The same, and hides the stick.
    virtual void CancelOperating();
    void CancelOperatingOnFocus() { CancelCurrentOperate(); }
    virtual void CancelTipOnFocus();
    /// Only when it is this button's.
    void HideJoyStick();
    void FinallyCancelOperate();
    void SetCurOperateValid(bool isValid);

    // What it can do

    static uint32_t GetUIOperatorType(const SkillTable& row);
    static bool IsPassive(uint32_t operateType);
    virtual bool IsBeiDong() const { return IsPassive(SkillOperateType); }
    /// A switch that goes off with an attack.
    bool IsFaQiuSkill() const;
    bool IsLevelEnough() const;
    virtual bool CanJoyStickEnable() const { return static_cast<bool>(Aim.SkillJoyStick); }
    virtual bool CanBeginOperateSkill(bool /*isShowTip*/) { return true; }
    virtual bool CanEndOperateSkill(bool /*isShowTip*/) { return true; }

    // What it shows

    virtual void UpdateButtonInteracdtable();
    virtual void UpdateManaMask();
    void SetButtonInteracdtable(bool isEnabled);
    virtual void UpdateOperateType(const SkillTable& row);
    virtual void UpdateSkillLevel(int skillLevel, bool isSkillBg);
    void UpdateForbid(bool isForbid) { View.SetOverlay(*View.forbid, isForbid); }
    void UpdateFobidTexture(bool isForbid) { View.forbid->Owner().SetActive(isForbid); }
    /// Milliseconds.
    float GetCurrentCdTime() const { return View.cdMask->CurrentCdTime(); }
    bool IsCDMaskRun() const { return View.IsCDMaskRun(); }
    void CDOverCallback();
    virtual void PlayCDOverEffect();
    /// False for a skill that may be clicked as fast as one likes.
    bool TryGetFrequentClickCd(int& clickCd) const;
    void FrequentClickEnterCd(int cdTime);

    virtual host::Node* GetScaleObject() { return &Owner(); }
    virtual float GetPressScaleArg() const;
    virtual float GetDefaultScaleArg() const { return 1; }
    /// Its touch area keeps its size.
    void SetButtonScale(bool isPress);
    void SetButtonScaleDefault() { SetButtonScale(false); }
    void SetItemPositionByScreenPosition(Vector2 point) { Owner().SetPosition({point.x, point.y, 0}); }

    // For the stick and the panel

    void SetCancelOperate(bool isOver) final { Aim.CanCancelSkillOperate = isOver; }
    void SetItemChangePositionOperate(bool) override {}
    void SetSpellToSelf(bool isOver) final { Aim.CanSpellToSelf = isOver; }
    host::RectTransform* GetRectTransform() const final { return &GetRect(); }
    bool CanTriggerCancelOperate() const override { return true; }
    bool CanTriggerItemChangePositionOperate() const override { return false; }
    int GetDataArrayIndex() const final { return Id.DataArrayIndex(); }
    void JoyStickCancelOperate() final { FinallyCancelOperate(); }

protected:
    explicit UISkillButtonBase(AttackFromType from) : Id{from} {}

    int Sort() const { return m_sort; }
    virtual void InitUiStyle() { View.HideOverlays(); }
    virtual TouchHooks OperateHooks();
    void SetHooks(const TouchHooks& hooks);

    /// May say why not.
    virtual bool CanOperator(bool isShowTip);
    virtual bool IsManaEnough() const { return true; }
    virtual bool IsMoneyEnough() const { return true; }
    virtual bool IsDeath() const;
    bool CanPay() const { return IsManaEnough() && IsMoneyEnough(); }
    void SetManaMaskIcon(bool isActive) { View.SetOverlay(*View.manaMask, isActive); }
    /// Grey, and without the mark of mana.
    void Disable();

    void ShowOperateTip(OperateTipConditionType condition, bool isShowTip) const;
    /// False when there is no bubble, or somebody else has it.
    bool OpenTip(const std::function<std::string()>& text);
    void CloseTip();
    /// Tells the team when the cooldown ends.
    void AnnounceCooldown() const;
    /// A press on the way home offers the defence of a tower.
    void OfferTowerDefense() const;

private:
    bool IsSkillForbid(bool isShowTip) const;
    bool IsReady() { return CanOperator(false) && !IsSkillForbid(false); }
    void BeginOperateSkill();
    void BeginAim(const Event& event);
    void EndOperateSkill();
    void DropOperate();

    void OnCdBegin();
    void OnCdActive(bool isActive);
    void OnCdOver();
    void OnSetMapMode(UIMapMode, UIMapMode current) { View.ChangeTPText(current == UIMM_Cast); }

    Ref<UITouchItemBtnTrigger> m_trigger;
    Subscriptions m_events;
    int m_sort = 0;
    bool m_isBeginDrag = false;
    bool m_isBeginOperateSkill = false; // in this press
};

} // namespace zolt
