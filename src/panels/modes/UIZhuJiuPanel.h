#pragma once

#include "base/text/ZString.h"
#include "panels/modes/DuelSide.h"
#include "ui/windows/ButtonView.h"
#include "ui/windows/UIBase.h"

namespace zolt {

struct BeShareUIWindowData;

/// The panel at the top of a duel: both heroes, their reinforcements and the time, and the two buttons that
/// call reinforcements.
class UIZhuJiuPanel : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnFinialize() override;

private:
    struct View : UIView
    {
        Ref<host::Node> duel = Child("HpPanel");
        Ref<host::Text> time = Child("HpPanel/Time");
        Ref<host::Node> requests = Child("HelpPanel");
        ButtonView help = Child("HelpPanel/BtnHelp");
        ButtonView second = Child("HelpPanel/BtnFanying");
        Ref<host::Text> count = Child("HelpPanel/CountNum");
        Ref<host::Text> helpText = Child("HelpPanel/HelpText");
        Ref<host::Text> secondText = Child("HelpPanel/BtnFanyingText");
        Ref<host::Text> helpWait = Child("HelpPanel/YuanZhuCD");
        Ref<host::Text> secondWait = Child("HelpPanel/FanYinCD");
    };

    void AddEvent();
    void OnZhuJiuInit(const BeShareUIWindowData& message);
    void ZhuJiuYuanZhu(const BeShareUIWindowData& message);
    void UpdateYuanZhuInit(const BeShareUIWindowData& message) const;
    void StartClock(int endTime);
    void ShowOwnCount(std::string_view count) const;

    View m_view;
    std::array<DuelSide, 2> m_sides; // left and right
    WaitLabel m_helpWait, m_secondWait;
    MatchCountdown m_clock;
    ZString m_timeStr{10};
};

/// The same panel for spectators. It also shows the map's notices, which players see in the hub.
class UIWatchZhuJiuPanel : public UIZhuJiuPanel
{
public:
    void OnInit() override;
};

} // namespace zolt
