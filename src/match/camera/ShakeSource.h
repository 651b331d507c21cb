#pragma once

#include "match/camera/CameraShake.h"

namespace zolt {

/// Base of the components that shake the camera, with the settings as fields of their templates.
class ShakeSource : public host::Component
{
    static constexpr ShakeSettings kUsual{};

public:
    static void Describe(host::ComponentType& type)
    {
        type.Add<&ShakeSource::numberOfShakes>("numberOfShakes")
            .Add<&ShakeSource::shakeAmount>("shakeAmount")
            .Add<&ShakeSource::rotationAmount>("rotationAmount")
            .Add<&ShakeSource::distance>("distance")
            .Add<&ShakeSource::speed>("speed")
            .Add<&ShakeSource::decay>("decay")
            .Add<&ShakeSource::guiShakeModifier>("guiShakeModifier")
            .Add<&ShakeSource::multiplyByTimeScale>("multiplyByTimeScale");
    }

    int numberOfShakes = kUsual.numberOfShakes;
    Vector3 shakeAmount = kUsual.shakeAmount;
    Vector3 rotationAmount = kUsual.rotationAmount;
    float distance = kUsual.distance;
    float speed = kUsual.speed;
    float decay = kUsual.decay;
    float guiShakeModifier = kUsual.guiShakeModifier;
    bool multiplyByTimeScale = kUsual.multiplyByTimeScale;

    ShakeSettings Settings() const
    {
        return {numberOfShakes, shakeAmount, rotationAmount,   distance,
                speed,          decay,       guiShakeModifier, multiplyByTimeScale};
    }
};

} // namespace zolt
