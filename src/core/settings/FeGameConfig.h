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

/// The engine layer's own settings. They last from one run to the next.
struct FeGameConfig
{
    /// Applies what is stored.
    static void Init();

    static int GetValue(std::string_view key, int missing);
    static void SetValue(std::string_view key, int value);
    static std::string GetString(std::string_view key, std::string_view missing);
    static void SetString(std::string_view key, std::string_view value);
    /// For good, also when the client doesn't end well.
    static void DeleteValue(std::string_view key);

    static int GetThreadPriority() { return GetValue("ThreadPriority", 2); }
    static void SetThreadPriority(int priority) { SetValue("ThreadPriority", priority); }
    static int GetShadowConfig() { return GetValue("Shadow", static_cast<int>(ShadowType::Plane)); }
    static void SetShadowConfig(int shadow) { SetValue("Shadow", shadow); }
    static int GetWaterConfig() { return GetValue("Water", 2); }
    static void SetWaterConfig(int water) { SetValue("Water", water); }
    static bool IsLockFrame() { return GetValue("LockFrame", 1) != 0; }
    static void LockFrame(bool isLocked) { SetValue("LockFrame", isLocked); }
    /// Seconds; below 0 nothing is freed by itself.
    static float GetAutoFreeDuration();

    /// What the main camera draws into, as a share of the screen. To be applied to each new one.
    static Vector2 GetResolution();
    static void SetResolution(Vector2 scale);
    /// Two numbers above 0 with blanks between.
    static std::optional<Vector2> ReadResolution(std::string_view text);
};

} // namespace zolt
