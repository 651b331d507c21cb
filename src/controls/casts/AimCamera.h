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

/// Ends a look at another place, which is a command of this priority. Without one the camera stays where it
/// is, since the player of a dead hero may have moved it.
void EndLook(int priority);

/// The camera's focus that keeps an aimed point on the screen. The camera follows the aim only beyond a
/// certain distance.
Vector2 GetCastCameraFocusPos(Vector2 from, Vector2 target);

} // namespace zolt
