#pragma once

#include "base/flow/Timer.h"
#include "panels/cards/DrawRules.h"
#include "panels/cards/TableButtons.h"

namespace zolt {

/// The table with eight cards, buttons and countdowns. UIDrawCardPanel has the logic of the draw.
class UIDrawCardPanel_Sub2 : public host::Component
{
public:
    struct Actions
    {
        Handler<int> selectCard; // called with the place of a face-down card after a tap
        Handler<> oneKeyDraw, sell, claim;
    };

    void Init(const Actions& actions);
    /// Stops both countdowns.
    void DeInit();
    bool Active() const { return Owner().IsActive(); }
    void SetActive(bool isActive) { Owner().SetActive(isActive); }

    /// Turns all cards face down, and clears the rest of the table.
    void Reset();
    void SetNumText(int curNum, int all, bool hasMonthCard) const;
    void SetSpendText(int spend) const;
    /// Shows the most expensive item; 0 for none.
    void SetJiPing(int itemId);
    void AllowSelling() const { m_view.sell->SetMaskActive(false); }
    void OpenCard(int index, int itemId, Handler<int> openOverAction) const;

    void BeginOneKeyDrawCardCountDown(Handler<> oneKeyDrawCardAction);
    void CancelOneKeyDrawCardTimer() { m_oneKeyTimer.Cancel(); }
    /// Continues from the last whole second. If none is left, the action is called at once.
    void ContinueOneKeyDrawCardCountDown();
    /// Also hides the one-key button, and allows claiming.
    void BeginAutoGetCountDown(Handler<> autoGetAction);

private:
    struct View : UIView
    {
        Ref<host::RectTransform> cardBack = Child("CardBackBase");
        std::array<Ref<host::RectTransform>, kCardsOnTable> places = Children("pos{0}");
        Ref<UIDrawCardSub2BtnJiPin> premium = Child("Cur_JiPin");
        Ref<UIDrawCardSub2Btn> sell = Child("AutoSellBtn");
        Ref<UIDrawCardSub2Btn> oneKeyDraw = Child("OneKeyDrawCardBtn");
        Ref<UIDrawCardSub2Btn> claim = Child("AutoGetBtn");
        Ref<host::Text> numText = Child("Text1");
        Ref<host::Text> spendText = Child("Text2");
    };

    void LayOutCards(const Handler<int>& selectCard);
    void OneKeyDrawCardCountDown();
    void OnOneKeySecond(float seconds);
    void SetAutoGetBtnText(float seconds) const;

    View m_view;
    std::array<Ref<UIDrawCardPanel_Sub2_Card>, kCardsOnTable> m_cardArr;
    int m_jiPinItemId = 0;
    TimerSlot m_autoGetTimer, m_oneKeyTimer;
    int m_oneKeyTimerCurrentTime = 0;
    Handler<> m_oneKeyDrawCardAction;
};

} // namespace zolt
