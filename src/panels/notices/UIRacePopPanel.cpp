#include "panels/notices/UIRacePopPanel.h"

#include "base/text/Ids.h"
#include "core/events/Events.h"
#include "core/resources/GameResource.h"
#include "feed/model/MatchFacts.h"
#include "ui/helpers/RenderOrder.h"
#include "ui/helpers/UITween.h"

namespace zolt {

namespace {

bool KeepsScore(int map)
{
    const std::string id = ID2String(static_cast<uint32_t>(map));
    return id == "M003" || id == "M005" || id == "M010" || id == "M011";
}

} // namespace

void PopScoreAnim::Init(host::Node& node)
{
    m_view = BindView<View>(node);
    Stop();
}

void PopScoreAnim::KillNoticeScore(int self, int enemy)
{
    m_tweener.Kill();
    m_view.group->alpha = 1;
    SetScore(self, enemy);
    m_time = Timer::Wait(5, [this] { m_tweener = UITween::Play(host::FadeTo(*m_view.group, 0, 1)); });
}

void PopScoreAnim::SetScore(int self, int enemy)
{
    m_view.self->SetText(std::to_string(self));
    m_view.enemy->SetText(std::to_string(enemy));
}

void PopScoreAnim::Stop()
{
    m_view.group->alpha = 0;
    m_time.Cancel();
    m_tweener.Kill();
}

void UIRacePopPanel::OnInit()
{
    Bind(m_view);
    m_scorePop.Init(*m_view.score);
    OnSortingOrder(m_canvas->sortingOrder);
    GameResource::LoadSpriteAtlas("BigHead");

    m_events.Add(events::AddKillEffectkData, bind<&UIRacePopPanel::OnAddKillData>(this));
    if (!KeepsScore(RaceData().GetRaceMapID())) return;
    m_events.Add(events::SetAScore, bind<&UIRacePopPanel::SetScore>(this));
    m_events.Add(events::SetBScore, bind<&UIRacePopPanel::SetScore>(this));
    m_events.Add(events::SelfCampChange, bind<&UIRacePopPanel::WriteScore>(this)); // by a spectator
}

void UIRacePopPanel::OnSortingOrder(int sortingOrder)
{
    if (m_view.kill) m_view.kill->SetEffectSort(EffectOrder(sortingOrder));
}

void UIRacePopPanel::OnUpdate(float deltaTime)
{
    ShowWaitingScore();
    if (deltaTime > 0) ShowWaitingKill(); // during a pause, its animation would stand still
}

bool UIRacePopPanel::IsPassPlay() const
{
    return (m_scorePop.minimumTime.bIsPassed() || m_scorePop.Complete()) &&
           (m_view.kill->minimumTime.bIsPassed() || m_view.kill->Complete());
}

void UIRacePopPanel::OnAddKillData(const BeShareKillHeroData& data)
{
    m_killQueue.push_back(data);
    ShowWaitingKill();
}

void UIRacePopPanel::SetScore(int)
{
    const PopKillScoreData score{RaceData().GetCampAKill(), RaceData().GetCampBKill()};
    const bool isMilestone = IsScorePass(std::exchange(m_score, score), score);
    m_isScoreWaiting |= isMilestone && !RaceData().IsReLink(); // whoever returns is told an old score
    if (!m_isScoreWaiting) WriteScore();                       // else the kill itself is announced first
}

PopKillScoreData UIRacePopPanel::OwnScoreFirst() const
{
    const auto [ofA, ofB] = m_score;
    return RaceData().IsCamp(SRPC_CAMPA, -1) ? m_score : PopKillScoreData{ofB, ofA};
}

void UIRacePopPanel::WriteScore()
{
    const auto [own, enemy] = OwnScoreFirst();
    m_scorePop.SetScore(own, enemy);
}

void UIRacePopPanel::ShowWaitingScore()
{
    if (!m_isScoreWaiting || !IsPassPlay()) return;
    m_isScoreWaiting = false;
    m_view.kill->Stop();
    m_scorePop.minimumTime.Reset();
    const auto [own, enemy] = OwnScoreFirst();
    m_scorePop.KillNoticeScore(own, enemy);
}

void UIRacePopPanel::ShowWaitingKill()
{
    if (m_killQueue.empty() || !IsPassPlay()) return;
    m_scorePop.Stop();
    OnPlayKillNoticeNext();
}

void UIRacePopPanel::OnPlayKillNoticeNext()
{
    if (m_killQueue.empty()) return;
    const BeShareKillHeroData kill = std::move(m_killQueue.front());
    m_killQueue.pop_front();
    m_view.kill->minimumTime.Reset();
    m_view.kill->KillHeroNotice(kill, bind<&UIRacePopPanel::OnPlayKillNoticeNext>(this));
}

} // namespace zolt
