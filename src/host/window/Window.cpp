#include "host/window/Window.h"

#include "base/Error.h"
#include "base/text/Format.h"
#include "host/Host.h"
#include "host/art/Picture.h"
#include "host/system/Device.h"
#include "host/window/DisplayLink.h"
#include "host/window/DriverLeaks.h"
#include "host/window/EventReader.h"
#include "host/window/FramePacer.h"
#include "host/window/GamepadReader.h"
#include "host/window/Painter.h"

#include <GLES2/gl2ext.h>
#include <SDL.h>

#include <algorithm>

namespace zolt::host {

namespace {

[[noreturn]] void Fail(const char* what) { throw Error(Format("{0}: {1}", what, SDL_GetError())); }

using SystemWindow = std::unique_ptr<SDL_Window, void (*)(SDL_Window*)>;
using DrawContext = std::unique_ptr<void, void (*)(SDL_GLContext)>;

SystemWindow OpenWindow(const Window::Settings& settings)
{
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    constexpr uint32_t kFlags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    constexpr int kTitleBar = 40; // roughly; desktops differ. It pushes a centred window down
    SDL_Rect room{};
    SDL_GetDisplayUsableBounds(0, &room);
    const bool fits =
        settings.isHidden || (settings.width <= room.w && settings.height + 2 * kTitleBar <= room.h);
    const int left = fits ? SDL_WINDOWPOS_CENTERED : room.x;
    const int top = fits ? SDL_WINDOWPOS_CENTERED : room.y; // where its title bar is seen once it is restored
    SystemWindow window(SDL_CreateWindow(settings.title, left, top, settings.width, settings.height,
                                         fits ? kFlags : kFlags | SDL_WINDOW_MAXIMIZED),
                        SDL_DestroyWindow);
    if (!window) Fail("no window");
    return window;
}

DrawContext MakeContext(SDL_Window* window)
{
    DrawContext context(SDL_GL_CreateContext(window), SDL_GL_DeleteContext);
    if (!context) Fail("no OpenGL ES 3");
    // SDL 3.4.2 asks for a window that makes all colours paler.
    if (SDL_GL_ExtensionSupported("GL_EXT_sRGB_write_control")) glDisable(GL_FRAMEBUFFER_SRGB_EXT);
    return context;
}

} // namespace

/// What a window consists of, in the order of creation.
struct Window::System
{
    struct Session
    {
        explicit Session(bool isHidden)
        {
            if (isHidden) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
            SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");                 // no mouse events for fingers
            SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"); // the desktop keeps its effects
            SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");          // long compositions come whole
            if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("no display");
            const std::string_view driver = SDL_GetCurrentVideoDriver();
            if (isHidden || (driver != "offscreen" && driver != "dummy")) return;
            SDL_QuitSubSystem(SDL_INIT_VIDEO);
            throw Error("no display for a window");
        }
        ~Session() { SDL_QuitSubSystem(SDL_INIT_VIDEO); }
    };

    explicit System(const Settings& settings)
        : session(settings.isHidden), window(OpenWindow(settings)), context(MakeContext(window.get()))
    {
    }

    bool IsUsed() const { return SDL_GetWindowFlags(window.get()) & SDL_WINDOW_INPUT_FOCUS; }

    /// Only a window that is in use keeps the screen awake, unless the user's settings forbid even that.
    void KeepAwake() const
    {
        const bool maySleep = SDL_GetHintBoolean(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, SDL_FALSE);
        IsUsed() && !maySleep ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
    }

    /// Frames wait for the display only while the window has the focus: the display may keep a hidden one
    /// waiting. A software renderer has no time to wait, and SDL 3 would go on with it for ever if the
    /// Wayland session ended meanwhile.
    void KeepPace()
    {
        SDL_DisplayMode display{};
        SDL_GetCurrentDisplayMode(std::max(SDL_GetWindowDisplayIndex(window.get()), 0), &display);
        const bool waits = IsUsed() && !painter.IsSoftware();
        const int wanted = waits ? SwapInterval(display.refresh_rate, Host::FramesPerSecond()) : 0;
        if (std::exchange(swapInterval, wanted) != wanted) SDL_GL_SetSwapInterval(wanted);
    }

    Session session;
    SystemWindow window;
    DrawContext context;
    Painter painter;
    int swapInterval = -1; // none was set yet
    EventReader events;
    GamepadReader gamepad;
};

Window::Window(const Settings& settings) : showsFrames(!settings.isHidden)
{
    const DriverLeaks ignored{};
    try {
        m_system = std::make_unique<System>(settings);
    } catch (const Error&) {
        SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1"); // some remote desktops have no GLX
        m_system = std::make_unique<System>(settings);
    }
    SDL_GL_GetDrawableSize(m_system->window.get(), &thisDevice.screenWidth, &thisDevice.screenHeight);
    float& density = thisDevice.dotsPerInch;
    SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(m_system->window.get()), &density, nullptr, nullptr);
    if (density > 1000) density = 0; // many televisions claim to be 16 mm wide
    Host::OnStage(Host::Stage::Input, bind<&Window::TakeEvents>(this));
    Host::OnStage(Host::Stage::Draw, bind<&Window::EndFrame>(this));
    readScreen = [this] {
        if (m_hasUnpaintedFrame) Show();
        return m_system->painter.ReadScreen();
    };
    uploadTexture = [this](const std::shared_ptr<const Texture>& texture) {
        const DriverLeaks leaks{};
        m_system->painter.Upload(texture);
    };
}

Window::~Window()
{
    readScreen = nullptr;
    uploadTexture = nullptr;
}

void Window::EndFrame()
{
    if (showsFrames && !(SDL_GetWindowFlags(m_system->window.get()) & SDL_WINDOW_MINIMIZED)) return Show();
    const DriverLeaks ignored{};
    m_hasUnpaintedFrame = true;
    if (!FrameDraws::Pictures().empty()) m_system->painter.FillTextures();
}

void Window::Show()
{
    const DriverLeaks ignored{};
    m_hasUnpaintedFrame = false;
    int width = 0;
    int height = 0;
    SDL_GL_GetDrawableSize(m_system->window.get(), &width, &height);
    m_system->painter.Paint(width, height);
    if (HasLostDisplay(m_system->window.get())) return Host::Quit();
    m_system->KeepPace();
    SDL_GL_SwapWindow(m_system->window.get());
}

void Window::TakeEvents()
{
    if (HasLostDisplay(m_system->window.get())) return Host::Quit();
    m_system->events.Read(m_system->window.get());
    m_system->gamepad.Update();
    m_system->KeepAwake();
}

} // namespace zolt::host
