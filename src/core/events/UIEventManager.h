#pragma once

#include "core/events/Event.h"
#include "core/events/UIEvent.h"

namespace zolt {

/// Keeps events for the windows until their next pass, so that several changes in one frame refresh a
/// window once.
class UIEventManager
{
public:
    static void DispatchEventDelay(const Event<const UIEvent&>& event, UIEvent parameters);

    /// Dispatches what was kept, in order, with what the listeners add meanwhile. 15 times a second.
    static void UpdateEvents(float milliseconds);
};

} // namespace zolt
