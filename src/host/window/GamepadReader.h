#pragma once

#include <SDL.h>

#include <memory>

namespace zolt::host {

/// Updates the Gamepad from the system's game controllers.
class GamepadReader
{
public:
    GamepadReader() = default;
    ~GamepadReader();
    GamepadReader(const GamepadReader&) = delete;

    /// Called once a frame, after the system's events were read.
    void Update();

private:
    void Connect();

    bool m_hasStarted = false;
    bool m_hasControllers = false; // the system supports them
    std::unique_ptr<SDL_GameController, void (*)(SDL_GameController*)> m_controller{nullptr,
                                                                                    SDL_GameControllerClose};
};

} // namespace zolt::host
