// Nodes, components and scenes for scripts.
#include "host/Host.h"
#include "host/scene/Node.h"
#include "host/scene/Scene.h"
#include "host/store/Assets.h"
#include "host/store/Settings.h"
#include "script/binding/Class.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

using namespace host;

namespace {

// Scripts name components as templates do.

Component* GetComponent(const Node& node, std::string_view type)
{
    return node.Get(ComponentType::Get(type));
}
Component& AddComponent(Node& node, std::string_view type) { return node.Add(ComponentType::Get(type)); }
const std::string& TypeName(const Component& component) { return component.Type().Name(); }

// The names under which scripts find the test for what is gone.
struct ObjectEx
{
};
struct VantorObjectEx
{
};

/// True for nil and for an object that is gone.
int IsDestroyed(lua_State* lua)
{
    const ScriptObject* object = ScriptObject::At(lua, 1);
    lua_pushboolean(lua, object ? object->IsGone() : lua_isnoneornil(lua, 1));
    return 1;
}

void BindScenes(LuaMachine& lua)
{
    Class<ObjectEx>(lua, "ObjectEx").Member<&IsDestroyed>("IsNull");
    Class<VantorObjectEx>(lua, "VantorObjectEx").Members<&IsDestroyed>();
    Node* const noParent = nullptr;
    Class<Node>(lua, "Node")
        .MemberAs<&IsDestroyed, bool()>("IsNull")
        .MemberAs<&IsDestroyed, bool()>()
        .Member<&Node::Create>("Create", noParent)
        .Member<overload<Node*>(&Node::Clone)>("Clone", noParent)
        .Members<&Node::Destroy, &Node::DestroyLater, &Node::DestroyChildren, &Node::SurviveSceneLoads>()
        .Property<&Node::Name, &Node::SetName>("name")
        .Property<&Node::IsActive, &Node::SetActive>("isActive")
        .Property<&Node::IsActiveInHierarchy>("isActiveInHierarchy")
        .Members<&Node::layer>()
        // The tree.
        .Property<&Node::Parent>("parent")
        .Member<&Node::SetParent>("SetParent", true)
        .Member<&Node::ChildCount>("ChildCount")
        .Members<&Node::Child, &Node::Find, &Node::IsChildOf>()
        .Property<&Node::SiblingIndex, &Node::SetSiblingIndex>("siblingIndex")
        .Members<&Node::SetAsFirstSibling, &Node::SetAsLastSibling, &GetComponent, &AddComponent>()
        // The place.
        .Property<&Node::LocalPosition, &Node::SetLocalPosition>("localPosition")
        .Property<&Node::LocalRotation, &Node::SetLocalRotation>("localRotation")
        .Property<&Node::LocalDegrees, &Node::SetLocalDegrees>("localDegrees")
        .Property<&Node::LocalScale, &Node::SetLocalScale>("localScale")
        .Property<&Node::Position, &Node::SetPosition>("position")
        .Property<&Node::Rotation, &Node::SetRotation>("rotation")
        .Property<&Node::Degrees, &Node::SetDegrees>("degrees")
        .Properties<&Node::Forward, &Node::Right, &Node::Up>();
    Class<Component>(lua, "Component")
        .MemberAs<&IsDestroyed, bool()>("IsNull")
        .MemberAs<&IsDestroyed, bool()>()
        .Property<&Component::Owner>("node")
        .Property<&Component::IsEnabled, &Component::SetEnabled>("isEnabled")
        .Members<&Component::IsActiveAndEnabled, &Component::StartCoroutine, &Component::StopCoroutine,
                 &Component::StopAllCoroutines, &Component::Destroy, &TypeName>();
    Class<SceneLoad, Awaiter>(lua, "SceneLoad")
        .Members<&SceneLoad::Progress, &SceneLoad::IsDone, &SceneLoad::allowActivation>();
    Class<Scenes>(lua, "Scenes")
        .Member<&Scenes::Load>("Load", false)
        .Member<&Scenes::LoadAsync>("LoadAsync", false)
        .Members<&Scenes::Unload, &Scenes::SetActive, &Scenes::FindActive>();
}

} // namespace

void BindHost(LuaMachine& lua)
{
    BindScenes(lua);
    BindSystem(lua);
    BindUi(lua);
    BindMotion(lua);
    BindDrawing(lua);

    Class<Settings>(lua, "Settings")
        .Member<&Settings::GetInt>("GetInt", 0)
        .Member<&Settings::GetFloat>("GetFloat", 0.0f)
        .Member<&Settings::GetText>("GetText", "")
        .Members<&Settings::SetInt, &Settings::SetFloat, &Settings::SetText, &Settings::Has,
                 &Settings::Delete, &Settings::Save>();
    Class<Host>(lua, "Host")
        .Member<&Host::Quit>("Quit", 0)
        .Members<&Host::IsQuitting, &Host::kUsualFrameRate, &Host::targetFrameRate>();
}

} // namespace zolt
