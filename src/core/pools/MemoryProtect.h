#pragma once

#include "base/Singleton.h"
#include "base/flow/Timer.h"

namespace zolt {

/// Frees pooled models during a match when a phone with little memory runs short of it.
class MemoryProtect : public Singleton<MemoryProtect>
{
public:
    void Init();
    void DeInit() { m_timer.Cancel(); }

private:
    static void Update();

    TimerSlot m_timer;
};

} // namespace zolt
