#pragma once

#include <SDL.h>

#include <memory>

namespace zolt::host {

/// Feeds the Gamepad from the system's game controllers.
class GamepadReader
{
public:
    GamepadReader() = default;
    ~GamepadReader();
    GamepadReader(const GamepadReader&) = delete;

    /// Once a frame, after the system's events were taken.
    void Update();

private:
    void Connect();

    bool m_hasStarted = false;
    bool m_hasControllers = false; // the system's part for them is running
    std::unique_ptr<SDL_GameController, void (*)(SDL_GameController*)> m_controller{nullptr,
                                                                                    SDL_GameControllerClose};
};

} // namespace zolt::host
