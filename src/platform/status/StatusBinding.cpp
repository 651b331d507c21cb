// What scripts see of battery and network.
#include "platform/PlatformBinding.h"
#include "platform/status/BatteryInfo.h"
#include "platform/status/WifiInfo.h"
#include "script/binding/Class.h"

namespace zolt {

namespace {

// Raise is private and not bound; scripts trigger the events through UpdateBatteryLevel,
// UpdateBatteryState or UpdateForce.
void BindBattery(LuaMachine& lua)
{
    using Battery = BatteryInfo;
    // CurBatteryLevel and CurBatteryStatus are methods in C++ but are listed as properties, while
    // GetBatteryColor, which takes an argument, is a member.
    Class<Battery>(lua, "BatteryInfo")
        .Properties<&Battery::CurBatteryLevel, &Battery::CurBatteryStatus>()
        .Members<&Battery::EventBatteryLevelChange, &Battery::EventBatteryStatusChange, &Battery::LowValue,
                 &Battery::MediumValue, &Battery::Update, &Battery::UpdateBatteryLevel,
                 &Battery::UpdateBatteryState, &Battery::UpdateForce, &Battery::GetBatteryColor>();
    // The dotted name puts the type under BatteryInfo, although in C++ it stands beside the class.
    Class<BatteryInfoArgs>(lua, "BatteryInfo.BatteryInfoArgs")
        .Constructors<BatteryInfoArgs()>()
        .Members<&BatteryInfoArgs::BatteryLevel, &BatteryInfoArgs::BatteryStatus>();
    Class<Battery::BatteryInfoEvent>(lua, "BatteryInfo.BatteryInfoEvent");
    // The values follow the declaration: Green 0, Yellow 1, Red 2, so a higher number means less
    // charge.
    Class<BatteryColor>(lua, "BatteryInfo.BatteryColor")
        .Members<BatteryColor::Green, BatteryColor::Yellow, BatteryColor::Red>();
}

void BindWifi(LuaMachine& lua)
{
    using Wifi = WifiInfo;
    // CurNetworkType holds the result of the last check, while GetNetworkType asks the device now.
    // UpdateNetworkType and UpdatePingValue take the type to report as an argument, unlike the
    // battery's functions.
    Class<Wifi>(lua, "WifiInfo")
        .Properties<&Wifi::CurPing>()
        .Members<&Wifi::EventNetworkTypeChange, &Wifi::EventPingValueChange, &Wifi::CurNetworkType, &Wifi::Ms,
                 &Wifi::StrengthMin, &Wifi::StrengthMiddle, &Wifi::StrengthMax, &Wifi::GetNetworkType,
                 &Wifi::Update, &Wifi::UpdateNetworkType, &Wifi::UpdatePingValue, &Wifi::UpdateForce,
                 &Wifi::GetPingValueText, &Wifi::GetCurNetworkStrength, &Wifi::GetWifiTextColor>();
    Class<WifiInfoArgs>(lua, "WifiInfo.WifiInfoArgs")
        .Constructors<WifiInfoArgs()>()
        .Members<&WifiInfoArgs::NetworkType, &WifiInfoArgs::PingValue>();
    Class<Wifi::WifiInfoEvent>(lua, "WifiInfo.WifiInfoEvent");
    // By declaration NoNetwork is 0, MobileNetwork 1 and Wifi 2.
    Class<NetworkType>(lua, "WifiInfo.NetworkType")
        .Members<NetworkType::NoNetwork, NetworkType::MobileNetwork, NetworkType::Wifi>();
}

} // namespace

void BindStatus(LuaMachine& lua)
{
    BindBattery(lua);
    BindWifi(lua);
}

} // namespace zolt
