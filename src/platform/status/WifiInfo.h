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

/// Tells the HUD when the kind of network or the delay of the match has changed. Delays are milliseconds.
class WifiInfo : public Singleton<WifiInfo>
{
public:
    using WifiInfoEvent = HandlerList<const WifiInfoArgs&>;
    WifiInfoEvent EventNetworkTypeChange;
    WifiInfoEvent EventPingValueChange;

    NetworkType CurNetworkType = NetworkType::NoNetwork; // at the last check
    NetworkType GetNetworkType() const;
    /// 0 until it is measured.
    float CurPing() const;

    /// 5 times a second.
    void Update(float fDeltaTime);
    // These raise their events whether anything has changed or not.
    void UpdateNetworkType(NetworkType networkType) { Raise(EventNetworkTypeChange, networkType); }
    void UpdatePingValue(NetworkType networkType) { Raise(EventPingValueChange, networkType); }
    void UpdateForce();

    static constexpr std::string_view Ms = "ms";
    static constexpr float StrengthMin = 100;
    static constexpr float StrengthMiddle = 150;
    static constexpr float StrengthMax = 200;
    /// The next call overwrites it.
    static const std::string& GetPingValueText(float pingValue);
    /// From 1 to 4 bars; -1 for a delay that isn't measured.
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
