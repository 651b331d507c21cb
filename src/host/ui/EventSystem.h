#pragma once

#include "host/ui/PointerEvent.h"

namespace zolt::host {

/// Takes touches and keys to the objects that they are meant for. An event goes to the topmost touchable
/// graphic under the pointer, or to the nearest of its parents that takes the kind.
class EventSystem
{
public:
    /// The object that keys are for, which a touch alone doesn't choose: the keys walk too. Return and the
    /// arrows reach it only while a finger could.
    static Node* Selected();
    static void Select(Node* node);

    /// How many pixels a pointer moves before that is a drag; more on a screen of over 160 dots an inch.
    static inline float dragThreshold = 10;

    /// Once a frame, when its input has come.
    static void Update();
    /// Forgets every pointer and the selection.
    static void Reset();
};

} // namespace zolt::host
