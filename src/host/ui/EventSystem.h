#pragma once

#include "host/ui/PointerEvent.h"

namespace zolt::host {

/// Sends touches and keys to the objects of the UI. An event goes to the topmost touchable graphic under the
/// pointer, or to its nearest parent that handles this kind of event.
class EventSystem
{
public:
    /// The object that receives the keys. A control selects itself when it needs them, and the arrow keys
    /// move the selection. Return and the arrows reach the object only while a touch could.
    static Node* Selected();
    static void Select(Node* node);

    /// How many pixels a pointer must move to start a drag; more on a screen of over 160 dots an inch.
    static inline float dragThreshold = 10;

    /// Gives a node the presses that another one holds, if they began inside it and haven't gone further than
    /// it is wide. It receives them from their beginning on.
    static void MovePresses(const Node& from, Node& to);
    /// Ends the presses that a node or one below it holds, without effect.
    static void CancelPresses(const Node& holder);

    /// Called once a frame, after the input has arrived.
    static void Update();
    /// Forgets all pointers and the selection.
    static void Reset();
};

} // namespace zolt::host
