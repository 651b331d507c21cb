#pragma once

#include "base/Singleton.h"
#include "host/system/Device.h"

#include <string>

namespace zolt {

/// Facts about the device, for scripts and for the pools.
struct OSInfo : Singleton<OSInfo>
{
    bool IsHighPerformanceDevice = false;

    /// The first id that the telephone returns, otherwise the installation's. It is read once.
    static std::string GetDeviceID();
    /// Whether this is a phone on which pooled objects must be freed early.
    static bool IsIOSLowMemory()
    {
        return host::thisDevice.platform == host::Platform::IPhone && host::thisDevice.memoryMegabytes < 2048;
    }
};

} // namespace zolt
