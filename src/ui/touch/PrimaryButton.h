#pragma once

#include "host/ui/PointerEvent.h"

namespace zolt {

/// A finger, or the left button of the mouse.
inline bool IsPrimary(const host::PointerEvent& event)
{
    return event.button == host::PointerButton::Primary;
}

} // namespace zolt
