#pragma once

#include "base/flow/Routine.h"
#include "core/events/EventManager.h"
#include "core/resources/LoadExist.h"
#include "host/art/Sprite.h"
#include "host/store/Assets.h"

#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>

namespace zolt {

/// The end of a scene's load.
struct SceneLoadEventData
{
    float progress = 0;
    std::string MapName;
};

/// Loads what the client needs by its path in the resource store. An empty path and "-" name nothing.
class GameResource
{
public:
    using EventHandler = EventManager::EventHandler;

    static bool IsValidPath(std::string_view path) { return !path.empty() && path != "-"; }

    // At once. What there is in the player's language comes first.

    template<class Kind>
    static std::shared_ptr<Kind> Load(std::string_view path, std::string_view name = {})
    {
        return std::dynamic_pointer_cast<Kind>(LoadLocalized(Join(path, name), typeid(Kind)));
    }
    static std::shared_ptr<host::TextAsset> LoadTextAsset(std::string_view path)
    {
        return Load<host::TextAsset>(path);
    }

    /// One that is kept is there for GetCachedResource. Null for one that is on its way.
    static std::shared_ptr<host::Asset> LoadResourceSynchronize(std::string_view path, bool isKept);

    // In the background, for actors and others. When a resource arrives the event ResourceLoad tells of it,
    // then those who asked while it was on its way hear of it, then the first listener.

    /// One that is there is told at once, with the event ResourceExist. False when there is none.
    static bool LoadResource(std::string_view path, ActorType type, int actor = -1,
                             const EventHandler& listener = {});
    /// The same for a model that its actors take from a pool, which is made when it arrives. For one that is
    /// there nothing is told.
    static bool LoadResourcePool(std::string_view path, ActorType type, int actor,
                                 const EventHandler& listener = {});
    /// Null until it has arrived.
    static std::shared_ptr<host::Asset> GetCachedResource(std::string_view path);
    static void UnloadAsset(std::string_view path);
    static void UnloadAllAsset() { host::Assets::UnloadUnused(); }
    /// Forgets the resources. Loads that go on still reach their listeners.
    static void Clear();

    // Configuration texts.

    static std::shared_ptr<host::TextAsset> LoadConfigFile(std::string_view path);
    /// The event ConfigLoad and the listener get the text. Nobody hears of one that isn't there.
    static void LoadConfigFileAsync(std::string_view path, const EventHandler& listener = {});

    /// The events SceneLoading and SceneLoadEnd tell how it goes, and the listeners get the same.
    static void LoadSceneAsync(std::string_view scene, bool additive, const EventHandler& onUpdate = {},
                               const EventHandler& onOk = {});

    // Sprites. In place of one that isn't there comes a white one.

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
    /// Has the atlas ready when it ends.
    static Routine LoadSpriteAtlasAsync(std::string atlas, std::string path = kAtlasPath);
    static void LoadSpriteAltasAsync(std::string_view atlas, const EventHandler& listener,
                                     std::string_view path = kAtlasPath);
    static void UnloadSpriteAtlas(std::string_view atlas);

private:
    static std::string Join(std::string_view path, std::string_view name);
    static std::string Localized(std::string_view path);
    static std::shared_ptr<host::Asset> LoadLocalized(const std::string& path, const std::type_info& kind);
    static void ClearSprites();
};

} // namespace zolt
