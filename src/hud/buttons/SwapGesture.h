#pragma once

#include "base/Singleton.h"
#include "hud/buttons/UIItemSlot.h"
#include "hud/buttons/UISkillButtonBase.h"

namespace zolt {

/// While this mode is on, the buttons on the item slots can be moved, and don't cast.
struct SwapMode : Singleton<SwapMode>
{
    bool IsSwapItemState = false;
};
inline bool IsSwapItemState() { return SwapMode::Instance().IsSwapItemState; }

/// Lets a button change its place. Holding the button starts the swap mode for one drag. Aiming it into the
/// panel's BeginSwap area starts the mode until the player cancels it.
class SwapGesture : public Living
{
public:
    using Event = host::PointerEvent;

    /// The functions of the slots, which decide where a button lands. Without them the button can't be moved.
    struct Listeners
    {
        Handler<> OnEnterSwapState_Item = {};
        Handler<SwapGesture&> OnPrepareSwap_Item = {};
        Handler<SwapGesture&, Event&> OnUpDrag_Item = {}, OnBeginDrag_Item = {}, OnDrag_Item = {},
                                      OnEndDrag_Item = {};
        Handler<> OnCancelSwap_Item = {};
    };

    explicit SwapGesture(UISkillButtonBase& button) : Button(button) {}
    SwapGesture(const SwapGesture&) = delete;

    UISkillButtonBase& Button;
    Listeners listeners;
    // The panel's area that ends the mode
    std::function<bool(Vector2)> OnIsInCancelChangePositionArea;
    Handler<bool, bool> SetItemCancelChangePositionAreaBtnState; // is shown, is the button over it

    uint32_t positionId = 0; // the key under which the slots remember this kind of button
    bool isInItemChangeBtnArea = false;

    UIItemSlot* UiItemSlot() const { return m_slot.Get(); }
    /// Whether touches move the button now. A button without a slot stays where it is.
    bool IsMovable() const { return m_slot && IsSwapItemState(); }
    /// Moves the button to a slot, and frees its old slot if it is still there. Null only frees the old slot.
    void SetUiItemSlot(UIItemSlot* slot);
    void SetPosition(Vector2 position) { Button.GetRect().SetAnchoredPosition(position); }
    void ReturnToSlot();

    TouchHooks::Swap Hooks();
    void TouchTriggerCancelSwap();
    /// Called after aiming: starts the mode if the finger was in the BeginSwap area.
    void EnterIfAimedAtArea();
    void DeInit();

    /// The seconds until a press starts to move the button.
    float OnCheckWaitTimeSwap() const;
    void OnTriggerSwap();
    void OnDown_Swap();
    void OnBeginDrag_Swap(Event& event);
    void OnDrag_Swap(Event& event);
    void OnEndDrag_Swap(Event& event);
    void OnUp_Swap(Event& event);
    void OnCancel_Swap();
    bool IsInCancelChangePositionArea() const;

private:
    void BeginMode();

    Ref<UIItemSlot> m_slot;
    bool m_isPressTriggerSwap = false;
    bool m_isInCancelChangePositionArea = false;
};

/// Lets a button sit on an item slot. The player can aim it even when it can't cast, to reach the area that
/// starts the swap mode.
template<class Base>
class Swappable : public Base
{
public:
    using Event = host::PointerEvent;

    SwapGesture Swap{*this};

    void OnDown(Event& event) override { IsSwapItemState() ? Swap.OnDown_Swap() : Base::OnDown(event); }
    void OnUp(Event& event) override
    {
        if (!Swap.IsMovable()) Base::OnUp(event);
    }
    void OnDrag(Event& event) override
    {
        if (!Swap.IsMovable()) Base::OnDrag(event);
    }
    void OnEndDrag(Event& event) override
    {
        if (Swap.IsMovable()) return;
        Base::OnEndDrag(event);
        if (event.isCancelled) Swap.isInItemChangeBtnArea = false;
        Swap.EnterIfAimedAtArea();
    }

    virtual bool CanOperateSkill(bool isShowTip)
    {
        return Base::CanOperator(isShowTip) && !Swap.isInItemChangeBtnArea;
    }
    bool CanBeginOperateSkill(bool isShowTip) override { return CanOperateSkill(isShowTip); }
    bool CanEndOperateSkill(bool isShowTip) override { return CanOperateSkill(isShowTip); }
    bool CanTriggerCancelOperate() const override { return !this->IsCDMaskRun(); }
    bool CanTriggerItemChangePositionOperate() const override { return true; }
    void SetItemChangePositionOperate(bool isOver) override { Swap.isInItemChangeBtnArea = isOver; }

    void CancelOperating() override
    {
        if (!Swap.IsMovable()) Base::CancelOperating();
    }
    void CancelTipOnFocus() override
    {
        Base::CancelTipOnFocus();
        Swap.TouchTriggerCancelSwap();
    }
    void DeInit() override
    {
        Swap.DeInit();
        Base::DeInit();
    }

    void UpdateButtonInteracdtable() override
    {
        if (this->IsDeath()) {
            this->Disable();
            return this->CancelCurrentOperate();
        }
        this->SetButtonInteracdtable(true);
        UpdateManaMask();
    }
    void UpdateManaMask() override { this->SetManaMaskIcon(!this->CanPay()); }

protected:
    using Base::Base;

    bool CanOperator(bool) override { return true; }
    TouchHooks OperateHooks() override
    {
        TouchHooks hooks = Base::OperateHooks();
        hooks.swap = Swap.Hooks();
        return hooks;
    }
};

} // namespace zolt
