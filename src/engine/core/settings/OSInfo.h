#pragma once

#include "host/system/Device.h"

#include <string>

namespace zolt {

/// What scripts ask of the device.
struct OSInfo
{
    static inline bool IsHighPerformanceDevice = false;

    static const std::string& GetDeviceID() { return host::thisDevice.uniqueId; }
    /// A phone on which pooled objects must be given up early.
    static bool IsIOSLowMemory()
    {
        return host::thisDevice.platform == host::Platform::IPhone && host::thisDevice.memoryMegabytes < 2048;
    }
};

} // namespace zolt
