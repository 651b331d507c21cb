#include "host/window/DisplayLink.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <poll.h>

namespace zolt::host {

bool HasLostDisplay(SDL_Window* window)
{
    SDL_SysWMinfo info{};
    SDL_VERSION(&info.version);
    if (!SDL_GetWindowWMInfo(window, &info) || info.subsystem != SDL_SYSWM_WAYLAND) return false;
    static void* const library = SDL_LoadObject("libwayland-client.so.0"); // which SDL has loaded
    static const auto getSocket =
        reinterpret_cast<int (*)(wl_display*)>(SDL_LoadFunction(library, "wl_display_get_fd"));
    if (!getSocket) return false;
    pollfd link{.fd = getSocket(info.info.wl.display), .events = 0, .revents = 0};
    return poll(&link, 1, 0) > 0; // without events to wait for, it reports only the end of the link
}

} // namespace zolt::host
