#pragma once

struct SDL_Window;

namespace zolt::host {

/// Whether the Wayland compositor that shows the window has ended, as after a logout. SDL 3 may then crash,
/// or never return, when it reads events or shows a frame.
bool HasLostDisplay(SDL_Window* window);

} // namespace zolt::host
