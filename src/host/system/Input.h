#pragma once

#include "base/math/Geometry.h"

#include <string>
#include <string_view>
#include <vector>

namespace zolt::host {

/// Letters are keys by their place on an English keyboard: Key{'w'} lies above Key{'s'} in every country.
/// Others that write a character are that character.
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
    bool isReleased = false; // in this frame; one that is held too was released first
};

/// Keys and pointers as they are in this frame. The window feeds them, or a test.
class Input
{
public:
    static bool IsHeld(Key key);
    static bool IsPressed(Key key);  // in this frame
    static bool IsReleased(Key key); // in this frame

    /// In the order in which they came. Fingers go with the frame in which they are lifted, the
    /// mouse stays.
    static const std::vector<Pointer>& Pointers();
    /// The presses and releases of this frame in their order, each with the pointer as it was then.
    static const std::vector<Pointer>& PointerChanges();
    static const Pointer* FindPointer(int id);
    /// How far the wheel was turned in this frame, up and right positive.
    static inline Vector2 scroll;

    /// What was typed in this frame, in UTF-8, without the keys that write nothing.
    static inline std::string typed;
    /// What an input method has of a word that isn't typed yet.
    static inline std::string composition;
    /// Somebody waits for typing: a phone shows its keyboard.
    static inline bool isTyping = false;
    /// Where on the screen, so that an input method puts its choices beside it.
    static inline Rect typingPlace;

    // The pointer ids of the mouse, one a button. Fingers count from 0.
    static constexpr int kMouse = -1;
    static constexpr int kSecondaryMouse = -2;
    static constexpr int kMiddleMouse = -3;

    static void PressKey(Key key);
    static void ReleaseKey(Key key);
    /// Whether a key was pressed in this frame; then nobody else hears of it, nor of its release.
    static bool Take(Key key);
    /// Types a text as one line.
    static void Paste(std::string_view text);
    static void PressPointer(int id, Vector2 position);
    static void MovePointer(int id, Vector2 position);
    static void ReleasePointer(int id, Vector2 position);

    /// When the application loses the focus. Keys count as released; pointers are forgotten, with what they
    /// have done in this frame, so that no press is taken for a tap.
    static void ReleaseAll();
    /// Ends the frame for what was pressed and released in it.
    static void EndFrame();
};

} // namespace zolt::host
