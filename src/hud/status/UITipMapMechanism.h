#pragma once

#include "base/text/ZString.h"
#include "host/text/Text.h"
#include "hud/status/MatchCountdown.h"
#include "ui/windows/UIView.h"

namespace zolt {

struct BeShareUIWindowData;

/// A notice of what the map is about to do, with a count-down.
class UITipMapMechanism : public host::Component
{
public:
    void OnInit() { m_view = BindView<View>(Owner()); }
    void OnFinialize() { m_countdown.Cancel(); }

    /// Shows the message's text until its end, or hides when that has passed.
    void Take(const BeShareUIWindowData& message);
    /// The client text of the id or, below 1, the given one.
    void SetMapMechanismInfo(int id, std::string_view info);
    /// To a time of the match, in milliseconds. Then it hides.
    void SetCountTime(float fRemoveTime);
    void Hide();
    void HideOrShow(bool isVisible) { Owner().SetActive(isVisible); }

private:
    struct View : UIView
    {
        Ref<host::Text> mapMechanismInfo = Child("mapMechanismInfo");
        Ref<host::Text> remainTime = Child("remainTime");
    };

    void ShowSecondsLeft(float seconds);

    View m_view;
    ZString m_remainTimeStr{10};
    MatchCountdown m_countdown;
};

} // namespace zolt
