#pragma once

#include "base/Error.h"
#include "base/containers/OrderedMap.h"
#include "base/text/Format.h"
#include "host/store/Json.h"
#include "host/store/TextAsset.h"

#include <string>
#include <string_view>

/// Reads and writes records as JSON objects. A record names its fields, in order, in a template VisitFields.
namespace zolt {

/// The JSON library alone would read 1.5 and true as the whole number 1.
template<class T>
void ReadJsonValue(const host::Json& value, T& field)
{
    if constexpr (std::is_integral_v<T> && !std::is_same_v<T, bool>)
        if (!value.is_number_integer() || value != value.get<T>())
            throw FormatError("not a whole number that fits");
    value.get_to(field);
}

/// Fields that are missing in the file, or null, keep their defaults. A value that doesn't fit throws a
/// FormatError with the file and the field.
template<class Record>
Record ReadJson(const host::TextAsset& file)
{
    Record record;
    std::string place = file.path;
    try {
        const host::Json json = host::ParseJson(file.Text());
        const auto& values = json.get_ref<const host::Json::object_t&>();
        record.VisitFields([&](const char* name, auto& field) {
            const auto found = values.find(name);
            if (found == values.end() || found->second.is_null()) return;
            place = Format("{0}, {1}", file.path, name);
            ReadJsonValue(found->second, field);
        });
    } catch (const std::exception& error) {
        throw FormatError(Format("{0}: {1}", place, error.what()));
    }
    return record;
}

template<class Record>
std::string WriteJson(Record& record)
{
    auto json = nlohmann::ordered_json::object();
    record.VisitFields([&json](const char* name, const auto& field) { json[name] = field; });
    return json.dump(2);
}

} // namespace zolt

template<class Value>
struct nlohmann::adl_serializer<zolt::OrderedMap<std::string, Value>>
{
    using Map = zolt::OrderedMap<std::string, Value>;

    static void from_json(const ordered_json& json, Map& map)
    {
        map.Clear();
        for (const auto& [key, value] : json.get_ref<const ordered_json::object_t&>())
            zolt::ReadJsonValue(value, map[key]);
    }
    static void to_json(ordered_json& json, const Map& map)
    {
        json = ordered_json::object();
        for (const auto& [key, value] : map)
            json[key] = value;
    }
};
