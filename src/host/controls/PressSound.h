#pragma once

#include "host/scene/Component.h"
#include "host/ui/PointerEvent.h"

namespace zolt::host {

/// Plays a sound when its node is pressed, unless the node's control is disabled.
class PressSound : public Component, public PointerDownHandler
{
public:
    static void Describe(ComponentType& type);

    void OnPointerDown(PointerEvent& event) override;

    uint32_t sound = 0; // a key of the table Voice; 0 is none
};

} // namespace zolt::host
