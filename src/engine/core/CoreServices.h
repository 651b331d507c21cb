#pragma once

#include <functional>
#include <string>

namespace zolt {

/// What the engine layer asks of the floors above it. They put their functions in at start-up.
struct CoreServices
{
    /// Whether a match is going on.
    static inline std::function<bool()> isInRace = [] { return false; };
    /// The name of the language whose resources come first.
    static inline std::function<std::string()> language = [] { return "zh-CN"; };
};

} // namespace zolt
