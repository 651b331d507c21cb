#include "panels/modes/UIBigFightingScorePanel.h"

#include "base/text/TimerUti.h"
#include "core/events/Events.h"
#include "feed/model/MatchFacts.h"

#include <algorithm>
#include <numeric>

namespace zolt {

namespace {

constexpr int kLeastLead = 30; // the score from which the leader stands out
constexpr float kLeaderFontSize = 40, kOthersFontSize = 30;

} // namespace

void UIBigFightingScorePanel::OnInit()
{
    Bind(m_view);
    UpdateCamp();
    m_events.Add(events::UpdateLocalPlayer, bind<&UIBigFightingScorePanel::ReSetAllCampScore>(this));
}

void UIBigFightingScorePanel::SetMaxTime(int iEndTime)
{
    m_countdown.Start(iEndTime, [this](float seconds) {
        m_view.LeftTime->SetText(
            TimerUti::GetTime(TimerFomatType::MS, seconds, m_LeftTimeStr.Clear()).ToString());
    });
}

void UIBigFightingScorePanel::SetMaxScore(int maxScore)
{
    ScoreArray.fill(0);
    ReSetAllCampScore();
    for (const RowView& row : m_view.rows)
        row.target->SetText(Format("/{0}", maxScore));
}

void UIBigFightingScorePanel::SetCampScore(int CampScore, int CampIndex)
{
    if (CampIndex < 1 || CampIndex > kCamps) return;
    ScoreArray[CampIndex] = CampScore;
    RowOf(CampIndex).score->SetText(std::to_string(CampScore));
    SetMaxScoreFontSize();
}

void UIBigFightingScorePanel::UpdateCamp()
{
    std::iota(CampArray.begin(), CampArray.end(), 1);
    const auto own = std::ranges::find(CampArray, RaceData().GetSelfCamp());
    if (own != CampArray.end()) std::swap(*own, CampArray.front());
}

void UIBigFightingScorePanel::ReSetAllCampScore()
{
    UpdateCamp();
    for (const int camp : CampArray)
        SetCampScore(ScoreArray[camp], camp);
}

void UIBigFightingScorePanel::SetMaxScoreFontSize() const
{
    const auto best = std::ranges::max_element(ScoreArray);
    if (*best < kLeastLead) return;
    for (const int camp : CampArray)
        RowOf(camp).score->SetFontSize(camp == best - ScoreArray.begin() ? kLeaderFontSize : kOthersFontSize);
}

auto UIBigFightingScorePanel::RowOf(int camp) const -> const RowView&
{
    return m_view.rows[std::ranges::find(CampArray, camp) - CampArray.begin()];
}

} // namespace zolt
