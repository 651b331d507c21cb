#include "host/system/Device.h"

#include "host/store/Settings.h"

#include "base/Log.h"
#include "base/text/Format.h"
#include "base/text/UniqueName.h"

#include <SDL_power.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>

namespace zolt::host {

namespace {

/// A random id that is made at the first start and kept. It identifies the installation, and says nothing
/// about the machine.
std::string InstallationId()
{
    constexpr std::string_view kKey = "DeviceId";
    std::string id = Settings::GetText(kKey);
    if (!id.empty()) return id;
    id = NewUniqueName();
    std::erase(id, '-');
    Settings::SetText(kKey, id);
    guarded("settings", Settings::Save);
    return id;
}

Language LanguageOfLocale()
{
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(name);
        const std::string_view locale = value ? value : "";
        if (!locale.empty()) return locale.starts_with("zh") ? Language::Chinese : Language::English;
    }
    return Language::English;
}

BatteryStatus StatusOf(SDL_PowerState state)
{
    switch (state) {
    case SDL_POWERSTATE_ON_BATTERY:
        return BatteryStatus::Discharging;
    case SDL_POWERSTATE_CHARGING:
        return BatteryStatus::Charging;
    case SDL_POWERSTATE_CHARGED:
        return BatteryStatus::Full;
    default:
        return BatteryStatus::Unknown;
    }
}

/// Looks for interfaces that are up and have an address. A local network takes priority over a modem.
Network DetectNetwork()
{
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0) return Network::None;
    Network network = Network::None;
    for (const ifaddrs* link = first; link && network != Network::Local; link = link->ifa_next) {
        const int family = link->ifa_addr ? link->ifa_addr->sa_family : AF_UNSPEC;
        if (family != AF_INET && family != AF_INET6) continue;
        if (!(link->ifa_flags & IFF_RUNNING) || (link->ifa_flags & IFF_LOOPBACK)) continue;
        const std::string_view name = link->ifa_name;
        network = name.starts_with("ww") || name.starts_with("rmnet") ? Network::Carrier : Network::Local;
    }
    freeifaddrs(first);
    return network;
}

} // namespace

Device Device::Detect()
{
    Device device;
    utsname system{};
    if (uname(&system) == 0) {
        device.systemName = Format("{0} {1}", system.sysname, system.release);
        device.name = system.nodename;
        device.model = system.machine;
    }
    if (std::string product;
        std::getline(std::ifstream("/sys/class/dmi/id/product_name"), product) && !product.empty())
        device.model = product;
    device.language = LanguageOfLocale();
    const int64_t bytes = static_cast<int64_t>(sysconf(_SC_PHYS_PAGES)) * sysconf(_SC_PAGE_SIZE);
    device.memoryMegabytes = static_cast<int>(bytes / (1024 * 1024));
    device.uniqueId = InstallationId();
    device.DetectStatus();
    return device;
}

void Device::DetectStatus()
{
    int percent = -1;
    batteryStatus = StatusOf(SDL_GetPowerInfo(nullptr, &percent));
    batteryLevel = percent < 0 ? -1 : static_cast<float>(percent) / 100;
    network = DetectNetwork();
}

float Device::UsedMegabytes()
{
    std::ifstream pages("/proc/self/statm");
    int64_t all = 0;
    int64_t resident = 0;
    pages >> all >> resident;
    return static_cast<float>(resident * sysconf(_SC_PAGE_SIZE)) / (1024 * 1024);
}

} // namespace zolt::host
