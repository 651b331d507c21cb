#include "core/nodes/GameObjectEx.h"

#include "core/log/Q7Debug.h"

namespace zolt {

void GameObjectEx::FastSetActive(host::Node* node, bool isActive)
{
    if (!node) return;
    node->SetActive(true);
    if (!isActive) node->SetPosition(UNACTIVE_POS);
}

host::Node& GameObjectEx::Clone(const host::Node& node, host::Node* parent)
{
    host::Node& clone = node.Clone(parent);
    if (parent) {
        clone.SetLocalPosition({});
        clone.SetLocalRotation({});
        clone.SetLocalScale({1, 1, 1});
    }
    return clone;
}

void GameObjectEx::SetVisibleWithScale(host::Node* node, bool isVisible)
{
    Q7Debug::Assert(node, "no node to show or hide");
    if (node) node->SetLocalScale(isVisible ? Vector3{1, 1, 1} : Vector3{});
}

void GameObjectEx::SetVisibleWithLocalPos(host::Node* node, bool isVisible)
{
    Q7Debug::Assert(node, "no node to show or hide");
    if (node) node->SetLocalPosition(isVisible ? Vector3{} : UNACTIVE_POS);
}

std::vector<host::SpringBone*> GameObjectEx::ExUpdateDynamicBones(host::Node* node, bool isEnabled)
{
    if (!node) return {};
    std::vector<host::SpringBone*> springs = node->GetAll<host::SpringBone>();
    for (host::SpringBone* spring : springs)
        spring->SetEnabled(isEnabled);
    return springs;
}

} // namespace zolt
