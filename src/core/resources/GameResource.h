#pragma once

#include "base/flow/Routine.h"
#include "core/events/EventManager.h"
#include "core/resources/ConfigLoadParameter.h"
#include "core/resources/LoadExist.h"
#include "host/art/Sprite.h"
#include "host/store/Assets.h"

#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>

namespace zolt {

/// The data of the event SceneLoadEnd.
struct SceneLoadEventData
{
    float progress = 0;
    std::string MapName;
    int request = 0; // the number of the request for this scene
};

/// Loads resources by their path in the resource store. An empty path and "-" stand for no resource.
class GameResource
{
public:
    using EventHandler = EventManager::EventHandler;

    static bool IsValidPath(std::string_view path) { return !path.empty() && path != "-"; }

    // These load at once.

    /// Prefers a resource in the player's language.
    template<class Kind>
    static std::shared_ptr<Kind> Load(std::string_view path, std::string_view name = {})
    {
        return std::dynamic_pointer_cast<Kind>(LoadLocalized(Join(path, name), typeid(Kind)));
    }
    static std::shared_ptr<host::TextAsset> LoadTextAsset(std::string_view path)
    {
        return Load<host::TextAsset>(path);
    }

    /// A resource that is kept can be found by GetCachedResource. Null while the resource is loading in the
    /// background.
    static std::shared_ptr<host::Asset> LoadResourceSynchronize(std::string_view path, bool isKept);

    // These load in the background. When a resource has arrived, the event ResourceLoad is dispatched, then
    // the requests that were made meanwhile are answered, then the listener of the first request is called.

    /// For a loaded resource, dispatches ResourceExist and calls the listener at once. False for an invalid
    /// path, and when an earlier load has found no such resource.
    static bool LoadResource(std::string_view path, ActorType type, int actor = -1,
                             const EventHandler& listener = {});
    /// The same for a model that actors take from a pool, which is made when the model has arrived. For a
    /// loaded model nothing is dispatched or called.
    static bool LoadResourcePool(std::string_view path, ActorType type, int actor,
                                 const EventHandler& listener = {});
    /// Null until the resource has arrived.
    static std::shared_ptr<host::Asset> GetCachedResource(std::string_view path);
    static void UnloadAsset(std::string_view path);
    static void UnloadAllAsset() { host::Assets::UnloadUnused(); }
    /// Removes all resources. Running loads still call their listeners.
    static void Clear();

    // Configuration texts.

    static std::shared_ptr<host::TextAsset> LoadConfigFile(std::string_view path);
    /// The event ConfigLoad and the listener get a ConfigLoadParameter, with the package that was named here.
    /// Neither is called when the file doesn't exist.
    static void LoadConfigFileAsync(std::string_view path, const EventHandler& listener = {},
                                    std::string_view package = {});

    // Scenes. The requests of a run are numbered from 1, and scenes come in the order of their requests.

    /// The events SceneLoading and SceneLoadEnd report the progress, and the listeners get the same data.
    /// Throws, and changes nothing, when the scene doesn't exist or is faulty.
    static void LoadSceneAsync(std::string_view scene, bool additive, const EventHandler& onUpdate = {},
                               const EventHandler& onOk = {});
    static int LastSceneRequest();
    /// The request whose scene has come last, or 0.
    static int LastLoadedScene();

    // Sprites. A missing one is replaced by a white sprite.

    static constexpr const char* DEFAULT_LOCALIZE = "zh-CN"; // the language of resources without variants
    static constexpr const char* kAtlasPath = "UITex/Atlas";
    static constexpr const char* ATLAS_COMMON = "Common";
    static constexpr const char* ATLAS_LOGIN = "Login";
    static constexpr const char* ATLAS_TOWN = "Town";
    static constexpr const char* ATLAS_RACE = "Race";
    static constexpr const char* ATLAS_RACE_SKILLICON_BUFF = "Buff";
    static constexpr const char* ATLAS_SHOP_ICON = "ShopIcon";
    static constexpr const char* ATLAS_Achievement_ICON = "Achievement";
    static constexpr const char* ATLAS_Hero_ICON = "Hero";
    static constexpr const char* AtlasBigHead = "BigHead";

    static std::shared_ptr<host::Sprite> LoadSprite(std::string_view atlas, std::string_view sprite);
    static std::shared_ptr<host::Sprite> GetWhiteSprite();
    static void LoadSpriteAsync(std::string_view path, const EventHandler& listener)
    {
        LoadResource(path, ActorType::ActorType_Sprite, -1, listener);
    }

    static std::shared_ptr<host::SpriteAtlas> LoadSpriteAtlas(std::string_view atlas,
                                                              std::string_view path = kAtlasPath);
    /// When the routine ends, the atlas is loaded.
    static Routine LoadSpriteAtlasAsync(std::string atlas, std::string path = kAtlasPath);
    static void LoadSpriteAltasAsync(std::string_view atlas, const EventHandler& listener,
                                     std::string_view path = kAtlasPath);
    static void UnloadSpriteAtlas(std::string_view atlas);
    /// Lets LoadSprite find a loaded atlas by its name. Does nothing for other assets.
    static void KeepSpriteAtlas(const std::shared_ptr<host::Asset>& loaded);

private:
    static std::string Join(std::string_view path, std::string_view name);
    static std::string Localized(std::string_view path);
    static std::shared_ptr<host::Asset> LoadLocalized(const std::string& path, const std::type_info& kind);
    static void ClearSprites();
};

} // namespace zolt
