#include "host/system/Device.h"

#include "host/store/Settings.h"

#include "base/Log.h"
#include "base/text/Format.h"
#include "base/text/UniqueName.h"

#include <sys/utsname.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>
#include <optional>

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

/// Nothing where the locale names no language.
std::optional<Language> LanguageOfLocale()
{
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(name);
        const std::string_view locale = value ? value : "";
        if (locale.empty()) continue;
        if (locale == "C" || locale.starts_with("C.") || locale == "POSIX") break;
        return locale.starts_with("zh") ? Language::Chinese : Language::English;
    }
    return std::nullopt;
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
    device.language = LanguageOfLocale().value_or(device.language);
    const int64_t bytes = static_cast<int64_t>(sysconf(_SC_PHYS_PAGES)) * sysconf(_SC_PAGE_SIZE);
    device.memoryMegabytes = static_cast<int>(bytes / (1024 * 1024));
    device.uniqueId = InstallationId();
    return device;
}

} // namespace zolt::host
