#pragma once

#include "panels/cards/BagEffects.h"
#include "panels/cards/BagList.h"
#include "panels/cards/DrawTable.h"
#include "panels/cards/TreasureChoice.h"
#include "ui/windows/UIBase.h"

namespace zolt {

enum class DrawCardState
{
    Draw, // cards may be flipped
    Get   // an item may be claimed
};

/// The card draw: the player opens a bag, flips cards for forage, and claims or sells one. The window sends
/// requests; the answers arrive as changes of the local seat's card data. The window is visible during the
/// whole match, but most of its parts aren't.
class UIDrawCardPanel : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnSortingOrder(int sortingOrder) override;
    void OnFinialize() override;

private:
    struct UIDrawCardPanelView : UIView
    {
        Ref<UIDrawCardPanelEnterBtn> enter = Child("EnterBtn");
        Ref<UIDrawCardPanel_Sub1> bags = Child("Sub1");
        Ref<UIDrawCardPanel_Sub2> table = Child("Sub2");
        Ref<UIDrawCardPanel_Sub3> treasures = Child("Sub3");
    };

    void CreatUiDrawCardPanelView();

    // The bags
    void UpdateJingNang();
    void ShowBagCounts();
    Vector3 PlaceOfBag(size_t index) const;
    void EnterBtnClickAction(bool toggle);
    void OnHideJinNangBar();
    void SelectJinNang(int typeId) const;

    // Flipping
    void SelectJinNangCallback();
    void ShowFlipsAndCost() const;
    bool AffordFlip();
    void OnBtnClickSelectCard(int index);
    void SelectCard(int index);
    void OnOneKeyDrawCardBtn();
    void OnOneKeyDrawCardTimerCallback();
    void OnOneKeyDrawCard();
    void SelectCardCallback();
    void OpenBuyForageWindow();
    void WindowHideCallback();
    void StopForLackOfForage();
    void DrawCardOver();

    // Claiming
    void OpenCardGetSelect(int itemId) const;
    void OnClaimTimeOver();
    void AutoGet() const;
    void OnAutoGetBtn() const;
    void OnAutoSellBtn();
    void GetCardCallback();
    void ChooseTreasure(int index);
    void GetCardOver();

    UIDrawCardPanelView m_view;
    BagEffects m_effects;
    DrawCardState m_state = DrawCardState::Draw;
    std::vector<int> m_oneKeySelectedList; // the places in the order in which a one-key draw flips them
    bool m_awaitsFlip = false;             // a flip without an answer yet, which may be paid for already
    bool m_isOneKeyDrawCardState = false;
    bool m_isOnOneKeyDrawCardTimerOver = false; // the countdown started the one-key draw
    TimerSlot m_autoEnterTimer;
    TimerSlot m_openBuyWindowCoolDownTimer; // the panel doesn't offer forage while this runs
};

} // namespace zolt
