#include "actors/table/FeActorManager.h"

#include "actors/ActorsServices.h"
#include "actors/animation/CombineSkinnedMeshes.h"
#include "actors/effects/LineRender.h"
#include "actors/effects/UVScale.h"
#include "actors/materials/MaterialStateParam.h"
#include "actors/materials/Play.h"
#include "actors/materials/TaskChangeMaterial.h"
#include "actors/table/ActorTable.h"
#include "actors/table/AnimtionConfig.h"
#include "actors/table/AttachPoint.h"
#include "actors/table/FollowPosition.h"
#include "actors/table/ParticleManager.h"
#include "base/math/Angles.h"
#include "base/math/Colors.h"
#include "base/math/Numbers.h"
#include "base/probe/ZoltProfiler.h"
#include "core/log/Q7Debug.h"
#include "core/nodes/Common.h"
#include "core/resources/GameResource.h"
#include "feed/link/DllInterfaceMgr.h"
#include "feed/model/MatchFacts.h"
#include "host/draw/Camera.h"
#include "host/scene/ForEachInChildren.h"

namespace zolt {

namespace {

using Repeat = ResouceEntityManege::Repeat;

struct LoadedMaterials : Singleton<LoadedMaterials>
{
    OrderedMap<std::string, std::shared_ptr<host::Material>> byPath;
};

constexpr float FaceToDegrees(float radians) { return radians * -180 / kPi + 90; }

Quaternion TurnAboutUp(float degrees)
{
    const float half = degrees / kDegreesPerRadian / 2;
    return {0, std::sin(half), 0, std::cos(half)};
}

/// The slot of an actor that has its object, or null.
ActorParameter* FindLoaded(int actor)
{
    ActorParameter* slot = ActorTable::Find(actor);
    return slot && slot->obj ? slot : nullptr;
}

/// Continues the clips of an actor and of all that it carries, such as wings. They stop while it is hidden.
void ResumeClips(const ActorParameter& slot)
{
    if (slot.animation) slot.animation->Resume();
    for (const int child : slot.children)
        if (const ActorParameter* carried = FindLoaded(child); carried && carried->Visible)
            ResumeClips(*carried);
}

AnimationBackEnd* AnimationOf(int actor)
{
    const ActorParameter* slot = FindLoaded(actor);
    return slot ? slot->animation.get() : nullptr;
}

/// Stores an action until the actor has its object. Returns false when no model is loading for it.
bool Defer(const ActorParameter& slot, std::string_view key, std::function<void()> action,
           Repeat repeat = Repeat::TakesNewAction)
{
    ResouceEntityManege& loads = ActorTable::Instance().loads;
    if (!slot.bDelete) return loads.Request(slot.index, key, std::move(action), repeat);
    if (!loads.IsWaiting(slot.index)) return false;
    Q7Debug::LogErrorFormat("AddTask error, name:{0}", Format("{0}{1}", key, slot.index));
    return true;
}

void WithObject(int actor, std::string_view key, std::function<void(host::Node&)> action, Repeat repeat)
{
    const ActorParameter* slot = ActorTable::Find(actor);
    if (!slot) return;
    const auto act = [slot, action = std::move(action)] {
        if (slot->obj) action(*slot->obj);
    };
    if (slot->obj)
        guarded("request to an actor", act);
    else
        Defer(*slot, key, act, repeat);
}

void DeferBehavior(const ActorParameter& slot, std::string_view name, float speed, float blendTime,
                   bool loops)
{
    const auto play = [=, actor = slot.index, name = std::string(name)] {
        FeActorManager::SetBehavior(actor, name, 0, speed, blendTime, loops);
    };
    Defer(slot, Format("SetBehaveTask{0}", name), play, Repeat::GoesLast);
}

/// Keeps a copy of the parameter, which lives only during the call.
struct ChanageMaterialStateTask
{
    int actor;
    std::shared_ptr<const MaterialStateParam> materialParam;
    bool bIncludeChilds;
    void operator()() const { FeActorManager::ChangeMaterialState(actor, *materialParam, bIncludeChilds); }
};

bool IsSeenThroughFog(const ActorParameter& slot)
{
    constexpr float kNowhere = std::numeric_limits<float>::max();
    constexpr int kVisionCell = 64; // centimetres
    if (slot.iShowFlag & ASF_SHOWINWAR) return true;
    if (slot.position.x == kNowhere || slot.position.y == kNowhere) return false;
    if (const auto isUnitSeen = ActorsServices::Instance().isUnitInSight(slot.index)) return *isUnitSeen;
    const auto cell = [](float metres) { return toInt(std::floor(metres * 100)) / kVisionCell; };
    return DllInterfaceMgr::GeVisionMgr_IsInSight3(cell(slot.position.x), cell(slot.position.z),
                                                   RaceData().GetSelfCamp());
}

/// Whether it is the simple shadow under an actor, whose material all of these share.
bool IsSimpleShadow(const host::Renderer& renderer) { return renderer.Owner().Name() == Play::kBlobShadow; }

void SetMeshMaterials(const host::Node& object, const std::shared_ptr<host::Material>& material)
{
    for (host::Renderer* renderer : object.GetAllInChildren<host::Renderer>(true))
        if (IsMeshRenderer(*renderer) && !IsSimpleShadow(*renderer)) renderer->SetSharedMaterial(material);
}

} // namespace

void FeActorManager::Init() { ActorTable::CreateInstance(); }

void FeActorManager::ClearAll()
{
    Q7Debug::Log("feactor clear all");
    ActorTable::Instance().ClearAll();
    GameResource::Clear();
}

int FeActorManager::AddActor(std::string_view model, Vector3 position, float scale, float faceRadians,
                             const EventHandler& listener, ActorDeleteType deleteType)
{
    if (!GameResource::IsValidPath(model)) return kNoActor;
    return ActorTable::Instance().Add(AnimtionConfig::ModelFor(model), position, scale,
                                      FaceToDegrees(faceRadians), listener, deleteType);
}

void FeActorManager::DelActor(int actor)
{
    if (ActorParameter* slot = ActorTable::Find(actor)) ActorTable::Instance().Delete(*slot);
}

host::Node* FeActorManager::GetActor(int actor)
{
    const ActorParameter* slot = ActorTable::Find(actor);
    return slot ? slot->obj.Get() : nullptr;
}

std::string_view FeActorManager::GetActorName(int actor)
{
    const ActorParameter* slot = ActorTable::Find(actor);
    return slot ? std::string_view(slot->strName) : std::string_view();
}

bool FeActorManager::IsDelete(int actor)
{
    const ActorParameter* slot = ActorTable::Find(actor);
    return slot && slot->bDelete;
}

ActorDeleteType FeActorManager::GetDeleteType(int actor)
{
    const ActorParameter* slot = ActorTable::Find(actor);
    return slot ? slot->eDeleteType : E_DEL_DEFAULT;
}

void FeActorManager::SetDeleteType(int actor, ActorDeleteType type)
{
    ActorParameter* slot = ActorTable::Find(actor);
    if (!slot) return;
    slot->eDeleteType = type;
    slot->FindEffectParts();
}

void FeActorManager::WhenLoaded(int actor, std::string_view key, std::function<void(host::Node&)> action)
{
    WithObject(actor, key, std::move(action), Repeat::TakesNewAction);
}

void FeActorManager::AddComponent(int actor, const host::ComponentType& type,
                                  std::function<void(host::Component&)> callback)
{
    const auto add = [&type, callback = std::move(callback)](host::Node& object) {
        host::Component* found = object.Get(type);
        host::Component& component = found ? *found : object.Add(type);
        if (callback) callback(component);
    };
    WithObject(actor, "AddComponentTask" + type.Name(), add, Repeat::KeepsFirst);
}

// Position

void FeActorManager::SetPos(int actor, Vector3 logic)
{
    ActorParameter* slot = ActorTable::Find(actor);
    if (!slot) return;
    host::Node* object = slot->obj.Get();
    if (object && object->Parent()) return;
    slot->position = Common::ParseLogic2VantorCoordinate(logic);
    if (object) object->SetLocalPosition(slot->position);
}

void FeActorManager::SetTargetPos(int actor, Vector3 position)
{
    ActorParameter* slot = ActorTable::Find(actor);
    if (!slot) return;
    slot->position = position;
    if (slot->obj) slot->obj->SetPosition(position);
}

Vector3 FeActorManager::GetPos(int actor)
{
    const ActorParameter* slot = ActorTable::Find(actor);
    return slot ? slot->position : Vector3();
}

float FeActorManager::GetPosZ(int actor)
{
    const host::Node* object = GetActor(actor);
    return object ? object->Position().z : 0;
}

bool FeActorManager::GetAttachPos(int actor, std::string_view node, Vector3& logic)
{
    logic = {};
    const ActorParameter* slot = FindLoaded(actor);
    if (!slot) return false;

    Vector3 point;
    if (GameResource::IsValidPath(node) &&
        slot->obj->GetOrAdd<AttachPoint>().TryGetAttachPoint(node, point)) {
        logic = Common::CoordinateConversion(point);
        return true;
    }
    for (const int child : slot->children)
        if (GetAttachPos(child, node, logic)) return true;
    logic = Common::CoordinateConversion(slot->obj->Position());
    return false;
}

Vector2 FeActorManager::GetActor2DPosition(int actor)
{
    const host::Node* object = GetActor(actor);
    const host::Camera* camera = host::Camera::Main();
    if (!object || !camera) return {};
    const Vector3 point = camera->WorldToScreen(object->Position());
    return {point.x, point.y};
}

void FeActorManager::SetFace(int actor, float radians)
{
    ActorParameter* slot = ActorTable::Find(actor);
    if (!slot) return;
    host::Node* object = slot->obj.Get();
    if (object && object->Parent()) return;
    slot->fFace = FaceToDegrees(radians);
    if (!object) return;

    const Quaternion rotation = object->LocalRotation();
    const bool isUpright = rotation.x == 0 && rotation.z == 0; // true for nearly all actors
    if (isUpright) return object->SetLocalRotation(TurnAboutUp(slot->fFace));
    const Vector3 degrees = rotation.ToDegrees();
    object->SetLocalDegrees({degrees.x, slot->fFace, degrees.z});
}

void FeActorManager::SetPitch(int actor, float radians)
{
    ActorParameter* slot = ActorTable::Find(actor);
    if (!slot) return;
    slot->fPitch = radians * 180 / kPi;
    if (!slot->obj) return;
    const Vector3 degrees = slot->obj->Degrees();
    slot->obj->SetLocalDegrees({slot->fPitch, degrees.y, degrees.z});
}

void FeActorManager::SetYaw(int actor, float degrees)
{
    ActorParameter* slot = ActorTable::Find(actor);
    if (!slot) return;
    slot->fYaw = degrees;
    if (!slot->obj) return;
    const Vector3 local = slot->obj->LocalDegrees();
    slot->obj->SetLocalDegrees({local.x, local.y, degrees});
}

void FeActorManager::SetScale(int actor, Vector3 scale)
{
    ActorParameter* slot = ActorTable::Find(actor);
    if (!slot) return;
    if (!slot->obj) {
        Defer(*slot, "ScaleTask", [=] { SetScale(actor, scale); });
        return;
    }
    slot->Scale = scale;
    slot->obj->SetLocalScale(scale);
}

// Visibility

void FeActorManager::SetVisible(int actor, bool isVisible)
{
    ActorParameter* slot = ActorTable::Find(actor);
    if (!slot) return;
    if (!slot->obj) {
        Defer(*slot, "VisibleTask", [=] { SetVisible(actor, isVisible); });
        return;
    }
    if (std::exchange(slot->Visible, isVisible) == isVisible) return;
    if (IsEffect(actor))
        SetRendererEnable(actor, isVisible);
    else
        slot->obj->SetActive(isVisible);
    if (isVisible) ResumeClips(*slot);
}

bool FeActorManager::IsVisible(int actor)
{
    const ActorParameter* slot = ActorTable::Find(actor);
    return slot && slot->Visible;
}

void FeActorManager::SetRendererEnable(int actor, bool isEnabled)
{
    ActorParameter* slot = FindLoaded(actor);
    if (slot && !(isEnabled && slot->bDelete)) slot->ShowRenderers(isEnabled);
}

void FeActorManager::EnableActor(int actor, bool isActive)
{
    if (host::Node* object = GetActor(actor)) object->SetActive(isActive);
}

void FeActorManager::SetShowFlag(int actor, ActorShowFlag flag)
{
    if (ActorParameter* slot = ActorTable::Find(actor)) slot->iShowFlag |= flag;
}

void FeActorManager::ClrShowFlag(int actor, ActorShowFlag flag)
{
    if (ActorParameter* slot = ActorTable::Find(actor)) slot->iShowFlag &= ~flag;
}

bool FeActorManager::HasShowFlag(int actor, ActorShowFlag flag)
{
    const ActorParameter* slot = ActorTable::Find(actor);
    return slot && (slot->iShowFlag & flag) > 0;
}

void FeActorManager::UpdateActorByWarFog()
{
    const ProfilerSample sample("FeActorManager_UpdateActorByWarFog");
    for (int actor = 0; actor < ActorTable::Instance().Size(); ++actor) {
        const ActorParameter* slot = FindLoaded(actor);
        if (slot && slot->Parent < 0) SetRendererEnable(actor, IsSeenThroughFog(*slot));
    }
}

// Attachments

void FeActorManager::AddAttach(int parent, int child, std::string_view node, bool inheritsRotation)
{
    ActorParameter* parentSlot = ActorTable::Find(parent);
    ActorParameter* childSlot = ActorTable::Find(child);
    if (parentSlot && childSlot)
        ActorTable::Instance().Attach(*parentSlot, *childSlot, node, inheritsRotation);
}

void FeActorManager::DelAttach(int parent, int child)
{
    ActorParameter* slot = ActorTable::Find(child);
    if (slot && slot->Parent == parent) ActorTable::Instance().Detach(*slot);
}

bool FeActorManager::RemoveAttachTask(int child)
{
    const int parent = GetParentActor(child);
    if (!ActorTable::Instance().loads.IsWaiting(parent)) return false;
    DelAttach(parent, child);
    return true;
}

void FeActorManager::removeAttacheeFromParent(host::Node& object)
{
    object.SetParent(nullptr);
    if (FollowPosition* follower = object.Get<FollowPosition>()) follower->SetParent(nullptr);
}

int FeActorManager::GetParentActor(int actor)
{
    const ActorParameter* slot = ActorTable::Find(actor);
    return slot ? slot->Parent : kNoActor;
}

// Animation

AnimationType FeActorManager::GetAnimationType(int actor)
{
    const ActorParameter* slot = FindLoaded(actor);
    return slot ? slot->animationType : AnimationType::None;
}

bool FeActorManager::HasBehavior(int actor, std::string_view name)
{
    const AnimationBackEnd* animation = AnimationOf(actor);
    return animation && animation->Length(name);
}

bool FeActorManager::SetBehavior(int actor, std::string_view name, int /*subIndex*/, float speed,
                                 float blendTime, bool loops, bool interrupts)
{
    ActorParameter* slot = ActorTable::Find(actor);
    if (!slot) return false;
    if (slot->animation) return slot->animation->Play({name, speed, blendTime, loops, interrupts});
    if (!slot->obj) DeferBehavior(*slot, name, speed, blendTime, loops);
    return false;
}

void FeActorManager::RecoverBehavior(int actor)
{
    const ActorParameter* slot = ActorTable::Find(actor);
    if (!slot) return;
    if (!slot->obj) return Q7Debug::LogErrorFormat("RecoverBehavior failed, hActor:{0}", actor);
    if (slot->animation) slot->animation->Resume();
}

void FeActorManager::PauseBehavior(int actor, bool isPaused)
{
    if (AnimationBackEnd* animation = AnimationOf(actor)) animation->Pause(isPaused);
}

float FeActorManager::GetActionTime(int actor, std::string_view name)
{
    const AnimationBackEnd* animation = AnimationOf(actor);
    return animation ? animation->Length(name).value_or(0) : 0;
}

void FeActorManager::ScaleAnimationTime(int actor, float duration)
{
    ActorParameter* slot = ActorTable::Find(actor);
    if (!slot) return;
    if (!slot->obj) {
        if (!Defer(*slot, "ScaleAnimationTimeTask", [=] { ScaleAnimationTime(actor, duration); }))
            Q7Debug::LogErrorFormat("[ScaleAnimationTime Error] {0}({1}) is deleted", slot->strName, actor);
        return;
    }

    const auto speedFor = [duration](float length) { return duration > 0 ? length / duration : 1; };
    host::Animation* animation = slot->obj->GetInChildren<host::Animation>();
    host::AnimationState* clip =
        animation && animation->clip ? animation->FindState(animation->clip->name) : nullptr;
    if (clip) clip->speed = speedFor(clip->Length());
    slot->isStretched = true;
    host::ForEachInChildren<host::ParticleSystem>(*slot->obj, [&](host::ParticleSystem& particles) {
        particles.speed = clip ? clip->speed : speedFor(particles.duration);
    });
}

// Looks

void FeActorManager::SetActorColor(int actor, Color color)
{
    const ActorParameter* slot = ActorTable::Find(actor);
    if (!slot) return;
    if (!slot->obj) {
        if (!Defer(*slot, "ActorColorTask", [=] { SetActorColor(actor, color); }))
            Q7Debug::LogErrorFormat("[SetActorColor Error] {0}({1}) is deleted", slot->strName, actor);
        return;
    }
    for (const host::Renderer* renderer : slot->obj->GetAllInChildren<host::Renderer>())
        if (const auto material = renderer->SharedMaterial(); material && !IsSimpleShadow(*renderer))
            material->SetColor(color);
}

void FeActorManager::ChangeMaterial(int actor, std::string_view path)
{
    ActorParameter* slot = ActorTable::Find(actor);
    if (!slot) return;
    slot->materialPath = path;
    slot->IsPool = false; // the changed object can't be reused
    if (const auto material = GetMaterial(path)) {
        const auto change = [material](host::Node& object) { SetMeshMaterials(object, material); };
        return WithObject(actor, "ChangeMaterialTask", change, Repeat::GoesLast);
    }
    GameResource::LoadResource(
        path, ActorType::ActorType_Material, kNoActor, [slot, life = slot->life](const EventData& arrival) {
            const LoadExist& load = need(arrival.Get<LoadExist>(), "the record of a load");
            const auto material = std::dynamic_pointer_cast<host::Material>(load.obj);
            if (!material) return;
            LoadedMaterials::Instance().byPath[load.strName] = material;
            if (life.IsAlive() && slot->materialPath == load.strName)
                ChangeMaterial(slot->index, load.strName);
        });
}

std::shared_ptr<host::Material> FeActorManager::GetMaterial(std::string_view path)
{
    const auto* material = LoadedMaterials::Instance().byPath.Find(path);
    return material ? *material : nullptr;
}

void FeActorManager::ChangeMaterialState(int actor, const MaterialStateParam& parameter,
                                         bool includesChildren)
{
    const ActorParameter* slot = ActorTable::Find(actor);
    if (!slot) return;
    if (!slot->obj) {
        const ChanageMaterialStateTask task{actor, parameter.clone(), includesChildren};
        if (!Defer(*slot, Format("ChanageMaterialState{0}", parameter.getEventName()), task))
            Q7Debug::LogErrorFormat("ChangeMaterialState FindTask failed : {0}", slot->strName);
        return;
    }

    try {
        if (Play* play = slot->obj->Get<Play>()) play->Trigger(parameter.getEventName(), parameter);
    } catch (const std::exception& error) {
        const int effect = static_cast<int>(parameter.effect);
        host::EngineLog::Exception(
            Format("ChangeMaterialState failed, strName:{0}, effect:{1}", slot->strName, effect), error);
        return;
    }
    if (!includesChildren) return;
    for (const int child : slot->children)
        ChangeMaterialState(child, parameter, true);
}

void FeActorManager::Flash(int actor, uint32_t color, float duration)
{
    if (host::Node* object = GetActor(actor))
        TaskChangeMaterial::CreateTimeTask(*object, UIntToColor(color), duration);
}

void FeActorManager::ChainLineTo(int actor, Vector3 begin, Vector3 target, int chainType)
{
    host::Node* object = GetActor(actor);
    if (!object) return;
    const bool isStraight = chainType == 10 || chainType == 11;
    ChainLine* line = isStraight ? nullptr : object->Get<LineRender>();
    (line ? *line : object->GetOrAdd<LineRender1>()).LineTo(begin, target);
}

UVScale* FeActorManager::GetUVScaleScript(int actor)
{
    const host::Node* object = GetActor(actor);
    return object ? object->Get<UVScale>() : nullptr;
}

void FeActorManager::MergeActor(int role, int leftWeapon, int rightWeapon)
{
    const std::array parts{ActorTable::Find(role), ActorTable::Find(leftWeapon),
                           ActorTable::Find(rightWeapon)};
    if (std::ranges::count(parts, nullptr) > 0) return;
    const auto areAlive = [lives = std::array{parts[0]->life, parts[1]->life, parts[2]->life}] {
        return std::ranges::all_of(lives, &LifeId::IsAlive);
    };

    for (const ActorParameter* part : parts) {
        if (part->obj) continue;
        const auto merge = [=] {
            if (areAlive()) MergeActor(role, leftWeapon, rightWeapon);
        };
        if (Defer(*part, "MergeActorTask", merge, Repeat::GoesLast)) return;
        return Q7Debug::LogErrorFormat(part == parts[0] ? "{0} don't load" : "MergeActor:{0},don't load.....",
                                       part->strName);
    }
    for (ActorParameter* part : parts)
        part->IsPool = false; // merged objects can't be reused
    MergeSkinedActor::MergeSkined(parts[0]->obj.Get(), MergeSkinMeshType::Merge_CPU, [=] {
        if (!areAlive()) return;
        EnableActor(leftWeapon, false);
        EnableActor(rightWeapon, false);
    });
}

} // namespace zolt
