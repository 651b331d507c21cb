#pragma once

#include "core/log/Q7Debug.h"
#include "host/ui/UiComponent.h"
#include "ui/touch/EventTriggerListener.h"

namespace zolt {

/// An icon whose width and height can be set separately. It logs clicks.
class UIIcon : public host::UiComponent
{
public:
    void SetWidth(float width) { SetWH(width, GetRect().SizeDelta().y); }
    void SetHeight(float height) { SetWH(GetRect().SizeDelta().x, height); }
    void SetWH(float w, float h) { GetRect().SetSizeDelta({w, h}); }

    void OnCreate() override
    {
        EventTriggerListener::Get(Owner()).onClick = [](host::Node&) { Q7Debug::Log("ClickIcon"); };
    }
};

} // namespace zolt
