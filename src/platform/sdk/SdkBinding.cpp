// What scripts see of the publisher's library and of the plugin.
#include "platform/PlatformBinding.h"
#include "platform/sdk/ZQSDKHandler.h"
#include "platform/sdk/ZoltPlugin.h"
#include "script/binding/Class.h"

namespace zolt {

namespace {

// Gives scripts an empty optional for a missing dictionary instead of a JavaValue that holds
// nothing. BindHelper binds this function, not the helper's method of the same name; the qualified
// call inside keeps it from calling itself.
std::optional<host::JavaValue> dicToMap(const MapOrNull& dictionary)
{
    return dictionary ? std::optional(ZQSDKHelper::dicToMap(dictionary)) : std::nullopt;
}

/// A field that scripts empty with nil, which leaves a text out of the record's JSON.
template<class Record, class Kind, Kind Record::* Field>
struct Emptiable
{
    // Returns a copy, so a script can't change the record through the value it has read.
    static Kind Get(const Record& record) { return record.*Field; }
    // Nil arrives as an empty optional and stores Kind(): an empty text for a text, 0 for a
    // number. This is not the initial value from the field list.
    static void Set(Record& record, std::optional<Kind> value) { record.*Field = value.value_or(Kind()); }
    static void AddTo(Class<Record>& type, std::string_view name)
    {
        // Get and Set are template arguments, so each field has its own pair of functions and no
        // pointer to the field is stored.
        type.template Property<&Get, &Set>(name);
    }
};

/// Scripts may leave the callback out.
std::shared_ptr<ZQSDKHandler> MakeHandler(std::optional<ZQSDKHandler::Callback> callback)
{
    // Going through Create means that a script which makes a handler also replaces the current
    // one.
    return ZQSDKHandler::Create(callback.value_or(ZQSDKHandler::Callback()));
}

/// The number 5.0 of a script is written as "5".
ZQJsonParam& PutJson(ZQJsonParam& json, std::string_view key, const FormatArg& value)
{
    // FormatArg takes the place of separate overloads for numbers and texts; whatever comes in is
    // put as a text. The same object is returned, so calls can be chained.
    return json.put(key, Format("{0}", value));
}

void BindRecords(LuaMachine& lua)
{
// Uses the C++ name of a field as its script name; the JSON key and the initial value of the list
// are ignored here.
#define ZQSDK_FIELD(Kind, key, Name, initial) Emptiable<Record, Kind, &Record::Name>::AddTo(type, #Name);
// The braces give each expansion its own `Record` and `type`, which ZQSDK_FIELD relies on.
// ZQSDKPayInfo, for example, becomes "ZQSDKHelper.ZQSDKPayInfo", with one property for each entry
// of ZQSDK_PAY_FIELDS.
#define ZQSDK_RECORD(Type, FIELDS)                                                                           \
    {                                                                                                        \
        using Record = Type;                                                                                 \
        Class<Record> type(lua, "ZQSDKHelper." #Type);                                                       \
        type.Constructors<Record()>().Members<&Record::toJson>();                                            \
        FIELDS(ZQSDK_FIELD)                                                                                  \
    }
    ZQSDK_RECORD(ZQSDKPayInfo, ZQSDK_PAY_FIELDS)
    ZQSDK_RECORD(ZQSDKShareContent, ZQSDK_SHARE_FIELDS)
    ZQSDK_RECORD(ZQSDKAdInfo, ZQSDK_AD_FIELDS)
#undef ZQSDK_RECORD
#undef ZQSDK_FIELD

    Class<ZQParam>(lua, "ZQSDKHelper.ZQParam")
        .Members<&ZQParam::Builder, &ZQParam::put, &ZQParam::toDictionary>();
    // Unlike ZQJsonParam, this class and ZQParam expose their own `put`.
    Class<ZQArrayParam>(lua, "ZQSDKHelper.ZQArrayParam")
        .Members<&ZQArrayParam::Builder, &ZQArrayParam::put, &ZQArrayParam::toJson>();
    // `put` is bound separately, since it is the free function PutJson under another name, which
    // writes a script's number as a text.
    Class<ZQJsonParam>(lua, "ZQSDKHelper.ZQJsonParam")
        .Members<&ZQJsonParam::Builder, &ZQJsonParam::toJson>()
        .Member<&PutJson>("put");
}

void BindConstants(LuaMachine& lua)
{
    using Target = ZQSDKSharePlatform;
    Class<Target>(lua, "ZQSDKHelper.ZQSDKSharePlatform")
        .Members<&Target::Platform_None, &Target::Platform_1, &Target::Platform_2, &Target::Platform_3,
                 &Target::Platform_4, &Target::Platform_5>();
    Class<ZQSDKShareType>(lua, "ZQSDKHelper.ZQSDKShareType")
        .Members<&ZQSDKShareType::shareType_link, &ZQSDKShareType::shareType_image>();
    // The codes come from the same list that defines them in ZQSDKConst, so a new code appears in
    // scripts by itself.
    Class<ZQSDKConst> codes(lua, "ZQSDKHelper.ZQSDKConst");
#define ZQSDK_CODE(Name, value) codes.Member<&ZQSDKConst::Name>();
    ZQSDK_CODES(ZQSDK_CODE)
#undef ZQSDK_CODE
}

void BindHelper(LuaMachine& lua)
{
    using Sdk = ZQSDKHelper;
    // Scripts that use this class reach the library directly: the check for a ready handler is in
    // ZQSDKHandler, not here. `link` is one name for two methods, told apart by whether a text
    // comes before the receiver. VERSION is taken from the handler's statics.
    Class<Sdk>(lua, "ZQSDKHelper")
        .Statics<&ZQSDKHandler::Statics::VERSION>()
        .Members<&Sdk::init, &Sdk::login, &Sdk::logout, &Sdk::gameInviteBestowal, &Sdk::facebookFriends,
                 &Sdk::checkRealName, &Sdk::realNameAuth, &Sdk::queryBindPhone, &Sdk::sendSMS,
                 &Sdk::bindPhone, &Sdk::playAd, &Sdk::setGameUserInfo, &Sdk::showFloat, &Sdk::hideFloat,
                 &Sdk::exec, &Sdk::query, &Sdk::tool, &Sdk::toolExtend, &Sdk::querySkus, &Sdk::pay,
                 &Sdk::setTrackUserId, &Sdk::getChannelId, &Sdk::track, &Sdk::log, &Sdk::share,
                 &Sdk::openUserCenter, &Sdk::showFAQ, &Sdk::setAlias, &Sdk::delAlias, &Sdk::openHeartBeat,
                 &Sdk::closeHeartBeat, &Sdk::exit, &dicToMap>()
        .Overloads<overload<const Sdk::Receiver&>(&Sdk::link),
                   overload<const std::string&, const Sdk::Receiver&>(&Sdk::link)>("link");

    using Receiver = IZQSDKVantorCallback;
    // The type of the first argument picks the method: a number is posted to the main thread by
    // ZQSDKHandler, while a text is merely logged there.
    Class<Receiver>(lua, "ZQSDKHelper.IZQSDKVantorCallback")
        .Overloads<overload<int, int, const std::string&>(&Receiver::onZQSDKResult),
                   overload<const std::string&, int, const std::string&>(&Receiver::onZQSDKResult)>(
            "onZQSDKResult");
}

void BindHandler(LuaMachine& lua)
{
    using Gate = ZQSDKHandler;
    using Statics = Gate::Statics;
    // The same C++ type is registered under two names; the base class and the members are given
    // with the second.
    Class<Gate>(lua, "GameApp.SDKSystem.ZQSDKHandler");
    // MadeBy is used because the constructor is private and Init needs an object owned by a
    // shared_ptr. "Instance" is the current handler, so it is null after DeInit. "__onZQSDKResult"
    // leads to PostResult: a result sent by a script takes the same queue as one from the library,
    // but skips the log line of onZQSDKResult.
    Class<Gate, IZQSDKVantorCallback>(lua, "ZQSDKHandler")
        .MadeBy<&MakeHandler>()
        .Statics<&Statics::s_iZQChannelID, &Statics::s_iZQMainChannelID, &Statics::s_iZQSecondChannelID>()
        .Static<&Statics::current>("Instance")
        .Member<&Gate::PostResult>("__onZQSDKResult")
        .Members<&Gate::GetZQSDKStaticInfo, &Gate::Init, &Gate::DeInit, &Gate::bIsInit, &Gate::Login,
                 &Gate::CheckRealName, &Gate::RealNameAuth, &Gate::QueryBindPhone, &Gate::SendSMS,
                 &Gate::BindPhone, &Gate::OpenUserCenter, &Gate::Logout, &Gate::Pay, &Gate::Share,
                 &Gate::GetChannelID, &Gate::Exit, &Gate::Track, &Gate::ShowFAQ, &Gate::Link,
                 &Gate::ToolExtend, &Gate::Exec, &Gate::QuerySkus>();
}

} // namespace

void BindSdk(LuaMachine& lua)
{
    // The helper comes first; the records and constants that follow have names with the prefix
    // "ZQSDKHelper.".
    BindHelper(lua);
    BindRecords(lua);
    BindConstants(lua);
    BindHandler(lua);
    using Plugin = ZoltPlugin;
    // As with the handler, the longer name is registered without a member list, and the members
    // follow under the short name.
    Class<Plugin>(lua, "GameApp.ZoltPlugin");
    Class<Plugin>(lua, "ZoltPlugin")
        .Members<&Plugin::Init, &Plugin::GetUsedMemory, &Plugin::GetAvailableMemory, &Plugin::Quit,
                 &Plugin::HasAudioPermission, &Plugin::HasLocationPermission, &Plugin::HasPermission,
                 &Plugin::TestNativeCrash>();
}

} // namespace zolt
