#include "host/system/Gamepad.h"

#include "host/system/Input.h"

namespace zolt::host {

namespace {

constexpr float kDeadZone = 0.25f; // a released stick never rests exactly in the middle

float Push(char letter, Key arrow) { return Input::IsHeld(Key{letter}) || Input::IsHeld(arrow) ? 1 : 0; }

} // namespace

Vector2 Gamepad::LeftStick() const
{
    if (!IsConnected()) return {};
    if (deviceStick && Length(*deviceStick) >= kDeadZone) return *deviceStick;
    if (!hasKeyboard || Input::isTyping) return {};
    return Normalized(
        Vector2{Push('d', Key::Right) - Push('a', Key::Left), Push('w', Key::Up) - Push('s', Key::Down)});
}

} // namespace zolt::host
