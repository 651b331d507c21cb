#include "actors/table/ActorTable.h"

#include "actors/map/FeMap.h"
#include "actors/materials/Play.h"
#include "actors/materials/TaskChangeMaterial.h"
#include "actors/table/AttachPoint.h"
#include "actors/table/FollowPosition.h"
#include "actors/table/ParticleManager.h"
#include "core/log/Q7Debug.h"
#include "core/pools/ObjectPoolingManager.h"
#include "core/pools/PoolConfig.h"
#include "core/resources/GameResource.h"
#include "host/scene/Template.h"

namespace zolt {

namespace {

std::optional<PoolConfig::SizeMaxSize> PoolSizes(std::string_view model, bool usesDefault)
{
    const auto sizes = PoolConfig::Instance().GetPoolInfo(FeMap::Instance().MapName(), model, usesDefault);
    return sizes && sizes->MaxCount != 0 ? sizes : std::nullopt;
}

bool IsPooled(std::string_view model)
{
    if (!PoolSizes(model, ActorSettings::Instance().bDefaultUsePool)) return false;
    const ObjectPool* pool = ObjectPoolingManager::Instance().GetObjectPool(model);
    return !pool || pool->HasUnusedObjects();
}

void CreatePool(const LoadExist& load)
{
    if (ObjectPoolingManager::Instance().GetObjectPool(load.strName)) return;
    const auto* model = dynamic_cast<const host::Template*>(load.obj.get());
    const auto sizes = PoolSizes(load.strName, false);
    if (!sizes)
        Q7Debug::LogErrorFormat("OnCreatePool GetPoolInfo() failed, MapName:{0}, resName:{1}",
                                FeMap::Instance().MapName(), load.strName);
    else if (!model)
        Q7Debug::LogErrorFormat("create pool failed, asset is null : {0}", load.strName);
    else
        ObjectPoolingManager::Instance().CreatePool(model->Root(), load.strName, sizes->Count,
                                                    sizes->MaxCount);
}

void RestoreSpeeds(const host::Node& object, const host::Node& original)
{
    if (host::Animation* animation = object.Get<host::Animation>())
        for (host::AnimationState& state : animation->States())
            state.speed = 1;
    const auto* authored = original.Get<host::ParticleSystem>();
    if (auto* particles = object.Get<host::ParticleSystem>(); particles && authored)
        particles->speed = authored->speed;
    for (size_t i = 0; i < std::min(object.ChildCount(), original.ChildCount()); ++i)
        RestoreSpeeds(object.Child(i), original.Child(i));
}

/// Whether an object still has all nodes of its model, in their order.
bool IsWhole(const host::Node& object, const host::Node& original)
{
    if (object.ChildCount() < original.ChildCount()) return false;
    for (size_t i = 0; i < original.ChildCount(); ++i) {
        const host::Node& child = object.Child(i);
        const host::Node& authored = original.Child(i);
        if (child.Name() != authored.Name() || !IsWhole(child, authored)) return false;
    }
    return true;
}

/// Moves the nodes below an object back to where the model has them, since clips may have left them
/// elsewhere.
void RestorePose(const host::Node& object, const host::Node& original)
{
    for (size_t i = 0; i < std::min(object.ChildCount(), original.ChildCount()); ++i) {
        host::Node& child = object.Child(i);
        const host::Node& authored = original.Child(i);
        child.SetLocalPosition(authored.LocalPosition());
        child.SetLocalRotation(authored.LocalRotation());
        child.SetLocalScale(authored.LocalScale());
        RestorePose(child, authored);
    }
}

/// Returns an object to its pool, and resets everything that its next actor would inherit.
bool Recycle(host::Node& object, ObjectPool& pool, bool isStretched)
{
    const Ref<const host::Node> original = pool.Original();
    if (original && !IsWhole(object, *original)) return false;
    if (!pool.RecycleObject(object)) return false;
    if (original) {
        object.SetLocalScale(original->LocalScale());
        RestorePose(object, *original);
    }
    if (original && isStretched) RestoreSpeeds(object, *original);
    if (AttachPoint* points = object.Get<AttachPoint>()) points->Clear();
    TaskChangeMaterial::EndFlashOf(object);
    if (Play* play = object.Get<Play>()) play->PutOffLooks();
    return true;
}

bool HangsOn(const ActorParameter* actor, const ActorParameter& ancestor)
{
    while (actor && actor != &ancestor)
        actor = ActorTable::Find(actor->Parent);
    return actor != nullptr;
}

ActorParameter* SlotOf(const EventData& event)
{
    const int* actor = event.Get<int>();
    return actor ? ActorTable::Find(*actor) : nullptr;
}

} // namespace

ActorTable::ActorTable()
{
    for (int actor = 0; actor < kFirstSize; ++actor) {
        m_slots.push_back(std::make_unique<ActorParameter>());
        m_free.push_back(actor);
    }

    m_events.Add(EventType::DelActor, [this](const EventData& event) {
        if (ActorParameter* slot = SlotOf(event)) Delete(*slot);
    });
    m_events.Add(EventType::SetActorPos, [](const EventData& event) {
        if (const ActorParameter* slot = SlotOf(event); slot && slot->obj)
            slot->obj->SetLocalPosition(slot->position);
    });
    m_events.Add(EventType::CreatePool, [](const EventData& event) {
        if (const LoadExist* load = event.Get<LoadExist>()) CreatePool(*load); // for the preloading
    });
}

int ActorTable::GetFreeIndex()
{
    if (m_free.empty()) return kNoActor;
    const int actor = m_free.back();
    m_free.pop_back();
    return actor;
}

ActorParameter& ActorTable::TakeSlot()
{
    int actor = GetFreeIndex();
    if (actor == kNoActor) {
        actor = Size();
        m_slots.push_back(std::make_unique<ActorParameter>());
    }
    ActorParameter& slot = *m_slots[static_cast<size_t>(actor)];
    slot.index = actor;
    slot.life = LifeId::Begin();
    return slot;
}

int ActorTable::Add(std::string_view model, Vector3 position, float scale, float faceDegrees,
                    const EventHandler& listener, ActorDeleteType deleteType)
{
    ActorParameter& slot = TakeSlot();
    slot.strName = model;
    slot.position = position;
    slot.Scale = {scale, scale, scale};
    slot.fFace = faceDegrees;
    slot.eDeleteType = deleteType;
    slot.IsPool = IsPooled(model);

    const int actor = slot.index;
    const LifeId life = slot.life;
    if (slot.IsPool && TakeFromPool(slot)) {
        TellOfPooled(slot, listener);
    } else if (!loads.Load(model, actor, listener)) {
        Free(slot);
    }
    return life.IsAlive() ? actor : kNoActor; // the listener may have deleted it
}

void ActorTable::TellOfPooled(const ActorParameter& slot, const EventHandler& listener)
{
    LoadExist load{ActorType::ActorType_PreFab, std::move(m_spareName),
                   GameResource::LoadResourceSynchronize(slot.strName, true), slot.index};
    load.strName = slot.strName;
    ResouceEntityManege::Tell(EventType::ResourceExist, load, listener);
    m_spareName = std::move(load.strName);
}

bool ActorTable::TakeFromPool(ActorParameter& slot)
{
    ObjectPoolingManager& pools = ObjectPoolingManager::Instance();
    if (!pools.IsPoolHasUnusedObjects(slot.strName)) return false;
    host::Node* object = pools.GetObject(slot.strName, slot.position, slot.Rotation());
    if (object)
        slot.Take(*object);
    else
        Q7Debug::LogErrorFormat("OnAllocPoolObject failed, strName:{0}", slot.strName);
    return object != nullptr;
}

std::optional<EventType> ActorTable::GiveObject(const LoadExist& load, bool isFirst)
{
    ActorParameter* slot = Find(load.Index);
    if (!slot) return std::nullopt;
    if (!slot->bDelete) return MakeObject(*slot, load, isFirst);

    // An effect may have been deleted before its model was loaded. It still gets its object, so that its end
    // is visible.
    if (slot->eDeleteType > E_DEL_EFFECT_DELETE) MakeObject(*slot, load, isFirst);
    if (slot->obj)
        ParticleManager::Instance().AddPartice(slot->index);
    else
        Free(*slot);
    return std::nullopt;
}

EventType ActorTable::MakeObject(ActorParameter& slot, const LoadExist& load, bool isFirst)
{
    if (slot.IsPool) {
        const bool hadPool = ObjectPoolingManager::Instance().GetObjectPool(load.strName) != nullptr;
        CreatePool(load);
        if (TakeFromPool(slot)) return hadPool ? EventType::AllocPoolObject : EventType::CreatePool;
        slot.IsPool = false; // more actors have waited than the pool has objects
    }
    if (const auto* model = dynamic_cast<const host::Template*>(load.obj.get()))
        slot.Take(model->Root().Clone(slot.position, slot.Rotation()));
    return isFirst ? EventType::NodifActorManager : EventType::ResourceExist;
}

void ActorTable::Delete(ActorParameter& slot)
{
    if (std::exchange(slot.bDelete, true)) return;
    LifeId::End(slot.life);
    loads.RemoveRequests(slot.index);
    if (loads.IsWaiting(slot.index))
        Detach(slot); // the slot is freed when the model arrives
    else if (slot.obj && slot.eDeleteType != E_DEL_DEFAULT)
        ParticleManager::Instance().AddPartice(slot.index);
    else
        Free(slot);
}

void ActorTable::Free(ActorParameter& slot)
{
    const int actor = slot.index;
    for (size_t i = 0; i < m_slots.size();
         ++i) // also waiting attachments; a detached actor's callbacks may add actors
        if (m_slots[i]->Parent == actor) Detach(*m_slots[i]);
    Detach(slot);
    if (!slot.areRenderersShown) slot.ShowRenderers(true);

    // The slot is reset first, because the object's components may call back when it is destroyed.
    host::Node* object = slot.obj.Get();
    ObjectPool* pool = slot.IsPool ? ObjectPoolingManager::Instance().GetObjectPool(slot.strName) : nullptr;
    const bool isStretched = slot.isStretched;
    slot.Clear();
    m_free.push_back(actor);
    if (object && !(pool && Recycle(*object, *pool, isStretched))) object->Destroy();
}

void ActorTable::ClearAll()
{
    loads.RemoveAllTask();
    ParticleManager::Instance().Clear();

    std::vector<Ref<host::Node>> objects;
    m_free.clear();
    for (const auto& slot : m_slots) {
        objects.push_back(slot->obj);
        slot->Clear();
        m_free.push_back(static_cast<int>(m_free.size()));
    }
    for (const Ref<host::Node>& object : objects)
        if (object) object->Destroy();
}

void ActorTable::Attach(ActorParameter& parent, ActorParameter& child, std::string_view node,
                        bool inheritsRotation)
{
    if (parent.HasChild(child.index) || HangsOn(&parent, child)) return;
    Detach(child);
    child.Parent = parent.index;
    if (parent.obj && child.obj) return Join(parent, child, node, inheritsRotation);

    // The attachment waits for each missing model, and is made when the last one has loaded.
    const auto attach = [this, &parent, &child, node = std::string(node), inheritsRotation] {
        const bool isDue = child.Parent == parent.index && parent.obj && child.obj;
        if (isDue && !parent.HasChild(child.index)) Join(parent, child, node, inheritsRotation);
    };
    const std::string key = Format("{0}AttachTask", child.index);
    if (!parent.obj && !loads.Request(parent.index, key, attach, ResouceEntityManege::Repeat::GoesLast))
        Q7Debug::LogErrorFormat("AddAttach failed, parent is null:{0}", parent.strName);
    else if (!child.obj && !loads.Request(child.index, key, attach, ResouceEntityManege::Repeat::GoesLast))
        Q7Debug::LogErrorFormat("AddAttach failed, child is null:{0}", child.strName);
}

void ActorTable::Join(ActorParameter& parent, ActorParameter& child, std::string_view node,
                      bool inheritsRotation)
{
    guarded("AddAttach", [&] {
        host::Node* locator = parent.obj->GetOrAdd<AttachPoint>().GetLocator(node);
        if (!locator) locator = parent.obj.Get();
        if (inheritsRotation) {
            child.obj->SetParent(locator, false);
            child.obj->SetLocalScale({1, 1, 1});
            child.obj->SetLocalRotation({});
            child.obj->SetLocalPosition({});
        } else {
            child.obj->GetOrAdd<FollowPosition>().SetParent(locator);
        }
        parent.AddChild(child.index);
    });
}

void ActorTable::Detach(ActorParameter& child)
{
    ActorParameter* parent = Find(std::exchange(child.Parent, kNoActor));
    if (!parent) return;
    if (parent->ReMoveChild(child.index)) {
        if (child.obj) FeActorManager::removeAttacheeFromParent(*child.obj);
        return;
    }
    const std::string key = Format("{0}AttachTask", child.index);
    loads.RemoveRequest(parent->index, key);
    loads.RemoveRequest(child.index, key);
}

} // namespace zolt
