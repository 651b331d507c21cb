#pragma once

#include <string>

namespace zolt {

/// The maker's own plugin on the Android side. Init and Quit throw when it fails; the others log that.
class ZoltPlugin
{
public:
    static void Init();
    static void Quit();

    /// Megabytes; 0 when the plugin fails.
    static float GetUsedMemory();
    static float GetAvailableMemory() { return -1; }

    // True when the plugin fails.
    static bool HasAudioPermission();
    static bool HasLocationPermission();
    static bool HasPermission(const std::string& permission);

    static void TestNativeCrash();
};

} // namespace zolt
