/*
 * Defines the records that are passed on as JSON and the builders that collect parameters. Each
 * field list is a macro expanded twice: here into the members of a struct, and in its toJson into
 * pairs of JSON name and value, so one new entry extends both. The builders are single shared
 * objects: call Builder() first, chain put, and take the result before the next Builder() of that
 * kind.
 */
#pragma once

#include "base/containers/OrderedMap.h"
#include "base/text/Format.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// The records for the publisher's library. In JSON every value is a text, and empty texts are left out. The
/// field lists are F(type, name in JSON, name for scripts, initial value).
namespace zolt {

using TextMap = OrderedMap<std::string, std::string>;
using MapOrNull = std::optional<TextMap>;
using NamedTexts = std::initializer_list<std::pair<std::string_view, FormatArg>>;

/// Adds the pairs to a map, behind its own. Numbers become decimal texts.
TextMap MakeTextMap(NamedTexts pairs, TextMap map = {});

// Memo is the one field here that starts with a text, so an untouched record gives
// {"memo":"memo"}. The order of the entries is also the order in which RecordJson receives the
// pairs.
#define ZQSDK_PAY_FIELDS(F)                                                                                  \
    F(std::string, uid, Uid, "")                                                                             \
    F(std::string, uname, Uname, "")                                                                         \
    F(std::string, roleId, RoleId, "")                                                                       \
    F(std::string, roleLevel, RoleLevel, "")                                                                 \
    F(std::string, areaId, AreaId, "")                                                                       \
    F(std::string, proId, ProId, "")                                                                         \
    F(std::string, proName, ProName, "")                                                                     \
    F(std::string, proNum, ProNum, "")                                                                       \
    F(std::string, price, Price, "")                                                                         \
    F(std::string, currency, Currency, "")                                                                   \
    F(std::string, memo, Memo, "memo")                                                                       \
    F(std::string, sdk_memo, SdkMemo, "")                                                                    \
    F(std::string, rate, Rate, "") F(std::string, cpOrderId, CPOrderId, "")

// The two numbers become texts before the test for empty ones, so an untouched record gives
// {"platform":"0","type":"0"}. The constants may be declared further down, because the list is
// expanded only after them.
#define ZQSDK_SHARE_FIELDS(F)                                                                                \
    F(std::string, title, Title, "")                                                                         \
    F(std::string, desc, Desc, "")                                                                           \
    F(std::string, image, Image, "")                                                                         \
    F(std::string, imageUrl, ImageUrl, "")                                                                   \
    F(std::string, thumbImage, ThumbImage, "")                                                               \
    F(std::string, thumbImageUrl, ThumbImageUrl, "")                                                         \
    F(std::string, linkUrl, LinkUrl, "")                                                                     \
    F(int, platform, Platform, ZQSDKSharePlatform::Platform_None)                                            \
    F(int, type, Type, ZQSDKShareType::shareType_link)

// An untouched record gives {"adType":"0"}: uid is empty and left out, the number isn't.
#define ZQSDK_AD_FIELDS(F) F(std::string, uid, Uid, "") F(int, adType, AdType, 0)

/// The library defines which app each target is.
struct ZQSDKSharePlatform
{
    static constexpr int Platform_None = 0;
    static constexpr int Platform_1 = 1;
    static constexpr int Platform_2 = 2;
    static constexpr int Platform_3 = 3;
    static constexpr int Platform_4 = 4;
    static constexpr int Platform_5 = 5;
};

// Plain int constants, so the int field takes them without a cast; shareType_image arrives in JSON
// as "1".
struct ZQSDKShareType
{
    static constexpr int shareType_link = 0;
    static constexpr int shareType_image = 1;
};

// Makes a member with its initial value and ignores the JSON name. The macro is undefined after
// the structs, as the source file defines it again to make pairs.
#define ZQSDK_FIELD(Kind, key, Name, initial) Kind Name = initial;

struct ZQSDKPayInfo
{
    ZQSDK_PAY_FIELDS(ZQSDK_FIELD)
    std::string toJson() const;
};

struct ZQSDKShareContent
{
    ZQSDK_SHARE_FIELDS(ZQSDK_FIELD)
    std::string toJson() const;
};

struct ZQSDKAdInfo
{
    ZQSDK_AD_FIELDS(ZQSDK_FIELD)
    std::string toJson() const;
};

#undef ZQSDK_FIELD

std::string ToJson(const TextMap& members);
// An empty list gives "[]" here, whereas ZQArrayParam::toJson answers with an empty text.
std::string ToJson(const std::vector<std::string>& elements);

// The builders. Each has one instance, which Builder() clears; calls of put can be chained.

class ZQParam
{
public:
    static constexpr bool kStaysInPlace = true;

    static ZQParam& Builder();
    /// Throws if the key exists already.
    ZQParam& put(std::string_view key, std::string value);
    /// The builder's map, which it uses until the next Builder().
    std::shared_ptr<TextMap> toDictionary() const { return m_paramsDic; }

private:
    // Builder() puts a new map here instead of emptying the old one, so a dictionary taken earlier
    // keeps its content. Until then, a put also shows in the dictionaries already handed out.
    std::shared_ptr<TextMap> m_paramsDic = std::make_shared<TextMap>();
};

class ZQJsonParam
{
public:
    static constexpr bool kStaysInPlace = true;

    static ZQJsonParam& Builder();
    ZQJsonParam& put(std::string_view key, std::string value);
    // The number is stored as a decimal text: put("n", 5) gives {"n":"5"}.
    ZQJsonParam& put(std::string_view key, int value) { return put(key, std::to_string(value)); }
    std::string toJson() const { return ToJson(m_json); }

private:
    TextMap m_json;
};

class ZQArrayParam
{
public:
    static constexpr bool kStaysInPlace = true;

    static ZQArrayParam& Builder();
    // Keeps duplicates and empty texts, in the order of the calls.
    ZQArrayParam& put(std::string value);
    /// An empty text for an empty list.
    std::string toJson() const { return m_list.empty() ? "" : ToJson(m_list); }

private:
    std::vector<std::string> m_list;
};

} // namespace zolt
