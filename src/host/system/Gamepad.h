#pragma once

#include "base/Singleton.h"
#include "base/math/Geometry.h"

#include <optional>

namespace zolt::host {

/// The player's gamepad. A desktop has one pointer where a phone has two thumbs, so the keys W A S D and the
/// arrows replace the stick while it rests. The window sets the state, or a test does.
class Gamepad : public Singleton<Gamepad>
{
public:
    /// While this is true, the window connects to all gamepads, also to those that are plugged in
    /// later.
    bool isOn = false;
    bool hasKeyboard = false;
    /// The left stick of the gamepads, the one that is pushed furthest; empty until one has rested.
    std::optional<Vector2> deviceStick;

    bool IsConnected() const { return isOn && (deviceStick || hasKeyboard); }
    /// The direction of the stick or the keys, from -1 to 1 on each axis, right and up positive; exactly 0 at
    /// rest.
    Vector2 LeftStick() const;
};

} // namespace zolt::host
