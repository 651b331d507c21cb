/*
 * Calls the client's Java class through the bridge, both held by one singleton. The queries run in
 * Ask, which turns a failed call into a fallback value, while Init and Quit let the failure
 * through. Init has to come before GetUsedMemory, which passes on the activity stored there.
 */
#include "platform/sdk/ZoltPlugin.h"

#include "base/Log.h"
#include "host/outside/Outside.h"

namespace zolt {

namespace {

struct Plugin : Singleton<Plugin>
{
    // The order matters: library is initialised from java, so java must be declared first.
    host::JavaBridge& java = *host::Outside::Instance().java;
    host::JavaHandle library = java.FindClass("cn.velmora.zolt.ZoltPlugin");
    host::JavaValue activity; // null until Init
};

// The type of onFailure is also the result type asked of Java: 0.f makes it Call<float>, true
// Call<bool>.
template<class Result, class... Arguments>
Result Ask(Result onFailure, const char* method, const Arguments&... arguments)
{
    Result result = onFailure;
    guarded(method, [&] { result = Plugin::Instance().library->Call<Result>(method, arguments...); });
    return result;
}

} // namespace

void ZoltPlugin::Init() { Plugin::Instance().activity = Plugin::Instance().java.CurrentActivity(); }

void ZoltPlugin::Quit() { Plugin::Instance().library->Call("Exit"); }

float ZoltPlugin::GetUsedMemory() { return Ask(0.f, "GetMemory", Plugin::Instance().activity); }

bool ZoltPlugin::HasAudioPermission() { return Ask(true, "HasAudioPermission"); }

bool ZoltPlugin::HasLocationPermission() { return Ask(true, "HasLocationPermission"); }

bool ZoltPlugin::HasPermission(const std::string& permission)
{
    return Ask(true, "HasPermission", permission);
}

void ZoltPlugin::TestNativeCrash()
{
    guarded("TestNativeCrash", [] { Plugin::Instance().library->Call("TestNativeCrash"); });
}

} // namespace zolt
