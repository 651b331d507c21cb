#pragma once

#include <functional>
#include <string>

namespace zolt {

/// Writes the profiler's results for a match into files: the modules that were slow most often and longest,
/// and all slow frames. The modules are counted since the start of the client.
struct ProfilerReport
{
    struct Match
    {
        std::string map; // its id as number and as text, and its name
        std::string race;
    };

    /// Called at the end of a match. While the profiler is armed, writes the files and clears the results.
    static void OnGameOver(const Match& match);
};

} // namespace zolt
