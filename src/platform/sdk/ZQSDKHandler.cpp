/*
 * Sends requests to the publisher's library and brings its results back to the main thread. A
 * request goes through WhenReady to the current handler and on to ZQSDKHelper; without a ready
 * handler it is dropped silently. A result with a numeric code arrives in onZQSDKResult, is queued
 * by PostResult, and reaches HandleSDKResult and then the callback when the queue runs the
 * function that Init registered. The calls belong in the order Create, Init, requests, DeInit.
 */
#include "platform/sdk/ZQSDKHandler.h"

#include "core/frame/GameThreadMgr.h"
#include "core/log/Q7Debug.h"
#include "host/outside/Outside.h"

namespace zolt {

namespace {

// The queue knows messages by number. Init, DeInit and PostResult have to use the same one, or
// results never find their handler.
constexpr int kMessage = static_cast<int>(GameThreadMsgID::ZQSDKCallback);

/// Calls `send` with the handler as receiver, when one is ready.
template<class Send>
void WhenReady(Send send)
{
    // The copy keeps the handler alive during `send`, even if `current` is replaced or reset
    // meanwhile.
    const std::shared_ptr<ZQSDKHandler> handler = ZQSDKHandler::Statics::Instance().current;
    if (handler && handler->bIsInit) send(handler);
}

/// Hides a result in the log, because most results have tokens or account data.
std::string Hidden(const std::string& data) { return data.empty() ? data : Format("{0} bytes", data.size()); }

// The results of the initialization and of the channel request are logged in full. For others the
// log has the length: a text of 12 characters is shown as "12 bytes".
std::string Shown(int requestCode, const std::string& data)
{
    return requestCode == ZQSDKConst::REQ_INIT || requestCode == ZQSDKConst::REQ_CID ? data : Hidden(data);
}

} // namespace

void ZQSDKHandler::GetZQSDKStaticInfo()
{
    Statics& ids = Statics::Instance();
    try {
        host::JavaBridge& java = *host::Outside::Instance().java;
        const host::JavaHandle activity = java.CurrentActivity();
        const auto bundle = java.FindClass("com.zq.framework.utils.ZQMetaDataUtils")
                                ->Call<host::JavaHandle>("getMetaData", activity);
        host::JavaObject& metaData = need(bundle.get(), "the package's meta-data");
        // The ids are stored one by one, so when a later read throws, those before it keep their
        // new values and the rest stay as they were.
        ids.s_iZQChannelID = metaData.Call<int>("getInt", "zq_channelId");
        ids.s_iZQMainChannelID = metaData.Call<int>("getInt", "zq_mainchannel");
        ids.s_iZQSecondChannelID = metaData.Call<int>("getInt", "zq_secochannel");
        host::EngineLog::Write(host::LogType::Log,
                               Format("------------------------ {0}, {1}, {2}", ids.s_iZQChannelID,
                                      ids.s_iZQMainChannelID, ids.s_iZQSecondChannelID));
    } catch (const std::exception& error) {
        Q7Debug::LogWarning(Describe(error));
    }
}

ZQSDKHandler::ZQSDKHandler(Callback callback)
    : m_queue(GameThreadMsgMgr::Instance().MainThreadJobsQueue), m_sdkCallBack(std::move(callback))
{
}

std::shared_ptr<ZQSDKHandler> ZQSDKHandler::Create(Callback callback)
{
    // std::make_shared can't reach the private constructor, hence `new`.
    const std::shared_ptr<ZQSDKHandler> handler(new ZQSDKHandler(std::move(callback)));
    // Call DeInit on a former handler before this, not after: DeInit clears `current` whichever
    // handler it holds, and would remove the new one.
    return Statics::Instance().current = handler;
}

void ZQSDKHandler::Init()
{
    // The queue keeps this function, so it holds a weak pointer: a shared one would keep the
    // handler alive until DeInit, and a raw one could outlive it. The any_cast needs exactly the
    // type that PostResult pushes and throws for another.
    m_queue.RegistHandler(kMessage, [handler = weak_from_this()](std::any& message) {
        if (const auto self = handler.lock())
            guarded("HandleSDKResult",
                    [&] { self->HandleSDKResult(std::any_cast<SDKCallBackEvent&>(message)); });
    });
    // Comes after the registration, so that a quick result already finds its receiver.
    // shared_from_this needs an object made by Create.
    ZQSDKHelper::init(shared_from_this());
}

void ZQSDKHandler::DeInit()
{
    // Code that still holds a pointer to this handler sees that it is no longer ready.
    bIsInit = false;
    // Drops the callback now, with whatever it holds, instead of waiting for the last reference to
    // the handler to go.
    m_sdkCallBack = {};
    m_queue.UnregistMsgHandler(kMessage);
    Statics::Instance().current.reset(); // last, because it may be the only reference to this object
}

void ZQSDKHandler::onZQSDKResult(int requestCode, int resultCode, const std::string& resultData)
{
    Q7Debug::LogFormat("************** int request code, onZQSDKResult, on zqsdk result: requestCode: [{0}], "
                       "resultCode: [{1}], resultData: [{2}]",
                       DLogType::Log, requestCode, resultCode, Shown(requestCode, resultData));
    PostResult(requestCode, resultCode, resultData);
}

void ZQSDKHandler::onZQSDKResult(const std::string& requestCode, int resultCode,
                                 const std::string& resultData)
{
    Q7Debug::LogFormat(
        "************** string request code, onZQSDKResult, on zqsdk result: requestCode: [{0}], "
        "resultCode: [{1}], resultData: [{2}]",
        DLogType::Log, requestCode, resultCode, Hidden(resultData));
}

// The event has its own copy of the text, because the reference is valid just for this call, while
// the queue is read later on another thread.
void ZQSDKHandler::PostResult(int requestCode, int resultCode, const std::string& resultData)
{
    m_queue.Push(kMessage, SDKCallBackEvent{requestCode, resultCode, resultData});
}

void ZQSDKHandler::HandleSDKResult(const SDKCallBackEvent& result)
{
    const auto& [request, code, data] = result;
    Q7Debug::LogFormat("11111111111 HandleSDKResult, on zqsdk result: requestCode: [{0}], resultCode: [{1}], "
                       "resultData: [{2}]",
                       DLogType::Log, request, code, Shown(request, data));
    // A successful initialization sets the flag; a failed one leaves it as it is, and it starts as
    // true. Both codes must be compared with their own argument, since RET_OK and REQ_INIT are
    // both 0.
    if (code == ZQSDKConst::RET_OK && request == ZQSDKConst::REQ_INIT) bIsInit = true;
    if (code == ZQSDKConst::RET_OK && request == ZQSDKConst::REQ_CID)
        host::Outside::Instance().crash->channel = data;
    // Failures are passed on too. The state is updated first, so the callback can already send
    // requests after an initialization.
    m_sdkCallBack(request, code, data);
}

// A helper method that takes just a receiver can be passed by name, as long as it has no
// overloads.
void ZQSDKHandler::Login() { WhenReady(ZQSDKHelper::login); }

void ZQSDKHandler::CheckRealName() { WhenReady(ZQSDKHelper::checkRealName); }

void ZQSDKHandler::RealNameAuth() { WhenReady(ZQSDKHelper::realNameAuth); }

void ZQSDKHandler::Logout() { WhenReady(ZQSDKHelper::logout); }

void ZQSDKHandler::GetChannelID() { WhenReady(ZQSDKHelper::getChannelId); }

void ZQSDKHandler::Exit() { WhenReady(ZQSDKHelper::exit); }

void ZQSDKHandler::Link()
{
    // A lambda is needed here, because `link` has two overloads and the template couldn't tell
    // which one is meant.
    WhenReady([](auto self) { ZQSDKHelper::link(self); });
}

void ZQSDKHandler::QueryBindPhone()
{
    WhenReady([](auto self) { ZQSDKHelper::queryBindPhone("", self); });
}

void ZQSDKHandler::SendSMS(const std::string& phoneNumber)
{
    // Capturing by reference is fine in these methods: WhenReady calls the lambda before it
    // returns, or not at all.
    WhenReady(
        [&](auto self) { ZQSDKHelper::sendSMS(ZQJsonParam().put("mobile", phoneNumber).toJson(), self); });
}

void ZQSDKHandler::BindPhone(const std::string& phoneNumber, const std::string& code)
{
    const std::string json = ZQJsonParam().put("mobile", phoneNumber).put("code", code).toJson();
    WhenReady([&](auto self) { ZQSDKHelper::bindPhone(json, self); });
}

void ZQSDKHandler::OpenUserCenter(const std::string& areaId)
{
    const std::string json = ZQJsonParam().put("areaId", areaId).put("page", "phone").toJson();
    // The receiver is ignored, since this operation has no result; Track and ShowFAQ do the same.
    WhenReady([&](auto) { ZQSDKHelper::openUserCenter(json); });
}

void ZQSDKHandler::Pay(const ZQSDKPayInfo& payInfo)
{
    WhenReady([&](auto self) { ZQSDKHelper::pay(payInfo, self); });
}

void ZQSDKHandler::Share(const ZQSDKShareContent& shareContent)
{
    WhenReady([&](auto self) { ZQSDKHelper::share(shareContent, self); });
}

void ZQSDKHandler::Track(const std::string& eventName, const MapOrNull& eventParams)
{
    WhenReady([&](auto) { ZQSDKHelper::track(eventName, eventParams); });
}

void ZQSDKHandler::ShowFAQ(const MapOrNull& faqParams)
{
    WhenReady([&](auto) { ZQSDKHelper::showFAQ(faqParams); });
}

std::string ZQSDKHandler::ToolExtend(const std::string& type, const std::string& fileName,
                                     const std::string& filePath)
{
    const auto file = ZQParam().put("fileName", fileName).put("filePath", filePath).toDictionary();
    std::string answer;
    // toolExtend calls the library on this thread, so the answer is there when WhenReady returns.
    // Without a ready handler it stays empty, which looks the same to the caller as an empty
    // answer.
    WhenReady([&](auto self) { answer = ZQSDKHelper::toolExtend(type, *file, self); });
    return answer;
}

void ZQSDKHandler::Exec()
{
    // The request is fixed: an "exec" call whose JSON names the plugin, the kind of SDK and the
    // event "review".
    const std::string json = ZQJsonParam()
                                 .put("plugin_type", "google")
                                 .put("unionsdk_type", "platform")
                                 .put("event_type", "review")
                                 .toJson();
    WhenReady([&](auto self) { ZQSDKHelper::exec(json, self); });
}

void ZQSDKHandler::QuerySkus(const std::vector<std::string>& param)
{
    WhenReady([&](auto self) { ZQSDKHelper::querySkus(param, self); });
}

} // namespace zolt
