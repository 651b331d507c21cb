#pragma once

#include "host/Host.h"
#include "host/scene/Template.h"
#include "host/system/Device.h"
#include "host/system/Input.h"
#include "host/ui/Canvas.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

namespace zolt::host {

/// A canvas of 1000 by 500 that takes touches, and a finger. The middle of the canvas is (500, 250).
class UiScreen : public RunTest
{
protected:
    UiScreen()
    {
        thisDevice.screenWidth = 1000;
        thisDevice.screenHeight = 500;
        canvas.Add<Raycaster>();
    }
    ~UiScreen() override
    {
        Input::ReleaseAll();
        Input::EndFrame();
        thisDevice = {};
    }

    /// A white rectangle of 100 by 100 round a place in its parent.
    static Node& AddBox(const char* name, Node& parent, Vector2 place = {})
    {
        RectTransform& rect = RectTransform::Create(name, &parent);
        rect.SetAnchoredPosition(place);
        return rect.Owner().Add<Graphic>().Owner();
    }

    Node& Load(std::string_view text) { return Template::Read(text, "test.node")->Root().Clone(&canvas); }

    static void Press(Vector2 point, int finger = 0)
    {
        Host::Step(0.02); // what is to be touched was seen before
        Input::PressPointer(finger, point);
        Host::Step(0.02);
    }
    static void Move(Vector2 point, int finger = 0)
    {
        Input::MovePointer(finger, point);
        Host::Step(0.02);
    }
    static void Release(Vector2 point, int finger = 0)
    {
        Input::ReleasePointer(finger, point);
        Host::Step(0.02);
    }
    static void Tap(Vector2 point, int finger = 0)
    {
        Press(point, finger);
        Release(point, finger);
    }
    static void Tap(const Node& node)
    {
        Host::Step(0.02);
        Tap(node.GetRect()->ScreenBounds().Center());
    }
    static void PressKey(Key key)
    {
        Input::PressKey(key);
        Input::ReleaseKey(key);
        Host::Step(0.02);
    }

    Node& canvas = Node::Create("canvas").Add<Canvas>().Owner();
};

} // namespace zolt::host
