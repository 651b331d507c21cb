#pragma once

#include "host/ui/UiComponent.h"

namespace zolt::host {

/// Marks a graphic that the back key is to tap, such as the button that closes a window.
class BackButton : public UiComponent
{
public:
    /// Taps the topmost one. False when there is none, or when something else covers the whole screen above
    /// it.
    static bool TapTopmost();
};

} // namespace zolt::host
