#include "base/math/Colors.h"
#include "engine/core/nodes/FeGraph.h"
#include "engine/core/settings/MultipleResolutionRender.h"
#include "host/scene/Scene.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptList.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

using host::Camera;

namespace {

template<Vector3 (*Convert)(Vector3)>
void ConvertNumbers(float x, float y, float z, float& outX, float& outY, float& outZ)
{
    const Vector3 converted = Convert({x, y, z});
    outX = converted.x;
    outY = converted.y;
    outZ = converted.z;
}

std::vector<host::Node*> GetSceneAllObject()
{
    std::vector<host::Node*> roots;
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
}

} // namespace

void BindGraph(LuaMachine& lua)
{
    BindCommon(lua);
    Class<FeGraph> graph(lua, "QEngine.FeGraph");
    graph.Members<&GetInstance<FeGraph>>()
        .Overloads<&SeenBy, &LogicSeenBy, &Seen>("_3Dto2D")
        .Overloads<&PlaceBefore, &Place>("_2Dto3D")
        .Methods<&FeGraph::SetTimeScale, &FeGraph::GetTimeScale, &FeGraph::StartCameraShake>();
    BindOldGraph(graph);

    using Render = MultipleResolutionRender;
    Class<Render>(lua, "MultipleResolutionRender").Members<&Render::Ratio, &Render::RT, &Render::Init>();
}

} // namespace zolt
