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

/// A resource that has arrived, for one of those who asked for it.
struct LoadExist
{
    ActorType actorType = ActorType::ActorType_PreFab;
    std::string strName;
    std::shared_ptr<host::Asset> obj; // null when there is no such resource
    int Index = -1;                   // the actor that asked for it
};

/// Something to be done when a resource arrives, such as what was asked of an actor that has no model yet.
class ResourceTask
{
public:
    ResourceTask(std::string name, int actor) : m_name(std::move(name)), m_actor(actor) {}
    virtual ~ResourceTask() = default;

    /// A task takes in the later ones of its name.
    const std::string& TaskName() const { return m_name; }
    int getActorId() const { return m_actor; }

    virtual void RunTask(const LoadExist& load) = 0;
    /// A later task of the same name. This one keeps its place and takes over what counts.
    virtual void AddTask(std::shared_ptr<ResourceTask> /*later*/) {}
    /// The actor is gone. True when nothing is left to do.
    virtual bool RemoveActor(int actor) { return actor == m_actor; }

private:
    std::string m_name;
    int m_actor;
};

} // namespace zolt
