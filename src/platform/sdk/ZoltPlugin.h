#pragma once

#include <string>

namespace zolt {

/// The client's own plugin on Android. Init and Quit throw when it fails; the other functions log the
/// failure.
class ZoltPlugin
{
public:
    static void Init();
    static void Quit();

    /// The used memory in megabytes; 0 when the plugin fails.
    static float GetUsedMemory();
    static float GetAvailableMemory() { return -1; }

    // These return true when the plugin fails.
    static bool HasAudioPermission();
    static bool HasLocationPermission();
    static bool HasPermission(const std::string& permission);

    static void TestNativeCrash();
};

} // namespace zolt
