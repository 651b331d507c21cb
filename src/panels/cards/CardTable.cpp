#include "panels/cards/CardTable.h"

#include "base/math/Numbers.h"
#include "base/text/Format.h"
#include "tables/texts/LanguageString.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

constexpr std::string_view kPremium = "T0061", kSell = "T0062", kOneKeyDraw = "T0063", kClaim = "T0064";
constexpr std::string_view kFlipsLine = "T0066", kCostLine = "T0067", kMonthCardNote = "T0097";

void SetUp(UIDrawCardSub2Btn& button, std::string_view label, Handler<> action)
{
    button.InitState();
    button.SetText(LanguageString::GetString(label));
    button.OnUpAction = std::move(action);
}

void ShowCountDown(UIDrawCardSub2Btn& button, std::string_view label, int seconds)
{
    button.SetText(Format("{0}({1})", LanguageString::GetString(label), seconds));
}

} // namespace

void UIDrawCardPanel_Sub2::Init(const Actions& actions)
{
    m_view = BindView<View>(Owner());
    LayOutCards(actions.selectCard);
    SetUp(*m_view._curJiPin, kPremium, {});
    SetUp(*m_view.AutoSellBtn, kSell, actions.sell);
    SetUp(*m_view.OneKeyDrawCardBtn, kOneKeyDraw, actions.oneKeyDraw);
    SetUp(*m_view.AutoGetBtn, kClaim, actions.claim);
}

void UIDrawCardPanel_Sub2::LayOutCards(const Handler<int>& selectCard)
{
    // The first card comes last: the others are copies of it as the template has it.
    for (size_t i = _cardArr.size(); i-- > 0;) {
        host::Node& node = i == 0 ? *m_view.cardBack : m_view.cardBack->Clone(&Owner());
        node.GetRect()->SetAnchoredPosition(m_view._cardPosArr[i]->AnchoredPosition());
        node.SetAsFirstSibling();
        _cardArr[i] = &node.Add<UIDrawCardPanel_Sub2_Card>();
        _cardArr[i]->Init(static_cast<int>(i), selectCard);
    }
}

void UIDrawCardPanel_Sub2::DeInit()
{
    _autoGetTimer.Cancel();
    _oneKeytimer.Cancel();
}

void UIDrawCardPanel_Sub2::Reset()
{
    DeInit();
    for (const auto& card : _cardArr)
        card->Reset();
    JiPingItemId = 0;
    m_view._curJiPin->Reset();
    m_view.AutoSellBtn->SetMaskActive(true);
    m_view.OneKeyDrawCardBtn->SetActive(true);
    m_view.OneKeyDrawCardBtn->SetText(LanguageString::GetString(kOneKeyDraw));
    m_view.AutoGetBtn->SetText(LanguageString::GetString(kClaim));
}

void UIDrawCardPanel_Sub2::SetNumText(int curNum, int all, bool hasMonthCard) const
{
    m_view._numText->SetText(Format(LanguageString::GetString(kFlipsLine), curNum, all,
                                    hasMonthCard ? "" : LanguageString::GetString(kMonthCardNote)));
}

void UIDrawCardPanel_Sub2::SetSpendText(int spend) const
{
    m_view._spendText->SetText(Format(LanguageString::GetString(kCostLine), spend));
}

void UIDrawCardPanel_Sub2::SetJiPing(int itemId)
{
    JiPingItemId = itemId;
    m_view._curJiPin->SetActive(itemId != 0);
    if (itemId != 0) m_view._curJiPin->SetItem(itemId);
}

void UIDrawCardPanel_Sub2::OpenCard(int index, int itemId, Handler<int> openOverAction) const
{
    using enum UIDrawCardPanel_Sub2_Card::CardType;
    _cardArr.at(static_cast<size_t>(index))
        ->Open(itemId, itemId == JiPingItemId ? JiPin : PuTong, std::move(openOverAction));
}

void UIDrawCardPanel_Sub2::BeginOneKeyDrawCardCountDown(Handler<> oneKeyDrawCardAction)
{
    _oneKeyDrawCardAction = std::move(oneKeyDrawCardAction);
    _oneKeyTiemrCurrentTime = UIConfig::Instance().BeginAutoDrawCountDownTime;
    OneKeyDrawCardCountDown();
}

void UIDrawCardPanel_Sub2::ContinueOneKeyDrawCardCountDown()
{
    if (_oneKeyTiemrCurrentTime < 1) return _oneKeyDrawCardAction();
    ShowCountDown(*m_view.OneKeyDrawCardBtn, kOneKeyDraw, _oneKeyTiemrCurrentTime - 1);
    OneKeyDrawCardCountDown();
}

void UIDrawCardPanel_Sub2::OneKeyDrawCardCountDown()
{
    _oneKeytimer = Timer::CountDown(static_cast<float>(_oneKeyTiemrCurrentTime), _oneKeyDrawCardAction,
                                    bind<&UIDrawCardPanel_Sub2::OnOneKeySecond>(this));
}

void UIDrawCardPanel_Sub2::OnOneKeySecond(float seconds)
{
    _oneKeyTiemrCurrentTime = toInt(seconds);
    ShowCountDown(*m_view.OneKeyDrawCardBtn, kOneKeyDraw, _oneKeyTiemrCurrentTime);
}

void UIDrawCardPanel_Sub2::BeginAutoGetCountDown(Handler<> autoGetAction)
{
    m_view.OneKeyDrawCardBtn->SetActive(false);
    _autoGetTimer =
        Timer::CountDown(static_cast<float>(UIConfig::Instance().BeginAutoGetCountDownTime),
                         std::move(autoGetAction), bind<&UIDrawCardPanel_Sub2::SetAutoGetBtnText>(this));
}

void UIDrawCardPanel_Sub2::SetAutoGetBtnText(float seconds) const
{
    ShowCountDown(*m_view.AutoGetBtn, kClaim, toInt(seconds));
}

} // namespace zolt
