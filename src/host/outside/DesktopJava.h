#pragma once

#include "host/outside/JavaBridge.h"
#include "host/outside/Journal.h"
#include "host/system/JobThread.h"

#include <map>

namespace zolt::host {

/// The desktop's replacement for the Android side: a UI thread, a publisher's library that grants every
/// request on its own thread, the client's plugin, and a telephone manager that returns null for all ids.
class DesktopJava : public JavaBridge
{
public:
    using Methods = std::function<JavaValue(std::string_view method, const JavaArguments& arguments)>;
    struct Call
    {
        std::string method;
        JavaArguments arguments;
    };

    DesktopJava();

    JavaHandle FindClass(std::string_view name) override;
    JavaHandle NewObject(std::string_view className) override { return FindClass(className); }
    JavaHandle CurrentActivity() override { return FindClass("android.app.Activity"); }
    void RunOnUiThread(std::function<void()> action) override { m_uiThread.Post(std::move(action)); }

    /// Adds a class, or replaces one for later calls of FindClass. Main thread only.
    void Define(std::string_view className, Methods methods);
    /// Waits until all posted calls have run, and all results have been delivered.
    void Flush();

    Journal<Call> told;
    /// The meta data of the application's package; a missing key reads as 0.
    std::map<std::string, int, std::less<>> metaData;

private:
    JavaValue CallPublisher(std::string_view method, const JavaArguments& arguments);

    std::map<std::string, JavaHandle, std::less<>> m_classes;
    JobThread m_publisherThread{"publisher"};
    JobThread m_uiThread{"UI thread"}; // destroyed first, because it posts to the other thread
};

} // namespace zolt::host
