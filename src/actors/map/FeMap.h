#pragma once

#include "actors/table/FeActorManager.h"
#include "base/Singleton.h"

namespace zolt {

/// Loads the scene of a map, measures it, and adds actors at logic positions (centimetres, z up).
class FeMap : public Singleton<FeMap>
{
public:
    using EventHandler = EventManager::EventHandler;

    /// Starts to load a scene. The first listener gets the progress, a float from 0 to 1, the second a
    /// SceneLoadEventData at the end. With `clearsFirst`, all actors and pools are removed before.
    bool LoadMap(std::string_view mapName, bool isLoadBlock, const EventHandler& listenerUpdateFunc,
                 const EventHandler& listenerOkFunc, bool isAdditive, bool clearsFirst);
    /// The name of the scene that was requested last.
    const std::string& MapName() const { return m_mapName; }
    /// Whether a scene has come since that request, be it that one or another.
    bool IsSceneReady() const;
    /// Destroys the pools and removes their configuration.
    void ClearPreLoad();

    int AddActor(std::string_view model, Vector3 logic, float scale = 1, float faceRadians = 0,
                 const EventHandler& listener = {}, ActorDeleteType deleteType = E_DEL_DEFAULT);
    void DelActor(int actor) { FeActorManager::DelActor(actor); }

    float GetMapPointHeight(float x, float y) const;
    static Bounds GetGameObjectBounds(const host::Node& object);
    /// An empty box at the origin when the scene has no renderers.
    static Bounds GetSceneBounds();
    /// The size of the only node with the tag "terrain"; 0 when there isn't exactly one.
    float GetWidth() const { return TerrainSize().x; }
    float GetHeight() const { return TerrainSize().y; }
    Rect GetMiniMapArea() const { return {}; }

private:
    static Vector3 TerrainSize();

    std::string m_mapName;
    int m_sceneBefore = 0; // the last one that had come at that request
};

/// Changes the scene, and raises BeginSceneLoad for each one that the host has loaded.
class GameSceneManager : public Singleton<GameSceneManager>, public Living
{
public:
    using EventHandler = EventManager::EventHandler;

    GameSceneManager();

    void LoadSceneAsync(std::string_view sceneName, const EventHandler& listenerUpdateFunc,
                        const EventHandler& listenerOkFunc, bool isAdditive, bool clearsFirst);
};

} // namespace zolt
