#include "host/system/Gamepad.h"

#include "host/system/Input.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

TEST(Gamepad, KeysStandInForTheStickUnlessTheyTypeOrItIsPushed)
{
    Gamepad& gamepad = Gamepad::Instance();
    gamepad.isOn = gamepad.hasKeyboard = true;
    Input::PressKey(Key{'w'});
    Input::PressKey(Key::Left);
    EXPECT_EQ(gamepad.LeftStick(), Normalized(Vector2{-1, 1}));
    Input::isTyping = true;
    EXPECT_EQ(gamepad.LeftStick(), Vector2());
    Input::isTyping = false;
    gamepad.deviceStick = {0.05f, -0.1f};
    EXPECT_EQ(gamepad.LeftStick(), Normalized(Vector2{-1, 1}));
    gamepad.deviceStick = {0.5f, 0};
    EXPECT_EQ(gamepad.LeftStick(), (Vector2{0.5f, 0}));
    Input::ReleaseAll();
    gamepad.deviceStick = {0.05f, -0.1f};
    EXPECT_EQ(gamepad.LeftStick(), Vector2());
    Input::EndFrame();
}

} // namespace
} // namespace zolt::host
