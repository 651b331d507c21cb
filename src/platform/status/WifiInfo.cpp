/*
 * Watches the kind of network and the match's delay and calls the handlers on a change. Update
 * compares both once 1000 ms have added up, and UpdateForce reports them without comparing; either
 * way Raise fills m_args and passes it on.
 */
#include "platform/status/WifiInfo.h"

#include "feed/model/MatchFacts.h"
#include "host/system/Device.h"

namespace zolt {

NetworkType WifiInfo::GetNetworkType() const
{
    if (host::thisDevice.network == host::Network::Carrier) return NetworkType::MobileNetwork;
    return host::thisDevice.network == host::Network::Local ? NetworkType::Wifi : NetworkType::NoNetwork;
}

float WifiInfo::CurPing() const { return static_cast<float>(std::max(0, RaceData().GetPingValue())); }

void WifiInfo::Update(float deltaTime)
{
    constexpr float kBetweenChecks = 1000;
    m_milliseconds += deltaTime;
    if (m_milliseconds < kBetweenChecks) return;
    // The rest carries over: at 1150 the check runs and 150 stay, so the next one is due after
    // 850.
    m_milliseconds -= kBetweenChecks;

    const NetworkType network = GetNetworkType();
    if (std::exchange(CurNetworkType, network) != network) UpdateNetworkType(network);
    if (std::exchange(m_lastPing, CurPing()) != CurPing()) UpdatePingValue(network);
}

void WifiInfo::UpdateForce()
{
    const NetworkType network = GetNetworkType();
    UpdateNetworkType(network);
    UpdatePingValue(network);
}

void WifiInfo::Raise(WifiInfoEvent& event, NetworkType networkType)
{
    m_args = {networkType, CurPing()};
    event(m_args);
}

const std::string& WifiInfo::GetPingValueText(float pingValue)
{
    return Instance().m_pingText.Clear().Append(pingValue).Append(Ms).ToString();
}

// The limits are inclusive: 100 gives 4, 150 gives 3, 200 gives 2, 201 gives 1.
int WifiInfo::GetCurNetworkStrength(float pingValue)
{
    if (pingValue < 0) return -1;
    if (pingValue <= StrengthMin) return 4;
    if (pingValue <= StrengthMiddle) return 3;
    return pingValue <= StrengthMax ? 2 : 1;
}

Color WifiInfo::GetWifiTextColor(float pingValue)
{
    // StrengthMiddle plays no part: 100 is green, 101 to 200 yellow, more is red.
    if (pingValue <= StrengthMin) return {0, 1, 0, 1};
    return pingValue <= StrengthMax ? Color{1, 0.9215686f, 0.0156863f, 1} : Color{1, 0, 0, 1};
}

} // namespace zolt
