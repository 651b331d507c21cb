#pragma once

#include "host/scene/Component.h"
#include "host/scene/Scene.h"

namespace zolt {

/// Lets a scene be opened by itself: the client starts first.
class MainArtist : public host::Component
{
public:
    void OnStart() override
    {
        if (!host::Scenes::FindActive("Main")) host::Scenes::Load("Login");
    }
};

} // namespace zolt
