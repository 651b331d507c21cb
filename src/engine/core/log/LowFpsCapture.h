#pragma once

namespace zolt {

/// Takes pictures of the moments in a match when hardly any frames come, at most one in 5 seconds.
struct LowFpsCapture
{
    /// Begins to watch the frame-rate meter.
    static void Init();

    static inline bool isEnabled = false;
    static void SwitchCaptureScreen() { isEnabled = !isEnabled; }
    static inline float WarningFPS = 2;
};

} // namespace zolt
