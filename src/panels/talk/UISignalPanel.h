#pragma once

#include "host/tween/Tween.h"
#include "panels/talk/SignalRules.h"
#include "panels/talk/UISignalButton.h"
#include "panels/talk/UISignalTip.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The signal button: a tap opens the chat, a drag opens the wheel with four signals. It also shows the
/// team's signals. The static functions do nothing in a match without this panel.
class UISignalPanel : public UIBase
{
public:
    static void AddTip(const EventPararmsSignalMessage& signalMessage);
    static void AddTip(int unitId, std::string_view text) { AddSystemTip(unitId, text); }
    /// Shows the text for so many seconds.
    static void AddTip(int unitId, std::string_view text, int removeTime);
    static void AddSystemTip(int unitId, std::string_view text);

    /// Counts one signal towards the button's cooldown.
    void SetSignalBtnCd() { m_budget.Count(); }

    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float deltaTime) override;

private:
    struct View : UIView
    {
        Ref<UISignalButton> button = Child("signalButton");
        Ref<UIJoyStick> stick = Child("signalJoyStick");
        Ref<host::Node> wheel = Child("signalJoyStickPanel");
        /// The highlights by SignalJoyStickState.
        std::array<Ref<host::Node>, 5> highlights = {
            Child("signalJoyStickPanel/middleCancelHighLight"),
            Child("signalJoyStickPanel/upAttackHighLight"),
            Child("signalJoyStickPanel/downRetreatHighLight"),
            Child("signalJoyStickPanel/leftFallInHighLight"),
            Child("signalJoyStickPanel/rightIsEnemyVanishedHighLight"),
        };
        Ref<host::Node> tip = Child("signalTip");
    };

    void OnDown(host::PointerEvent& event);
    void OnBeginDrag(host::PointerEvent& event);
    void OnDrag(host::PointerEvent& event);
    void OnEndDrag(host::PointerEvent& event);
    void OnUp(host::PointerEvent& event);
    bool IsSamePointerId(int pointerId) const { return pointerId == m_pointerId; }

    void OpenWheel(const host::PointerEvent& event);
    void CloseWheel();
    void SetHighlighted(SignalJoyStickState state);
    void SetButtonScale(bool isPress);
    void SetSignalBtnActive(bool isActive);

    View m_view;
    UISignalTip m_tip;
    SignalBudget m_budget;
    Vector3 m_defaultScale;
    host::TweenSlot m_scaling;

    // The current press
    int m_pointerId = 0;
    Vector2 m_downPos;
    bool m_isDrag = false;
    SignalJoyStickState m_sector = SignalJoyStickState::Middle;
};

} // namespace zolt
