#include "panels/cards/DrawTable.h"

#include "base/math/Numbers.h"
#include "base/text/Format.h"
#include "tables/texts/TableTexts.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

constexpr std::string_view kPremium = "T0061", kSell = "T0062", kOneKeyDraw = "T0063", kClaim = "T0064";
constexpr std::string_view kFlipsLine = "T0066", kCostLine = "T0067", kMonthCardNote = "T0097";

void SetUp(UIDrawCardSub2Btn& button, std::string_view label, Handler<> action)
{
    button.InitState();
    button.SetText(GetText(label));
    button.OnUpAction = std::move(action);
}

void ShowCountDown(UIDrawCardSub2Btn& button, std::string_view label, int seconds)
{
    button.SetText(Format("{0}({1})", GetText(label), seconds));
}

} // namespace

void UIDrawCardPanel_Sub2::Init(const Actions& actions)
{
    m_view = BindView<View>(Owner());
    LayOutCards(actions.selectCard);
    SetUp(*m_view.premium, kPremium, {});
    SetUp(*m_view.sell, kSell, actions.sell);
    SetUp(*m_view.oneKeyDraw, kOneKeyDraw, actions.oneKeyDraw);
    SetUp(*m_view.claim, kClaim, actions.claim);
}

void UIDrawCardPanel_Sub2::LayOutCards(const Handler<int>& selectCard)
{
    // The first card is set up last, because the others are copies of it in its original state.
    for (size_t i = m_cardArr.size(); i-- > 0;) {
        host::Node& first = m_view.cardBack->Owner();
        host::Node& node = i == 0 ? first : first.Clone(&Owner());
        node.GetRect()->SetAnchoredPosition(m_view.places[i]->AnchoredPosition());
        node.SetAsFirstSibling();
        m_cardArr[i] = &node.Add<UIDrawCardPanel_Sub2_Card>();
        m_cardArr[i]->Init(static_cast<int>(i), selectCard);
    }
}

void UIDrawCardPanel_Sub2::DeInit()
{
    m_autoGetTimer.Cancel();
    m_oneKeyTimer.Cancel();
}

void UIDrawCardPanel_Sub2::Reset()
{
    DeInit();
    for (const auto& card : m_cardArr)
        card->Reset();
    m_jiPinItemId = 0;
    m_view.premium->Reset();
    m_view.sell->SetMaskActive(true);
    m_view.oneKeyDraw->SetActive(true);
    m_view.oneKeyDraw->SetText(GetText(kOneKeyDraw));
    m_view.claim->SetText(GetText(kClaim));
    m_view.claim->SetMaskActive(true);
}

void UIDrawCardPanel_Sub2::SetNumText(int curNum, int all, bool hasMonthCard) const
{
    m_view.numText->SetText(
        Format(GetText(kFlipsLine), curNum, all, hasMonthCard ? "" : GetText(kMonthCardNote)));
}

void UIDrawCardPanel_Sub2::SetSpendText(int spend) const
{
    m_view.spendText->SetText(Format(GetText(kCostLine), spend));
}

void UIDrawCardPanel_Sub2::SetJiPing(int itemId)
{
    m_jiPinItemId = itemId;
    m_view.premium->SetActive(itemId != 0);
    if (itemId != 0) m_view.premium->SetItem(itemId);
}

void UIDrawCardPanel_Sub2::OpenCard(int index, int itemId, Handler<int> openOverAction) const
{
    using enum UIDrawCardPanel_Sub2_Card::CardType;
    m_cardArr.at(static_cast<size_t>(index))
        ->Open(itemId, itemId == m_jiPinItemId ? JiPin : PuTong, std::move(openOverAction));
}

void UIDrawCardPanel_Sub2::BeginOneKeyDrawCardCountDown(Handler<> oneKeyDrawCardAction)
{
    m_oneKeyDrawCardAction = std::move(oneKeyDrawCardAction);
    m_oneKeyTimerCurrentTime = UIConfig::Instance().BeginAutoDrawCountDownTime;
    OneKeyDrawCardCountDown();
}

void UIDrawCardPanel_Sub2::ContinueOneKeyDrawCardCountDown()
{
    if (m_oneKeyTimerCurrentTime < 1) return m_oneKeyDrawCardAction();
    ShowCountDown(*m_view.oneKeyDraw, kOneKeyDraw, m_oneKeyTimerCurrentTime - 1);
    OneKeyDrawCardCountDown();
}

void UIDrawCardPanel_Sub2::OneKeyDrawCardCountDown()
{
    m_oneKeyTimer = Timer::CountDown(static_cast<float>(m_oneKeyTimerCurrentTime), m_oneKeyDrawCardAction,
                                     bind<&UIDrawCardPanel_Sub2::OnOneKeySecond>(this));
}

void UIDrawCardPanel_Sub2::OnOneKeySecond(float seconds)
{
    m_oneKeyTimerCurrentTime = toInt(seconds);
    ShowCountDown(*m_view.oneKeyDraw, kOneKeyDraw, m_oneKeyTimerCurrentTime);
}

void UIDrawCardPanel_Sub2::BeginAutoGetCountDown(Handler<> autoGetAction)
{
    m_view.oneKeyDraw->SetActive(false);
    m_view.claim->SetMaskActive(false);
    m_autoGetTimer =
        Timer::CountDown(static_cast<float>(UIConfig::Instance().BeginAutoGetCountDownTime),
                         std::move(autoGetAction), bind<&UIDrawCardPanel_Sub2::SetAutoGetBtnText>(this));
}

void UIDrawCardPanel_Sub2::SetAutoGetBtnText(float seconds) const
{
    ShowCountDown(*m_view.claim, kClaim, toInt(seconds));
}

} // namespace zolt
