#pragma once

#include "actors/table/FeActorManager.h"
#include "base/Singleton.h"

namespace zolt {

/// The scene of a map: loads it, measures it, and makes actors at logic places (centimetres, z up).
class FeMap : public Singleton<FeMap>, public Living
{
public:
    using EventHandler = EventManager::EventHandler;

    FeMap();

    /// Begins to load a scene. The first listener gets the progress, a float from 0 to 1, the second a
    /// SceneLoadEventData at the end. Clearing drops all actors and pools first.
    bool LoadMap(std::string_view mapName, bool bIsLoadBlock, const EventHandler& listenerUpdateFunc,
                 const EventHandler& listenerOkFunc, bool isAdditive, bool bNeedClear);
    /// Of the scene that was last asked for.
    const std::string& MapName() const { return m_mapName; }
    /// Whether a load has ended since then.
    bool IsSceneReady() const { return m_isSceneReady; }
    /// Ends the pools and forgets their sizes.
    void ClearPreLoad();

    int AddActor(std::string_view model, Vector3 logic, float scale = 1, float faceRadians = 0,
                 const EventHandler& listener = {}, ActorDeleteType deleteType = E_DEL_DEFAULT);
    void DelActor(int actor) { FeActorManager::DelActor(actor); }

    float GetMapPointHeight(float x, float y) const;
    static Bounds GetGameObjectBounds(const host::Node& object);
    /// Of no size at the origin when there is nothing to see.
    static Bounds GetSceneBounds();
    /// Of the one node that is tagged "terrain"; 0 when there is not exactly one.
    float GetWidth() const { return TerrainSize().x; }
    float GetHeight() const { return TerrainSize().y; }
    Rect GetMiniMapArea() const { return {}; }

private:
    static Vector3 TerrainSize();

    std::string m_mapName;
    bool m_isSceneReady = false;
};

/// Changes the scene, and raises BeginSceneLoad for each one that the host has loaded.
class GameSceneManager : public Singleton<GameSceneManager>, public Living
{
public:
    using EventHandler = EventManager::EventHandler;

    GameSceneManager();

    void LoadSceneAsync(std::string_view sceneName, const EventHandler& listenerUpdateFunc,
                        const EventHandler& listenerOkFunc, bool isAdditive, bool bNeedClear);
};

} // namespace zolt
