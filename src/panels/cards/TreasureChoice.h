#pragma once

#include "base/flow/Timer.h"
#include "host/text/Text.h"
#include "hud/buttons/UIButtonBase.h"

#include <array>

namespace zolt {

/// A treasure, which grows while it is pressed.
class TreasureCard : public UIButtonBase
{
public:
    void SetTypeId(int itemId) const;
    void SetPressed(bool isPressed) const;

protected:
    void OnDown(host::PointerEvent& ev) override;
    void OnUp(host::PointerEvent& ev) override;
};

/// The choice of one of three treasures. Chance makes it when the time is up; whichever is first counts.
class TreasureChoice : public host::Component
{
public:
    /// The choice is reported by its place.
    void Init(Handler<int> selectCard);
    void Show();
    void DeInit() { m_autoGetCardTimer.Cancel(); }

private:
    void OnUpdateCountDownText(float countDownSecond) const;
    void OnComplete();
    void Choose(int index);

    std::array<Ref<TreasureCard>, 3> m_cardArray;
    Ref<host::Text> m_text;
    Handler<int> m_selectCard;
    TimerSlot m_autoGetCardTimer; // the countdown, then the automatic press
};

} // namespace zolt
