#pragma once

#include "host/store/Asset.h"

#include <cstdint>
#include <memory>
#include <string>

namespace zolt {

enum class ActorType : int32_t
{
    ActorType_PreFab,
    ActorType_Material,
    ActorType_Texture,
    ActorType_TimeLine,
    ActorType_Shader,
    ActorType_SpriteAtlas,
    ActorType_Sprite
};

/// A resource that has arrived, as it is passed to one of the requests for it.
struct LoadExist
{
    ActorType actorType = ActorType::ActorType_PreFab;
    std::string strName;
    std::shared_ptr<host::Asset> obj; // null when there is no such resource
    int Index = -1;                   // the actor that needs it
};

} // namespace zolt
