#pragma once

#include "base/flow/Timer.h"
#include "host/text/Text.h"
#include "hud/buttons/UIButtonBase.h"

#include <array>

namespace zolt {

/// A treasure. It grows while it is pressed.
class UIDrawCardPanel_Sub3_Card : public UIButtonBase
{
public:
    void SetTypeId(int itemId) const;
    void SetPressed(bool isPressed) const;

protected:
    void OnDown(host::PointerEvent& ev) override;
    void OnUp(host::PointerEvent& ev) override;
};

/// The choice of one of three treasures. When the time is up, a random one is chosen. Only the first choice
/// counts.
class UIDrawCardPanel_Sub3 : public host::Component
{
public:
    /// selectCard is called with the place of the chosen treasure.
    void Init(Handler<int> selectCard);
    void Show();
    void DeInit() { m_autoGetCardTimer.Cancel(); }

private:
    void OnUpdateCountDownText(float countDownSecond) const;
    void OnComplete();
    void Choose(int index);

    std::array<Ref<UIDrawCardPanel_Sub3_Card>, 3> m_cardArray;
    Ref<host::Text> m_text;
    Handler<int> m_selectCard;
    TimerSlot m_autoGetCardTimer; // the countdown, then the automatic press
};

} // namespace zolt
