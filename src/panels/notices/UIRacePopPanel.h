#pragma once

#include "base/flow/Timer.h"
#include "feed/records/ShowRecords.h"
#include "host/text/Text.h"
#include "host/tween/Tween.h"
#include "panels/notices/KillBanner.h"
#include "panels/notices/PopKillAnim.h"
#include "ui/windows/UIBase.h"

#include <deque>

namespace zolt {

/// Shows the number of kills of both camps for a while.
class PopScoreAnim
{
public:
    void Init(host::Node& node);
    void KillNoticeScore(int self, int enemy);
    /// Changes the numbers, also while they are shown.
    void SetScore(int self, int enemy);
    void Stop();
    bool Complete() const { return m_view.group->alpha == 0; }

    GameTimer minimumTime{3}; // the minimum time on the screen

private:
    struct View : UIView
    {
        Ref<host::CanvasGroup> group = Own();
        Ref<host::Text> self = Child("SelfScore");
        Ref<host::Text> enemy = Child("EnemyScore");
    };

    View m_view;
    TimerSlot m_time;
    host::TweenSlot m_tweener;
};

/// Announces kills and scores in the middle of the screen, one at a time.
class UIRacePopPanel : public UIBase
{
public:
    void OnAddKillData(const BeShareKillHeroData& data);
    void SetScore(int);
    /// Whether both notices have been shown long enough for the next one.
    bool IsPassPlay() const;

    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float deltaTime) override;
    void OnSortingOrder(int sortingOrder) override;

private:
    struct View : UIView
    {
        Ref<PopKillAnim> kill = Child("KillInfo");
        Ref<host::Node> score = Child("Score");
    };

    PopKillScoreData OwnScoreFirst() const;
    void WriteScore();
    void ShowWaitingScore();
    void ShowWaitingKill();
    void OnPlayKillNoticeNext();

    View m_view;
    PopScoreAnim m_scorePop;
    std::deque<BeShareKillHeroData> m_killQueue;
    PopKillScoreData m_score; // of camps A and B, because a spectator changes sides
    bool m_isScoreWaiting = false;
};

} // namespace zolt
