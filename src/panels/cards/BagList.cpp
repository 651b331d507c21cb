#include "panels/cards/BagList.h"

#include "core/log/Q7Debug.h"
#include "panels/kit/Items.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"

namespace zolt {

namespace {

void SetIconSprite(host::Image& image, int itemId)
{
    const ItemTable* item = FindItem(itemId);
    if (!item) return Q7Debug::LogErrorFormat("itemTable is null >>>  | itemTable: {0}", IdText(itemId));
    image.SetSprite(RaceSprite(item->kIcon));
}

} // namespace

void UIDrawCardPanelEnterBtn::InitState()
{
    UIButtonBase::InitState();
    m_view = BindView<View>(Owner());
    m_enterBtnOrgSprite = BtnImage->GetSprite();
    OnUpAction = [this] {
        m_jinNangId == 0 ? ClickAction(isListOpen = !isListOpen) : ClickJinNangAction(m_jinNangId);
    };
    SetText(0);
    SetEnterBtnState();
}

void UIDrawCardPanelEnterBtn::SetEnterBtnState()
{
    m_jinNangId = 0;
    BtnImage->SetSprite(m_enterBtnOrgSprite);
    m_view.effect->Owner().SetLocalScale({1, 1, 1});
}

void UIDrawCardPanelEnterBtn::SetJinNangState(int jinNangId)
{
    m_jinNangId = jinNangId;
    SetIconSprite(*BtnImage, jinNangId);
    m_view.effect->Owner().SetLocalScale({1.5f, 1, 1});
}

void UIDrawCardPanelEnterBtn::SetText(int num) const
{
    m_view.text->Owner().SetActive(num >= 1);
    m_view.text->SetText(Format(GetText("LR733"), num));
}

void UIDrawCardPanel_Sub1_Card::Init(int typeId, Handler<int> clickAction)
{
    InitState();
    m_view = BindView<View>(Owner());
    OnUpAction = [typeId, clickAction] { clickAction(typeId); };
    SetIconSprite(*BtnImage, typeId);
}

void UIDrawCardPanel_Sub1_Card::SetMask(bool isActive) const
{
    BtnImage->touchable = !isActive;
    m_view.mask->SetActive(isActive);
}

void UIDrawCardPanel_Sub1_Card::SetText(int count) const
{
    m_view.textBg->SetActive(count >= 1);
    m_view.text->Owner().SetActive(count >= 1);
    m_view.text->SetText(std::to_string(count));
}

void UIDrawCardPanel_Sub1::Init(const Handler<int>& onSelect)
{
    for (size_t i = 0; i < m_cardArr.size(); ++i) {
        m_cardArr[i] = &ChildOf<UIDrawCardPanel_Sub1_Card>(Owner(), Format("Card{0}", i));
        m_cardArr[i]->Init(kBagKinds[i], onSelect);
    }
    Rest();
}

void UIDrawCardPanel_Sub1::SetCardInfo(const ZoltList<int32_t>& cardIdList, const Handler<size_t>& playEffect)
{
    for (size_t i = 0; i < m_cardArr.size(); ++i) {
        int count = 0;
        for (const int kind : cardIdList)
            count += kind == kBagKinds[i];
        m_cardArr[i]->SetMask(count < 1);
        m_cardArr[i]->SetText(count);
        if (std::exchange(m_counts[i], count) < count) playEffect(i);
    }
}

void UIDrawCardPanel_Sub1::Rest() const
{
    SetMask(false);
    for (const auto& card : m_cardArr)
        card->SetText(0);
}

void UIDrawCardPanel_Sub1::SetMask(bool isMask) const
{
    for (const auto& card : m_cardArr)
        card->SetMask(isMask);
}

} // namespace zolt
