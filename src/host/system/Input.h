#pragma once

#include "base/math/Geometry.h"

#include <string>
#include <string_view>
#include <vector>

namespace zolt::host {

/// Keys with letters are named by their place on an English keyboard: Key{'w'} is above Key{'s'} in every
/// country. Other keys that write a character have the value of that character.
enum class Key : int
{
    Backspace = 8,
    Tab = 9,
    Return = 13,
    Escape = 27, // also the back key of a phone
    Delete = 127,
    KeypadEnter = 256,
    LeftShift,
    RightShift,
    LeftControl,
    RightControl,
    Up,
    Down,
    Left,
    Right,
    Home,
    End,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12
};

enum class PointerButton
{
    Primary,
    Secondary,
    Middle
};

/// A finger on the screen, or a mouse button.
struct Pointer
{
    int id = 0;
    PointerButton button = PointerButton::Primary;
    Vector2 position; // in pixels from the lower left corner

    bool isHeld = false;
    bool isPressed = false;  // in this frame
    bool isReleased = false; // in this frame; if isHeld is true as well, the release came first
};

/// The state of keys and pointers in this frame. The window sets it, or a test does.
class Input
{
public:
    static bool IsHeld(Key key);
    static bool IsPressed(Key key);  // in this frame
    static bool IsReleased(Key key); // in this frame

    /// In the order in which they appeared. A finger is removed after the frame in which it was lifted; the
    /// mouse stays.
    static const std::vector<Pointer>& Pointers();
    /// The presses and releases of this frame in their order, each with the pointer's state at that moment.
    static const std::vector<Pointer>& PointerChanges();
    static const Pointer* FindPointer(int id);
    /// How far the wheel was turned in this frame, up and right positive.
    static inline Vector2 scroll;

    /// The text that was typed in this frame, in UTF-8.
    static inline std::string typed;
    /// The word that an input method is still composing.
    static inline std::string composition;
    /// True while a text field waits for typing. A phone then shows its keyboard.
    static inline bool isTyping = false;
    /// The place of this text field on the screen. An input method shows its choices beside it.
    static inline Rect typingPlace;

    // The pointer ids of the mouse, one for each button. Fingers count from 0.
    static constexpr int kMouse = -1;
    static constexpr int kSecondaryMouse = -2;
    static constexpr int kMiddleMouse = -3;

    static void PressKey(Key key);
    static void ReleaseKey(Key key);
    /// Whether a key was pressed in this frame. If so, the press and its release are hidden from all later
    /// calls.
    static bool Take(Key key);
    /// Adds a text to `typed`, as one line.
    static void Paste(std::string_view text);
    static void PressPointer(int id, Vector2 position);
    static void MovePointer(int id, Vector2 position);
    static void ReleasePointer(int id, Vector2 position);
    /// Forgets a pointer with its press, so that this doesn't count as a tap.
    static void RemovePointer(int id);

    /// Called when the application loses the focus. Held keys are released. Pointers are removed, with their
    /// presses and releases of this frame, so that no press counts as a tap. The composition ends: an input
    /// method drops its word then, and some systems don't report that.
    static void ReleaseAll();
    /// Clears what was pressed, released, typed and scrolled in this frame.
    static void EndFrame();
};

} // namespace zolt::host
