#include "host/store/Settings.h"

#include "base/Error.h"
#include "base/Log.h"
#include "host/store/Files.h"
#include "host/store/Json.h"

#include <filesystem>
#include <optional>
#include <utility>

namespace zolt::host {

namespace {

std::optional<Json> s_values;
bool s_hasChanged = false;
bool s_mayReplaceFile = true; // false when there is one that couldn't be read, but perhaps can next time

std::string File() { return Files::persistent + "/Settings.json"; }

/// Renames the damaged file, so that its values can still be recovered. Earlier ones keep their names.
void PutAside(std::string_view reason)
{
    std::string name;
    for (int number = 1; name.empty() || std::filesystem::exists(name); ++number)
        name = Format("{0}/Settings.damaged-{1}.json", Files::persistent, number);
    Log::Error("{0} is damaged, and is renamed to {1}: {2}", File(), name, reason);
    std::filesystem::rename(File(), name);
}

Json ReadFile()
{
    std::error_code error; // set when nobody can tell, as in a folder without rights
    if (!std::filesystem::exists(File(), error) && !error) return Json::object();
    const std::string text = Files::Read(File());
    try {
        Json values = ParseJson(text);
        if (!values.is_object()) throw FormatError("not a list of settings");
        return values;
    } catch (const FormatError& damage) {
        PutAside(damage.what());
        return Json::object();
    }
}

Json& Values()
{
    if (s_values) return *s_values;
    s_values = Json::object();
    s_mayReplaceFile = guarded("settings", [] { s_values = ReadFile(); });
    return *s_values;
}

void Set(std::string_view key, Json value)
{
    Values()[std::string(key)] = std::move(value);
    s_hasChanged = true;
}

const Json& Find(std::string_view key)
{
    static const Json nothing;
    const Json& values = Values();
    const auto found = values.find(std::string(key));
    return found == values.end() ? nothing : *found;
}

} // namespace

int Settings::GetInt(std::string_view key, int missing)
{
    const Json& value = Find(key);
    return value.is_number_integer() ? value.get<int>() : missing;
}

float Settings::GetFloat(std::string_view key, float missing)
{
    const Json& value = Find(key);
    return value.is_number_float() ? value.get<float>() : missing;
}

std::string Settings::GetText(std::string_view key, std::string_view missing)
{
    const Json& value = Find(key);
    return value.is_string() ? value.get<std::string>() : std::string(missing);
}

void Settings::SetInt(std::string_view key, int value) { Set(key, value); }

void Settings::SetFloat(std::string_view key, float value) { Set(key, value); }

void Settings::SetText(std::string_view key, std::string_view value) { Set(key, value); }

bool Settings::Has(std::string_view key) { return Values().contains(std::string(key)); }

void Settings::Delete(std::string_view key) { s_hasChanged |= Values().erase(std::string(key)) > 0; }

void Settings::Save()
{
    if (!s_hasChanged) return;
    if (!s_mayReplaceFile) throw Error(Format("can't replace {0}, which couldn't be read", File()));
    // A text may contain bytes that aren't UTF-8. They are replaced, so that the other values can be written.
    Files::Write(File(), Values().dump(2, ' ', false, Json::error_handler_t::replace));
    s_hasChanged = false;
}

void Settings::Reload()
{
    s_values.reset();
    s_hasChanged = false;
}

} // namespace zolt::host
