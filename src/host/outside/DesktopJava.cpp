#include "host/outside/DesktopJava.h"

#include "base/text/Format.h"
#include "host/Host.h"
#include "host/system/Device.h"

#include <algorithm>
#include <csignal>

namespace zolt::host {

namespace {

class DesktopObject : public JavaObject
{
public:
    DesktopObject(Journal<DesktopJava::Call>& journal, DesktopJava::Methods methods)
        : m_journal(journal), m_methods(std::move(methods))
    {
    }

    JavaValue Invoke(std::string_view method, const JavaArguments& arguments) override
    {
        // The journal leaves out handles, which would keep their objects for ever.
        JavaArguments noted = arguments;
        for (JavaValue& value : noted)
            if (JavaHandle* handle = std::get_if<JavaHandle>(&value)) handle->reset();
        m_journal.Add({std::string(method), std::move(noted)});
        return m_methods(method, arguments);
    }

private:
    Journal<DesktopJava::Call>& m_journal;
    DesktopJava::Methods m_methods;
};

struct Answer
{
    std::string_view method;
    int requestCode;
    std::string_view data = "";
};

constexpr int kGranted = 0;
constexpr Answer kAnswers[] = {
    {"init", 0},
    {"login", 1, R"({"uid":"10001","token":"desktop"})"},
    {"pay", 2},
    {"exit", 3},
    {"logout", 4},
    {"share", 5},
    {"requireChannelId", 6, "desktop"},
    {"playAd", 7},
    {"querySkus", 20, "[]"},
    {"realNameAuth", 22},
    {"link", 23},
    {"checkRealName", 31},
    {"facebookFriends", 61, "[]"},
    {"exec", 99},
    {"queryBindPhone", 101},
    {"sendSMS", 102},
    {"bindPhone", 103},
    {"tool", 104},
};

JavaValue CallPlugin(std::string_view method, const JavaArguments&)
{
    if (method == "GetMemory") return Device::UsedMegabytes();
    if (method == "Exit") Host::Quit();
    if (method == "TestNativeCrash") std::raise(SIGSEGV);
    return method.ends_with("Permission") ? JavaValue(true) : JavaValue();
}

JavaValue AnswerNull(std::string_view, const JavaArguments&) { return {}; }

} // namespace

DesktopJava::DesktopJava()
{
    Define("android.app.Activity", AnswerNull);
    Define("android.telephony.TelephonyManager", AnswerNull);
    Define("android.os.Bundle", [this](std::string_view, const JavaArguments& arguments) {
        const auto found = metaData.find(std::get<std::string>(arguments.at(0)));
        return found == metaData.end() ? 0 : found->second;
    });
    Define("com.zq.framework.utils.ZQMetaDataUtils",
           [this](std::string_view, const JavaArguments&) { return FindClass("android.os.Bundle"); });
    Define("com.zqplugin.vantor.ZQVantorHelper", std::bind_front(&DesktopJava::CallPublisher, this));
    Define("cn.velmora.zolt.ZoltPlugin", CallPlugin);
}

void DesktopJava::Define(std::string_view className, Methods methods)
{
    m_classes[std::string(className)] = std::make_shared<DesktopObject>(told, std::move(methods));
}

JavaHandle DesktopJava::FindClass(std::string_view name)
{
    const auto found = m_classes.find(name);
    if (found == m_classes.end()) throw JavaError(Format("there is no Java class {0}", name));
    return found->second;
}

void DesktopJava::Flush()
{
    m_uiThread.Flush();
    m_publisherThread.Flush();
}

JavaValue DesktopJava::CallPublisher(std::string_view method, const JavaArguments& arguments)
{
    const Answer* answer = std::ranges::find(kAnswers, method, &Answer::method);
    if (answer == std::end(kAnswers)) return {};
    m_publisherThread.Post([answer, proxy = std::get<JavaHandle>(arguments.at(arguments.size() - 1))] {
        proxy->Call("onZQSDKResult", answer->requestCode, kGranted, std::string(answer->data));
    });
    return {};
}

} // namespace zolt::host
