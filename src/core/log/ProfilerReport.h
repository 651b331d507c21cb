#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace zolt {

/// Writes down what the profiler has found in a match: the modules that were slow most often and longest, and
/// every slow frame. The modules are counted from the start of the client on.
struct ProfilerReport
{
    struct Match
    {
        std::string map; // as it is shown: number, four characters and name
        std::string race;
    };

    /// At the end of a match. Only while the profiler is armed; it is switched off then.
    static void OnGameOver(const Match& match);
};

} // namespace zolt
