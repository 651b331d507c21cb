#include "host/store/Settings.h"

#include "base/Log.h"
#include "host/store/Files.h"
#include "host/store/Json.h"

#include <optional>
#include <utility>

namespace zolt::host {

namespace {

std::optional<Json> s_values;
bool s_hasChanged = false;

std::string File() { return Files::persistent + "/Settings.json"; }

Json& Values()
{
    if (s_values) return *s_values;
    s_values = Json::object();
    if (!Files::Exists(File())) return *s_values;
    guarded("settings", [] {
        Json read = ParseJson(Files::Read(File()));
        if (read.is_object()) s_values = std::move(read);
    });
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
    if (!std::exchange(s_hasChanged, false)) return; // after a failure, the next change leads to another try
    // A text may contain bytes that aren't UTF-8. They are replaced, so that the other values can be written.
    Files::Write(File(), Values().dump(2, ' ', false, Json::error_handler_t::replace));
}

void Settings::Reload()
{
    s_values.reset();
    s_hasChanged = false;
}

} // namespace zolt::host
