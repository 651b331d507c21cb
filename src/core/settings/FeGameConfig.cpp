#include "core/settings/FeGameConfig.h"

#include "base/text/Format.h"
#include "core/settings/proFile.h"
#include "host/store/Settings.h"

#include <sstream>

namespace zolt {

using host::Settings;

namespace {

std::string ToText(Vector2 scale) { return Format("{0} {1}", scale.x, scale.y); }

} // namespace

void FeGameConfig::Init()
{
    proFile::LockFps(IsLockFrame() ? "on" : "off");
    proFile::SetThreadPriority(Format("{0}", GetThreadPriority()));
    proFile::DynamicResolutionRendering(ToText(GetResolution()));
}

int FeGameConfig::GetValue(std::string_view key, int missing) { return Settings::GetInt(key, missing); }

void FeGameConfig::SetValue(std::string_view key, int value) { Settings::SetInt(key, value); }

std::string FeGameConfig::GetString(std::string_view key, std::string_view missing)
{
    return Settings::GetText(key, missing);
}

void FeGameConfig::SetString(std::string_view key, std::string_view value) { Settings::SetText(key, value); }

void FeGameConfig::DeleteValue(std::string_view key)
{
    Settings::Delete(key);
    Settings::Save();
}

Vector2 FeGameConfig::GetResolution()
{
    return ReadResolution(GetString("Resolution", "")).value_or(Vector2{1, 1});
}

void FeGameConfig::SetResolution(Vector2 scale) { SetString("Resolution", ToText(scale)); }

std::optional<Vector2> FeGameConfig::ReadResolution(std::string_view text)
{
    std::istringstream numbers{std::string(text)};
    Vector2 scale;
    const bool isRead = static_cast<bool>(numbers >> scale.x >> scale.y);
    return isRead && scale.x > 0 && scale.y > 0 ? std::optional(scale) : std::nullopt;
}

float FeGameConfig::GetAutoFreeDuration() { return Settings::GetFloat("AutoFree", -1); }

} // namespace zolt
