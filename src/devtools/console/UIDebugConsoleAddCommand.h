#pragma once

#include <string>
#include <string_view>

namespace zolt {

/// The commands that the debug console begins with.
struct UIDebugConsoleAddCommand
{
    /// Gives them their step in the console's frame.
    static void Init();
    /// And prints the welcome.
    static void AddAllCommands();

    static std::string GetHighLight(std::string_view text);
    static std::string GetHeadSpace(std::string_view text);
};

} // namespace zolt
