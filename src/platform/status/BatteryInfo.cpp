/*
 * Polls the device's battery and calls the handlers when the level or state differs from the last
 * check. Update does the timing, and Raise fills m_args with both values for either event.
 */
#include "platform/status/BatteryInfo.h"

namespace zolt {

float BatteryInfo::CurBatteryLevel() const
{
    return host::thisDevice.batteryLevel < 0 ? 1 : host::thisDevice.batteryLevel;
}

void BatteryInfo::Update(float deltaTime)
{
    constexpr float kBetweenChecks = 1000;
    m_milliseconds += deltaTime;
    if (m_milliseconds < kBetweenChecks) return;

    // The two checks fall on successive calls: with steps of 200 the fifth call compares the level
    // and keeps the time, the sixth compares the state and resets it.
    if (std::exchange(m_checksLevelNext, !m_checksLevelNext)) {
        if (std::exchange(m_lastLevel, CurBatteryLevel()) != CurBatteryLevel()) UpdateBatteryLevel();
        return;
    }
    m_milliseconds = 0;
    if (std::exchange(m_lastStatus, CurBatteryStatus()) != CurBatteryStatus()) UpdateBatteryState();
}

void BatteryInfo::UpdateForce()
{
    UpdateBatteryLevel();
    UpdateBatteryState();
}

void BatteryInfo::Raise(BatteryInfoEvent& event)
{
    m_args = {CurBatteryLevel(), CurBatteryStatus()};
    event(m_args);
}

// Each limit belongs to the lower colour: 0.2 is Red, 0.5 Yellow, 0.51 Green.
BatteryColor BatteryInfo::GetBatteryColor(float curBatteryLevel)
{
    if (curBatteryLevel <= LowValue) return BatteryColor::Red;
    return curBatteryLevel <= MediumValue ? BatteryColor::Yellow : BatteryColor::Green;
}

} // namespace zolt
