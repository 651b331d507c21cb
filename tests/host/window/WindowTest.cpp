#include "host/window/Window.h"
#include "host/Host.h"
#include "host/system/Device.h"
#include "host/system/Input.h"
#include "host/window/DriverLeaks.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <cstring>
#include <deque>

/// What the window reads before the system's events. The SDL of newer systems takes no texts from programs.
static std::deque<SDL_Event> upcoming;

int SDL_PollEvent(SDL_Event* event)
{
    if (upcoming.empty()) return SDL_WaitEventTimeout(event, 0);
    *event = upcoming.front();
    upcoming.pop_front();
    return 1;
}

namespace zolt::host {
namespace {

struct WindowTest : testing::Test
{
    ~WindowTest() override
    {
        Input::ReleaseAll();
        Input::isTyping = false;
        Input::EndFrame();
        thisDevice = {};
    }

    /// What a component sees in the next frame, when the events have come.
    template<class Look>
    void After(std::deque<SDL_Event> events, Look look)
    {
        upcoming = std::move(events);
        Host::OnStage(Host::Stage::Layout, Handler<>([look, isNew = true]() mutable {
                          if (std::exchange(isNew, false)) look();
                      }));
        Host::Step(0.03);
    }

    static SDL_Event Mouse(uint32_t type, int x, int y)
    {
        SDL_Event event{};
        event.type = type;
        event.button.button = SDL_BUTTON_LEFT;
        (type == SDL_MOUSEMOTION ? event.motion.x : event.button.x) = x;
        (type == SDL_MOUSEMOTION ? event.motion.y : event.button.y) = y;
        return event;
    }
    static SDL_Event Finger(uint32_t type, SDL_FingerID finger, float x, float y)
    {
        SDL_Event event{};
        event.type = type;
        event.tfinger.fingerId = finger;
        event.tfinger.x = x;
        event.tfinger.y = y;
        return event;
    }
    static SDL_Event KeyDown(SDL_Keycode key, SDL_Scancode place = SDL_SCANCODE_UNKNOWN)
    {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym.sym = key;
        event.key.keysym.scancode = place;
        return event;
    }

    static SDL_Event Composed(const char* word)
    {
        SDL_Event event{};
        event.type = SDL_TEXTEDITING;
        std::strcpy(event.edit.text, word);
        return event;
    }

    const DriverLeaks ignored{};
    Window window{{.title = "", .width = 200, .height = 100, .isHidden = true}};
};

TEST_F(WindowTest, PointersCountFromTheLowerLeftCorner)
{
    EXPECT_EQ(thisDevice.screenWidth, 200);
    After({Mouse(SDL_MOUSEMOTION, 50, 10), Mouse(SDL_MOUSEBUTTONDOWN, 50, 10)}, [] {
        const Pointer* mouse = Input::FindPointer(Input::kMouse);
        ASSERT_TRUE(mouse && mouse->isPressed);
        EXPECT_EQ(mouse->position, (Vector2{50, 90}));
    });
    SDL_Event sideButton = Mouse(SDL_MOUSEBUTTONDOWN, 50, 10);
    sideButton.button.button = SDL_BUTTON_X1;
    After({Mouse(SDL_MOUSEBUTTONUP, 50, 10), sideButton},
          [] { EXPECT_FALSE(Input::FindPointer(Input::kMouse)->isHeld); });
    After({Finger(SDL_FINGERDOWN, 7000, 0.5f, 0.25f), Finger(SDL_FINGERDOWN, 7001, 0, 0),
           Finger(SDL_FINGERUP, 7000, 0.5f, 0.25f), Finger(SDL_FINGERDOWN, 7002, 1, 1)},
          [] {
              ASSERT_TRUE(Input::FindPointer(0) && Input::FindPointer(1));
              EXPECT_EQ(Input::FindPointer(0)->position,
                        (Vector2{200, 0})); // the next finger takes its place
              EXPECT_EQ(Input::FindPointer(1)->position, (Vector2{0, 100}));
          });
}

TEST_F(WindowTest, AFingerIsNoMouseAndEndsAloneWhenTheSystemForgetsIt)
{
    After({KeyDown(SDLK_LEFT), Mouse(SDL_MOUSEBUTTONDOWN, 0, 0), Finger(SDL_FINGERDOWN, 7000, 0, 0)},
          [] { EXPECT_TRUE(Input::FindPointer(0) && !Input::FindPointer(Input::kMouse)); });
    After({}, [] { EXPECT_TRUE(!Input::FindPointer(0) && Input::IsHeld(Key::Left)); });
    After({Mouse(SDL_MOUSEBUTTONDOWN, 0, 0)}, [] { EXPECT_TRUE(Input::FindPointer(Input::kMouse)); });
    After({Finger(SDL_FINGERDOWN, 7000, 0.002f, 0.003f)}, // the mouse's place is rounded
          [] { EXPECT_FALSE(Input::FindPointer(Input::kMouse)); });
}

TEST_F(WindowTest, KeysFocusAndTheEnd)
{
    SDL_Event focus{};
    focus.type = SDL_WINDOWEVENT;
    focus.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
    After({KeyDown(SDLK_LEFT), KeyDown(SDLK_f)},
          [] { EXPECT_TRUE(Input::IsHeld(Key::Left) && Input::IsPressed(Key{'f'})); });
    After({focus}, [] { EXPECT_FALSE(Input::IsHeld(Key::Left)); });
    constexpr SDL_Keycode kRussianTse = 0x446;
    After({KeyDown(kRussianTse, SDL_SCANCODE_W), KeyDown(SDLK_q, SDL_SCANCODE_A)},
          [] { EXPECT_TRUE(Input::IsHeld(Key{'w'}) && Input::IsHeld(Key{'a'})); });
    SDL_Event quit{};
    quit.type = SDL_QUIT;
    After({quit}, [] { EXPECT_TRUE(Host::IsQuitting()); });
}

TEST_F(WindowTest, AKeyWhoseReleaseAnInputMethodKeepsIsReleasedAfterTheWord)
{
    const auto hold = [] { // as a keyboard does; an event alone doesn't change this state
        const_cast<uint8_t*>(SDL_GetKeyboardState(nullptr))[SDL_SCANCODE_BACKSPACE] = SDL_PRESSED;
        return KeyDown(SDLK_BACKSPACE);
    };
    Input::isTyping = true;
    After({hold(), Composed("ni"), Composed("")}, [] { EXPECT_TRUE(Input::IsHeld(Key::Backspace)); });
    After({}, [] { EXPECT_FALSE(Input::IsHeld(Key::Backspace)); });
    After({hold(), Composed("ni")}, [] { EXPECT_TRUE(Input::IsHeld(Key::Backspace)); });
    After({}, [] { EXPECT_FALSE(Input::IsHeld(Key::Backspace)); });
}

TEST_F(WindowTest, ControlWithALetterPastesInEveryLayoutAndTypesNothing)
{
    const auto typeWith = [&](SDL_Keymod modifiers, std::string_view typed) {
        constexpr SDL_Keycode kRussianEm = 0x43c;
        SDL_Event key = KeyDown(kRussianEm, SDL_SCANCODE_V);
        key.key.keysym.mod = static_cast<uint16_t>(modifiers);
        SDL_Event letter{};
        letter.type = SDL_TEXTINPUT;
        std::strcpy(letter.text.text, "м");
        After({key, letter}, [&] { EXPECT_EQ(Input::typed, typed) << modifiers; });
    };
    Input::isTyping = true;
    SDL_SetClipboardText("Ash");
    typeWith(KMOD_NONE, "м");
    typeWith(KMOD_LCTRL, "Ash");
}

} // namespace
} // namespace zolt::host
