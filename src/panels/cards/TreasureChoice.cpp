#include "panels/cards/TreasureChoice.h"

#include "base/math/Numbers.h"
#include "base/math/Random.h"
#include "core/log/Q7Debug.h"
#include "items/rules/ItemTexts.h"
#include "panels/kit/Items.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIView.h"

namespace zolt {

namespace {

constexpr float kPressedScale = 1.2f, kAutomaticPressSeconds = 0.2f;

} // namespace

void UIDrawCardPanel_Sub3_Card::SetTypeId(int itemId) const
{
    const ItemTable* item = FindItem(itemId);
    // Transparent instead of disabled, since the treasure can still be chosen.
    BtnImage->SetColor({1, 1, 1, item ? 1.0f : 0.0f});
    if (item) return BtnImage->SetSprite(ShopIconSprite(item->kIcon));
    Q7Debug::LogErrorFormat(
        "UIDrawCardPanel_Sub3_Card SetTypeId sprite is null >>>  | itemId: {0} | itemTable: {1}", itemId,
        IdText(itemId));
}

void UIDrawCardPanel_Sub3_Card::SetPressed(bool isPressed) const
{
    const float scale = isPressed ? kPressedScale : 1;
    Owner().SetLocalScale({scale, scale, 1});
}

void UIDrawCardPanel_Sub3_Card::OnDown(host::PointerEvent& ev)
{
    SetPressed(true);
    UIButtonBase::OnDown(ev);
}

void UIDrawCardPanel_Sub3_Card::OnUp(host::PointerEvent& ev)
{
    SetPressed(false);
    UIButtonBase::OnUp(ev);
}

void UIDrawCardPanel_Sub3::Init(Handler<int> selectCard)
{
    const UIConfig& config = UIConfig::Instance();
    const std::string_view treasures[] = {config.DrawCardBaoZangID0, config.DrawCardBaoZangID1,
                                          config.DrawCardBaoZangID2};
    m_selectCard = std::move(selectCard);
    m_text = &ChildOf<host::Text>(Owner(), "Text");
    for (size_t i = 0; i < m_cardArray.size(); ++i) {
        auto& card = ChildOf<UIDrawCardPanel_Sub3_Card>(Owner(), Format("Card{0}", i));
        card.InitState();
        card.OnUpAction = {this, [this, i] { Choose(static_cast<int>(i)); }};
        card.SetTypeId(IdIn(treasures[i]));
        if (const ItemTable* item = FindItem(IdIn(treasures[i])))
            SpareChildOf<host::Text>(Owner(), Format("Use{0}", i))
                .SetText(ItemTexts::GenerateItemOriginData(item->iSimpleItemDescKey));
        m_cardArray[i] = &card;
    }
    Owner().SetActive(false);
}

void UIDrawCardPanel_Sub3::Show()
{
    Owner().SetActive(true);
    m_text->SetText({});
    m_autoGetCardTimer = Timer::CountDown(static_cast<float>(UIConfig::Instance().BeginAutoDrawCountDownTime),
                                          bind<&UIDrawCardPanel_Sub3::OnComplete>(this),
                                          bind<&UIDrawCardPanel_Sub3::OnUpdateCountDownText>(this));
}

void UIDrawCardPanel_Sub3::OnUpdateCountDownText(float countDownSecond) const
{
    m_text->SetText(Format(GetText("LR734"), toInt(countDownSecond)));
}

void UIDrawCardPanel_Sub3::OnComplete()
{
    const int index = Random::Range(0, static_cast<int>(m_cardArray.size()));
    m_cardArray[static_cast<size_t>(index)]->SetPressed(true);
    m_autoGetCardTimer = Timer::Wait(kAutomaticPressSeconds, {this, [this, index] { Choose(index); }});
}

void UIDrawCardPanel_Sub3::Choose(int index)
{
    if (!Owner().IsActive()) return;
    m_autoGetCardTimer.Cancel();
    for (const auto& card : m_cardArray)
        card->SetPressed(false);
    Owner().SetActive(false);
    m_selectCard(index);
}

} // namespace zolt
