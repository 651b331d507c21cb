#pragma once

#include "base/Singleton.h"
#include "host/system/Device.h"

#include <string>

namespace zolt {

/// What scripts ask of the device.
struct OSInfo : Singleton<OSInfo>
{
    bool IsHighPerformanceDevice = false;

    /// The first id that the telephone tells, else the installation's. Asked for once.
    static std::string GetDeviceID();
    /// A phone on which pooled objects must be given up early.
    static bool IsIOSLowMemory()
    {
        return host::thisDevice.platform == host::Platform::IPhone && host::thisDevice.memoryMegabytes < 2048;
    }
};

} // namespace zolt
