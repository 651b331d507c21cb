// The actor table as scripts call it: places are three numbers, and some arguments count for nothing.
#include "actors/ActorsBinding.h"
#include "actors/animation/AnimationBackEnd.h"
#include "actors/effects/UVScale.h"
#include "actors/materials/MaterialStateParam.h"
#include "actors/table/ActorTable.h"
#include "actors/table/FeActorManager.h"
#include "core/log/Q7Debug.h"
#include "script/binding/Class.h"

namespace zolt {

namespace {

using Actors = FeActorManager;
using Name = std::optional<std::string_view>;
using Text = OrEmpty<std::string_view>;
using Unused = std::optional<bool>;

enum EffectType : int32_t
{
    Effect_Custom,
    Effect_Icy,
    Effect_Stone
};

constexpr const char* kWithoutEffect[] = {"ClearPreLoadModel",
                                          "PreLoadModel",
                                          "PreLoadModelInBattle",
                                          "UnLoadModelInBattle",
                                          "ActivateAllAnimation",
                                          "SetModelAlpha",
                                          "SetRelativeHeight",
                                          "SetMovingState",
                                          "SetGroupColor",
                                          "SetTranslucentVisible",
                                          "SetSkillTranslucentVisible",
                                          "SetSkillTranslucentProgress",
                                          "SetShowEdge",
                                          "SetEdgeScale",
                                          "RegiestActionCallBack",
                                          "GetRegiestActionCallBack",
                                          "SetMainRoleHandle",
                                          "StartEffect",
                                          "EndEffect",
                                          "ChangeCloth",
                                          "SetOwner",
                                          "SetBloodBar3DColor",
                                          "SetBloodBar3DLife",
                                          "SetBloodBar3DColorShield",
                                          "SetBloodBar3DLifeShield",
                                          "SetBloodBar3DColorBlooding",
                                          "SetBloodBar3DLifeBlooding",
                                          "SetSkinPreMorphFile",
                                          "SetSkinAfterMorphFile",
                                          "SetAccuratePick",
                                          "TriggerScript"};

int DoNothing(lua_State*) { return 0; }

int AddActor(Name model, float x, float y, float z, float scale, float face, Unused, Unused, Unused,
             const Actors::EventHandler& listener, std::optional<ActorDeleteType> deleteType)
{
    if (!model) Q7Debug::LogError("AddActor failed, pcMdlFile is null");
    return Actors::AddActor(model.value_or(""), {x, y, z}, scale, face, listener,
                            deleteType.value_or(E_DEL_DEFAULT));
}

int GetFreeIndex() { return ActorTable::Instance().GetFreeIndex(); }

Name GetActorName(int actor)
{
    const bool isInTable = actor >= 0 && actor < ActorTable::Instance().Size();
    return isInTable ? Name(Actors::GetActorName(actor)) : std::nullopt;
}

template<void (*Set)(int, Vector3)>
void SetThree(int actor, float x, float y, float z)
{
    Set(actor, {x, y, z});
}

void Spread(Vector3 place, float& x, float& y, float& z) { x = place.x, y = place.y, z = place.z; }

void GetPos(int actor, float& x, float& y, float& z) { Spread(Actors::GetPos(actor), x, y, z); }

void GetHealthbarPos(int, float& x, float& y, float& z) { Spread({}, x, y, z); }

bool GetAttachPos(int actor, Name node, float& x, float& y, float& z, Unused)
{
    Vector3 logic;
    const bool isFound = Actors::GetAttachPos(actor, node.value_or(""), logic);
    Spread(logic, x, y, z);
    return isFound;
}

void GetActor2DPosition(int actor, float& x, float& y)
{
    const Vector2 point = Actors::GetActor2DPosition(actor);
    x = point.x, y = point.y;
}

void SetScale(int actor, float x, std::optional<float> y, std::optional<float> z)
{
    Actors::SetScale(actor, {x, y.value_or(x), z.value_or(x)});
}

bool IsVisibleLastFrame(int) { return true; }

void AddAttach(int parent, int child, Name node, std::optional<bool> inheritsRotation)
{
    Actors::AddAttach(parent, child, node.value_or(""), inheritsRotation.value_or(true));
}

void AddComponent(int actor, std::string_view type, const Handler<host::Component*>& callback)
{
    Actors::AddComponent(actor, host::ComponentType::Get(type),
                         [callback](host::Component& added) { callback(&added); });
}

void ChangeMaterialState(int actor, const MaterialStateParam* parameter, std::optional<bool> includesChildren)
{
    if (parameter) Actors::ChangeMaterialState(actor, *parameter, includesChildren.value_or(false));
}

void SetActorColor(int actor, float r, float g, float b, float a)
{
    Actors::SetActorColor(actor, {r, g, b, a});
}

void ChainLineTo(int actor, float x, float y, float z, float targetX, float targetY, float targetZ, int type)
{
    Actors::ChainLineTo(actor, {x, y, z}, {targetX, targetY, targetZ}, type);
}

void MergeActor(int role, int left, Name, int right, Name) { Actors::MergeActor(role, left, right); }

} // namespace

void BindFeActorManager(LuaMachine& lua)
{
    Class<ActorDeleteType>(lua, "QEngine.ActorDeleteType")
        .Members<E_DEL_DEFAULT, E_DEL_EFFECT_DELETE, E_DEL_EFFECT_DELAY, E_DEL_EFFECT_DELAY_WITHOUT_MESH,
                 E_DEL_EFFECT_ALPHA>();
    Class<ActorShowFlag>(lua, "QEngine.ActorShowFlag").Members<ASF_SHOWINWAR>();
    Class<AnimationType>(lua, "QEngine.AnimationType").Values(NamesOf(AnimationType()));
    Class<EffectType>(lua, "QEngine.EffectType").Members<Effect_Custom, Effect_Icy, Effect_Stone>();

    Class<Actors> actors(lua, "QEngine.FeActorManager");
    actors.Statics<&ActorSettings::bDefaultUsePool>()
        .Members<&Actors::Init, &Actors::ClearAll, &AddActor, &Actors::DelActor, &GetFreeIndex,
                 &Actors::GetActor, &GetActorName, &Actors::IsDelete, &Actors::IsEffect,
                 &Actors::GetDeleteType, &Actors::SetDeleteType, &AddComponent>()
        .Member<&SetThree<&Actors::SetPos>>("SetPos")
        .Member<&SetThree<&Actors::SetTargetPos>>("SetTargetPos")
        .Members<&GetPos, &Actors::GetPosZ, &GetAttachPos, &GetActor2DPosition, &GetHealthbarPos,
                 &Actors::SetFace, &Actors::SetPitch, &Actors::SetYaw, &SetScale>()
        .Members<&Actors::SetVisible, &Actors::IsVisible, &IsVisibleLastFrame, &Actors::SetRendererEnable,
                 &Actors::EnableActor, &Actors::SetShowFlag, &Actors::ClrShowFlag, &Actors::HasShowFlag,
                 &Actors::UpdateActorByWarFog>()
        .Members<&AddAttach, &Actors::DelAttach, &Actors::RemoveAttachTask, &Actors::removeAttacheeFromParent,
                 &Actors::GetParentActor>()
        .MemberWith<&Actors::SetBehavior, int, Text, int, float, float, bool, bool>("SetBehavior", 0, 1.0f,
                                                                                    0.2f, false, true)
        .MemberWith<&Actors::HasBehavior, int, Text>()
        .MemberWith<&Actors::GetActionTime, int, Text>()
        .Members<&Actors::GetAnimationType, &checkAnimationTypeIsSupportGPUInstance, &Actors::RecoverBehavior,
                 &Actors::PauseBehavior, &Actors::ScaleAnimationTime>()
        .Overloads<&SetActorColor, &Actors::SetActorColor>()
        .Overloads<&ChainLineTo, &Actors::ChainLineTo>()
        .Members<&Actors::ChangeMaterial, &Actors::GetMaterial, &ChangeMaterialState, &Actors::Flash,
                 &Actors::GetUVScaleScript, &MergeActor>();
    for (const char* name : kWithoutEffect)
        actors.Member<&DoNothing>(name);
}

} // namespace zolt
