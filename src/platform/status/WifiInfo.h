#pragma once

#include "base/HandlerList.h"
#include "base/Singleton.h"
#include "base/math/Geometry.h"
#include "base/text/ZString.h"

namespace zolt {

enum class NetworkType : int32_t
{
    NoNetwork,
    MobileNetwork,
    Wifi
};

struct WifiInfoArgs
{
    zolt::NetworkType NetworkType = zolt::NetworkType::NoNetwork;
    float PingValue = 0;
};

/// Notifies the HUD of changes of the network type and of the match's delay. Delays are milliseconds.
class WifiInfo : public Singleton<WifiInfo>
{
public:
    using WifiInfoEvent = HandlerList<const WifiInfoArgs&>;
    WifiInfoEvent EventNetworkTypeChange;
    WifiInfoEvent EventPingValueChange;

    NetworkType CurNetworkType = NetworkType::NoNetwork; // at the last check
    NetworkType GetNetworkType() const;
    /// The delay; 0 until it is measured.
    float CurPing() const;

    /// Called 5 times a second.
    void Update(float deltaTime);
    // These call the handlers even if nothing has changed.
    void UpdateNetworkType(NetworkType networkType) { Raise(EventNetworkTypeChange, networkType); }
    void UpdatePingValue(NetworkType networkType) { Raise(EventPingValueChange, networkType); }
    void UpdateForce();

    static constexpr std::string_view Ms = "ms";
    static constexpr float StrengthMin = 100;
    static constexpr float StrengthMiddle = 150;
    static constexpr float StrengthMax = 200;
    /// The next call overwrites the text.
    static const std::string& GetPingValueText(float pingValue);
    /// The number of bars, from 1 to 4; -1 for a delay that isn't measured.
    static int GetCurNetworkStrength(float pingValue);
    static Color GetWifiTextColor(float pingValue);

private:
    void Raise(WifiInfoEvent& event, NetworkType networkType);

    WifiInfoArgs m_args;
    float m_milliseconds = 0;
    float m_lastPing = 0;
    ZString m_pingText{10};
};

} // namespace zolt
