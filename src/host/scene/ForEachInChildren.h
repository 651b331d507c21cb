#pragma once

#include "host/scene/Node.h"

namespace zolt::host {

/// Calls visit(component) for every component that Node::GetAllInChildren finds, without making a list. The
/// visits must not add or remove nodes or components.
template<class T, class Visit>
void ForEachInChildren(const Node& node, const Visit& visit, bool includeInactive = false)
{
    if (!includeInactive && !node.IsActiveInHierarchy()) return;
    for (const auto& component : node.Components())
        if (T* found = dynamic_cast<T*>(component.get())) visit(*found);
    for (const Node* child : node.Children())
        ForEachInChildren<T>(*child, visit, includeInactive);
}

} // namespace zolt::host
