#pragma once

#include "host/draw/Camera.h"
#include "host/tween/Tween.h"
#include "host/ui/Image.h"

namespace zolt {

/// Covers the whole screen with a colour for a while.
class ScreenFade : public Living
{
public:
    struct Seconds
    {
        float in, hold, out;
    };

    /// Adds its picture to the canvas. Without the template for the picture there are no fades.
    void Init(host::Node& canvas, host::Camera& uiCamera);
    /// Ends a running fade and starts a new one. With `closesUI` the camera shows nothing but the fade.
    void Play(Color startColor, Seconds seconds, bool closesUI);
    /// Ends a running fade at once.
    void Stop();

private:
    void End();

    Ref<host::Image> m_image;
    Ref<host::Camera> m_camera;
    host::TweenSlot m_tween;
    bool m_closesUI = false;
};

} // namespace zolt
