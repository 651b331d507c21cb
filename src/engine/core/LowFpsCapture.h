#pragma once

#include <functional>
#include <string>

namespace zolt {

/// Takes pictures of the moments in a match when hardly any frames come, at most one in 5 seconds.
struct LowFpsCapture
{
    /// Begins to watch the frame-rate meter.
    static void Init();

    static inline bool isEnabled = false;
    static void SwitchCaptureScreen() { isEnabled = !isEnabled; }
    static inline float WarningFPS = 2;

    /// Saves what the screen shows in this frame. Who draws it puts this in.
    static inline std::function<void(const std::string& file)> capture = [](const std::string&) {};
};

} // namespace zolt
