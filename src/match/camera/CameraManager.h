#pragma once

#include "base/Ref.h"
#include "base/Singleton.h"
#include "core/events/Subscriptions.h"

namespace zolt {

namespace host {
class Camera;
}

/// Holds the main camera, and sets it up whenever a scene has loaded.
class CameraManager : public Singleton<CameraManager>
{
public:
    CameraManager();
    static CameraManager& GetInstance() { return Instance(); }

    /// The camera that was set, or else the scene's own. Null when there is none.
    host::Camera* GetMainCamera() const;
    void SetMainCamera(host::Camera* camera);
    /// Switches the main camera off, for a window that covers the whole screen, and on again.
    void ShowScene(bool isShown);

private:
    void OnSceneLoadEnd() const;

    Ref<host::Camera> m_mainCamera;
    Ref<host::Camera> m_switchedOff;
    Subscriptions m_events;
};

} // namespace zolt
