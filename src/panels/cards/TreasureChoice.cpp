#include "panels/cards/TreasureChoice.h"

#include "base/math/Numbers.h"
#include "base/math/Random.h"
#include "core/log/Q7Debug.h"
#include "core/nodes/Common.h"
#include "panels/kit/Items.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

constexpr float kPressedScale = 1.2f, kAutomaticPressSeconds = 0.2f;

} // namespace

void TreasureCard::SetTypeId(int itemId) const
{
    const ItemTable* item = FindItem(itemId);
    // Transparent instead of disabled, since the treasure can still be chosen.
    BtnImage->SetColor({1, 1, 1, item ? 1.0f : 0.0f});
    if (item) return BtnImage->SetSprite(ShopIconSprite(item->kIcon));
    Q7Debug::LogErrorFormat("TreasureCard SetTypeId sprite is null >>>  | itemId: {0} | itemTable: {1}",
                            itemId, IdText(itemId));
}

void TreasureCard::SetPressed(bool isPressed) const
{
    const float scale = isPressed ? kPressedScale : 1;
    Owner().SetLocalScale({scale, scale, 1});
}

void TreasureCard::OnDown(host::PointerEvent& ev)
{
    SetPressed(true);
    UIButtonBase::OnDown(ev);
}

void TreasureCard::OnUp(host::PointerEvent& ev)
{
    SetPressed(false);
    UIButtonBase::OnUp(ev);
}

void TreasureChoice::Init(Handler<int> selectCard)
{
    const UIConfig& config = UIConfig::Instance();
    const std::string_view treasures[] = {config.DrawCardBaoZangID0, config.DrawCardBaoZangID1,
                                          config.DrawCardBaoZangID2};
    m_selectCard = std::move(selectCard);
    m_text = &need(Common::FindChildComponent<host::Text>(&Owner(), "Text"), "line of the treasures");
    for (size_t i = 0; i < m_cardArray.size(); ++i) {
        auto& card = need(Owner().Find(Format("Card{0}", i)), "treasure").GetOrAdd<TreasureCard>();
        card.InitState();
        card.OnUpAction = {this, [this, i] { Choose(static_cast<int>(i)); }};
        card.SetTypeId(IdIn(treasures[i]));
        m_cardArray[i] = &card;
    }
    Owner().SetActive(false);
}

void TreasureChoice::Show()
{
    Owner().SetActive(true);
    m_text->SetText({});
    m_autoGetCardTimer = Timer::CountDown(static_cast<float>(UIConfig::Instance().BeginAutoDrawCountDownTime),
                                          bind<&TreasureChoice::OnComplete>(this),
                                          bind<&TreasureChoice::OnUpdateCountDownText>(this));
}

void TreasureChoice::OnUpdateCountDownText(float countDownSecond) const
{
    m_text->SetText(Format(GetText("LR734"), toInt(countDownSecond)));
}

void TreasureChoice::OnComplete()
{
    const int index = Random::Range(0, static_cast<int>(m_cardArray.size()));
    m_cardArray[static_cast<size_t>(index)]->SetPressed(true);
    m_autoGetCardTimer = Timer::Wait(kAutomaticPressSeconds, {this, [this, index] { Choose(index); }});
}

void TreasureChoice::Choose(int index)
{
    if (!Owner().IsActive()) return;
    m_autoGetCardTimer.Cancel();
    for (const auto& card : m_cardArray)
        card->SetPressed(false);
    Owner().SetActive(false);
    m_selectCard(index);
}

} // namespace zolt
