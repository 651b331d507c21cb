#pragma once

#include "base/math/Geometry.h"

#include <memory>

namespace zolt {

class BindCameraCommand;

/// Moves the camera to the point at which a long-range skill is aimed.
class AimCamera
{
public:
    AimCamera();

    /// Moves the camera to a point. The first call after Release starts at the camera's current point.
    void LookAt(Vector2 point);
    void Release();

private:
    const std::shared_ptr<BindCameraCommand> m_command;
};

/// Takes the camera back to the hero if he is dead, since it doesn't follow him then.
void LookAtFallenHero();

/// The camera's focus that keeps an aimed point on the screen. The camera follows the aim only beyond a
/// certain distance.
Vector2 GetCastCameraFocusPos(Vector2 from, Vector2 target);

} // namespace zolt
