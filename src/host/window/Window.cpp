#include "host/window/Window.h"

#include "base/Error.h"
#include "base/math/Numbers.h"
#include "base/text/Format.h"
#include "host/Host.h"
#include "host/art/Picture.h"
#include "host/system/Device.h"
#include "host/system/Input.h"
#include "host/window/DriverLeaks.h"
#include "host/window/FramePacer.h"
#include "host/window/GamepadReader.h"
#include "host/window/Painter.h"

#include <SDL.h>

#include <algorithm>
#include <optional>
#include <vector>

namespace zolt::host {

namespace {

[[noreturn]] void Fail(const char* what) { throw Error(Format("{0}: {1}", what, SDL_GetError())); }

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
    if (code > 0 && code < 128) return static_cast<Key>(code); // both count by the characters
    return std::nullopt;
}

/// Nothing for the buttons at the mouse's side.
std::optional<int> PointerOf(uint8_t button)
{
    if (button == SDL_BUTTON_LEFT) return Input::kMouse;
    if (button == SDL_BUTTON_RIGHT) return Input::kSecondaryMouse;
    if (button == SDL_BUTTON_MIDDLE) return Input::kMiddleMouse;
    return std::nullopt;
}

/// Counts the fingers that touch the screen from 0; the system has numbers of its own for them.
class Fingers
{
public:
    int Find(SDL_FingerID finger)
    {
        auto place = std::find(m_touching.begin(), m_touching.end(), finger);
        if (place == m_touching.end()) place = std::find(m_touching.begin(), m_touching.end(), std::nullopt);
        if (place == m_touching.end()) place = m_touching.emplace(place);
        *place = finger;
        return static_cast<int>(place - m_touching.begin());
    }
    int Lift(SDL_FingerID finger)
    {
        const int place = Find(finger);
        m_touching[static_cast<size_t>(place)] = std::nullopt;
        return place;
    }

private:
    std::vector<std::optional<SDL_FingerID>> m_touching;
};

/// From the window's points, counted from the top, to the pixels of the screen.
Vector2 PlaceOf(SDL_Window* window, float x, float y)
{
    int width = 1;
    int height = 1;
    SDL_GetWindowSize(window, &width, &height);
    return {x * static_cast<float>(thisDevice.screenWidth) / static_cast<float>(width),
            (1 - y / static_cast<float>(height)) * static_cast<float>(thisDevice.screenHeight)};
}

/// Tells the system whether, and where, the player types.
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

void PasteOn(const SDL_Keysym& key)
{
    const bool writesLatin = key.sym < 128; // else shortcuts go by the key's place
    const bool isV = writesLatin ? key.sym == SDLK_v : key.scancode == SDL_SCANCODE_V;
    if (!Input::isTyping || !isV || !(key.mod & (KMOD_CTRL | KMOD_GUI))) return;
    const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
    if (text) Input::Paste(text.get());
}

} // namespace

/// What the library and the graphics processor keep for a window, in the order in which it is made.
struct Window::System
{
    struct Session
    {
        explicit Session(bool isHidden)
        {
            if (isHidden) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
            SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");                 // fingers are not mice as well
            SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"); // the desktop stays as it is
            if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("no display");
            const std::string_view driver = SDL_GetCurrentVideoDriver();
            if (isHidden || (driver != "offscreen" && driver != "dummy")) return;
            SDL_QuitSubSystem(SDL_INIT_VIDEO);
            throw Error("no display for a window");
        }
        ~Session() { SDL_QuitSubSystem(SDL_INIT_VIDEO); }
    };

    explicit System(const Settings& settings) : session(settings.isHidden)
    {
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
        constexpr uint32_t kFlags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
        window.reset(SDL_CreateWindow(settings.title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                      settings.width, settings.height, kFlags));
        if (!window) Fail("no window");
        context.reset(SDL_GL_CreateContext(window.get()));
        if (!context) Fail("no OpenGL ES 3");
        painter.emplace();
    }

    /// Frames wait for the display only in the window that the player uses: it may keep a hidden one waiting.
    void KeepPace()
    {
        SDL_DisplayMode display{};
        SDL_GetCurrentDisplayMode(std::max(SDL_GetWindowDisplayIndex(window.get()), 0), &display);
        const bool isUsed = SDL_GetWindowFlags(window.get()) & SDL_WINDOW_INPUT_FOCUS;
        const int wanted = isUsed ? SwapInterval(display.refresh_rate, Host::FramesPerSecond()) : 0;
        if (std::exchange(swapInterval, wanted) != wanted) SDL_GL_SetSwapInterval(wanted);
    }

    Session session;
    std::unique_ptr<SDL_Window, void (*)(SDL_Window*)> window{nullptr, SDL_DestroyWindow};
    std::unique_ptr<void, void (*)(SDL_GLContext)> context{nullptr, SDL_GL_DeleteContext};
    std::optional<Painter> painter;
    int swapInterval = -1; // none was set yet
    Fingers fingers;
    GamepadReader gamepad;
};

Window::Window(const Settings& settings) : showsFrames(!settings.isHidden)
{
    const DriverLeaks ignored{};
    m_system = std::make_unique<System>(settings);
    SDL_GL_GetDrawableSize(m_system->window.get(), &thisDevice.screenWidth, &thisDevice.screenHeight);
    SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(m_system->window.get()), &thisDevice.dotsPerInch, nullptr,
                      nullptr);
    Host::OnStage(Host::Stage::Input, bind<&Window::TakeEvents>(this));
    Host::OnStage(Host::Stage::Draw, bind<&Window::EndFrame>(this));
    readScreen = [this] {
        if (m_hasUnpaintedFrame) Show();
        return m_system->painter->ReadScreen();
    };
}

Window::~Window() { readScreen = nullptr; }

void Window::EndFrame()
{
    if (showsFrames && !(SDL_GetWindowFlags(m_system->window.get()) & SDL_WINDOW_MINIMIZED)) return Show();
    const DriverLeaks ignored{};
    m_hasUnpaintedFrame = true;
    if (!FrameDraws::Pictures().empty()) m_system->painter->FillTextures();
}

void Window::Show()
{
    const DriverLeaks ignored{};
    m_hasUnpaintedFrame = false;
    int width = 0;
    int height = 0;
    SDL_GL_GetDrawableSize(m_system->window.get(), &width, &height);
    m_system->painter->Paint(width, height);
    m_system->KeepPace();
    SDL_GL_SwapWindow(m_system->window.get());
}

void Window::TakeEvents()
{
    SDL_Window* window = m_system->window.get();
    FollowTyping(window);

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
            PasteOn(event.key.keysym);
            if (const auto key = KeyOf(event.key.keysym); key && !event.key.repeat) Input::PressKey(*key);
            break;
        case SDL_KEYUP:
            if (const auto key = KeyOf(event.key.keysym)) Input::ReleaseKey(*key);
            break;
        case SDL_TEXTINPUT:
            Input::typed += event.text.text;
            Input::composition.clear();
            break;
        case SDL_TEXTEDITING:
            Input::composition = event.edit.text;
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
            Input::PressPointer(m_system->fingers.Find(event.tfinger.fingerId), fingerPlace());
            break;
        case SDL_FINGERMOTION:
            Input::MovePointer(m_system->fingers.Find(event.tfinger.fingerId), fingerPlace());
            break;
        case SDL_FINGERUP:
            Input::ReleasePointer(m_system->fingers.Lift(event.tfinger.fingerId), fingerPlace());
            break;
        default:
            break;
        }
    }
    m_system->gamepad.Update();
}

} // namespace zolt::host
