#pragma once

#include "base/Singleton.h"

#include <functional>
#include <string>

namespace zolt {

/// What the engine layer asks of the floors above it.
struct CoreServices : Singleton<CoreServices>
{
    std::function<bool()> isInRace = [] { return false; };
    std::function<float()> usedMegabytes = [] { return 0.f; };
    /// The name of the language whose resources come first.
    std::function<std::string()> language = [] { return "zh-CN"; };
};

} // namespace zolt
