#include "host/window/GamepadReader.h"

#include "host/system/Gamepad.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

/// Its stick is pushed up until it is tilted.
class VirtualPad
{
public:
    VirtualPad() { Tilt(SDL_JOYSTICK_AXIS_MIN); }
    ~VirtualPad()
    {
        SDL_JoystickClose(m_joystick);
        SDL_JoystickDetachVirtual(m_device);
    }
    VirtualPad(const VirtualPad&) = delete;

    void Tilt(int16_t y)
    {
        SDL_JoystickSetVirtualAxis(m_joystick, SDL_CONTROLLER_AXIS_LEFTY, y);
        SDL_JoystickUpdate();
    }

private:
    int m_device = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                             SDL_CONTROLLER_BUTTON_MAX, 0);
    SDL_Joystick* m_joystick = SDL_JoystickOpen(m_device);
};

TEST(GamepadReader, FollowsAGamepadThatComesAndGoes)
{
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER), 0);
    {
        GamepadReader reader;
        Gamepad& gamepad = Gamepad::Instance();
        gamepad.isOn = true;
        const VirtualPad keyboard; // counts as a gamepad, and always reports a pushed stick
        reader.Update();
        {
            VirtualPad pad;
            reader.Update();
            EXPECT_FALSE(gamepad.deviceStick) << "nobody has touched it yet";
            pad.Tilt(0);
            reader.Update();
            pad.Tilt(SDL_JOYSTICK_AXIS_MIN);
            reader.Update();
            ASSERT_TRUE(gamepad.deviceStick);
            EXPECT_EQ(gamepad.LeftStick(), (Vector2{0, 1}));
        }
        reader.Update();
        EXPECT_FALSE(gamepad.deviceStick);
    }
    SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

} // namespace
} // namespace zolt::host
