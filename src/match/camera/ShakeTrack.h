#pragma once

#include "match/camera/ShakeSource.h"

namespace zolt {

/// A part of a timeline that shakes the camera when its span begins. The shake is weaker the farther the
/// player's town unit is from its centre.
class ShakeTrack : public ShakeSource
{
public:
    static void Describe(host::ComponentType& type);

    float attenuation = 1;
    Vector2 shakeCenter; // on the town's ground, in metres

    void OnEnable() override;
};

} // namespace zolt
