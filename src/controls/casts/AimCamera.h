#pragma once

#include "base/math/Geometry.h"

#include <memory>

namespace zolt {

class BindCameraCommand;

/// Leads the camera to where a far skill is aimed.
class AimCamera
{
public:
    AimCamera();

    /// The first look after a release sets out from where the camera is.
    void LookAt(Vector2 point);
    void Release();

private:
    const std::shared_ptr<BindCameraCommand> m_command;
};

/// Where the camera looks so that an aimed point is on the screen: it follows the aim only beyond some
/// distance.
Vector2 GetCastCameraFocusPos(Vector2 from, Vector2 target);

} // namespace zolt
