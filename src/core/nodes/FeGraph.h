#pragma once

#include "base/flow/Clock.h"
#include "core/frame/TaskCameraShake.h"
#include "core/nodes/Common.h"
#include "host/draw/Camera.h"

namespace zolt {

/// Converts points between the scene and the screen, sets the time scale, and shakes the camera. A screen
/// point has its distance from the camera as z.
struct FeGraph
{
    static Vector3 _3Dto2D(const host::Camera* camera, Vector3 place)
    {
        return camera ? camera->WorldToScreen(place) : place;
    }
    /// Takes a place of the match, in centimetres.
    static Vector3 _3Dto2D(const host::Camera* camera, float x, float y, float z)
    {
        return _3Dto2D(camera, Common::ParseLogic2VantorCoordinate({x, y, z}));
    }
    static Vector3 _3Dto2D(float x, float y, float z) { return _3Dto2D(host::Camera::Main(), x, y, z); }

    /// The point of the scene directly at the camera.
    static Vector3 _2Dto3D(const host::Camera* camera, float x, float y)
    {
        return need(camera, "a camera to look through").ScreenToWorld({x, y, 0});
    }
    static Vector3 _2Dto3D(float x, float y) { return _2Dto3D(host::Camera::Main(), x, y); }

    static void SetTimeScale(float scale) { Clock::timeScale = scale; }
    static float GetTimeScale() { return Clock::timeScale; }

    static void StartCameraShake(float maxAmplitude, float duration)
    {
        if (host::Camera* camera = host::Camera::Main())
            TaskCameraShake::CreateCameraShakeTask(camera->Owner(), maxAmplitude, duration);
    }
};

} // namespace zolt
