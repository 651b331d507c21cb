#pragma once

#include "hud/status/UITipMapMechanism.h"
#include "panels/stage/UITipTaskList.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// Shows a spectator what the players of a stage see in their hub: missions, the map's notice and the time.
class UIWatchGuanQiaWidgetPanel : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float) override;
    void OnFinialize() override;

private:
    struct View : UIView
    {
        Ref<host::Text> clock = Child("Time/Text");
        Ref<UITipMapMechanism> notice = Child("MapMechanismInfo");
        Ref<UITipTaskList> tasks = Child("TaskPanel");
    };

    View m_view;
    ZString m_clockText{20};
    int m_shownSecond = -1;
};

} // namespace zolt
