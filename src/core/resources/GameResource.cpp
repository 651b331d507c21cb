#include "core/resources/GameResource.h"

#include "base/Singleton.h"
#include "base/probe/ZoltProfiler.h"
#include "core/CoreServices.h"
#include "core/frame/CoroutineScheduler.h"
#include "core/log/Q7Debug.h"
#include "core/nodes/Common.h"
#include "host/art/Material.h"
#include "host/art/Shader.h"
#include "host/scene/Scene.h"
#include "host/scene/Template.h"

#include <utility>
#include <vector>

namespace zolt {

using EventHandler = GameResource::EventHandler;

namespace {

/// A call that waits for a resource.
struct Request
{
    int actor;
    bool isPooled;
    EventHandler listener;
};

struct Resource
{
    bool isLoading = true;
    std::shared_ptr<host::Asset> object;
    std::vector<Request> requests;
};

/// A call that waits for a configuration text.
struct ConfigRequest
{
    std::string package;
    EventHandler listener;
};

struct Store : Singleton<Store>
{
    OrderedMap<std::string, std::shared_ptr<Resource>> resources;
    OrderedMap<std::string, std::vector<ConfigRequest>> configRequests;
    int lastSceneRequest = 0;
    int lastLoadedScene = 0;
};

const std::type_info& KindOf(ActorType type)
{
    switch (type) {
    case ActorType::ActorType_PreFab:
    case ActorType::ActorType_TimeLine:
        return typeid(host::Template);
    case ActorType::ActorType_Material:
        return typeid(host::Material);
    case ActorType::ActorType_Texture:
        return typeid(host::Texture);
    case ActorType::ActorType_Shader:
        return typeid(host::Shader);
    case ActorType::ActorType_SpriteAtlas:
        return typeid(host::SpriteAtlas);
    case ActorType::ActorType_Sprite:
        return typeid(host::Sprite);
    }
    return typeid(void); // no resource is one, so the load finds nothing
}

// When a listener fails, the others hear of the load all the same.

template<class T>
void Tell(EventType type, const T& data)
{
    EventManager::DispatchToAll(EventData(type, data));
}
template<class T>
void Tell(const EventHandler& listener, EventType type, const T& data)
{
    guarded("listener of a load", [&] { listener(EventData(type, data)); });
}

Resource* Find(std::string_view path)
{
    const auto* resource = Store::Instance().resources.Find(path);
    return resource ? resource->get() : nullptr;
}

/// Dispatches no events for a resource that was removed meanwhile, so that no pool is made for it.
void AnswerRequests(Resource& resource, LoadExist load)
{
    const auto raise = [&](EventType event) {
        if (Find(load.strName) == &resource) Tell(event, load);
    };
    raise(EventType::NodifActorManager);
    EventType poolEvent = EventType::CreatePool; // for the first request that wants a pool
    for (const Request& request : std::exchange(resource.requests, {})) {
        load.Index = request.actor;
        raise(request.isPooled ? std::exchange(poolEvent, EventType::AllocPoolObject)
                               : EventType::ResourceExist);
        Tell(request.listener, EventType::ResourceExist, load);
    }
}

Routine BeginLoad(std::shared_ptr<Resource> resource, LoadExist load, EventHandler listener)
{
    ZoltProfiler::OnLoadRes(load.strName);
    const auto request = host::Assets::LoadAsync(load.strName, KindOf(load.actorType));
    const Wait arrival = Wait::Until(request);
    co_yield arrival;

    load.obj = resource->object = request->Get();
    resource->isLoading = false;
    if (!load.obj) Q7Debug::LogErrorFormat("{0}: don't exits", load.strName);
    GameResource::KeepSpriteAtlas(load.obj);
    Tell(EventType::ResourceLoad, load);
    AnswerRequests(*resource, load);
    Tell(listener, EventType::ResourceLoad, load);
}

Resource& Start(std::string_view path, ActorType type, int actor, const EventHandler& listener)
{
    const auto resource = std::make_shared<Resource>();
    Store::Instance().resources.Add(path, resource);
    engine::CoroutineScheduler::GetInstance().StartCoroutine(
        BeginLoad(resource, LoadExist{type, std::string(path), nullptr, actor}, listener));
    return *resource;
}

Routine LoadConfig(std::string path)
{
    Store& store = Store::Instance();
    const auto load = host::Assets::LoadAsync<host::TextAsset>(path);
    const Wait arrival = Wait::Until(load);
    co_yield arrival;

    const std::vector<ConfigRequest> requests = std::exchange(store.configRequests[path], {});
    store.configRequests.Remove(path);
    const auto text = load->Get<host::TextAsset>();
    if (!text) {
        Q7Debug::LogErrorFormat("file：{0} don't exit", path);
        co_return;
    }
    ConfigLoadParameter file{requests.front().package, path, EngineLoadData::CreateForTextAsset(text)};
    Tell(EventType::ConfigLoad, file);
    for (const ConfigRequest& request : requests) {
        file.strBundleName = request.package;
        Tell(request.listener, EventType::ConfigLoad, file);
    }
    host::Assets::Unload(text);
}

Routine FollowSceneLoad(std::shared_ptr<host::SceneLoad> load, SceneLoadEventData end, bool additive,
                        EventHandler onUpdate, EventHandler onOk)
{
    while (!load->IsDone()) {
        const float progress = load->Progress();
        Tell(EventType::SceneLoading, progress);
        Tell(onUpdate, EventType::SceneLoading, progress);
        co_yield Wait::NextFrame();
    }
    if (load->Progress() < 1) co_return; // another scene has replaced it
    if (additive) host::Scenes::SetActive(end.MapName);
    co_yield Wait::NextFrame();

    end.progress = load->Progress();
    Store::Instance().lastLoadedScene = end.request;
    Tell(EventType::SceneLoadEnd, end);
    Tell(onOk, EventType::SceneLoadEnd, end);
}

} // namespace

std::shared_ptr<host::Asset> GameResource::LoadResourceSynchronize(std::string_view path, bool isKept)
{
    if (!IsValidPath(path)) return nullptr;
    if (const Resource* known = Find(path)) return known->object;
    const auto object = Common::ResourceLoad<host::Asset>(path);
    if (object && isKept)
        Store::Instance().resources.Add(path, std::make_shared<Resource>(Resource{false, object, {}}));
    return object;
}

std::string GameResource::Join(std::string_view path, std::string_view name)
{
    std::string joined(path);
    if (!path.empty() && !name.empty()) joined += '/';
    return joined += name;
}

std::string GameResource::Localized(std::string_view path)
{
    return Format("Localize/{0}/{1}", CoreServices::Instance().language(), path);
}

std::shared_ptr<host::Asset> GameResource::LoadLocalized(const std::string& path, const std::type_info& kind)
{
    for (const std::string& place : {Localized(path), path}) {
        ZoltProfiler::OnLoadRes(place);
        if (auto asset = host::Assets::Load(place, kind)) return asset;
    }
    Q7Debug::LogWarning("load res failed: " + path);
    return nullptr;
}

bool GameResource::LoadResource(std::string_view path, ActorType type, int actor,
                                const EventHandler& listener)
{
    if (!IsValidPath(path)) return false;
    Resource* known = Find(path);
    if (!known) {
        Start(path, type, actor, listener);
    } else if (known->isLoading) {
        known->requests.push_back({actor, false, listener});
    } else if (known->object) {
        const LoadExist load{type, std::string(path), known->object, actor};
        Tell(EventType::ResourceExist, load);
        Tell(listener, EventType::ResourceExist, load);
    } else {
        return false;
    }
    return true;
}

bool GameResource::LoadResourcePool(std::string_view path, ActorType type, int actor,
                                    const EventHandler& listener)
{
    if (!IsValidPath(path)) return false;
    Resource* known = Find(path);
    if (known && !known->isLoading) return known->object != nullptr;
    if (known)
        known->requests.push_back({actor, true, listener});
    else
        Start(path, type, actor, listener).requests.push_back({actor, true, {}});
    return true;
}

std::shared_ptr<host::Asset> GameResource::GetCachedResource(std::string_view path)
{
    const Resource* known = Find(path);
    return known ? known->object : nullptr;
}

void GameResource::UnloadAsset(std::string_view path)
{
    const Resource* known = Find(path);
    if (!known || known->isLoading) return;
    host::Assets::Unload(known->object);
    Store::Instance().resources.Remove(path);
}

void GameResource::Clear()
{
    Q7Debug::Log("clear game resources");
    Store::Instance().resources.Clear();
    ClearSprites();
}

std::shared_ptr<host::TextAsset> GameResource::LoadConfigFile(std::string_view path)
{
    return IsValidPath(path) ? host::Assets::Load<host::TextAsset>(path) : nullptr;
}

void GameResource::LoadConfigFileAsync(std::string_view path, const EventHandler& listener,
                                       std::string_view package)
{
    Store& store = Store::Instance();
    if (!IsValidPath(path)) return;
    const bool isOnItsWay = store.configRequests.Contains(path);
    store.configRequests[path].push_back({std::string(package), listener});
    if (!isOnItsWay) engine::CoroutineScheduler::GetInstance().StartCoroutine(LoadConfig(std::string(path)));
}

void GameResource::LoadSceneAsync(std::string_view scene, bool additive, const EventHandler& onUpdate,
                                  const EventHandler& onOk)
{
    const auto load = host::Scenes::LoadAsync(scene, additive);
    const int request = ++Store::Instance().lastSceneRequest;
    engine::CoroutineScheduler::GetInstance().StartCoroutine(
        FollowSceneLoad(load, {0, std::string(scene), request}, additive, onUpdate, onOk));
}

int GameResource::LastSceneRequest() { return Store::Instance().lastSceneRequest; }

int GameResource::LastLoadedScene() { return Store::Instance().lastLoadedScene; }

} // namespace zolt
