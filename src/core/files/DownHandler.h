#pragma once

#include <functional>
#include <string>

namespace zolt {

/// Downloads files in the background, and notifies the main thread when a file is complete. Failures are only
/// logged.
struct DownHandler
{
    /// Sets the function that the main thread calls for each complete file.
    static void Init(std::function<void(const std::string& file)> onDown);
    /// Ends the running downloads.
    static void DeInit();

    static void Dowing(const std::string& url, const std::string& file);
};

} // namespace zolt
