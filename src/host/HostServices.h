#pragma once

#include "base/Singleton.h"

#include <cstdint>
#include <functional>

namespace zolt::host {

/// What the host asks of the floors above it.
struct HostServices : Singleton<HostServices>
{
    /// By a key of the table Voice.
    std::function<void(uint32_t)> playSound = [](uint32_t) {};
};

} // namespace zolt::host
