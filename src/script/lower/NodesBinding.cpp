// What the engine layer does with nodes, for scripts: Common, FeGraph and the helpers that they also find as
// methods.
#include "base/math/Colors.h"
#include "core/nodes/AnimEx.h"
#include "core/nodes/FeGraph.h"
#include "core/nodes/GameObjectEx.h"
#include "host/scene/Scene.h"
#include "host/scene/Template.h"
#include "script/binding/Class.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

using host::Camera;
using host::Component;
using host::ComponentType;
using host::Node;

namespace {

template<Vector3 (*Convert)(Vector3)>
void ConvertNumbers(float x, float y, float z, float& outX, float& outY, float& outZ)
{
    const Vector3 converted = Convert({x, y, z});
    outX = converted.x;
    outY = converted.y;
    outZ = converted.z;
}

std::vector<Ref<Node>> GetSceneAllObject()
{
    std::vector<Ref<Node>> roots;
    for (const auto& root : host::Scenes::Active().Roots())
        roots.push_back(root.get());
    return roots;
}

void BindCommon(LuaMachine& lua)
{
    constexpr auto kToScene = &Common::ParseLogic2VantorCoordinate;
    constexpr auto kToLogic = &Common::CoordinateConversion;
    Class<Common>(lua, "QEngine.Common")
        .Overloads<kToScene, &ConvertNumbers<kToScene>>("ParseLogic2VantorCoordinate")
        .Overloads<kToLogic, &ConvertNumbers<kToLogic>>("CoordinateConversion")
        .Member<&UIntToColor>("ConvertColor")
        .Member<&Common::ResourceLoad<host::Asset>>("ResourceLoad")
        .Members<&Common::IsCanUserAnimtionInstance, &Common::FindChild, &Common::FindGameObject,
                 &GetSceneAllObject, &Common::CopyMaterial>();
}

// Scripts name components by their type's name. Of a null node comes nil.

Component* GetComponentAnyway(Node* node, std::string_view type)
{
    if (!node) return nullptr;
    Component* found = node->Get(ComponentType::Get(type));
    return found ? found : &node->Add(ComponentType::Get(type));
}

Component* FindChildComponent(const Node* node, std::string_view name, std::string_view type)
{
    const Node* child = Common::FindChild(node, name);
    return child ? child->Get(ComponentType::Get(type)) : nullptr;
}

Component* FindChildGetComponentAnyway(const Node* node, std::string_view name, std::string_view type)
{
    return GetComponentAnyway(Common::FindChild(node, name), type);
}

Node* Clone(const Node* node) { return node ? &GameObjectEx::Clone(*node) : nullptr; }
Node* CloneTemplate(const host::Template* loaded) { return loaded ? Clone(&loaded->Root()) : nullptr; }

Component* CloneAndGetComponentAnyway(const Node* node, std::string_view type, Node* parent)
{
    if (!node) return nullptr;
    return GetComponentAnyway(&GameObjectEx::Clone(*node, parent), type);
}

std::optional<std::vector<Ref<Component>>> FindCompontsInChild(const Node* node, std::string_view type)
{
    if (!node) return std::nullopt;
    const ComponentType& wanted = ComponentType::Get(type);
    std::vector<Ref<Component>> found;
    for (Component* component : GameObjectEx::FindCompontsInChild<Component>(*node))
        if (wanted.Fits(*component)) found.push_back(component);
    return found;
}

std::optional<std::vector<Ref<host::SpringBone>>> ExUpdateDynamicBones(Node* node, bool isEnabled)
{
    if (!node) return std::nullopt;
    const auto springs = GameObjectEx::ExUpdateDynamicBones(node, isEnabled);
    return std::vector<Ref<host::SpringBone>>(springs.begin(), springs.end());
}

struct TransformEx
{
};

void BindGameObjectEx(LuaMachine& lua)
{
    const auto list = [](auto added) {
        return added
            .template Members<&Common::FindChild, &GameObjectEx::ExSetActive, &GameObjectEx::FastSetActive,
                              &GameObjectEx::SetVisibleWithScale, &GameObjectEx::SetVisibleWithLocalPos,
                              &ExUpdateDynamicBones, &GetComponentAnyway, &CloneAndGetComponentAnyway,
                              &FindChildComponent, &FindChildGetComponentAnyway, &FindCompontsInChild>();
    };
    list(Class<Node>(lua, "Node"));
    list(Class<GameObjectEx>(lua, "GameObjectEx"))
        .Members<&GameObjectEx::UNACTIVE_POS>()
        .Overloads<&CloneTemplate, &Clone>("Clone");
    Class<TransformEx>(lua, "TransformEx").Members<&FindCompontsInChild>();
}

void BindAnimEx(LuaMachine& lua)
{
    Class<AnimEx>(lua, "AnimEx")
        .Members<&AnimEx::ResetTriggers, &AnimEx::ExPlay, &AnimEx::ExEquals, &AnimEx::ExAddEvent,
                 &AnimEx::ExDelEvent>();
    Class<host::Animator>(lua, "Animator").Members<&AnimEx::ResetTriggers>();
    Class<host::Animation>(lua, "Animation").Members<&AnimEx::ExPlay>();
    Class<host::AnimationEvent>(lua, "AnimationEvent").Members<&AnimEx::ExEquals>();
    Class<host::AnimationClip>(lua, "AnimationClip").Members<&AnimEx::ExAddEvent, &AnimEx::ExDelEvent>();
}

// Scripts call these on the one object.

Vector3 SeenBy(const FeGraph&, const Camera* camera, Vector3 place)
{
    return FeGraph::_3Dto2D(camera, place);
}
Vector3 LogicSeenBy(const FeGraph&, const Camera* camera, float x, float y, float z)
{
    return FeGraph::_3Dto2D(camera, x, y, z);
}
void Seen(const FeGraph&, float x, float y, float z, float& outX, float& outY)
{
    const Vector3 point = FeGraph::_3Dto2D(x, y, z);
    outX = point.x;
    outY = point.y;
}
Vector3 PlaceBefore(const FeGraph&, const Camera* camera, float x, float y)
{
    return FeGraph::_2Dto3D(camera, x, y);
}
bool Place(const FeGraph&, float x, float y, float& outX, float& outY, float& outZ)
{
    const Vector3 place = FeGraph::_2Dto3D(x, y);
    outX = place.x;
    outY = place.y;
    outZ = place.z;
    return true;
}

int GiveNothing(lua_State*) { return 0; }
int GiveZero(lua_State* lua)
{
    lua_pushinteger(lua, 0);
    return 1;
}
int GiveTrue(lua_State* lua)
{
    lua_pushboolean(lua, true);
    return 1;
}
int _2Dto3DPlane(lua_State* lua)
{
    lua_pushboolean(lua, true);
    lua_pushinteger(lua, 0);
    lua_pushinteger(lua, 0);
    return 3;
}
int GetTextQuadInfoEx(lua_State* lua)
{
    lua_pushnil(lua);
    lua_pushinteger(lua, 1);
    return 2;
}

/// What an older engine did under these names is done elsewhere. Scripts that still call them go on.
void BindOldGraph(Class<FeGraph>& graph)
{
    for (const char* name : {"GetWidth", "GetHeight", "AddEffectChain", "AddPrefab", "GetPickedActors",
                             "GetPickedDummyObjects", "GetFrameDaltTime"})
        graph.Member<&GiveZero>(name);
    for (const char* name : {"AddProfilingElement", "SaveScreenShot"})
        graph.Member<&GiveTrue>(name);
    for (const char* name : {"GetGraphicSettings",
                             "CreateInput",
                             "GetTextQuadInfo",
                             "SetGraphicSettings",
                             "SetFlipPlayerLeftRight",
                             "DelInput",
                             "SetScissorRect",
                             "RenderTexture",
                             "RenderSkillHelperCircle",
                             "RenderSkillHelperRectangleMiddle",
                             "RenderSkillHelperRectangle",
                             "RenderSkillHelperFan",
                             "Draw3DLine",
                             "RenderTexureFace",
                             "DelEffectChain",
                             "UpdateEffectChain",
                             "QuadInfoExArrayRender",
                             "QuadInfoMemoryBlockRender",
                             "QuadInfoMemoryBlockRenderEx",
                             "RenderPrefab",
                             "RemovePrefab",
                             "ChangePrefabMaterial",
                             "SetPrefabBehavior",
                             "SetPrefabCameraPos",
                             "SetPrefabCameraDir",
                             "SerPrefabViewPort",
                             "SerPrefabProjectionType",
                             "_OutputDebugString",
                             "AddProfilingGroup",
                             "StartProfiling",
                             "EndProfiling",
                             "SetShowFPS",
                             "BeginStencilOP",
                             "EndStencilOP",
                             "FadeIn"})
        graph.Member<&GiveNothing>(name);
    graph.Members<&_2Dto3DPlane, &GetTextQuadInfoEx>();
}

} // namespace

void BindNodes(LuaMachine& lua)
{
    BindCommon(lua);
    BindGameObjectEx(lua);
    BindAnimEx(lua);
    Class<FeGraph> graph(lua, "QEngine.FeGraph");
    graph.Members<&GetInstance<FeGraph>>()
        .Overloads<&SeenBy, &LogicSeenBy, &Seen>("_3Dto2D")
        .Overloads<&PlaceBefore, &Place>("_2Dto3D")
        .Methods<&FeGraph::SetTimeScale, &FeGraph::GetTimeScale, &FeGraph::StartCameraShake>();
    BindOldGraph(graph);
}

} // namespace zolt
