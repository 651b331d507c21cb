#pragma once

#include <ctime>
#include <string>

namespace zolt {

/// The local date and time now, in a format of strftime.
inline std::string LocalTimeText(const char* format)
{
    const std::time_t time = std::time(nullptr);
    std::tm local{};
    char text[64];
    return {text, std::strftime(text, sizeof text, format, localtime_r(&time, &local))};
}

} // namespace zolt
