/*
 * Fills the settings from a JSON resource when the singleton is constructed.
 */
#include "platform/sdk/ServiceSettings.h"

#include "core/files/JsonFields.h"
#include "core/log/Q7Debug.h"
#include "host/store/Assets.h"

namespace zolt {

ServiceSettings::ServiceSettings()
{
    const auto file = host::Assets::Load<host::TextAsset>("ServiceSettings");
    if (!file) return;
    try {
        // A complete record is read before the assignment, so an error halfway leaves the defaults
        // untouched instead of mixing both.
        static_cast<ServiceSettingsData&>(*this) = ReadJson<ServiceSettingsData>(*file);
    } catch (const FormatError&) {
        Q7Debug::LogErrorFormat("{0} can't be read", file->path); // the reason might quote a key
    }
}

} // namespace zolt
