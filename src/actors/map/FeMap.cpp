#include "actors/map/FeMap.h"

#include "actors/animation/SkinBatches.h"
#include "core/nodes/Common.h"
#include "core/pools/ObjectPoolingManager.h"
#include "core/pools/PoolConfig.h"
#include "core/resources/GameResource.h"
#include "feed/link/DllInterfaceMgr.h"
#include "host/draw/Renderer.h"
#include "host/scene/Scene.h"

namespace zolt {

namespace {

void Enclose(Bounds& bounds, const Bounds& other)
{
    bounds.Encapsulate(other.Min());
    bounds.Encapsulate(other.Max());
}

} // namespace

bool FeMap::LoadMap(std::string_view mapName, bool isLoadBlock, const EventHandler& listenerUpdateFunc,
                    const EventHandler& listenerOkFunc, bool isAdditive, bool clearsFirst)
{
    m_mapName = mapName;
    m_sceneBefore = GameResource::LastLoadedScene();
    if (clearsFirst) SkinBatches::Clear();
    if (isLoadBlock) GameResource::LoadConfigFileAsync(m_mapName + "map");
    GameSceneManager::Instance().LoadSceneAsync(m_mapName, listenerUpdateFunc, listenerOkFunc, isAdditive,
                                                clearsFirst);
    return true;
}

bool FeMap::IsSceneReady() const { return GameResource::LastLoadedScene() != m_sceneBefore; }

void FeMap::ClearPreLoad()
{
    PoolConfig::Instance().ClearAll();
    ObjectPoolingManager::Instance().Destroy();
}

int FeMap::AddActor(std::string_view model, Vector3 logic, float scale, float faceRadians,
                    const EventHandler& listener, ActorDeleteType deleteType)
{
    return FeActorManager::AddActor(model, Common::ParseLogic2VantorCoordinate(logic), scale, faceRadians,
                                    listener, deleteType);
}

float FeMap::GetMapPointHeight(float x, float y) const { return DllInterfaceMgr::GetMapPointHeight(x, y); }

Bounds FeMap::GetGameObjectBounds(const host::Node& object)
{
    Bounds bounds{object.Position(), {}};
    for (const host::Renderer* renderer : object.GetAllInChildren<host::Renderer>())
        Enclose(bounds, renderer->WorldBounds());
    return bounds;
}

Bounds FeMap::GetSceneBounds()
{
    const auto renderers = host::Scenes::FindAll<host::Renderer>();
    if (renderers.empty()) return {};
    Bounds bounds{renderers.front()->Owner().Position(), {}};
    for (const host::Renderer* renderer : renderers)
        Enclose(bounds, GetGameObjectBounds(renderer->Owner()));
    return bounds;
}

Vector3 FeMap::TerrainSize()
{
    const auto terrains = host::Scenes::FindTagged("terrain");
    return terrains.size() == 1 ? GetGameObjectBounds(*terrains.front()).extents * 2 : Vector3();
}

GameSceneManager::GameSceneManager()
{
    host::Scenes::OnLoaded(
        {this, [](std::string_view) { EventManager::dispatchEvent(EventType::BeginSceneLoad); }});
}

void GameSceneManager::LoadSceneAsync(std::string_view sceneName, const EventHandler& listenerUpdateFunc,
                                      const EventHandler& listenerOkFunc, bool isAdditive, bool clearsFirst)
{
    if (clearsFirst) {
        FeActorManager::ClearAll();
        FeMap::Instance().ClearPreLoad();
    }
    GameResource::LoadSceneAsync(sceneName, isAdditive, listenerUpdateFunc, listenerOkFunc);
}

} // namespace zolt
