#include "host/window/EventReader.h"

#include "base/math/Numbers.h"
#include "host/Host.h"
#include "host/system/Device.h"
#include "host/system/Input.h"

#include <memory>
#include <utility>

namespace zolt::host {

namespace {

std::optional<Key> KeyOf(const SDL_Keysym& key)
{
    if (key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_Z)
        return static_cast<Key>('a' + key.scancode - SDL_SCANCODE_A);
    constexpr std::pair<SDL_Keycode, Key> kKeys[] = {{SDLK_KP_ENTER, Key::KeypadEnter},
                                                     {SDLK_LSHIFT, Key::LeftShift},
                                                     {SDLK_RSHIFT, Key::RightShift},
                                                     {SDLK_LCTRL, Key::LeftControl},
                                                     {SDLK_RCTRL, Key::RightControl},
                                                     {SDLK_UP, Key::Up},
                                                     {SDLK_DOWN, Key::Down},
                                                     {SDLK_LEFT, Key::Left},
                                                     {SDLK_RIGHT, Key::Right},
                                                     {SDLK_HOME, Key::Home},
                                                     {SDLK_END, Key::End},
                                                     {SDLK_AC_BACK, Key::Escape}};
    const SDL_Keycode code = key.sym;
    for (const auto& [theirs, ours] : kKeys)
        if (theirs == code) return ours;
    if (code >= SDLK_F1 && code <= SDLK_F12)
        return static_cast<Key>(static_cast<int>(Key::F1) + code - SDLK_F1);
    if (code > 0 && code < 128) return static_cast<Key>(code); // both are the codes of characters
    return std::nullopt;
}

/// Returns nothing for the extra buttons of a mouse.
std::optional<int> PointerOf(uint8_t button)
{
    if (button == SDL_BUTTON_LEFT) return Input::kMouse;
    if (button == SDL_BUTTON_RIGHT) return Input::kSecondaryMouse;
    if (button == SDL_BUTTON_MIDDLE) return Input::kMiddleMouse;
    return std::nullopt;
}

/// Converts a place in the window, counted from the top, to pixels of the screen.
Vector2 PlaceOf(SDL_Window* window, float x, float y)
{
    int width = 1;
    int height = 1;
    SDL_GetWindowSize(window, &width, &height);
    return {x * static_cast<float>(thisDevice.screenWidth) / static_cast<float>(width),
            (1 - y / static_cast<float>(height)) * static_cast<float>(thisDevice.screenHeight)};
}

bool IsTouching(SDL_FingerID finger)
{
    for (int i = 0; i < SDL_GetNumTouchDevices(); ++i) {
        const SDL_TouchID device = SDL_GetTouchDevice(i);
        for (int j = 0; j < SDL_GetNumTouchFingers(device); ++j)
            if (SDL_GetTouchFinger(device, j)->id == finger) return true;
    }
    return false;
}

/// Some systems send a finger's press also as the mouse's, and that one first.
void DropMouseAt(Vector2 place)
{
    constexpr float kSamePlace = 16; // pixels; the mouse's place is rounded, on fine screens by several
    const Pointer* mouse = Input::FindPointer(Input::kMouse);
    if (mouse && mouse->isHeld && Distance(mouse->position, place) < kSamePlace)
        Input::RemovePointer(Input::kMouse);
}

/// Switches the system's text input on and off, and sets its place.
void FollowTyping(SDL_Window* window)
{
    if (Input::isTyping != (SDL_IsTextInputActive() == SDL_TRUE))
        Input::isTyping ? SDL_StartTextInput() : SDL_StopTextInput();
    if (!Input::isTyping) return Input::composition.clear();
    int height = 1;
    SDL_GetWindowSize(window, nullptr, &height);
    const float scale = ratio(static_cast<float>(height), static_cast<float>(thisDevice.screenHeight));
    const Rect& place = Input::typingPlace;
    const SDL_Rect points{toInt(place.x * scale), height - toInt(place.YMax() * scale),
                          toInt(place.width * scale), toInt(place.height * scale)};
    SDL_SetTextInputRect(&points);
}

bool IsMoreThanShiftHeld()
{
    int count = 0;
    const uint8_t* keys = SDL_GetKeyboardState(&count);
    const int shifts = keys[SDL_SCANCODE_LSHIFT] + keys[SDL_SCANCODE_RSHIFT];
    return std::count(keys, keys + count, SDL_PRESSED) > shifts;
}

/// Returns whether these modifiers turn a key into a shortcut. Control and Alt together don't, because some
/// systems report them for AltGr, which writes text.
bool IsOrder(uint16_t modifiers)
{
    return modifiers & (KMOD_CTRL | KMOD_GUI) && !(modifiers & (KMOD_ALT | KMOD_MODE));
}

void PasteOn(const SDL_Keysym& key)
{
    const bool writesLatin = key.sym < 128; // otherwise the key's place decides
    const bool isV = writesLatin ? key.sym == SDLK_v : key.scancode == SDL_SCANCODE_V;
    if (!Input::isTyping || !isV || !IsOrder(key.mod)) return;
    const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
    if (text) Input::Paste(text.get());
}

} // namespace

/// When a gesture of the desktop takes fingers away, some systems don't report that they were lifted.
void EventReader::DropLostFingers()
{
    if (SDL_HasEvent(SDL_FINGERUP)) return; // one that is reported counts as a tap
    for (const auto& finger : m_fingers.Touching())
        if (finger && !IsTouching(*finger)) Input::RemovePointer(m_fingers.Lift(*finger));
}

/// While an input method composes, it keeps the releases of keys to itself, also of those whose press it has
/// passed on. So no key stays held then, but Shift alone, which belongs to the next letter.
void EventReader::DropKeptKeys()
{
    const bool isComposing = !Input::composition.empty();
    const bool hasEnded = std::exchange(m_wasComposing, isComposing) && !isComposing;
    if (hasEnded || (isComposing && IsMoreThanShiftHeld())) SDL_ResetKeyboard();
}

void EventReader::Read(SDL_Window* window)
{
    DropLostFingers();
    FollowTyping(window);
    DropKeptKeys();

    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        const auto fingerPlace = [&] {
            return Vector2{event.tfinger.x * static_cast<float>(thisDevice.screenWidth),
                           (1 - event.tfinger.y) * static_cast<float>(thisDevice.screenHeight)};
        };
        const auto mousePlace = [&](int x, int y) {
            return PlaceOf(window, static_cast<float>(x), static_cast<float>(y));
        };
        switch (event.type) {
        case SDL_QUIT:
            Host::Quit();
            break;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) Host::SetFocus(true);
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) Host::SetFocus(false);
            if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
                SDL_GL_GetDrawableSize(window, &thisDevice.screenWidth, &thisDevice.screenHeight);
            break;
        case SDL_APP_WILLENTERBACKGROUND:
            Host::SetPaused(true);
            break;
        case SDL_APP_DIDENTERFOREGROUND:
            Host::SetPaused(false);
            break;
        case SDL_APP_LOWMEMORY:
            Host::SetLowMemory();
            break;
        case SDL_KEYDOWN:
            m_modifiers = event.key.keysym.mod;
            PasteOn(event.key.keysym);
            if (const auto key = KeyOf(event.key.keysym); key && !event.key.repeat) Input::PressKey(*key);
            break;
        case SDL_KEYUP:
            m_modifiers = event.key.keysym.mod;
            if (const auto key = KeyOf(event.key.keysym)) Input::ReleaseKey(*key);
            break;
        case SDL_TEXTINPUT:
            if (IsOrder(m_modifiers)) break; // some layouts send text for shortcuts too
            Input::typed += event.text.text;
            Input::composition.clear();
            break;
        case SDL_TEXTEDITING:
            Input::composition = event.edit.text;
            break;
        case SDL_TEXTEDITING_EXT: // a long one
            Input::composition = event.editExt.text;
            SDL_free(event.editExt.text);
            break;
        case SDL_MOUSEMOTION:
            Input::MovePointer(Input::kMouse, mousePlace(event.motion.x, event.motion.y));
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (const auto pointer = PointerOf(event.button.button))
                Input::PressPointer(*pointer, mousePlace(event.button.x, event.button.y));
            break;
        case SDL_MOUSEBUTTONUP:
            if (const auto pointer = PointerOf(event.button.button))
                Input::ReleasePointer(*pointer, mousePlace(event.button.x, event.button.y));
            break;
        case SDL_MOUSEWHEEL:
            Input::scroll += {event.wheel.preciseX, event.wheel.preciseY};
            break;
        case SDL_FINGERDOWN:
            DropMouseAt(fingerPlace());
            Input::PressPointer(m_fingers.Find(event.tfinger.fingerId), fingerPlace());
            break;
        case SDL_FINGERMOTION:
            Input::MovePointer(m_fingers.Find(event.tfinger.fingerId), fingerPlace());
            break;
        case SDL_FINGERUP:
            Input::ReleasePointer(m_fingers.Lift(event.tfinger.fingerId), fingerPlace());
            break;
        default:
            break;
        }
        m_wasComposing |= !Input::composition.empty(); // a word may begin and end within this frame
    }
}

} // namespace zolt::host
