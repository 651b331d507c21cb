#pragma once

#include "base/math/Geometry.h"
#include "host/scene/Component.h"

namespace zolt {

/// How a camera is shaken.
struct ShakeSettings
{
    int numberOfShakes = 2;
    Vector3 shakeAmount{1, 1, 1};
    Vector3 rotationAmount{1, 1, 1}; // degrees
    float distance = 0.1f;           // metres
    float speed = 50;                // radians a second; a swing has 2π
    float decay = 0.2f;              // the share of its strength that each swing loses
    float guiShakeModifier = 1;      // has no effect: windows don't shake
    bool multiplyByTimeScale = true;
};

/// Shakes the main camera round the place that other code gives it, and puts it back there at the end.
class CameraShake : public host::Component
{
public:
    /// Replaces a running shake. Both functions do nothing without a main camera.
    static void Shake(const ShakeSettings& settings);
    static void Cancel();

    void OnLateFrame() override;
    void OnDisable() override { Settle(); }

private:
    struct Place
    {
        Vector3 position;
        Quaternion rotation;
    };

    void Settle();

    ShakeSettings m_settings;
    float m_phase = 0;
    bool m_isDisplaced = false;
    Place m_rest, m_displaced;
};

} // namespace zolt
