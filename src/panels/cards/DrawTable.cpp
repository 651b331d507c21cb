#include "panels/cards/DrawTable.h"

#include "base/math/Numbers.h"
#include "base/text/Format.h"
#include "tables/texts/LanguageString.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

constexpr std::string_view kPremium = "T0061", kSell = "T0062", kOneKeyDraw = "T0063", kClaim = "T0064";
constexpr std::string_view kFlipsLine = "T0066", kCostLine = "T0067", kMonthCardNote = "T0097";

void SetUp(TableButton& button, std::string_view label, Handler<> action)
{
    button.InitState();
    button.SetText(LanguageString::GetString(label));
    button.OnUpAction = std::move(action);
}

void ShowCountDown(TableButton& button, std::string_view label, int seconds)
{
    button.SetText(Format("{0}({1})", LanguageString::GetString(label), seconds));
}

} // namespace

void DrawTable::Init(const Actions& actions)
{
    m_view = BindView<View>(Owner());
    LayOutCards(actions.selectCard);
    SetUp(*m_view.curJiPin, kPremium, {});
    SetUp(*m_view.autoSellBtn, kSell, actions.sell);
    SetUp(*m_view.oneKeyDrawCardBtn, kOneKeyDraw, actions.oneKeyDraw);
    SetUp(*m_view.autoGetBtn, kClaim, actions.claim);
}

void DrawTable::LayOutCards(const Handler<int>& selectCard)
{
    // The first card is set up last, because the others are copies of it in its original state.
    for (size_t i = m_cardArr.size(); i-- > 0;) {
        host::Node& node = i == 0 ? *m_view.cardBack : m_view.cardBack->Clone(&Owner());
        node.GetRect()->SetAnchoredPosition(m_view.cardPosArr[i]->AnchoredPosition());
        node.SetAsFirstSibling();
        m_cardArr[i] = &node.Add<TableCard>();
        m_cardArr[i]->Init(static_cast<int>(i), selectCard);
    }
}

void DrawTable::DeInit()
{
    m_autoGetTimer.Cancel();
    m_oneKeyTimer.Cancel();
}

void DrawTable::Reset()
{
    DeInit();
    for (const auto& card : m_cardArr)
        card->Reset();
    m_jiPinItemId = 0;
    m_view.curJiPin->Reset();
    m_view.autoSellBtn->SetMaskActive(true);
    m_view.oneKeyDrawCardBtn->SetActive(true);
    m_view.oneKeyDrawCardBtn->SetText(LanguageString::GetString(kOneKeyDraw));
    m_view.autoGetBtn->SetText(LanguageString::GetString(kClaim));
    m_view.autoGetBtn->SetMaskActive(true);
}

void DrawTable::SetNumText(int curNum, int all, bool hasMonthCard) const
{
    m_view.numText->SetText(Format(LanguageString::GetString(kFlipsLine), curNum, all,
                                   hasMonthCard ? "" : LanguageString::GetString(kMonthCardNote)));
}

void DrawTable::SetSpendText(int spend) const
{
    m_view.spendText->SetText(Format(LanguageString::GetString(kCostLine), spend));
}

void DrawTable::SetJiPing(int itemId)
{
    m_jiPinItemId = itemId;
    m_view.curJiPin->SetActive(itemId != 0);
    if (itemId != 0) m_view.curJiPin->SetItem(itemId);
}

void DrawTable::OpenCard(int index, int itemId, Handler<int> openOverAction) const
{
    using enum TableCard::CardType;
    m_cardArr.at(static_cast<size_t>(index))
        ->Open(itemId, itemId == m_jiPinItemId ? JiPin : PuTong, std::move(openOverAction));
}

void DrawTable::BeginOneKeyDrawCardCountDown(Handler<> oneKeyDrawCardAction)
{
    m_oneKeyDrawCardAction = std::move(oneKeyDrawCardAction);
    m_oneKeyTimerCurrentTime = UIConfig::Instance().BeginAutoDrawCountDownTime;
    OneKeyDrawCardCountDown();
}

void DrawTable::ContinueOneKeyDrawCardCountDown()
{
    if (m_oneKeyTimerCurrentTime < 1) return m_oneKeyDrawCardAction();
    ShowCountDown(*m_view.oneKeyDrawCardBtn, kOneKeyDraw, m_oneKeyTimerCurrentTime - 1);
    OneKeyDrawCardCountDown();
}

void DrawTable::OneKeyDrawCardCountDown()
{
    m_oneKeyTimer = Timer::CountDown(static_cast<float>(m_oneKeyTimerCurrentTime), m_oneKeyDrawCardAction,
                                     bind<&DrawTable::OnOneKeySecond>(this));
}

void DrawTable::OnOneKeySecond(float seconds)
{
    m_oneKeyTimerCurrentTime = toInt(seconds);
    ShowCountDown(*m_view.oneKeyDrawCardBtn, kOneKeyDraw, m_oneKeyTimerCurrentTime);
}

void DrawTable::BeginAutoGetCountDown(Handler<> autoGetAction)
{
    m_view.oneKeyDrawCardBtn->SetActive(false);
    m_view.autoGetBtn->SetMaskActive(false);
    m_autoGetTimer = Timer::CountDown(static_cast<float>(UIConfig::Instance().BeginAutoGetCountDownTime),
                                      std::move(autoGetAction), bind<&DrawTable::SetAutoGetBtnText>(this));
}

void DrawTable::SetAutoGetBtnText(float seconds) const
{
    ShowCountDown(*m_view.autoGetBtn, kClaim, toInt(seconds));
}

} // namespace zolt
