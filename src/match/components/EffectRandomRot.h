#pragma once

#include "base/math/Random.h"
#include "host/scene/Node.h"

namespace zolt {

/// Turns an effect by a random angle each time that it is enabled.
class EffectRandomRot : public host::Component
{
public:
    static void Describe(host::ComponentType& type)
    {
        type.Add<&EffectRandomRot::rotMax>("rotMax").Add<&EffectRandomRot::rotMin>("rotMin");
    }

    int rotMax = 0; // degrees
    int rotMin = 0;

    /// In two of five cases the effect isn't turned, in two the effect turns one way, in one the other way.
    void OnEnable() override
    {
        const int draw = Random::Range(0, 5);
        if (draw < 2) return;
        const float roll = static_cast<float>(Random::Range(rotMin, rotMax));
        const Vector3 degrees = Owner().Degrees();
        Owner().SetDegrees({degrees.x, degrees.y, draw == 4 ? -roll : roll});
    }
};

} // namespace zolt
