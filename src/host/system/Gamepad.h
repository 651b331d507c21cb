#pragma once

#include "base/Singleton.h"
#include "base/math/Geometry.h"

#include <optional>

namespace zolt::host {

/// The player's gamepad. A desktop has one pointer where a phone has two thumbs, so while the stick
/// rests the keys W A S D and the arrows stand in for it. The window feeds it, or a test.
class Gamepad : public Singleton<Gamepad>
{
public:
    /// While it is on, the window connects to the first gamepad that there is or that comes.
    bool isOn = false;
    bool hasKeyboard = false;
    /// The left stick of a real gamepad, as it reports it; empty without one.
    std::optional<Vector2> deviceStick;

    bool IsConnected() const { return isOn && (deviceStick || hasKeyboard); }
    /// From -1 to 1 on each axis, right and up positive; exactly 0 at rest.
    Vector2 LeftStick() const;
};

} // namespace zolt::host
