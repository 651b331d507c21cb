#include "core/settings/OSInfo.h"

#include "core/log/Q7Debug.h"
#include "host/outside/Outside.h"

namespace zolt {

namespace {

struct KnownId : Singleton<KnownId>
{
    std::string text;
};

std::string FindDeviceId()
{
    const host::JavaHandle telephone =
        host::Outside::Instance().java->NewObject("android.telephony.TelephonyManager");
    for (const char* method : {"getDeviceId", "getImei", "getMeid"}) {
        std::string id;
        guarded(method, [&] {
            id = telephone->Call<std::string>(method);
            Q7Debug::LogFormat("{0}: {1}", DLogType::Log, method, id);
        });
        if (!id.empty()) return id;
    }
    return host::thisDevice.uniqueId;
}

} // namespace

std::string OSInfo::GetDeviceID()
{
    std::string& id = KnownId::Instance().text;
    if (id.empty()) id = FindDeviceId();
    return id;
}

} // namespace zolt
