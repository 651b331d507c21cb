#include "panels/notices/UIRacePopPanel.h"

#include "base/text/Ids.h"
#include "core/events/Events.h"
#include "core/resources/GameResource.h"
#include "feed/model/MatchFacts.h"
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

void PopScoreAnim::KillNoticeScore(int iSelf, int iEnemy)
{
    mTweener.Kill();
    m_view.group->alpha = 1;
    m_view.self->SetText(std::to_string(iSelf));
    m_view.enemy->SetText(std::to_string(iEnemy));
    mTime = Timer::Wait(5, [this] { mTweener = UITween::Play(host::FadeTo(*m_view.group, 0, 1)); });
}

void PopScoreAnim::Stop()
{
    m_view.group->alpha = 0;
    mTime.Cancel();
    mTweener.Kill();
}

void UIRacePopPanel::OnInit()
{
    Bind(m_view);
    m_ScorePop.Init(*m_view.score);
    OnSortingOrder(m_Canvas->sortingOrder);
    GameResource::LoadSpriteAtlas("BigHead");

    m_events.Add(events::AddKillEffectkData, bind<&UIRacePopPanel::OnAddKillData>(this));
    if (!KeepsScore(RaceData().GetRaceMapID())) return;
    m_events.Add(events::SetAScore, bind<&UIRacePopPanel::SetScore>(this));
    m_events.Add(events::SetBScore, bind<&UIRacePopPanel::SetScore>(this));
}

void UIRacePopPanel::OnSortingOrder(int sortingOrder)
{
    if (m_view.kill) m_view.kill->SetEffectSort(sortingOrder + 1);
}

void UIRacePopPanel::OnUpdate(float)
{
    ShowWaitingScore();
    ShowWaitingKill();
}

bool UIRacePopPanel::IsPassPlay() const
{
    return (m_ScorePop.mPasaTime.bIsPassed() || m_ScorePop.Complete()) &&
           (m_view.kill->mPasaTime.bIsPassed() || m_view.kill->Complete());
}

void UIRacePopPanel::OnAddKillData(const BeShareKillHeroData& kData)
{
    m_KillQueue.push_back(kData);
    ShowWaitingKill();
}

void UIRacePopPanel::SetScore(int)
{
    const GeRaceData& race = RaceData();
    PopKillScoreData score{race.GetCampAKill(), race.GetCampBKill()};
    if (!race.IsCamp(SRPC_CAMPA, -1)) std::swap(score.mSelfScore, score.mEnemyScore);
    if (!IsScorePass(std::exchange(m_oldScore, score), score)) return;
    m_waitingScore = score;
    ShowWaitingScore();
}

void UIRacePopPanel::ShowWaitingScore()
{
    if (!m_waitingScore || !IsPassPlay()) return;
    m_view.kill->Stop();
    m_ScorePop.mPasaTime.Reset();
    m_ScorePop.KillNoticeScore(m_waitingScore->mSelfScore, m_waitingScore->mEnemyScore);
    m_waitingScore.reset();
}

void UIRacePopPanel::ShowWaitingKill()
{
    if (m_KillQueue.empty() || !IsPassPlay()) return;
    m_ScorePop.Stop();
    OnPlayKillNoticeNext();
}

void UIRacePopPanel::OnPlayKillNoticeNext()
{
    if (m_KillQueue.empty()) return;
    const BeShareKillHeroData kill = std::move(m_KillQueue.front());
    m_KillQueue.pop_front();
    m_view.kill->mPasaTime.Reset();
    m_view.kill->KillHeroNotice(kill, bind<&UIRacePopPanel::OnPlayKillNoticeNext>(this));
}

} // namespace zolt
