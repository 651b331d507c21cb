#include "panels/modes/UIBigFightingScorePanel.h"

#include "core/events/Events.h"
#include "feed/model/MatchFacts.h"
#include "hud/status/TimeText.h"

#include <algorithm>
#include <numeric>

namespace zolt {

namespace {

constexpr int kLeastLead = 30; // the score from which the leader is highlighted
constexpr float kLeaderFontSize = 40, kOthersFontSize = 30;

} // namespace

void UIBigFightingScorePanel::OnInit()
{
    Bind(m_view);
    UpdateCamp();
    m_events.Add(events::UpdateLocalPlayer, bind<&UIBigFightingScorePanel::ReSetAllCampScore>(this));
}

void UIBigFightingScorePanel::SetMaxTime(int endTime)
{
    m_countdown.Start(endTime, [this](float seconds) { ShowTime(*m_view.leftTime, seconds, m_leftTimeStr); });
}

void UIBigFightingScorePanel::SetMaxScore(int maxScore)
{
    m_scoreArray.fill(0);
    ReSetAllCampScore();
    for (const RowView& row : m_view.rows)
        row.target->SetText(Format("/{0}", maxScore));
}

void UIBigFightingScorePanel::SetCampScore(int score, int camp)
{
    if (camp < 1 || camp > kCamps) return;
    m_scoreArray[camp] = score;
    RowOf(camp).score->SetText(std::to_string(score));
    SetMaxScoreFontSize();
}

void UIBigFightingScorePanel::UpdateCamp()
{
    std::iota(m_campArray.begin(), m_campArray.end(), 1);
    const auto own = std::ranges::find(m_campArray, RaceData().GetSelfCamp());
    if (own != m_campArray.end()) std::swap(*own, m_campArray.front());
}

void UIBigFightingScorePanel::ReSetAllCampScore()
{
    UpdateCamp();
    for (const int camp : m_campArray)
        SetCampScore(m_scoreArray[camp], camp);
}

void UIBigFightingScorePanel::SetMaxScoreFontSize() const
{
    const auto best = std::ranges::max_element(m_scoreArray);
    if (*best < kLeastLead) return;
    for (const int camp : m_campArray)
        RowOf(camp).score->SetFontSize(camp == best - m_scoreArray.begin() ? kLeaderFontSize
                                                                           : kOthersFontSize);
}

auto UIBigFightingScorePanel::RowOf(int camp) const -> const RowView&
{
    return m_view.rows[std::ranges::find(m_campArray, camp) - m_campArray.begin()];
}

} // namespace zolt
