#include "host/ui/EventSystem.h"

#include "tests/host/UiScreen.h"

namespace zolt::host {
namespace {

std::string s_seen;

std::string Seen() { return std::exchange(s_seen, {}); }

#define NOTE(Kind)                                                                                           \
    void On##Kind(PointerEvent&) override { s_seen += Owner().Name() + "." #Kind " "; }

struct Drags : Component, PointerDownHandler, PointerUpHandler, BeginDragHandler, DragHandler, EndDragHandler
{
    NOTE(PointerDown)
    NOTE(PointerUp)
    NOTE(BeginDrag)
    NOTE(Drag)
    NOTE(EndDrag)
};

struct Clicks : Component, PointerDownHandler, PointerUpHandler, PointerClickHandler
{
    NOTE(PointerDown)
    NOTE(PointerUp)
    NOTE(PointerClick)
};

struct Hovers : Component, PointerEnterHandler, PointerExitHandler
{
    NOTE(PointerEnter)
    NOTE(PointerExit)
};

struct Drops : Component, DropHandler, ScrollHandler
{
    NOTE(Drop)
    NOTE(Scroll)
};

using EventSystemTest = UiScreen;

TEST_F(EventSystemTest, ATapReachesTheNearestParentThatTakesIt)
{
    Node& button = AddBox("button", canvas);
    button.Add<Clicks>();
    Node& icon = AddBox("icon", button);
    AddBox("other", canvas, {300, 0}).Add<Clicks>();
    Tap(icon);
    EXPECT_EQ(Seen(), "button.PointerDown button.PointerUp button.PointerClick ");

    Press({500, 250});
    Release({800, 250});
    EXPECT_EQ(Seen(), "button.PointerDown button.PointerUp "); // released elsewhere
    Input::PressPointer(0, {500, 250});
    Input::ReleasePointer(0, {500, 250});
    Host::Step(0);
    EXPECT_EQ(Seen(), "button.PointerDown button.PointerUp button.PointerClick "); // within a frame
    button.Get<Clicks>()->SetEnabled(false);
    Tap(icon);
    EXPECT_EQ(Seen(), "");
}

TEST_F(EventSystemTest, ADragStartsPastTheThresholdAndEndsAfterTheRelease)
{
    AddBox("knob", canvas).Add<Drags>();
    AddBox("target", canvas, {200, 0}).Add<Drops>();
    Press({500, 250});
    Move({506, 250});
    EXPECT_EQ(Seen(), "knob.PointerDown ");
    Move({512, 250});
    EXPECT_EQ(Seen(), "knob.BeginDrag knob.Drag ");
    Move({512, 250});
    EXPECT_EQ(Seen(), "");
    Release({700, 250});
    EXPECT_EQ(Seen(), "knob.Drag knob.PointerUp target.Drop knob.EndDrag ");
}

struct Stick : Drags, PotentialDragHandler
{
    void OnPotentialDrag(PointerEvent& event) override { event.usesDragThreshold = false; }
};

TEST_F(EventSystemTest, AFingerThatComesDownElsewhereHasNotMoved)
{
    AddBox("stick", canvas).Add<Stick>();
    Tap({460, 250});
    Seen();
    Input::PressPointer(0, {540, 250});
    Host::Step(0.02);
    EXPECT_EQ(Seen(), "stick.PointerDown ");
    Move({541, 250});
    EXPECT_EQ(Seen(), "stick.BeginDrag stick.Drag ");
}

TEST_F(EventSystemTest, WhatTheMousePressesNextHasTheThresholdAgain)
{
    AddBox("stick", canvas).Add<Stick>();
    AddBox("knob", canvas, {200, 0}).Add<Drags>();
    Press({500, 250}, Input::kMouse);
    Release({500, 250}, Input::kMouse);
    Seen();
    Press({700, 250}, Input::kMouse);
    Move({706, 250}, Input::kMouse);
    EXPECT_EQ(Seen(), "knob.PointerDown ");
}

TEST_F(EventSystemTest, ADragTakesThePressFromWhoeverHadIt)
{
    Node& list = AddBox("list", canvas);
    list.Add<Drags>();
    AddBox("row", list).Add<Clicks>();
    Press({500, 250});
    Move({500, 280});
    Release({500, 280});
    EXPECT_EQ(Seen(), "row.PointerDown list.BeginDrag row.PointerUp list.Drag list.EndDrag ");
}

TEST_F(EventSystemTest, HoldersOfAPointerLetGoWhenTheFocusGoesOrTheyAreHidden)
{
    Node& knob = AddBox("knob", canvas);
    knob.Add<Drags>();
    Press({500, 250});
    Move({500, 280});
    Seen();
    Host::SetFocus(false);
    Host::Step(0.02);
    EXPECT_EQ(Seen(), "knob.PointerUp knob.EndDrag ");

    Press({500, 250});
    knob.SetActive(false);
    Release({500, 250});
    EXPECT_EQ(Seen(), "knob.PointerDown knob.PointerUp ");
}

TEST_F(EventSystemTest, APointerOverAnObjectIsOverItsParents)
{
    Node& panel = AddBox("panel", canvas);
    panel.Add<Hovers>();
    AddBox("a", panel, {-100, 0}).Add<Hovers>();
    AddBox("b", panel, {100, 0}).Add<Hovers>();
    Press({400, 250});
    EXPECT_EQ(Seen(), "a.PointerEnter panel.PointerEnter ");
    Move({600, 250});
    EXPECT_EQ(Seen(), "a.PointerExit b.PointerEnter ");
    Release({600, 250});
    EXPECT_EQ(Seen(), "b.PointerExit panel.PointerExit ");

    Move({400, 250}, Input::kMouse);
    EXPECT_EQ(Seen(), "a.PointerEnter panel.PointerEnter ");
    AddBox("drop", canvas).Add<Drops>();
    Host::Step(0);
    Input::MovePointer(Input::kMouse, {500, 250});
    Input::scroll = {0, 1};
    Host::Step(0);
    EXPECT_EQ(Seen(), "a.PointerExit panel.PointerExit drop.Scroll ");

    Move({400, 250}, Input::kMouse);
    Seen();
    panel.Find("a")->Destroy(); // nothing is left under the pointer
    Host::Step(0);
    Host::Step(0);
    EXPECT_EQ(Seen(), "panel.PointerExit ");
}

struct HidesParent : Component, PointerClickHandler
{
    void OnPointerClick(PointerEvent&) override { Owner().Parent()->SetActive(false); }
};

struct Choice : Clicks, PointerExitHandler
{
    NOTE(PointerExit)
};

TEST_F(EventSystemTest, AFingerLeavesWhatAnotherOneHides)
{
    Node& window = AddBox("window", canvas);
    AddBox("chosen", window, {-100, 0}).Add<HidesParent>();
    AddBox("other", window, {100, 0}).Add<Choice>();
    Press({400, 250});
    Input::PressPointer(1, {600, 250});
    Host::Step(0);
    Release({400, 250});
    Host::Step(0);
    EXPECT_EQ(Seen(), "other.PointerDown other.PointerExit other.PointerUp ");
}

struct Closes : Component, PointerDownHandler, PointerClickHandler
{
    void OnPointerDown(PointerEvent&) override { EventSystem::Select(&Owner()); }
    void OnPointerClick(PointerEvent&) override
    {
        Owner().Destroy();
        EventSystem::Reset();
    }
};

TEST_F(EventSystemTest, AHandlerMayEndItsObjectAndAllInput)
{
    Node& window = AddBox("window", canvas);
    window.Add<Closes>();
    Tap(window);
    EXPECT_EQ(EventSystem::Selected(), nullptr);
    Tap({500, 250});
    EXPECT_EQ(canvas.ChildCount(), 0u);
}

TEST_F(EventSystemTest, PressesLandWhereAndWhenTheyHappened)
{
    AddBox("left", canvas).Add<Clicks>();
    AddBox("right", canvas, {100, 0}).Add<Clicks>();
    Host::Step(0);
    Input::PressPointer(0, {500, 250});
    Input::MovePointer(0, {600, 250});
    Host::Step(0);
    EXPECT_EQ(Seen(), "left.PointerDown ");

    Input::PressPointer(1, {600, 250});
    Input::ReleasePointer(0, {500, 250});
    Input::ReleasePointer(1, {600, 250});
    Host::Step(0);
    EXPECT_EQ(Seen(),
              "right.PointerDown left.PointerUp left.PointerClick right.PointerUp right.PointerClick ");
}

TEST_F(EventSystemTest, OnADenseScreenADragStartsLater)
{
    thisDevice.dotsPerInch = 480;
    AddBox("knob", canvas).Add<Drags>();
    Press({500, 250});
    Move({525, 250});
    EXPECT_EQ(Seen(), "knob.PointerDown ");
    Move({535, 250});
    EXPECT_EQ(Seen(), "knob.BeginDrag knob.Drag ");
}

} // namespace
} // namespace zolt::host
