#pragma once

#include "host/text/Text.h"
#include "host/tween/Tween.h"
#include "hud/buttons/UIButtonBase.h"
#include "ui/windows/UIView.h"

namespace zolt {

class UITouchTrigger;

/// A button or card of the card table. It shows the tip of its item, if it has one, while it is held.
class TableButton : public UIButtonBase
{
public:
    static constexpr float kDrawCardBtnPressTriggerTipTime = 0.003f; // seconds

    int ItemId = 0;

    void InitState() override;
    /// Needs the child "Text".
    void SetText(std::string_view text);
    /// Needs the child "Mask". A button that is masked takes no touches.
    void SetMaskActive(bool isActive);

private:
    void OnTrigger() const;

    Ref<UITouchTrigger> m_touchTrigger;
};

/// Shows the dearest item of the draw.
class PremiumButton : public TableButton
{
public:
    void InitState() override;
    /// It stays as it is for an item that isn't known.
    void SetItem(int itemId);
    void Reset() const { ShowAsScroll(false); }

private:
    struct View : UIView
    {
        Ref<host::Image> itemImage = Child("Item");
        Ref<host::Node> juanZhouBg = Child("JuanZhouBg");
    };

    void ShowAsScroll(bool isScroll) const;

    View m_view;
};

class TableCard : public TableButton
{
public:
    enum class CardType
    {
        None,
        JiPin,
        PuTong
    };

    /// A tap while it is face down reports its place.
    void Init(int index, Handler<int> clickAction);
    /// Face down.
    void Reset();
    /// Turns it face up, unless it is. A tap then reports its item; without an action it is masked.
    void Open(int itemId, CardType type, Handler<int> openOverAction);

private:
    struct View : UIView
    {
        Ref<host::Image> card = Child("Card");
        Ref<host::Node> juanZhouBg = Child("JuanZhouBg");
        Ref<host::Node> mask = Child("Mask");
    };

    void SetCardData(int itemId);
    void OnUpActionCallback() const;

    View m_view;
    int m_index = 0;
    bool m_isOpened = false; // from the end of its turn
    CardType m_cardType = CardType::None;
    Handler<int> m_clickAction, m_openOverAction;
    host::TweenSlot m_turn;
};

} // namespace zolt
