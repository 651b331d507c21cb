#pragma once

#include "base/Ref.h"

#include <string>

namespace zolt::host {

class Component;

/// A notice at a moment of a clip's course: it calls a method of the components that play it, by its name.
struct AnimationEvent
{
    float time = 0; // seconds from the start of the clip
    std::string functionName{};
    int intParameter = 0;
    float floatParameter = 0;
    std::string stringParameter{};
    Ref<Component> objectParameter{};
    bool needsReceiver = true; // else nobody minds when no component has the method
};

} // namespace zolt::host
