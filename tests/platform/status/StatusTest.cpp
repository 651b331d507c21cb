#include "platform/status/BatteryInfo.h"
#include "platform/status/WifiInfo.h"
#include "tests/platform/PlatformTest.h"

namespace zolt {
namespace {

using StatusTest = PlatformTest;

TEST_F(StatusTest, ChangesAreToldOnce)
{
    BatteryInfo& battery = BatteryInfo::Instance();
    WifiInfo& wifi = WifiInfo::Instance();
    Texts told;
    battery.EventBatteryLevelChange.Add(
        [&](const auto& now) { told.push_back(Format("level {0}", now.BatteryLevel)); });
    battery.EventBatteryStatusChange.Add(
        [&](const auto& now) { told.push_back(Format("state {0}", now.BatteryStatus)); });
    wifi.EventNetworkTypeChange.Add(
        [&](const auto& now) { told.push_back(Format("network {0}", now.NetworkType)); });
    wifi.EventPingValueChange.Add(
        [&](const auto& now) { told.push_back(WifiInfo::GetPingValueText(now.PingValue)); });
    const auto after = [&](int passes) {
        for (int pass = 0; pass < passes; ++pass) {
            battery.Update(200);
            wifi.Update(200);
        }
        return std::exchange(told, {});
    };

    EXPECT_EQ(after(4), Texts());
    EXPECT_EQ(after(56), (Texts{"level 1", "network 2"}));
    host::thisDevice = {.batteryLevel = 0.5f,
                        .batteryStatus = host::BatteryStatus::Charging,
                        .network = host::Network::Carrier};
    SetDelay(85);
    EXPECT_EQ(after(5), (Texts{"level 0.5", "network 1", "85ms"}));
    EXPECT_EQ(after(50), Texts{"state 1"});
    battery.UpdateForce();
    wifi.UpdateForce();
    EXPECT_EQ(told.size(), 4u);
}

TEST_F(StatusTest, ALimitBelongsToTheClassBelowIt)
{
    using enum BatteryColor;
    for (const auto& [level, color] : {std::pair{0.2f, Red}, {0.21f, Yellow}, {0.5f, Yellow}, {0.51f, Green}})
        EXPECT_EQ(BatteryInfo::GetBatteryColor(level), color) << level;

    const std::tuple<float, int, float, bool> delays[] = {// delay, bars, red, any green
                                                          {-1, -1, 0, true},    {100, 4, 0, true},
                                                          {100.5f, 3, 1, true}, {150, 3, 1, true},
                                                          {200, 2, 1, true},    {201, 1, 1, false}};
    for (const auto& [delay, bars, red, hasGreen] : delays) {
        EXPECT_EQ(WifiInfo::GetCurNetworkStrength(delay), bars) << delay;
        EXPECT_EQ(WifiInfo::GetWifiTextColor(delay).r, red) << delay;
        EXPECT_EQ(WifiInfo::GetWifiTextColor(delay).g > 0, hasGreen) << delay;
    }
}

} // namespace
} // namespace zolt
