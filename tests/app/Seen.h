#pragma once

#include "base/Error.h"
#include "devtools/tour/Sight.h"
#include "host/draw/Camera.h"

/// Shorthands to check what the player sees. Paths are those of `sight::Find`.
namespace zolt {

inline bool Sees(std::string_view path) { return sight::Find(path) != nullptr; }
inline const host::Node& Seen(std::string_view path)
{
    return need(sight::Find(path), std::string(path).c_str());
}
inline std::string TextsAt(std::string_view path) { return sight::Texts(Seen(path)); }

/// The camera that draws over all others but that of the UI.
inline const host::Camera& SceneCamera()
{
    const host::Camera* seen = nullptr;
    for (const host::Camera* camera : host::Camera::InDrawOrder())
        if (!camera->showsUi) seen = camera;
    return need(seen, "camera of the scene");
}

inline bool Has(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

} // namespace zolt
