#pragma once

#include "base/Singleton.h"

#include <cstdint>
#include <functional>

namespace zolt::host {

/// The functions of the floors above that the host calls.
struct HostServices : Singleton<HostServices>
{
    /// Plays a sound by its id in the table Voice.
    std::function<void(uint32_t)> playSound = [](uint32_t) {};
};

} // namespace zolt::host
