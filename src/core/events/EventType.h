#pragma once

#include <cstdint>
#include <span>
#include <string_view>

namespace zolt {

/// The events of the engine layer, with their data.
enum class EventType : int32_t
{
    BeginSceneLoad,
    SceneLoadEnd, // SceneLoadEventData
    SceneLoading, // float, the progress from 0 to 1
    ConfigLoad_Pre,
    ConfigLoad,        // ConfigLoadParameter
    ResourceLoad,      // LoadExist
    ResourceExist,     // LoadExist
    NodifActorManager, // LoadExist
    DelActor,          // int, the actor's handle
    SetActorPos,       // int, the actor's handle
    SetBehave,
    CameraAttch, // int, the actor's handle
    AttachActorToEntity,
    Edit_ToolModeSwitch,
    CreatePool,      // LoadExist
    AllocPoolObject, // LoadExist
    Exception,       // std::string, the report
    Crash,
    ModiefShaodw,
    RESOURCE_NO_CACHE,        // std::string, the pool's name
    RESOURCE_POOL_NOT_ENOUGH, // std::string, the pool's name
    ResetLastSendJoyTime
};

std::span<const std::string_view> NamesOf(EventType);

} // namespace zolt
