#include "host/window/GamepadReader.h"

#include "host/system/Gamepad.h"

#include <utility>

namespace zolt::host {

GamepadReader::~GamepadReader()
{
    m_controller.reset();
    if (m_hasControllers) SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

void GamepadReader::Update()
{
    Gamepad& gamepad = Gamepad::Instance();
    gamepad.hasKeyboard = true;
    gamepad.deviceStick.reset();
    if (m_controller && !(gamepad.isOn && SDL_GameControllerGetAttached(m_controller.get())))
        m_controller.reset();
    if (gamepad.isOn && !m_controller) Connect();
    if (!m_controller) return;
    const auto axis = [this](SDL_GameControllerAxis which) {
        return static_cast<float>(SDL_GameControllerGetAxis(m_controller.get(), which)) /
               -SDL_JOYSTICK_AXIS_MIN;
    };
    gamepad.deviceStick = {axis(SDL_CONTROLLER_AXIS_LEFTX), -axis(SDL_CONTROLLER_AXIS_LEFTY)};
}

void GamepadReader::Connect()
{
    if (!std::exchange(m_hasStarted, true))
        m_hasControllers = SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) == 0;
    for (int i = 0; m_hasControllers && i < SDL_NumJoysticks() && !m_controller; ++i)
        if (SDL_IsGameController(i)) m_controller.reset(SDL_GameControllerOpen(i));
}

} // namespace zolt::host
