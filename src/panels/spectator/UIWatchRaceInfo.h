#pragma once

#include "core/events/Subscriptions.h"
#include "hud/status/UIWifiBatteryView.h"

namespace zolt {

/// The watched seat's kills, deaths and assists, or its score on a stage, and the state of the device.
class UIWatchRaceInfo
{
public:
    void Init(host::Node& root);
    void RemoveEvent();
    void OnUpdate();
    /// Shows the values of a seat. Does nothing if it isn't the watched one.
    void SetSeat(int seat) const;

private:
    struct View : UIView
    {
        Ref<host::Node> counters = Child("RaceKillDeathAssist");
        Ref<host::Text> kills = Child("RaceKillDeathAssist/Kill");
        Ref<host::Text> deaths = Child("RaceKillDeathAssist/Death");
        Ref<host::Text> assists = Child("RaceKillDeathAssist/Assist");
        Ref<host::Node> stage = Child("GuanQiaScore");
        Ref<host::Text> score = Child("GuanQiaScore/Txt_ScoreValue");
        Ref<host::Text> grade = Child("GuanQiaScore/Txt_ScoreGrade");
        Ref<host::Text> fps = Child("FPSText");
        Ref<host::Node> devices = Child("UIWifiBatteryView");
    };

    View m_view;
    std::optional<UIWifiBatteryView> m_devices;
    float m_elapseTime = 0; // seconds
    Subscriptions m_events;
};

} // namespace zolt
