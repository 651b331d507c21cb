#pragma once

#include "base/Ref.h"
#include "base/Singleton.h"
#include "core/frame/CoroutineToy.h"

namespace zolt {

/// Takes pictures of the screen when a match has hardly any frames a second, at most one in 5 seconds.
class LowFpsCapture : public Singleton<LowFpsCapture>
{
public:
    /// Starts to watch the frame rate.
    static void Init();
    void SwitchCaptureScreen() { isEnabled = !isEnabled; }

    bool isEnabled = false;
    float WarningFPS = 2;

private:
    void Watch();

    double m_lastTime = 0;
    Ref<CoroutineToy> m_toy;
};

} // namespace zolt
