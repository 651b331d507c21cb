#pragma once

#include "base/Singleton.h"
#include "base/flow/Timer.h"

namespace zolt {

/// Checks whether a gamepad is connected, and raises events for the sticks and the windows.
class XiaoJiInput : public Singleton<XiaoJiInput>
{
public:
    /// Whether gamepads are supported. They aren't in one of the countries of publication.
    static bool IsOffered();

    /// Starts the check, which runs once a second.
    void Init();
    void DeInit();
    void Update();

    bool bEnable = false;
    bool bIsXiaoJiActive() const { return bEnable && m_isXiaoJiActive && IsOffered(); }

    /// Connects all gamepads, now or as soon as there are any.
    void ConnectXiaoJi();
    void RequestPermission();

private:
    bool m_isXiaoJiActive = false;
    TimerSlot m_poll;
};

} // namespace zolt
