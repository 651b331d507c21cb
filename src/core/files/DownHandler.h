#pragma once

#include <functional>
#include <string>

namespace zolt {

/// Downloads files beside the other work, and tells the main thread when one is complete. Of one that fails
/// only the log tells.
struct DownHandler
{
    /// Makes the main thread ready for the news.
    static void Init(std::function<void(const std::string& file)> onDown);
    static void DeInit();

    static void Downloading(const std::string& url, const std::string& file);
};

} // namespace zolt
