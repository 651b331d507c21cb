#pragma once

#include "base/HandlerList.h"
#include "base/Singleton.h"
#include "host/system/Device.h"

namespace zolt {

struct BatteryInfoArgs
{
    float BatteryLevel = 0;
    host::BatteryStatus BatteryStatus = host::BatteryStatus::Unknown;
};

enum class BatteryColor : int32_t
{
    Green,
    Yellow,
    Red
};

/// Notifies the HUD of changes of the battery's level and state.
class BatteryInfo : public Singleton<BatteryInfo>
{
public:
    using BatteryInfoEvent = HandlerList<const BatteryInfoArgs&>;
    BatteryInfoEvent EventBatteryLevelChange;
    BatteryInfoEvent EventBatteryStatusChange;

    /// The level from 0 to 1; 1 if it is unknown.
    float CurBatteryLevel() const;
    host::BatteryStatus CurBatteryStatus() const { return host::thisDevice.batteryStatus; }

    /// Called 5 times a second.
    void Update(float deltaTime);
    // These call the handlers even if nothing has changed.
    void UpdateBatteryLevel() { Raise(EventBatteryLevelChange); }
    void UpdateBatteryState() { Raise(EventBatteryStatusChange); }
    void UpdateForce();

    static constexpr float LowValue = 0.2f;
    static constexpr float MediumValue = 0.5f;
    static BatteryColor GetBatteryColor(float curBatteryLevel);

private:
    void Raise(BatteryInfoEvent& event);

    BatteryInfoArgs m_args;
    float m_milliseconds = 0;
    bool m_checksLevelNext = true;
    float m_lastLevel = 0;
    host::BatteryStatus m_lastStatus = host::BatteryStatus::Unknown;
};

} // namespace zolt
