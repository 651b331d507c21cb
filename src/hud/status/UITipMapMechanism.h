#pragma once

#include "base/text/ZString.h"
#include "host/text/Text.h"
#include "hud/status/MatchCountdown.h"
#include "ui/windows/UIView.h"

namespace zolt {

struct BeShareUIWindowData;

/// A notice that announces an event of the map, with a countdown. Only some maps have such events, so a
/// template may lack its texts.
class UITipMapMechanism : public host::Component
{
public:
    void OnInit()
    {
        m_view = BindView<View>(Owner());
        HideOrShow(false);
    }
    void OnFinialize() { m_countdown.Cancel(); }

    /// Shows the message's text until its end time, or hides if that is over.
    void Take(const BeShareUIWindowData& message);
    /// Shows the client text with this id or, for ids below 1, the given text.
    void SetMapMechanismInfo(int id, std::string_view info);
    /// Counts down to a match time in milliseconds, and then hides.
    void SetCountTime(float removeTime);
    void Hide();
    void HideOrShow(bool isVisible) { Owner().SetActive(isVisible); }

private:
    struct View : UIView
    {
        Ref<host::Text> mapMechanismInfo = SpareChild("mapMechanismInfo");
        Ref<host::Text> remainTime = SpareChild("remainTime");
    };

    void ShowSecondsLeft(float seconds);

    View m_view;
    ZString m_remainTimeStr{10};
    MatchCountdown m_countdown;
};

} // namespace zolt
