#pragma once

#include "host/scene/Component.h"

namespace zolt {

/// Lifts its node by a random height each time it is enabled.
class ZBasis : public host::Component
{
public:
    static void Describe(host::ComponentType& type);
    void OnEnable() override { StartCoroutine(Lift()); }

    float minBasis = 0;
    float maxBasis = 0;

private:
    Routine Lift();
};

} // namespace zolt
