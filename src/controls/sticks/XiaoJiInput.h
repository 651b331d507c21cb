#pragma once

#include "base/Singleton.h"
#include "base/flow/Timer.h"

namespace zolt {

/// Watches whether a gamepad is connected, and tells the sticks and the windows.
class XiaoJiInput : public Singleton<XiaoJiInput>
{
public:
    /// One country of publication has no gamepads.
    static bool IsOffered();

    /// From now on it looks once a second.
    void Init();
    void DeInit();
    void Update();

    bool bEnable = false;
    bool bIsXiaoJiActive() const { return bEnable && m_isXiaoJiActive && IsOffered(); }

    /// Takes the first gamepad that there is, or that comes.
    void ConnectXiaoJi();
    void RequestPermission();

private:
    bool m_isXiaoJiActive = false;
    TimerSlot m_poll;
};

} // namespace zolt
