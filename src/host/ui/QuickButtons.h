#pragma once

#include <string_view>

namespace zolt::host {

/// Buttons for developers that need no template and no handler: whoever wants one asks for it in every frame.
/// They stand one below the other above all windows, in the order in which they are asked for.
class QuickButtons
{
public:
    /// Shows a button in this frame. True in the frame in which it is clicked.
    static bool Show(std::string_view label);

    /// Hides those that nobody has asked for. Once a frame, after all updates.
    static void EndFrame();
};

} // namespace zolt::host
