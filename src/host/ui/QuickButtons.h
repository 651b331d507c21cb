#pragma once

#include <string_view>

namespace zolt::host {

/// Buttons for developers that need no template and no handler. To keep a button visible, call Show in every
/// frame. The buttons are above all windows, one below the other in the order of the calls.
class QuickButtons
{
public:
    /// Shows a button in this frame. True in the frame in which it is clicked.
    static bool Show(std::string_view label);

    /// Hides the buttons for which Show wasn't called. Called once a frame, after all updates.
    static void EndFrame();
};

} // namespace zolt::host
