#pragma once

#include <string>
#include <string_view>

namespace zolt {

/// The standard commands of the debug console.
struct UIDebugConsoleAddCommand
{
    /// Connects the commands with the console's update.
    static void Init();
    /// Adds the commands and prints the welcome text.
    static void AddAllCommands();

    static std::string GetHighLight(std::string_view text);
    static std::string GetHeadSpace(std::string_view text);
};

} // namespace zolt
