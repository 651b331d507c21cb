#include "host/system/Device.h"

#include "host/store/Settings.h"

#include "base/Log.h"
#include "base/text/Format.h"
#include "base/text/UniqueName.h"

#include <sys/utsname.h>
#include <unistd.h>

namespace zolt::host {

namespace {

/// Drawn at the first start and kept: it names the installation and nothing else of the machine.
std::string InstallationId()
{
    constexpr std::string_view kKey = "DeviceId";
    if (!Settings::Has(kKey)) {
        std::string id = NewUniqueName();
        std::erase(id, '-');
        Settings::SetText(kKey, id);
        guarded("settings", Settings::Save);
    }
    return Settings::GetText(kKey);
}

} // namespace

Device Device::Detect()
{
    Device device;
    utsname system{};
    if (uname(&system) == 0) device.systemName = Format("{0} {1}", system.sysname, system.release);
    const int64_t bytes = static_cast<int64_t>(sysconf(_SC_PHYS_PAGES)) * sysconf(_SC_PAGE_SIZE);
    device.memoryMegabytes = static_cast<int>(bytes / (1024 * 1024));
    device.uniqueId = InstallationId();
    return device;
}

} // namespace zolt::host
