#pragma once

#include "base/math/Random.h"
#include "host/scene/Node.h"

namespace zolt {

/// Rolls an effect by chance each time that it is switched on.
class EffectRandomRot : public host::Component
{
public:
    static void Describe(host::ComponentType& type)
    {
        type.Add<&EffectRandomRot::rotMax>("rotMax").Add<&EffectRandomRot::rotMin>("rotMin");
    }

    int rotMax = 0; // degrees
    int rotMin = 0;

    /// Of five times it stays twice, rolls one way twice and the other way once.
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
