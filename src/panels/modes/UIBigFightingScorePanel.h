#pragma once

#include "base/text/ZString.h"
#include "host/text/Text.h"
#include "hud/status/MatchCountdown.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The scores of a brawl's four camps, the own one first, and the time that is left.
class UIBigFightingScorePanel : public UIBase
{
public:
    void SetMaxTime(int endTime);
    /// Also resets all scores to 0.
    void SetMaxScore(int maxScore);
    /// Camps count from 1.
    void SetCampScore(int score, int camp);

    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnFinialize() override { m_countdown.Cancel(); }

private:
    static constexpr int kCamps = 4;

    struct RowView : UIView
    {
        Ref<host::Text> score = Child("CurScore");
        Ref<host::Text> target = Child("MaxScore");
    };
    struct View : UIView
    {
        std::array<RowView, kCamps> rows{Child("ACamp"), Child("BCamp"), Child("CCamp"), Child("DCamp")};
        Ref<host::Text> leftTime = Child("LeftTime");
    };

    void UpdateCamp();
    void ReSetAllCampScore();
    void SetMaxScoreFontSize() const;
    const RowView& RowOf(int camp) const;

    View m_view;
    std::array<int, kCamps> m_campArray{};      // by row
    std::array<int, kCamps + 1> m_scoreArray{}; // by camp
    ZString m_leftTimeStr{20};
    MatchCountdown m_countdown;
};

} // namespace zolt
