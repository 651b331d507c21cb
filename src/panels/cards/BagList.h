#pragma once

#include "base/containers/ZoltList.h"
#include "host/text/Text.h"
#include "hud/buttons/UIButtonBase.h"
#include "panels/cards/DrawRules.h"
#include "ui/helpers/RenderOrder.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// The button with the number of bags that the player has. It opens and closes the list of bags. If there is
/// only one bag, a tap opens it directly.
class UIDrawCardPanelEnterBtn : public UIButtonBase
{
public:
    bool isListOpen = false; // the last tap opened the list
    Handler<bool> ClickAction;
    Handler<int> ClickJinNangAction; // called with the bag's kind

    void InitState() override;
    void SetEnterBtnState();
    void SetJinNangState(int jinNangId);
    void SetText(int num) const;

private:
    struct View : UIView
    {
        Ref<host::Text> text = Child("Text");
        Ref<UIEffectSort> effect = Child("tx"); // the panel sets its order
    };

    View m_view;
    std::shared_ptr<host::Sprite> m_enterBtnOrgSprite;
    int m_jinNangId = 0; // 0 while the button opens the list
};

/// One kind of bag in the list.
class UIDrawCardPanel_Sub1_Card : public UIButtonBase
{
public:
    void Init(int typeId, Handler<int> clickAction);
    /// Masks the button. A masked button takes no taps.
    void SetMask(bool isActive) const;
    void SetText(int count) const;

private:
    struct View : UIView
    {
        Ref<host::Node> mask = Child("Mask");
        Ref<host::Text> text = Child("Text");
        Ref<host::Node> textBg = Child("TextBg");
    };

    View m_view;
};

/// The list of the bags that the player has, by kind.
class UIDrawCardPanel_Sub1 : public host::Component
{
public:
    /// A tap on a button calls onSelect with its kind.
    void Init(const Handler<int>& onSelect);
    /// Shows the numbers of bags, and calls playEffect with the index of each kind that has more bags than at
    /// the last call.
    void SetCardInfo(const ZoltList<int32_t>& cardIdList, const Handler<size_t>& playEffect);
    /// Removes the numbers and masks.
    void Rest() const;
    void SetMask(bool isMask) const;
    const host::Node& GetCard(size_t index) const { return m_cardArr[index]->Owner(); }

    bool Active() const { return Owner().IsActive(); }
    void SetActive(bool isActive) { Owner().SetActive(isActive); }

private:
    std::array<Ref<UIDrawCardPanel_Sub1_Card>, kBagKinds.size()> m_cardArr;
    std::array<int, kBagKinds.size()> m_counts{};
};

} // namespace zolt
