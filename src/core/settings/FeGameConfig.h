#pragma once

#include "base/math/Geometry.h"

#include <optional>
#include <string>
#include <string_view>

namespace zolt {

/// The kinds of shadows that units have.
enum class ShadowType
{
    None,
    Blob,
    Plane,
    Runtim
};

/// The settings of the engine layer, which last from one run to the next.
struct FeGameConfig
{
    /// Applies the stored settings.
    static void Init();

    static int GetValue(std::string_view key, int missing);
    static void SetValue(std::string_view key, int value);
    static std::string GetString(std::string_view key, std::string_view missing);
    static void SetString(std::string_view key, std::string_view value);
    /// Deletes a value, and saves the settings at once.
    static void DeleteValue(std::string_view key);

    static int GetThreadPriority() { return GetValue("ThreadPriority", 2); }
    static void SetThreadPriority(int priority) { SetValue("ThreadPriority", priority); }
    static int GetShadowConfig() { return GetValue("Shadow", static_cast<int>(ShadowType::Plane)); }
    static void SetShadowConfig(int shadow) { SetValue("Shadow", shadow); }
    static int GetWaterConfig() { return GetValue("Water", 2); }
    static void SetWaterConfig(int water) { SetValue("Water", water); }
    static bool IsLockFrame() { return GetValue("LockFrame", 1) != 0; }
    static void LockFrame(bool isLocked) { SetValue("LockFrame", isLocked); }
    /// Seconds between two releases of unused resources. Nothing applies this setting; releases begin with
    /// proFile::AutoFreeMemory.
    static float GetAutoFreeDuration();

    /// The resolution of the main camera, as a share of the screen's. It must be applied to each new camera.
    static Vector2 GetResolution();
    static void SetResolution(Vector2 scale);
    /// Reads two numbers above 0, with blanks between.
    static std::optional<Vector2> ReadResolution(std::string_view text);
};

} // namespace zolt
