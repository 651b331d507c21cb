#pragma once

#include "host/motion/SpringBone.h"
#include "host/scene/Node.h"

#include <vector>

namespace zolt {

/// Helpers for nodes. They ignore null pointers.
struct GameObjectEx
{
    /// The place of hidden nodes.
    static constexpr Vector3 UNACTIVE_POS{1000, 1000, 1000};

    static void ExSetActive(host::Node* node, bool isActive)
    {
        if (node) node->SetActive(isActive);
    }
    /// Hides a pooled node by moving it away, which costs less than deactivating it. To show it again,
    /// activate it with this function and place it.
    static void FastSetActive(host::Node* node, bool isActive);

    static void SetVisibleWithScale(host::Node* node, bool isVisible);
    static void SetVisibleWithLocalPos(host::Node* node, bool isVisible);

    /// Turns the springs on a node, which move hair and cloth, on or off, and returns them.
    static std::vector<host::SpringBone*> ExUpdateDynamicBones(host::Node* node, bool isEnabled);

    /// Under a parent, the copy has the parent's place.
    static host::Node& Clone(const host::Node& node, host::Node* parent = nullptr);
    /// Copies a node, and returns the copy's component of a type, which is added if it is missing.
    template<class T>
    static T& CloneAndGetComponentAnyway(const host::Node& node, host::Node* parent = nullptr)
    {
        return Clone(node, parent).GetOrAdd<T>();
    }

    /// The components of a type on the active nodes below this one.
    template<class T>
    static std::vector<T*> FindCompontsInChild(const host::Node& node)
    {
        std::vector<T*> found = node.GetAllInChildren<T>();
        std::erase_if(found, [&node](const T* component) { return &component->Owner() == &node; });
        return found;
    }
};

} // namespace zolt
