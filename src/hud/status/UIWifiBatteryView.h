#pragma once

#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "platform/status/BatteryInfo.h"
#include "platform/status/WifiInfo.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// The device's network, ping and battery, in the template UI/UICommon/UIWifiBatteryView.
class UIWifiBatteryView : public Living
{
public:
    explicit UIWifiBatteryView(host::Node& viewObj);

    host::Node* WifiObj() const { return m_view.wifi.root.Get(); }
    host::Node* MobileObj() const { return m_view.mobile.root.Get(); }

    /// Adds the listeners. They end with this object.
    void AddListener();
    void RemoveListener();

    // A level from 1 to 4 shows as many bars, any other level none.
    void SetWifiLevel(int level) { m_view.wifi.SetLevel(level); }
    void SetMobileLevel(int level) { m_view.mobile.SetLevel(level); }

    void OnNetworkTypeChange(const WifiInfoArgs& args);
    void OnPingValueChange(const WifiInfoArgs& args);
    void OnBatteryLevelChange(const BatteryInfoArgs& args);
    void OnBatteryStatusChange(const BatteryInfoArgs& args);

private:
    struct SignalView : UIView
    {
        std::array<Ref<host::Node>, 4> bars = SpareChildren("{0}", 1);

        void SetLevel(int level) const;
        void Show(bool isShown) const;
    };

    struct View : UIView
    {
        SignalView wifi = SpareChild("Wifi"), mobile = SpareChild("Mobile");
        Ref<host::Image> battery = SpareChild("Battery");
        Ref<host::Image> charge = SpareChild("Battery/Value");
        Ref<host::Node> charging = SpareChild("Battery/Charging");
        Ref<host::Text> wifiText = SpareChild("WifiText");
    };

    View m_view;
};

} // namespace zolt
