#include "host/window/GamepadReader.h"

#include "host/system/Gamepad.h"

#include <utility>

namespace zolt::host {

GamepadReader::~GamepadReader()
{
    m_pads.clear();
    if (m_hasControllers) SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

void GamepadReader::Update()
{
    Gamepad& gamepad = Gamepad::Instance();
    gamepad.hasKeyboard = true;
    gamepad.deviceStick.reset();
    if (!gamepad.isOn) return m_pads.clear();
    std::erase_if(m_pads,
                  [](const Pad& pad) { return !SDL_GameControllerGetAttached(pad.controller.get()); });
    Connect();
    for (Pad& pad : m_pads) {
        const auto axis = [&](SDL_GameControllerAxis which) {
            return static_cast<float>(SDL_GameControllerGetAxis(pad.controller.get(), which)) /
                   -SDL_JOYSTICK_AXIS_MIN;
        };
        const Vector2 stick{axis(SDL_CONTROLLER_AXIS_LEFTX), -axis(SDL_CONTROLLER_AXIS_LEFTY)};
        pad.hasRested = pad.hasRested || Length(stick) < 0.5f;
        if (pad.hasRested && Length(stick) >= Length(gamepad.deviceStick.value_or(Vector2())))
            gamepad.deviceStick = stick;
    }
}

void GamepadReader::Connect()
{
    if (!std::exchange(m_hasStarted, true))
        m_hasControllers = SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) == 0;
    for (int i = 0; m_hasControllers && i < SDL_NumJoysticks(); ++i) {
        if (SDL_GameControllerFromInstanceID(SDL_JoystickGetDeviceInstanceID(i))) continue;
        if (Controller controller{SDL_GameControllerOpen(i), SDL_GameControllerClose})
            m_pads.push_back({std::move(controller)});
    }
}

} // namespace zolt::host
