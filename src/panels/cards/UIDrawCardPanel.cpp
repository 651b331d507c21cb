#include "panels/cards/UIDrawCardPanel.h"

#include "base/math/Random.h"
#include "core/events/Events.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "host/controls/Button.h"
#include "panels/kit/Items.h"
#include "panels/notices/UIPopTipUtility.h"
#include "script/CallLuaFunctions.h"
#include "tables/rows/RaceRackTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/RenderOrder.h"
#include "ui/helpers/UIUtility.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

using Panel = UIDrawCardPanel;

constexpr uint32_t kOpenBag = String2ID("IS77"), kClaim = String2ID("IS78"),
                   kTreasureCard = String2ID("I836");
constexpr int kKeeps = 0, kSells = 1;
constexpr float kAutoOpenSeconds = 0.6f;

const GeCardData& Draw()
{
    return need(RaceData().GetPlayerCardData(RaceData().GetLocalPlayerIndex()), "cards of the local seat");
}

std::optional<int> BuyGold(int item)
{
    const ItemTable* row = FindItem(item);
    return row ? std::optional(row->iBuyGold) : std::nullopt;
}

bool HasMonthCard() { return RaceData().HasMonthCard(RaceData().GetLocalPlayerIndex()); }

int DrawCardCountMax()
{
    const UIConfig& config = UIConfig::Instance();
    const bool isLegion = RaceData().IsJunTuanChuZhengMap();
    return (isLegion ? config.UIDrawCardCountMaxJunTuanChuZheng : config.DrawCardCountMax) + HasMonthCard();
}

bool IsDrawCardStepFull() { return Draw().iCurCardStep >= DrawCardCountMax(); }

uint32_t GetCurrentRaceRackTypeId()
{
    return FlipRackId(Draw().iCurCardTypeID, Draw().iCurCardStep, RaceData().IsJunTuanChuZhengMap());
}

int GetSpendFood()
{
    if (CallLuaFunctions::OnIsUseFreeTurnCard()) return 0;
    const RaceRackTable* rack = RaceRackTableMgr::Get().GetTable(GetCurrentRaceRackTypeId());
    return rack ? rack->iFood : 0;
}

bool HasForage() { return GlobalData().GetPlayerForage() >= GetSpendFood(); }

} // namespace

void UIDrawCardPanel::OnInit()
{
    CreatUiDrawCardPanelView();
    m_events.Add(events::UI_DrawCardPanel_UpdateCardId, {this, [this](const UIEvent&) { UpdateJingNang(); }});
    m_events.Add(events::UI_DrawCardPanel_OpenSub2,
                 {this, [this](const UIEvent&) { SelectJinNangCallback(); }});
    m_events.Add(events::UI_DrawCardPanel_OpenCard, {this, [this](const UIEvent&) { SelectCardCallback(); }});
    m_events.Add(events::UI_DrawCardPanel_GetCard, {this, [this](const UIEvent&) { GetCardCallback(); }});
    m_events.Add(events::UI_UISkillButtonOnDown, bind<&Panel::OnHideJinNangBar>(this));
}

void UIDrawCardPanel::CreatUiDrawCardPanelView()
{
    Bind(m_view);
    m_view.enter->InitState();
    m_view.enter->ClickAction = bind<&Panel::EnterBtnClickAction>(this);
    m_view.enter->ClickJinNangAction = bind<&Panel::SelectJinNang>(this);
    m_view.bags->Init(bind<&Panel::SelectJinNang>(this));
    ChildOf<host::Button>(*gameObject, "Sub1").onClick.Add(bind<&Panel::OnHideJinNangBar>(this));
    m_view.table->Init({.selectCard = bind<&Panel::OnBtnClickSelectCard>(this),
                        .oneKeyDraw = bind<&Panel::OnOneKeyDrawCardBtn>(this),
                        .sell = bind<&Panel::OnAutoSellBtn>(this),
                        .claim = bind<&Panel::OnAutoGetBtn>(this)});
    m_view.treasures->Init(bind<&Panel::ChooseTreasure>(this));
    m_effects.Init(*gameObject, [this](size_t index) { return PlaceOfBag(index); });
    m_view.enter->SetActive(false);
    m_view.bags->SetActive(false);
    m_view.table->SetActive(false);
}

void UIDrawCardPanel::OnSortingOrder(int sortingOrder)
{
    for (UIEffectSort* effect : gameObject->GetAllInChildren<UIEffectSort>(true)) {
        effect->sortingOrder = EffectOrder(sortingOrder);
        effect->SetSort(effect->sortingOrder);
    }
}

void UIDrawCardPanel::OnFinialize()
{
    if (m_view.table) m_view.table->DeInit();
    if (m_view.treasures) m_view.treasures->DeInit();
}

void UIDrawCardPanel::UpdateJingNang()
{
    if (m_view.table->Active()) return;
    const auto& bags = Draw().akJinNangID;
    if (bags.Count() == 1 && !m_view.bags->Active()) {
        m_view.enter->SetJinNangState(bags[0]);
    } else {
        m_view.enter->SetEnterBtnState();
        m_view.bags->Rest();
        if (bags.Count() > 0) ShowBagCounts();
    }
    m_view.enter->SetText(bags.Count());
    m_view.enter->SetActive(bags.Count() > 0);
    if (bags.Count() > 0) return;
    m_view.bags->SetActive(false);
    m_view.enter->isListOpen = false;
}

void UIDrawCardPanel::ShowBagCounts()
{
    m_view.bags->SetCardInfo(Draw().akJinNangID, bind<&BagEffects::PlayEffect>(&m_effects));
}

Vector3 UIDrawCardPanel::PlaceOfBag(size_t index) const
{
    return (m_view.bags->Active() ? m_view.bags->GetCard(index) : m_view.enter->Owner()).Position();
}

void UIDrawCardPanel::EnterBtnClickAction(bool toggle)
{
    m_view.bags->SetActive(toggle);
    if (!toggle) return UpdateJingNang();
    if (Draw().akJinNangID.Count() != 1) return;

    ShowBagCounts();
    m_autoEnterTimer = Timer::Wait(kAutoOpenSeconds, {this, [this, kind = Draw().akJinNangID[0]] {
                                                          if (m_view.bags->Active()) SelectJinNang(kind);
                                                      }});
}

void UIDrawCardPanel::OnHideJinNangBar()
{
    if (!m_view.bags->Active() || m_view.table->Active()) return;
    m_view.enter->isListOpen = false;
    EnterBtnClickAction(false);
}

void UIDrawCardPanel::SelectJinNang(int typeId) const
{
    if (const int index = Draw().akJinNangID.IndexOf(typeId); index >= 0)
        UIUtility::RequestItem(kOpenBag, 0, index);
}

void UIDrawCardPanel::SelectJinNangCallback()
{
    m_state = DrawCardState::Draw;
    m_isOneKeyDrawCardState = m_isOnOneKeyDrawCardTimerOver = m_awaitsFlip = false;
    m_oneKeySelectedList = GetUniqueRandomArray(0, kCardsOnTable, kCardsOnTable);

    m_view.bags->SetMask(true);
    m_view.bags->SetActive(false);
    m_view.enter->SetActive(false);
    m_view.table->SetActive(true);
    m_view.table->Reset();
    m_view.table->SetJiPing(PremiumItem(Draw(), BuyGold));
    m_view.table->BeginOneKeyDrawCardCountDown(bind<&Panel::OnOneKeyDrawCardTimerCallback>(this));
    ShowFlipsAndCost();
}

void UIDrawCardPanel::ShowFlipsAndCost() const
{
    m_view.table->SetNumText(DrawCardCountMax() - Draw().iCurCardStep, DrawCardCountMax(), HasMonthCard());
    m_view.table->SetSpendText(GetSpendFood());
}

/// Returns whether the player has enough forage for a flip. If not, offers to buy some, or ends the flipping
/// if that offer was made recently.
bool UIDrawCardPanel::AffordFlip()
{
    if (HasForage()) return true;
    m_openBuyWindowCoolDownTimer.IsRunning() ? StopForLackOfForage() : OpenBuyForageWindow();
    return false;
}

void UIDrawCardPanel::OnBtnClickSelectCard(int index)
{
    if (AffordFlip()) SelectCard(index);
}

void UIDrawCardPanel::SelectCard(int index)
{
    if (const uint32_t rack = GetCurrentRaceRackTypeId()) {
        m_awaitsFlip = true;
        return UIUtility::RequestItem(rack, 0, index);
    }
    Q7Debug::LogError("抽卡获取racerack的typeId错误");
    DrawCardOver();
}

void UIDrawCardPanel::OnOneKeyDrawCardBtn()
{
    if (AffordFlip()) OnOneKeyDrawCard();
}

void UIDrawCardPanel::OnOneKeyDrawCardTimerCallback()
{
    if (!HasForage()) return StopForLackOfForage();
    m_isOnOneKeyDrawCardTimerOver = true;
    OnOneKeyDrawCard();
}

void UIDrawCardPanel::OnOneKeyDrawCard()
{
    if (m_state != DrawCardState::Draw) return;
    m_isOneKeyDrawCardState = true;
    for (const int position : m_oneKeySelectedList)
        if (!Draw().akVecJinNangSelIndex.Contains(position)) return SelectCard(position);
}

void UIDrawCardPanel::SelectCardCallback()
{
    m_awaitsFlip = false;
    const int premium = PremiumItem(Draw(), BuyGold);
    bool hasPremium = false;
    for (const DrawnCard& card : FlippedCards(Draw())) {
        const int item = Draw().akJinNangItemTypeID[card.itemIndex];
        m_view.table->AllowSelling();
        m_view.table->OpenCard(card.position, item, bind<&Panel::OpenCardGetSelect>(this));
        hasPremium |= premium != 0 && item == premium;
    }
    ShowFlipsAndCost();

    if (hasPremium || IsDrawCardStepFull() || m_state == DrawCardState::Get)
        DrawCardOver();
    else if (m_isOneKeyDrawCardState)
        m_isOnOneKeyDrawCardTimerOver ? OnOneKeyDrawCardTimerCallback() : OnOneKeyDrawCardBtn();
    UpdateJingNang();
}

void UIDrawCardPanel::OpenBuyForageWindow()
{
    m_view.table->CancelOneKeyDrawCardTimer();
    const Handler<> onClosed = bind<&Panel::WindowHideCallback>(this);
    if (RaceData().IsSingleGame() || !CallLuaFunctions::OpenShopQuickBuyWindow.Try(kForageItem, {}, onClosed))
        onClosed();
}

void UIDrawCardPanel::WindowHideCallback()
{
    if (!m_view.table->Active()) return;
    if (HasForage()) return m_view.table->ContinueOneKeyDrawCardCountDown();
    m_openBuyWindowCoolDownTimer =
        Timer::Wait(UIConfig::Instance().DrawCardOpenBuyWindowCoolDownDuration, {});
    StopForLackOfForage();
}

void UIDrawCardPanel::StopForLackOfForage()
{
    UIPopTipUtility::AddTip(GetText("T0068"), 1);
    DrawCardOver();
}

void UIDrawCardPanel::DrawCardOver()
{
    m_state = DrawCardState::Get;
    m_isOneKeyDrawCardState = false;
    if (!m_awaitsFlip) {
        if (FlippedCards(Draw()).empty()) return GetCardOver();
        for (const DrawnCard& card : RemainingCards(Draw()))
            m_view.table->OpenCard(card.position, Draw().akJinNangItemTypeID[card.itemIndex], {});
    }
    m_view.table->BeginAutoGetCountDown(bind<&Panel::OnClaimTimeOver>(this));
}

/// If there is no card to claim, ends the draw here, because no answer would.
void UIDrawCardPanel::OnClaimTimeOver() { FlippedCards(Draw()).empty() ? GetCardOver() : AutoGet(); }

void UIDrawCardPanel::OpenCardGetSelect(int itemId) const
{
    if (const int index = Draw().akJinNangItemTypeID.IndexOf(itemId); index >= 0)
        UIUtility::RequestItem(kClaim, kKeeps, index);
}

void UIDrawCardPanel::AutoGet() const
{
    if (const std::optional<int> best = BestFlipped(Draw(), BuyGold))
        UIUtility::RequestItem(kClaim, kKeeps, *best);
}

void UIDrawCardPanel::OnAutoGetBtn() const
{
    if (m_state == DrawCardState::Get) AutoGet();
}

void UIDrawCardPanel::OnAutoSellBtn()
{
    const std::optional<int> best = BestFlipped(Draw(), BuyGold);
    if (!best) return;
    UIUtility::RequestItem(kClaim, kSells, *best);
    DrawCardOver();
}

void UIDrawCardPanel::GetCardCallback()
{
    if (static_cast<uint32_t>(Draw().iCardBaoZangKa) != kTreasureCard) return GetCardOver();
    m_view.table->DeInit(); // the claim has been made
    m_view.bags->SetMask(true);
    m_view.treasures->Show();
}

void UIDrawCardPanel::ChooseTreasure(int index)
{
    UIUtility::RequestItem(kTreasureCard, 0, index);
    GetCardOver();
}

void UIDrawCardPanel::GetCardOver()
{
    m_view.table->Reset();
    m_view.table->SetActive(false);
    m_view.bags->SetActive(true);
    UpdateJingNang();
}

} // namespace zolt
