#include "devtools/tour/Monkey.h"

#include "base/flow/Clock.h"
#include "base/math/Numbers.h"
#include "devtools/tour/Sight.h"
#include "feed/link/NetMgr.h"
#include "host/Host.h"
#include "host/system/Device.h"
#include "host/system/Input.h"

#include <algorithm>

namespace zolt {

using host::Input;
using host::Key;

namespace {

constexpr int kPointers[] = {0, 0, 0, 1, 1, 2, Input::kMouse, Input::kSecondaryMouse};

void SetScreenSize(Vector2 size)
{
    host::thisDevice.screenWidth = toInt(size.x);
    host::thisDevice.screenHeight = toInt(size.y);
}

const host::Pointer* Held(int id)
{
    const host::Pointer* pointer = Input::FindPointer(id);
    return pointer && pointer->isHeld ? pointer : nullptr;
}

} // namespace

void Monkey::Act()
{
    struct Habit
    {
        size_t framesBetween; // the average number of frames between two such actions
        void (Monkey::*act)();
    };
    constexpr Habit kHabits[] = {
        {1, &Monkey::UseFinger},   {3, &Monkey::MoveFinger},   {8, &Monkey::UseKey},
        {200, &Monkey::PressBack}, {20, &Monkey::Type},        {60, &Monkey::Scroll},
        {400, &Monkey::Pause},     {200, &Monkey::Focus},      {200, &Monkey::Resize},
        {400, &Monkey::LoseLink},  {2000, &Monkey::LackMemory}};
    for (const Habit& habit : kHabits)
        if (Below(habit.framesBetween) == 0) (this->*habit.act)();
}

void Monkey::CalmDown(Vector2 screenSize)
{
    Input::ReleaseAll();
    host::Host::SetPaused(false);
    host::Host::SetFocus(true);
    SetScreenSize(screenSize);
}

Vector2 Monkey::ScreenSize()
{
    return {static_cast<float>(host::thisDevice.screenWidth),
            static_cast<float>(host::thisDevice.screenHeight)};
}

Vector2 Monkey::NextTouchPoint()
{
    std::vector<Vector2> points = sight::TouchPoints();
    if (points.empty()) return AnyPoint();
    std::ranges::shuffle(points, m_random);
    const auto tries = [&](Vector2 point) -> int& { return m_tries[{toInt(point.x), toInt(point.y)}]; };
    const Vector2 point = Below(4) == 0 ? points.front() : *std::ranges::min_element(points, {}, tries);
    ++tries(point);
    return point;
}

void Monkey::UseFinger()
{
    const int id = kPointers[Below(std::size(kPointers))];
    if (const host::Pointer* pointer = Held(id)) return Input::ReleasePointer(id, pointer->position);
    Input::PressPointer(id, Below(4) == 0 ? AnyPoint() : NextTouchPoint());
}

void Monkey::MoveFinger()
{
    constexpr float kFarthest = 200;
    const int id = kPointers[Below(std::size(kPointers))];
    const Vector2 way{Between(-kFarthest, kFarthest), Between(-kFarthest, kFarthest)};
    if (const host::Pointer* pointer = Held(id)) Input::MovePointer(id, pointer->position + way);
}

void Monkey::UseKey()
{
    constexpr Key kSpecial[] = {Key::Return, Key::Backspace, Key::Tab, Key::Up,        Key::Down,  Key::Left,
                                Key::Right,  Key::Home,      Key::End, Key::LeftShift, Key::Delete};
    const Key key =
        Below(3) == 0 ? kSpecial[Below(std::size(kSpecial))] : Key{'a' + static_cast<int>(Below(26))};
    Input::IsHeld(key) ? Input::ReleaseKey(key) : Input::PressKey(key);
}

/// Presses the back key, but not twice in a row, which would quit the client.
void Monkey::PressBack()
{
    constexpr double kSecondsBetween = 5;
    if (Clock::realtime < m_lastBack + kSecondsBetween) return;
    m_lastBack = Clock::realtime;
    Input::PressKey(Key::Escape);
    Input::ReleaseKey(Key::Escape);
}

void Monkey::Type()
{
    constexpr std::string_view kTexts[] = {"hello ", "你好", "<size=900>", "</color>",
                                           "[0#1]",  "{0}",  "%s",         "😀"};
    Input::Paste(kTexts[Below(std::size(kTexts))]);
}

void Monkey::Scroll() { Input::scroll = {0, Between(-5, 5)}; }

void Monkey::Pause()
{
    host::Host::SetPaused(true);
    host::Host::SetPaused(false);
}

void Monkey::Focus() { host::Host::SetFocus(Below(3) != 0); }

void Monkey::Resize()
{
    constexpr Vector2 kSizes[] = {{1280, 720}, {1920, 1080}, {2340, 1080},
                                  {1024, 768}, {720, 1280},  {64, 36}};
    SetScreenSize(kSizes[Below(std::size(kSizes))]);
}

void Monkey::LoseLink()
{
    const auto link = Below(4) == 0 ? NET_TOWNSERVER : NET_RACESERVER;
    NetMgr& net = NetMgr::Instance();
    if (link == NET_RACESERVER && !net.IsRSConnected(GNET_SOCK_NULL)) return;
    net.Disconnect(link);
    net.OnNetDisconnected(link, GNET_SOCK_NULL);
}

void Monkey::LackMemory() { host::Host::SetLowMemory(); }

float Monkey::Between(float least, float most)
{
    constexpr size_t kSteps = 10000;
    return least + (most - least) * static_cast<float>(Below(kSteps)) / kSteps;
}

Vector2 Monkey::AnyPoint() { return {Between(0, ScreenSize().x), Between(0, ScreenSize().y)}; }

} // namespace zolt
