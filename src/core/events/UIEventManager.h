#pragma once

#include "core/events/Event.h"
#include "core/events/UIEvent.h"

namespace zolt {

/// Keeps events for the windows until their next update.
class UIEventManager
{
public:
    static void DispatchEventDelay(const Event<const UIEvent&>& event, UIEvent parameters);

    /// Dispatches the kept events in order, also those that listeners add meanwhile. Called 15 times a
    /// second.
    static void UpdateEvents(float milliseconds);
};

} // namespace zolt
