#include "host/window/GamepadReader.h"

#include "host/system/Gamepad.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

TEST(GamepadReader, FollowsAGamepadThatComesAndGoes)
{
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER), 0);
    {
        GamepadReader reader;
        Gamepad& gamepad = Gamepad::Instance();
        gamepad.isOn = true;
        reader.Update();
        EXPECT_FALSE(gamepad.deviceStick);

        const int device = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER,
                                                     SDL_CONTROLLER_AXIS_MAX, SDL_CONTROLLER_BUTTON_MAX, 0);
        ASSERT_GE(device, 0) << SDL_GetError();
        SDL_Joystick* joystick = SDL_JoystickOpen(device);
        const auto tilt = [&](int16_t y) {
            SDL_JoystickSetVirtualAxis(joystick, SDL_CONTROLLER_AXIS_LEFTY, y);
            SDL_JoystickUpdate();
            reader.Update();
        };
        tilt(SDL_JOYSTICK_AXIS_MIN);
        EXPECT_FALSE(gamepad.deviceStick) << "nobody has touched it yet";
        tilt(0);
        tilt(SDL_JOYSTICK_AXIS_MIN);
        ASSERT_TRUE(gamepad.deviceStick);
        EXPECT_EQ(gamepad.LeftStick(), (Vector2{0, 1}));

        SDL_JoystickClose(joystick);
        SDL_JoystickDetachVirtual(device);
        reader.Update();
        EXPECT_FALSE(gamepad.deviceStick);
    }
    SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

} // namespace
} // namespace zolt::host
