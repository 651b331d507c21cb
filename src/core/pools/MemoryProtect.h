#pragma once

#include "base/Singleton.h"
#include "base/flow/Timer.h"

namespace zolt {

/// Frees pooled models during a match, when the client uses too much memory on a phone that has little.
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
