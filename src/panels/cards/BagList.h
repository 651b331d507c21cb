#pragma once

#include "base/containers/ZoltList.h"
#include "host/text/Text.h"
#include "hud/buttons/UIButtonBase.h"
#include "panels/cards/DrawRules.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// Shows how many bags the player has. It opens and closes their list, or opens the only one at once.
class BagsButton : public UIButtonBase
{
public:
    bool isListOpen = false; // its last tap opened the list
    Handler<bool> ClickAction;
    Handler<int> ClickJinNangAction; // with the bag's kind

    void InitState() override;
    void SetEnterBtnState();
    void SetJinNangState(int jinNangId);
    void SetText(int num) const;

private:
    struct View : UIView
    {
        Ref<host::Text> text = Child("Text");
        Ref<host::Node> enterBtnEffect = Child("tx");
    };

    View m_view;
    std::shared_ptr<host::Sprite> m_enterBtnOrgSprite;
    int m_jinNangId = 0; // 0 while it stands for the list
};

/// One kind of bag in the list.
class BagButton : public UIButtonBase
{
public:
    void Init(int typeId, Handler<int> clickAction);
    /// A card that is masked takes no taps.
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
class BagList : public host::Component
{
public:
    /// A tap on a card reports its kind.
    void Init(const Handler<int>& onSelect);
    /// Shows the counts, and reports the place of each kind that has become more since the last call.
    void SetCardInfo(const ZoltList<int32_t>& cardIdList, const Handler<size_t>& playEffect);
    /// No counts and no masks.
    void Rest() const;
    void SetMask(bool isMask) const;
    const host::Node& GetCard(size_t index) const { return m_cardArr[index]->Owner(); }

    bool Active() const { return Owner().IsActive(); }
    void SetActive(bool isActive) { Owner().SetActive(isActive); }

private:
    std::array<Ref<BagButton>, kBagKinds.size()> m_cardArr;
    std::array<int, kBagKinds.size()> m_counts{};
};

} // namespace zolt
