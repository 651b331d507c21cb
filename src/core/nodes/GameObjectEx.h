#pragma once

#include "host/motion/SpringBone.h"
#include "host/scene/Node.h"

#include <string_view>
#include <vector>

namespace zolt {

/// What the client does with nodes again and again. A node that is nothing is left alone.
struct GameObjectEx
{
    /// Where hidden nodes are parked.
    static constexpr Vector3 UNACTIVE_POS{1000, 1000, 1000};

    static void ExSetActive(host::Node* node, bool isActive)
    {
        if (node) node->SetActive(isActive);
    }
    /// Hides a pooled node by moving it away, which costs less than switching it off. Whoever shows it places
    /// it.
    static void FastSetActive(host::Node* node, bool isActive);

    static void SetVisibleWithScale(host::Node* node, bool isVisible);
    static void SetVisibleWithLocalPos(host::Node* node, bool isVisible);

    /// Lets the hair and cloth of a node swing or stand still. Gives the springs that the node itself has.
    static std::vector<host::SpringBone*> ExUpdateDynamicBones(host::Node* node, bool isEnabled);

    /// Under a parent the copy stands where that does.
    static host::Node& Clone(const host::Node& node, host::Node* parent = nullptr);
    /// The copy's component of a type, which is added when there is none.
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
