#pragma once

#include "host/scene/Component.h"
#include "host/scene/Scene.h"

namespace zolt {

/// Allows to open a scene directly: loads the login scene if the client isn't running yet.
class MainArtist : public host::Component
{
public:
    void OnStart() override
    {
        if (!host::Scenes::FindActive("Main")) host::Scenes::Load("Login");
    }
};

} // namespace zolt
