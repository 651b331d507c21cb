#pragma once

#include <SDL.h>

#include <memory>
#include <vector>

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
    using Controller = std::unique_ptr<SDL_GameController, void (*)(SDL_GameController*)>;
    struct Pad
    {
        Controller controller;
        // Many gamepads report a corner until they are first touched, and some keyboards that count as
        // gamepads always do.
        bool hasRested = false;
    };

    void Connect();

    bool m_hasStarted = false;
    bool m_hasControllers = false; // the system supports them
    std::vector<Pad> m_pads;
};

} // namespace zolt::host
