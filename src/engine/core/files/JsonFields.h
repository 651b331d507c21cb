#pragma once

#include "base/Error.h"
#include "base/containers/OrderedMap.h"
#include "base/text/Format.h"
#include "host/store/TextAsset.h"

#include <nlohmann/json.hpp>
#include <string>
#include <string_view>

/// Reads and writes records as JSON objects. A record names its fields, in order, in a template VisitFields.
namespace zolt {

/// What the file doesn't name, or sets to null, keeps its default. One that doesn't fit throws a FormatError
/// that names the file and the field.
template<class Record>
Record ReadJson(const host::TextAsset& file)
{
    using Json = nlohmann::ordered_json;
    Record record;
    std::string place = file.path;
    try {
        const Json json = Json::parse(file.Text());
        const auto& values = json.get_ref<const Json::object_t&>();
        record.VisitFields([&](const char* name, auto& field) {
            const auto found = values.find(name);
            if (found == values.end() || found->second.is_null()) return;
            place = Format("{0}, {1}", file.path, name);
            found->second.get_to(field);
        });
    } catch (const nlohmann::json::exception& error) {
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
            map[key] = value.template get<Value>();
    }
    static void to_json(ordered_json& json, const Map& map)
    {
        json = ordered_json::object();
        for (const auto& [key, value] : map)
            json[key] = value;
    }
};
