#include "host/system/Input.h"

#include "host/Host.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

TEST(Input, KeysArePressedAndReleasedForOneFrame)
{
    static constexpr Key key{'f'};
    const auto state = [] {
        return std::vector{Input::IsHeld(key), Input::IsPressed(key), Input::IsReleased(key)};
    };
    Input::PressKey(key);
    Input::PressKey(key); // the keyboard repeats it
    EXPECT_EQ(state(), (std::vector{true, true, false}));
    Host::Step(0.1);
    Input::PressKey(key);
    EXPECT_EQ(state(), (std::vector{true, false, false}));
    Host::SetFocus(false);
    EXPECT_EQ(state(), (std::vector{false, false, true}));
    Host::Step(0.1);
    EXPECT_EQ(state(), (std::vector{false, false, false}));
}

TEST(Input, FingersGoWhenTheyAreLiftedAndTheMouseStays)
{
    Input::MovePointer(Input::kMouse, {1, 1});
    Input::PressPointer(Input::kSecondaryMouse, {1, 1});
    Input::PressPointer(0, {5, 5});
    Input::MovePointer(Input::kMouse, {2, 2});
    ASSERT_EQ(Input::Pointers().size(), 3u);
    EXPECT_FALSE(Input::FindPointer(Input::kMouse)->isHeld);
    EXPECT_EQ(Input::FindPointer(Input::kSecondaryMouse)->position, (Vector2{2, 2}));
    EXPECT_EQ(Input::FindPointer(Input::kSecondaryMouse)->button, PointerButton::Secondary);

    Input::ReleasePointer(0, {6, 6}); // within the frame of its press
    EXPECT_TRUE(Input::FindPointer(0)->isPressed && Input::FindPointer(0)->isReleased);
    Input::ReleasePointer(Input::kSecondaryMouse, {6, 6});
    Input::EndFrame();
    Input::MovePointer(0, {7, 7});
    ASSERT_EQ(Input::Pointers().size(), 1u);
    EXPECT_EQ(Input::Pointers()[0].id, Input::kMouse);
    Input::ReleaseAll();
    EXPECT_TRUE(Input::Pointers().empty());
}

} // namespace
} // namespace zolt::host
