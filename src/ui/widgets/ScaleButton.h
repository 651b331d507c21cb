#pragma once

#include "host/controls/Button.h"
#include "ui/helpers/RectTransformEx.h"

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
        Restore();
    }
    void OnApplicationFocus(bool hasFocus) override
    {
        if (!hasFocus) Restore();
    }

private:
    void Restore()
    {
        // One that was hidden by its scale stays hidden.
        if (RectTransformEx::UIIsActive(GetRect())) Owner().SetLocalScale({1, 1, 1});
    }
};

} // namespace zolt
