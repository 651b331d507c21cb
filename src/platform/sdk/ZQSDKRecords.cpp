/*
 * Turns records, maps and lists into JSON texts and fills the shared builders. A record's toJson
 * expands its field list into pairs; RecordJson formats them and drops the empty ones, and TextOf
 * writes the result. The builders live in one singleton, so Builder() resets the object that an
 * earlier chain of the same kind still refers to.
 */
#include "platform/sdk/ZQSDKRecords.h"

#include "base/Singleton.h"
#include "core/files/JsonFields.h"

namespace zolt {

namespace {

struct Builders : Singleton<Builders>
{
    ZQParam param;
    ZQJsonParam jsonParam;
    ZQArrayParam arrayParam;
};

std::string TextOf(const nlohmann::ordered_json& json)
{
    // Bytes that aren't valid UTF-8 are replaced; with the default handler dump would throw.
    return json.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

std::string RecordJson(NamedTexts fields)
{
    TextMap members;
    // The test comes after formatting, so an int of 0 stays as "0" and only empty texts drop out.
    for (const auto& [key, value] : fields)
        if (std::string text = Format("{0}", value); !text.empty()) members[key] = std::move(text);
    return ToJson(members);
}

} // namespace

TextMap MakeTextMap(NamedTexts pairs, TextMap map)
{
    for (const auto& [key, value] : pairs)
        map[key] = Format("{0}", value);
    return map;
}

std::string ToJson(const TextMap& members) { return TextOf(members); }

std::string ToJson(const std::vector<std::string>& elements) { return TextOf(elements); }

#define ZQSDK_FIELD(Kind, key, Name, initial) {#key, Name},
std::string ZQSDKPayInfo::toJson() const { return RecordJson({ZQSDK_PAY_FIELDS(ZQSDK_FIELD)}); }
std::string ZQSDKShareContent::toJson() const { return RecordJson({ZQSDK_SHARE_FIELDS(ZQSDK_FIELD)}); }
std::string ZQSDKAdInfo::toJson() const { return RecordJson({ZQSDK_AD_FIELDS(ZQSDK_FIELD)}); }
#undef ZQSDK_FIELD

ZQParam& ZQParam::Builder() { return Builders::Instance().param = {}; }

ZQParam& ZQParam::put(std::string_view key, std::string value)
{
    if (!m_paramsDic->Add(key, std::move(value)))
        throw InvalidArgument(Format("the key {0} is there already", key));
    return *this;
}

ZQJsonParam& ZQJsonParam::Builder() { return Builders::Instance().jsonParam = {}; }

ZQJsonParam& ZQJsonParam::put(std::string_view key, std::string value)
{
    // A repeated key takes the new value, where ZQParam::put throws.
    m_json[key] = std::move(value);
    return *this;
}

ZQArrayParam& ZQArrayParam::Builder() { return Builders::Instance().arrayParam = {}; }

ZQArrayParam& ZQArrayParam::put(std::string value)
{
    m_list.push_back(std::move(value));
    return *this;
}

} // namespace zolt
