#pragma once

#include "base/flow/Timer.h"
#include "host/text/Text.h"
#include "ui/widgets/Sliders.h"
#include "ui/windows/ButtonView.h"
#include "ui/windows/UIBase.h"

#include <vector>

namespace zolt {

class GeUnit;
struct BeShareUIWindowData;

/// The vote about an idle player. A player who doesn't vote in time agrees. The match decides the result.
class GuaJiPanel : public UIBase
{
public:
    void OnInit() override;
    void OnFinialize() override { m_time.Cancel(); }
    /// The result may have been missed. A vote that still runs is told again.
    void OnBeginReLink() override { OnReset(); }

private:
    struct View : UIView
    {
        Ref<host::Node> buttons = Child("BtnList");
        ButtonView agree = Child("BtnList/BtnAgree");
        ButtonView refuse = Child("BtnList/BtnRefuse");
        Ref<UISilder> time = Child("progressTime");
        Ref<host::Image> head = Child("Head");
        Ref<host::Text> agreeNum = Child("AgreeNum");
        Ref<host::Text> refuseNum = Child("RefuseNum");
    };

    void OnPlayerSuspend(const BeShareUIWindowData& data);
    void OnPlayerSuspendStat(const BeShareUIWindowData& data);
    void OnResult(bool success, int id);
    void OnRecvList(const BeShareUIWindowData& data);
    void OnReset();

    void Open(int seat, const GeUnit& hero);
    void StartTime(int endTime);
    void ShowTime();
    void Vote(bool agrees);
    void OnClickDisable(bool disable);
    bool IsExistSelf() const;

    View m_view;
    int m_curIdx = -1;                // the seat that the vote is about
    int m_announcedSeat = -1;         // the seat of the latest vote
    std::vector<int> m_playerIdxList; // the seats that are idle
    bool m_hasVoted = false;
    int m_endTime = 0, m_totalTime = 0;
    TimerSlot m_time;
};

} // namespace zolt
