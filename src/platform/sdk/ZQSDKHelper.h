/*
 * Offers the library's operations as static methods that turn C++ arguments into Java ones and
 * name the Java method to call. Each is a thin wrapper over one of four private functions, chosen
 * by two questions: does the call bring a receiver, and does the caller wait for the answer? Ask
 * and Tell queue the call, AskNow and TellNow make it before they return. The Java methods are
 * found by name at run time, so the compiler doesn't notice a misspelled name or a wrong number of
 * arguments.
 */
#pragma once

#include "host/outside/JavaBridge.h"
#include "platform/sdk/ZQSDKRecords.h"

#include <memory>
#include <string>

namespace zolt {

/// The request codes, and the two result codes. A result has the code of its request.
#define ZQSDK_CODES(V)                                                                                       \
    V(REQ_INIT, 0)                                                                                           \
    V(REQ_LOGIN, 1)                                                                                          \
    V(REQ_PAY, 2)                                                                                            \
    V(REQ_EXIT, 3)                                                                                           \
    V(REQ_LOGOUT, 4)                                                                                         \
    V(REQ_SHARE, 5)                                                                                          \
    V(REQ_CID, 6)                                                                                            \
    V(REQ_AD, 7)                                                                                             \
    V(REQ_SKUS, 20)                                                                                          \
    V(REQ_QUERY, 21)                                                                                         \
    V(REQ_REALNAMEAUTH, 22)                                                                                  \
    V(REQ_LINK, 23)                                                                                          \
    V(REQ_LINK_INFO, 24)                                                                                     \
    V(REQ_AD_READY, 25)                                                                                      \
    V(REQ_CHEKREAL, 31)                                                                                      \
    V(REQ_INDULGE, 32)                                                                                       \
    V(REQ_FACEBOOK_FRIENDS, 61)                                                                              \
    V(REQ_EXEC, 99)                                                                                          \
    V(REQ_QUERY_BIND_PHONE, 101)                                                                             \
    V(REQ_SEND_SMS, 102) V(REQ_BIND_PHONE, 103) V(REQ_TOOL, 104) V(RET_OK, 0) V(RET_FAIL, 1)

// Holds the codes as constants. Requests and return codes share one list and overlap in value: 0
// is both REQ_INIT and RET_OK, 1 both REQ_LOGIN and RET_FAIL. A number therefore has a meaning
// just together with its argument.
struct ZQSDKConst
{
// Turns an entry such as V(REQ_CID, 6) into `static constexpr int REQ_CID = 6;`.
#define ZQSDK_CODE(Name, value) static constexpr int Name = value;
    ZQSDK_CODES(ZQSDK_CODE)
#undef ZQSDK_CODE
};

/// Receives results, on any thread of the library. It must not call the library from there.
class IZQSDKVantorCallback
{
public:
    virtual ~IZQSDKVantorCallback() = default;
    // Called when the library gives the request code as an int.
    virtual void onZQSDKResult(int requestCode, int resultCode, const std::string& resultData) = 0;
    // Called when the request code is not an int; it is then passed as a text, which is empty if
    // the library gave neither.
    virtual void onZQSDKResult(const std::string& requestCode, int resultCode,
                               const std::string& resultData) = 0;
};

/// The operations of the publisher's library. They copy their arguments and return at once; the library is
/// called on Android's UI thread. Every result goes to the receiver that was stored last, even if another one
/// made the request.
class ZQSDKHelper
{
public:
    /// A receiver is kept until the end of the run. Null drops the results.
    using Receiver = std::shared_ptr<IZQSDKVantorCallback>;

    // Ask appends the callback proxy, so the Java method gets one argument here although none is
    // listed.
    static void init(const Receiver& callback) { Ask(callback, "init"); }
    static void login(const Receiver& callback) { Ask(callback, "login"); }
    static void logout(const Receiver& callback) { Ask(callback, "logout"); }
    static void gameInviteBestowal(const MapOrNull& data, const Receiver& callback)
    {
        // A missing map is still passed, as a null argument. The Java method thus gets the same
        // two arguments, map and proxy, in both cases.
        Ask(callback, "gameInviteBestowal", {dicToMap(data)});
    }
    static void facebookFriends(const std::string& param, const Receiver& callback)
    {
        Ask(callback, "facebookFriends", {param});
    }
    static void checkRealName(const Receiver& callback) { Ask(callback, "checkRealName"); }
    static void realNameAuth(const Receiver& callback) { Ask(callback, "realNameAuth"); }
    // The two forms of `link` call the same Java name with different numbers of arguments: the
    // proxy alone, or the text and the proxy.
    static void link(const Receiver& callback) { Ask(callback, "link"); }
    static void link(const std::string& param, const Receiver& callback) { Ask(callback, "link", {param}); }
    static void queryBindPhone(const std::string& param, const Receiver& callback)
    {
        Ask(callback, "queryBindPhone", {param});
    }
    // The text goes to the library as it is. ZQSDKHandler passes a JSON object with the key
    // "mobile" here, and adds "code" to it for bindPhone.
    static void sendSMS(const std::string& param, const Receiver& callback)
    {
        Ask(callback, "sendSMS", {param});
    }
    static void bindPhone(const std::string& param, const Receiver& callback)
    {
        Ask(callback, "bindPhone", {param});
    }
    // Takes a plain map, not a ZQSDKAdInfo.
    static void playAd(const MapOrNull& adInfo, const Receiver& callback)
    {
        Ask(callback, "playAd", {dicToMap(adInfo)});
    }
    static void exec(const std::string& param, const Receiver& callback) { Ask(callback, "exec", {param}); }
    static void querySkus(const std::vector<std::string>& skusList, const Receiver& callback)
    {
        // The list becomes a single JSON text, so two ids "a" and "b" arrive as one argument,
        // ["a","b"], and not as two.
        Ask(callback, "querySkus", {ToJson(skusList)});
    }
    static void pay(const ZQSDKPayInfo& payInfo, const Receiver& callback)
    {
        // The record is written as JSON before the job is queued, so the caller may change or
        // destroy it right after the call.
        Ask(callback, "pay", {payInfo.toJson()});
    }
    // The library's name for this is "requireChannelId". HandleSDKResult looks for the channel in
    // the result with the code REQ_CID.
    static void getChannelId(const Receiver& callback) { Ask(callback, "requireChannelId"); }
    static void share(const ZQSDKShareContent& content, const Receiver& callback)
    {
        Ask(callback, "share", {content.toJson()});
    }
    // Stores its receiver like other requests, whereas closeHeartBeat leaves the stored one alone.
    static void openHeartBeat(const Receiver& callback) { Ask(callback, "openHeartBeat"); }
    static void exit(const Receiver& callback) { Ask(callback, "exit"); }

    // These have no result, and don't change the stored receiver.

    static void setGameUserInfo(const std::string& type, const std::string& gameUserInfo)
    {
        Tell("setGameUserInfo", {type, gameUserInfo});
    }
    // The receiver is accepted but not used, here and in hideFloat: it is neither kept nor stored.
    static void showFloat(const Receiver&) { Tell("showFloat"); }
    static void hideFloat(const Receiver&) { Tell("hideFloat"); }
    // The Java method has a different name, "setUid".
    static void setTrackUserId(const std::string& userId) { Tell("setUid", {userId}); }
    static void track(const std::string& eventName, const MapOrNull& eventParams)
    {
        // Without parameters the second argument is null, not an empty map.
        Tell("track", {eventName, dicToMap(eventParams)});
    }
    static void log(const std::string& eventId, const MapOrNull& logParams)
    {
        Tell("log", {eventId, dicToMap(logParams)});
    }
    static void openUserCenter(const std::string& param) { Tell("openUserCenter", {param}); }
    // The Java name differs from this one by its last letters: "showFaqs".
    static void showFAQ(const MapOrNull& faqParams) { Tell("showFaqs", {dicToMap(faqParams)}); }
    static void closeHeartBeat() { Tell("closeHeartBeat"); }

    // These call the library on the caller's thread, and pass its exceptions on.

    static std::string query(const std::string& key) { return TellNow("query", {key}); }
    // Waits for the library like toolExtend, but drops the text that it returns.
    static void tool(const std::string& type, const Receiver& callback) { AskNow(callback, "tool", {type}); }
    static std::string toolExtend(const std::string& type, const MapOrNull& param, const Receiver& callback)
    {
        // The answer comes back as the return value, while the receiver is stored for results that
        // the library sends through the proxy.
        return AskNow(callback, "toolExtend", {type, dicToMap(param)});
    }
    // The returned text is dropped. TellNow still matters, because Tell would run the call later
    // on another thread, where an exception couldn't reach the caller.
    static void setAlias(const std::string& userId) { TellNow("setAlias", {userId}); }
    static void delAlias(const std::string& userId) { TellNow("delAlias", {userId}); }

    /// Converts a map; null if there is none.
    static host::JavaValue dicToMap(const MapOrNull& dictionary);

private:
    // The arguments come by value, because the proxy is appended to them and they are then moved
    // into the queued job.
    static void Ask(const Receiver& receiver, const char* method, host::JavaArguments arguments = {});
    // Takes its arguments by value for the same move, but adds no proxy.
    static void Tell(const char* method, host::JavaArguments arguments = {});
    // Stores the receiver on the caller's thread, adds the proxy and leaves the call itself to
    // TellNow.
    static std::string AskNow(const Receiver& receiver, const char* method, host::JavaArguments arguments);
    // A reference is enough here, since the call is over before the arguments go away.
    static std::string TellNow(const char* method, const host::JavaArguments& arguments);
};

} // namespace zolt
