#pragma once

#include "hud/status/UIWifiBatteryView.h"

namespace zolt {

/// The hub's line with frame rate, link, network and battery.
class UiTipPlayerDeathAndSkillCdPanel
{
public:
    explicit UiTipPlayerDeathAndSkillCdPanel(host::Node& rootPanel);
    /// Called with the milliseconds since the last update; updates the texts once a second.
    void OnUpdate(float deltaTime);
    /// Removes the listeners.
    void OnFinialize() { m_wifiBatteryView.RemoveListener(); }

private:
    struct View : UIView
    {
        Ref<host::Text> fpsText = SpareChild("CanvasDynamic/Text_FPS");
        Ref<host::Text> sockType = SpareChild("CanvasDynamic/Text_SockType");
        Ref<host::Node> devices = SpareChild("PlayerDeathAndSkillCdPanel/UIWifiBatteryView");
    };

    View m_view;
    UIWifiBatteryView m_wifiBatteryView;
    ZString m_text{5};
    float m_unitTime = 0;
    int m_oldSockType = -1;
};

/// Writes the frame rate into the text of its node, once a second.
class UITipFpsStatus : public host::Component
{
public:
    void OnFrame() override;

private:
    ZString m_text{12};
    float m_unitTime = 0;
};

} // namespace zolt
