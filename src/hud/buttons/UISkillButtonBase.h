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

/// Base of the buttons of skills and items: a press starts the operate of the skill, a drag aims it with the
/// skill stick, and the release casts. Set a button up with Init, InitState, SetJoyStick, SetButtonData,
/// UpdateSort and InitOver, in this order. DeInit keeps the view, because one of the button's handlers may
/// still be running.
class UISkillButtonBase : public host::UiComponent, public IJoyStickOperate
{
public:
    using Event = host::PointerEvent;

    UISkillButtonId Id;
    UiPosition UiIndex{};
    UISkillButtonBaseView View;
    PressAim Aim;
    const SkillTable* Row = nullptr; // the row of the skill from SetButtonData
    uint32_t InitSkillID = 0;
    uint32_t SkillOperateType = 0;  // E_SKILLTABLE_OPERATETYPE of the shown skill
    bool IsBtnOnDown = false;       // a press that has not become a drag
    bool IsCancelOperate = false;   // the stick doesn't appear until the next press
    bool IsTouchTipHasShow = false; // no notice says why the skill can't be used

    // Setup and end

    virtual void Init();
    virtual void InitState();
    void SetJoyStick(UIJoyStick* stick) { Aim.SkillJoyStick = stick; }
    virtual void SetButtonData(LogicSlot logicIndex, uint32_t skillId, host::Node* parent);
    virtual void UpdateSort(int sort) { View.UpdateSort(sort); }
    virtual void InitOver() {}
    virtual void DeInit();
    /// The argument is the time since the last update in milliseconds.
    void OnUpdate(float deltaTime);

    bool Active() const { return Owner().IsActive(); }
    void SetActive(bool isActive) { Owner().SetActive(isActive); }

    // Touches

    UITouchItemBtnTrigger* TouchTrigger() const { return m_trigger.Get(); }
    /// Adds the trigger for touches, in the mode in which the button casts. Does nothing without a skill.
    void UpdateTouchTrigger();
    void RegisterOpertateTouchTriggerAction() { SetHooks(OperateHooks()); }
    virtual void OnDown(Event& event);
    virtual void OnUp(Event& event);
    virtual void OnBeginDrag(Event&) {}
    virtual void OnDrag(Event& event);
    virtual void OnEndDrag(Event& event);
    virtual bool OnCheckCanDoubleClick() { return false; }
    virtual void OnDoubleClickAction(host::Node&) {}
    /// The seconds until a press shows the tip.
    virtual float OnCheckWaitTime();

    // Cancelling

    /// Resets the current operate if it belongs to this button.
    void CancelCurrentOperate();
    /// Also hides the stick.
    virtual void CancelOperating();
    void CancelOperatingOnFocus() { CancelCurrentOperate(); }
    virtual void CancelTipOnFocus();
    /// Whether the skill stick is shown for this button.
    bool HoldsStick() const;
    void HideJoyStick();
    void FinallyCancelOperate();
    void SetCurOperateValid(bool isValid);

    // Conditions

    static uint32_t GetUIOperatorType(const SkillTable& row);
    static bool IsPassive(uint32_t operateType);
    virtual bool IsBeiDong() const { return IsPassive(SkillOperateType); }
    /// Whether the skill is a switch that goes off with an attack.
    bool IsFaQiuSkill() const;
    bool IsLevelEnough() const;
    virtual bool CanJoyStickEnable() const { return static_cast<bool>(Aim.SkillJoyStick); }
    virtual bool CanBeginOperateSkill(bool /*isShowTip*/) { return true; }
    virtual bool CanEndOperateSkill(bool /*isShowTip*/) { return true; }
    /// With isShowTip a notice says why the skill can't be used.
    virtual bool CanOperator(bool isShowTip);
    bool IsSkillForbid(bool isShowTip) const;
    virtual bool IsManaEnough() const { return true; }
    virtual bool IsMoneyEnough() const { return true; }
    virtual bool IsDeath() const;

    // Display

    virtual void UpdateButtonInteracdtable();
    virtual void UpdateManaMask();
    void SetButtonInteracdtable(bool isEnabled);
    virtual void UpdateOperateType(const SkillTable& row);
    virtual void UpdateSkillLevel(int skillLevel, bool isSkillBg);
    void UpdateForbid(bool isForbid) { View.SetOverlay(*View.forbid, isForbid); }
    void UpdateFobidTexture(bool isForbid) { View.forbid->Owner().SetActive(isForbid); }
    /// The remaining cooldown in milliseconds.
    float GetCurrentCdTime() const { return View.CdMask->CurrentCdTime(); }
    bool IsCDMaskRun() const { return View.IsCDMaskRun(); }
    void CDOverCallback();
    virtual void PlayCDOverEffect();
    /// The cooldown after too many clicks in milliseconds. Returns false for a skill without one.
    bool TryGetFrequentClickCd(int& clickCd) const;
    void FrequentClickEnterCd(int cdTime);

    virtual host::Node* GetScaleObject() { return &Owner(); }
    virtual float GetPressScaleArg() const;
    virtual float GetDefaultScaleArg() const { return 1; }
    /// Animates the button's scale. The touch area keeps its size.
    void SetButtonScale(bool isPress);
    void SetButtonScaleDefault() { SetButtonScale(false); }
    void SetItemPositionByScreenPosition(Vector2 point) { Owner().SetPosition({point.x, point.y, 0}); }

    // Called by the stick and the panel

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

    virtual void InitUiStyle() { View.HideOverlays(); }
    virtual TouchHooks OperateHooks();
    void SetHooks(const TouchHooks& hooks);

    bool CanPay() const { return IsManaEnough() && IsMoneyEnough(); }
    void SetManaMaskIcon(bool isActive) { View.SetOverlay(*View.manaMask, isActive); }
    /// Makes the button grey, and hides the mark for missing mana.
    void Disable();

    void ShowOperateTip(OperateTipConditionType condition, bool isShowTip) const;
    /// Shows the tip. Returns false when there is no bubble for it, or another button uses the bubble.
    bool OpenTip(const std::function<std::string()>& text);
    void CloseTip();
    /// Sends the team a message with the time until the skill is ready.
    void AnnounceCooldown() const;
    /// Raises the event that offers to defend a tower, when the player presses the button that takes the hero
    /// home.
    void OfferTowerDefense() const;

private:
    bool IsReady() { return CanOperator(false) && !IsSkillForbid(false); }
    void BeginOperateSkill(bool isShowTip);
    RaceOperate* FindOperate() const;
    RaceOperate* OwnOperate() const;
    bool IsTaken() const;
    void TakeBack();
    void BeginAim(const Event& event);
    void EndOperateSkill();
    void DropOperate();

    void OnCdBegin();
    void OnCdActive(bool isActive);
    void OnCdOver();
    void OnSetMapMode(UIMapMode, UIMapMode current) { View.ChangeTPText(current == UIMM_Cast); }

    Ref<UITouchItemBtnTrigger> m_trigger;
    Subscriptions m_events;
    bool m_isBeginDrag = false;
    bool m_isBeginOperateSkill = false; // in this press
    bool m_isDropped = false;           // the press was cancelled after that
};

} // namespace zolt
