#pragma once

#include "core/events/Subscriptions.h"
#include "host/text/Text.h"
#include "host/tween/Tween.h"
#include "ui/windows/UIView.h"

namespace zolt {

enum class KILL_INFO
{
    KILL,
    BE_KILLED,
    ASSIST
};

/// The player's kills, deaths and assists; on a stage its score and grade instead.
class UITipHeroKillStatus : public host::Component
{
public:
    /// Finds the texts in this window.
    void Init(host::Node& window);
    void SetKillStatusText(KILL_INFO typeInfo, int num);
    void OnResetData();

    void OnDestroy() override { m_events.Clear(); }

private:
    struct View : UIView
    {
        std::array<Ref<host::Text>, 3> counters{SpareChild("Text_KillNum"), SpareChild("Text_BeKilledNum"),
                                                SpareChild("Text_AssistNum")};
    };
    struct StageView : UIView
    {
        Ref<host::Node> group = SpareChild("Txt_GuanqiaScore");
        Ref<host::Text> score = SpareChild("Txt_ScoreValue");
        Ref<host::Text> grade = SpareChild("Txt_ScoreGrade");
        Ref<host::Node> topMark = SpareChild("scoreSsImg");
    };

    void ShowStageScore(host::Node& window);
    void UpdatePlayerMVPScore(int seat);
    void ShowCount(float score);

    View m_view;
    StageView m_stage; // null on other maps
    std::string m_currCol;
    float m_oldScore = 0;
    host::TweenSlot m_count;
    Subscriptions m_events;
};

} // namespace zolt
