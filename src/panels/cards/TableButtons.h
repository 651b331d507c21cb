#pragma once

#include "host/text/Text.h"
#include "host/tween/Tween.h"
#include "hud/buttons/UIButtonBase.h"
#include "ui/windows/UIView.h"

namespace zolt {

class UITouchTrigger;

/// A button or card of the card table. While it is held, it shows the tip of its item, if it has one.
class UIDrawCardSub2Btn : public UIButtonBase
{
public:
    static constexpr float kDrawCardBtnPressTriggerTipTime = 0.003f; // seconds

    int ItemId = 0;

    void InitState() override;
    void SetText(std::string_view text) { m_parts.label->SetText(text); }
    /// A masked button takes no touches.
    void SetMaskActive(bool isActive);

private:
    struct Parts : UIView
    {
        Ref<host::Text> label = SpareChild("Text");
        Ref<host::Node> mask = SpareChild("Mask");
    };

    void OnTrigger() const;

    Parts m_parts;
    Ref<UITouchTrigger> m_touchTrigger;
};

/// Shows the most expensive item of the draw.
class UIDrawCardSub2BtnJiPin : public UIDrawCardSub2Btn
{
public:
    void InitState() override;
    /// Does nothing for an unknown item.
    void SetItem(int itemId);
    void Reset() const { ShowAsScroll(false); }

private:
    struct View : UIView
    {
        Ref<host::Image> itemImage = Child("Item");
        Ref<host::Node> scrollGround = Child("JuanZhouBg");
    };

    void ShowAsScroll(bool isScroll) const;

    View m_view;
};

/// A card on the card table.
class UIDrawCardPanel_Sub2_Card : public UIDrawCardSub2Btn
{
public:
    enum class CardType
    {
        None,
        JiPin,
        PuTong
    };

    /// A tap on the face-down card calls clickAction with its place.
    void Init(int index, Handler<int> clickAction);
    /// Turns the card face down.
    void Reset();
    /// Turns the card face up, unless it is already. A tap then calls openOverAction with its item. Without
    /// this action the card is masked.
    void Open(int itemId, CardType type, Handler<int> openOverAction);

private:
    struct View : UIView
    {
        Ref<host::Image> card = Child("Card");
        Ref<host::Node> scrollGround = Child("JuanZhouBg");
        Ref<host::Node> mask = Child("Mask");
    };

    void SetCardData(int itemId);
    void OnUpActionCallback() const;

    View m_view;
    int m_index = 0;
    bool m_isOpened = false; // true from the end of the turning animation
    CardType m_cardType = CardType::None;
    Handler<int> m_clickAction, m_openOverAction;
    host::TweenSlot m_turn;
};

} // namespace zolt
