#pragma once

#include "host/outside/JavaBridge.h"
#include "host/outside/Journal.h"
#include "host/system/JobThread.h"

#include <map>

namespace zolt::host {

/// Stands in for the Android side: a UI thread, a publisher's library that grants every request on a thread
/// of its own, the maker's plugin, and a telephone that keeps its ids to itself.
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

    /// Adds a class, or takes the place of one for those who ask later. On the main thread.
    void Define(std::string_view className, Methods methods);
    /// Waits until all that was posted has run and is answered.
    void Flush();

    Journal<Call> told;
    /// What the package says of itself; a missing key reads as 0.
    std::map<std::string, int, std::less<>> metaData;

private:
    JavaValue CallPublisher(std::string_view method, const JavaArguments& arguments);

    std::map<std::string, JavaHandle, std::less<>> m_classes;
    JobThread m_publisherThread{"publisher"};
    JobThread m_uiThread{"UI thread"}; // goes first: it posts to the other
};

} // namespace zolt::host
