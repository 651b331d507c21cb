#pragma once

#include "base/Ref.h"
#include "base/Singleton.h"
#include "core/events/Subscriptions.h"

#include <string_view>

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
    /// Null for the scene's own. The next scene's own camera replaces one that doesn't draw over it.
    void SetMainCamera(host::Camera* camera);
    /// Switches the main camera off, for a window that covers the whole screen.
    void HideScene();
    void ShowScene();

private:
    void OnSceneLoadEnd(const EventData& event);
    void PreferCameraOf(std::string_view scene);

    Ref<host::Camera> m_mainCamera; // that was set
    Ref<host::Camera> m_ownCamera;  // of the scene
    Ref<host::Camera> m_hidden;
    Subscriptions m_events;
};

} // namespace zolt
