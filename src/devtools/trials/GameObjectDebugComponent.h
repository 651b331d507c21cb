#pragma once

#include "host/scene/Node.h"

namespace zolt {

/// A component with notes that a developer can add to the node of an actor.
class GameObjectDebugComponent : public host::Component
{
public:
    static void Describe(host::ComponentType& type)
    {
        type.Add<&GameObjectDebugComponent::iActorID>("iActorID");
        type.Add<&GameObjectDebugComponent::isRecycled>("isRecycled");
    }
    static GameObjectDebugComponent& Get(host::Node& node)
    {
        return node.GetOrAdd<GameObjectDebugComponent>();
    }

    int iActorID = 0;
    bool isRecycled = false;
};

} // namespace zolt
