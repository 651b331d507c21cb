#include "hud/status/UITipHeroKillStatus.h"

#include "base/math/Numbers.h"
#include "base/text/Format.h"
#include "core/events/Events.h"
#include "feed/model/MatchFacts.h"
#include "hud/status/HubRules.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/UITween.h"

namespace zolt {

namespace {

constexpr int kTopScore = 10000;
constexpr float kCountSeconds = 0.5f;

} // namespace

void UITipHeroKillStatus::Init(host::Node& window)
{
    m_view = BindView<View>(window);
    OnResetData();
    if (RaceData().IsGuanQiaMap()) ShowStageScore(window);
}

void UITipHeroKillStatus::SetKillStatusText(KILL_INFO typeInfo, int num)
{
    m_view.counters.at(static_cast<size_t>(typeInfo))->SetText(std::to_string(num));
}

void UITipHeroKillStatus::OnResetData()
{
    for (const KILL_INFO counter : {KILL_INFO::KILL, KILL_INFO::BE_KILLED, KILL_INFO::ASSIST})
        SetKillStatusText(counter, 0);
}

void UITipHeroKillStatus::ShowStageScore(host::Node& window)
{
    m_stage = BindView<StageView>(window);
    for (const auto& text : m_view.counters)
        text->Owner().SetActive(false);
    for (const char* icon : {"Kill", "Assist", "BeKilled"})
        SpareChildOf(Owner(), icon).SetActive(false);
    m_stage.topMark->SetActive(false);
    m_stage.group->SetActive(true);
    m_stage.score->Owner().SetActive(true);
    m_stage.grade->Owner().SetActive(true);
    m_events.Add(events::UpdatePlayerMVPScore, bind<&UITipHeroKillStatus::UpdatePlayerMVPScore>(this));

    const int score = RaceData().GetPlayerMVPScore(RaceData().GetLocalPlayerIndex());
    m_stage.score->SetText(std::to_string(score));
    m_stage.grade->SetText(GradeMarkOf(score));
}

void UITipHeroKillStatus::UpdatePlayerMVPScore(int seat)
{
    if (seat != RaceData().GetLocalPlayerIndex()) return;
    const int score = RaceData().GetPlayerMVPScore(seat);
    m_stage.topMark->SetActive(score >= kTopScore);
    m_stage.grade->SetText(GradeMarkOf(score));

    m_currCol = GetText(Format("LCK{0}", ScoreTextNumberOf(score)));
    const float from = std::exchange(m_oldScore, static_cast<float>(score));
    m_count = UITween::Play(
        host::CountTo(from, m_oldScore, kCountSeconds, bind<&UITipHeroKillStatus::ShowCount>(this)));
}

void UITipHeroKillStatus::ShowCount(float score)
{
    m_stage.score->SetText(FormatEx(m_currCol, toInt(std::floor(score))));
}

} // namespace zolt
