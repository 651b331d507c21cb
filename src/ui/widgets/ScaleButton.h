#pragma once

#include "host/controls/Button.h"

namespace zolt {

/// A button that grows while it is pressed, even when it isn't interactable.
class ScaleButton : public host::Button
{
public:
    static void Describe(host::ComponentType& type)
    {
        Button::Describe(type);
        type.Add<&ScaleButton::ClickScale>("ClickScale");
    }

    float ClickScale = 1.25f;
    void SetClickScale(float scale) { ClickScale = scale; }

    void OnPointerDown(host::PointerEvent& event) override
    {
        Button::OnPointerDown(event);
        Owner().SetLocalScale(Owner().LocalScale() * ClickScale);
    }
    void OnPointerUp(host::PointerEvent& event) override
    {
        Button::OnPointerUp(event);
        Owner().SetLocalScale({1, 1, 1});
    }
    void OnApplicationFocus(bool hasFocus) override
    {
        if (!hasFocus) Owner().SetLocalScale({1, 1, 1});
    }
};

} // namespace zolt
