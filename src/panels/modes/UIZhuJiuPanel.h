#pragma once

#include "base/text/ZString.h"
#include "panels/modes/DuelSide.h"
#include "ui/windows/UIBase.h"

namespace zolt {

struct BeShareUIWindowData;

/// The head of a duel: both heroes, their reinforcements and the time, and the two buttons that ask for help.
class UIZhuJiuPanel : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnFinialize() override;

private:
    struct View : UIView
    {
        Ref<host::Node> m_DuiZhanPanel = Child("HpPanel");
        Ref<host::Text> m_Time = Child("HpPanel/Time");
        Ref<host::Node> m_YuanZhuPanel = Child("HelpPanel");
        Ref<host::Image> m_BtnHelp = Child("HelpPanel/BtnHelp");
        Ref<host::Image> m_BtnFanying = Child("HelpPanel/BtnFanying");
        Ref<host::Text> m_CountNum = Child("HelpPanel/CountNum");
        Ref<host::Text> m_HelpText = Child("HelpPanel/HelpText");
        Ref<host::Text> m_BtnFanyingText = Child("HelpPanel/BtnFanyingText");
        Ref<host::Text> m_YuanZhuCD = Child("HelpPanel/YuanZhuCD");
        Ref<host::Text> m_FanYinCD = Child("HelpPanel/FanYinCD");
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
    ZString m_TimeStr{10};
};

/// The same for spectators, who have no hub to tell them what the map is about to do.
class UIWatchZhuJiuPanel : public UIZhuJiuPanel
{
public:
    void OnInit() override;
};

} // namespace zolt
