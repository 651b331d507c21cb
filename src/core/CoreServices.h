#pragma once

#include "base/Singleton.h"

#include <functional>
#include <string>

namespace zolt {

/// The functions that this floor calls in those above it.
struct CoreServices : Singleton<CoreServices>
{
    std::function<bool()> isInRace = [] { return false; };
    std::function<float()> usedMegabytes = [] { return 0.f; };
    /// The player's language. Resources in this language are preferred to the common ones.
    std::function<std::string()> language = [] { return "zh-CN"; };
};

} // namespace zolt
