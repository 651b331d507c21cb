#pragma once

#include "base/HandlerList.h"
#include "host/scene/Component.h"

#include <string_view>

namespace zolt {

/// Runs routines that belong to no other component, until it or its scene is destroyed.
class CoroutineToy : public host::Component
{
public:
    static CoroutineToy& Create(std::string_view name);
    static void Destroy(CoroutineToy& toy);

    void OnDestroy() override { OnDestroyEvent(); }
    HandlerList<> OnDestroyEvent;
};

/// The component that runs the scripts' routines. It survives scene loads.
class Coroutine_Runner : public host::Component
{
public:
    void OnCreate() override;
};

} // namespace zolt
