#pragma once

#include "base/Ref.h"

#include <string>

namespace zolt::host {

class Component;

/// An event at one moment of an animation clip. It calls a method, by its name, of the components on the
/// animated node.
struct AnimationEvent
{
    float time = 0; // seconds from the start of the clip
    std::string functionName{};
    int intParameter = 0;
    float floatParameter = 0;
    std::string stringParameter{};
    Ref<Component> objectParameter{};
    bool needsReceiver = true; // logs an error when no component has the method
};

} // namespace zolt::host
