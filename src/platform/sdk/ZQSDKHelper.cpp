/*
 * Carries calls from C++ to the Java library and its results back to a C++ receiver. Ask and Tell
 * queue a job for Android's UI thread, while AskNow and TellNow call the library directly and
 * return its answer. The two that ask add the shared callback proxy as the last Java argument and
 * store the receiver in it. The library later calls the proxy's Invoke, which forwards the result
 * under a mutex. Bridge owns the proxy and the receivers and closes the proxy at its end.
 */
#include "platform/sdk/ZQSDKHelper.h"

#include "base/Singleton.h"
#include "core/frame/GameThreadMgr.h"
#include "host/outside/Outside.h"

#include <mutex>
#include <set>

namespace zolt {

using host::JavaArguments;
using host::JavaValue;

namespace {

/// The object that the library calls with its results:
/// "com.zqplugin.vantor.ZQVantorHelper$IZQVantorCallback".
class IZQVantorCallbackProxy : public host::JavaObject
{
public:
    // Jobs may still run on the UI thread after Close; the flag keeps them from storing a receiver
    // again.
    void Store(IZQSDKVantorCallback* receiver)
    {
        const std::lock_guard lock(m_mutex);
        if (!m_isClosed) m_vantorCallback = receiver;
    }

    /// After this call, no receiver is running, and none will be called.
    void Close()
    {
        // Invoke holds the same mutex while a receiver runs, so this line waits for it to finish.
        const std::lock_guard lock(m_mutex);
        m_isClosed = true;
        m_vantorCallback = nullptr;
    }

    // Arguments are the request code, the result code and the data. A result code that isn't an
    // int makes std::get throw.
    JavaValue Invoke(std::string_view method, const JavaArguments& arguments) override
    {
        if (method != "onZQSDKResult" || arguments.size() != 3)
            throw host::JavaError("the proxy has no such method");
        const int resultCode = std::get<int>(arguments[1]);
        const std::string data = TextOf(arguments[2]);

        // Held during the call as well, which is what Close relies on. A receiver that led back to
        // Store on this thread would lock the mutex a second time, which std::mutex doesn't allow.
        const std::lock_guard lock(m_mutex);
        if (!m_vantorCallback) return {};
        if (const int* requestCode = std::get_if<int>(&arguments[0]))
            m_vantorCallback->onZQSDKResult(*requestCode, resultCode, data);
        else
            m_vantorCallback->onZQSDKResult(TextOf(arguments[0]), resultCode, data);
        return {};
    }

    // Anything but a text, null included, becomes an empty text.
    static std::string TextOf(const JavaValue& value)
    {
        const std::string* text = std::get_if<std::string>(&value);
        return text ? *text : "";
    }

private:
    std::mutex m_mutex;
    IZQSDKVantorCallback* m_vantorCallback = nullptr;
    bool m_isClosed = false;
};

struct Bridge : Singleton<Bridge>
{
    // Runs before the members are destroyed, so the receivers still exist until the proxy has let
    // go of them.
    ~Bridge() { callbackProxy->Close(); }

    /// Keeps a receiver, so that other threads never destroy one.
    IZQSDKVantorCallback* Keep(const ZQSDKHelper::Receiver& receiver)
    {
        // A receiver that is already in the set is not added again; insert then returns the
        // existing entry. The raw pointer stays valid because nothing is erased before the end.
        return receivers.insert(receiver).first->get();
    }

    // Created first, so that they are destroyed last: receivers push to the queue until the proxy is closed.
    GameThreadMsgMgr& queues = GameThreadMsgMgr::Instance();
    // Must be declared before `library`, whose initializer uses it.
    host::JavaBridge& java = *host::Outside::Instance().java;

    host::JavaHandle library = java.FindClass("com.zqplugin.vantor.ZQVantorHelper");
    std::shared_ptr<IZQVantorCallbackProxy> callbackProxy = std::make_shared<IZQVantorCallbackProxy>();
    std::set<ZQSDKHelper::Receiver> receivers;
};

} // namespace

JavaValue ZQSDKHelper::dicToMap(const MapOrNull& dictionary)
{
    return dictionary ? JavaValue(host::JavaMap(dictionary->begin(), dictionary->end())) : JavaValue();
}

void ZQSDKHelper::Ask(const Receiver& receiver, const char* method, JavaArguments arguments)
{
    Bridge& bridge = Bridge::Instance();
    arguments.emplace_back(bridge.callbackProxy);
    // The receiver is kept on the calling thread, but stored on the UI thread directly before its
    // call, so jobs queued earlier still run with their own receiver. `method` is captured as a
    // bare pointer and must outlive the job, as a string literal does.
    bridge.java.RunOnUiThread([proxy = bridge.callbackProxy, kept = bridge.Keep(receiver),
                               library = bridge.library, method, arguments = std::move(arguments)] {
        proxy->Store(kept);
        library->Invoke(method, arguments);
    });
}

void ZQSDKHelper::Tell(const char* method, JavaArguments arguments)
{
    Bridge& bridge = Bridge::Instance();
    bridge.java.RunOnUiThread([library = bridge.library, method, arguments = std::move(arguments)] {
        library->Invoke(method, arguments);
    });
}

std::string ZQSDKHelper::AskNow(const Receiver& receiver, const char* method, JavaArguments arguments)
{
    Bridge& bridge = Bridge::Instance();
    arguments.emplace_back(bridge.callbackProxy);
    // Takes effect at once, and so may come ahead of jobs that Ask has queued; each of those
    // stores its own receiver when it runs.
    bridge.callbackProxy->Store(bridge.Keep(receiver));
    return TellNow(method, arguments);
}

std::string ZQSDKHelper::TellNow(const char* method, const JavaArguments& arguments)
{
    // An answer that isn't a text is returned as an empty one.
    return IZQVantorCallbackProxy::TextOf(Bridge::Instance().library->Invoke(method, arguments));
}

} // namespace zolt
