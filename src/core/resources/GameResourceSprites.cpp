// GameResource's sprites and atlases.
#include "core/resources/GameResource.h"

#include "base/Singleton.h"
#include "base/probe/ZoltProfiler.h"
#include "core/log/Q7Debug.h"
#include "host/art/Picture.h"

#include <algorithm>
#include <array>
#include <optional>
#include <unordered_set>

namespace zolt {

namespace {

using AtlasPointer = std::shared_ptr<host::SpriteAtlas>;
using Names = std::unordered_set<std::string, TextHash, std::equal_to<>>;

struct SpriteStore : Singleton<SpriteStore>
{
    OrderedMap<std::string, AtlasPointer> atlases; // null for a missing atlas
    std::optional<Names> looseImages;              // "folder/sprite"
};

const Names& LooseImages()
{
    SpriteStore& store = SpriteStore::Instance();
    if (store.looseImages) return *store.looseImages;
    store.looseImages.emplace();
    const auto list = host::Assets::Load<host::TextAsset>("UITex");
    std::string_view text = list ? list->Text() : "";
    while (!text.empty()) {
        const std::string_view line = text.substr(0, text.find('\n'));
        store.looseImages->emplace(line);
        text.remove_prefix(std::min(line.size() + 1, text.size()));
    }
    return *store.looseImages;
}

/// Uploads the pictures of an atlas, and of those that it includes.
void Upload(const host::SpriteAtlas& atlas)
{
    if (!host::uploadTexture) return;
    for (const auto& [name, sprite] : atlas.sprites)
        if (sprite->texture) host::uploadTexture(sprite->texture);
}

} // namespace

void GameResource::ClearSprites()
{
    SpriteStore& store = SpriteStore::Instance();
    store.atlases.Clear();
    store.looseImages.reset();
}

std::shared_ptr<host::Sprite> GameResource::GetWhiteSprite()
{
    static const auto s_white = [] {
        const auto sprite = std::make_shared<host::Sprite>();
        sprite->texture = std::make_shared<host::Texture>(4, 4);
        sprite->texture->Clear(Color());
        sprite->rect = {0, 0, 4, 4};
        return sprite;
    }();
    return s_white;
}

std::shared_ptr<host::Sprite> GameResource::LoadSprite(std::string_view atlas, std::string_view sprite)
{
    try {
        const std::string_view folder = atlas.find("Back_") == atlas.npos ? atlas : "Back";
        if (LooseImages().contains(Join(folder, sprite)))
            return Load<host::Sprite>(Join("UITex", folder), sprite);

        const AtlasPointer loaded = LoadSpriteAtlas(atlas);
        if (!loaded) Q7Debug::LogError(Format("图集不存在:{0}", atlas));
        const auto found = loaded ? loaded->Find(sprite) : nullptr;
        if (loaded && !found) Q7Debug::LogWarning(Format("the atlas {0} has no sprite {1}", atlas, sprite));
        return found ? found : GetWhiteSprite();
    } catch (const std::exception& error) {
        Q7Debug::LogException(Error(Format("LoadSprite failed, szSpriteAtlas:{0}, szSprite:{1}: {2}", atlas,
                                           sprite, Describe(error))));
        return GetWhiteSprite();
    }
}

std::shared_ptr<host::SpriteAtlas> GameResource::LoadSpriteAtlas(std::string_view atlas,
                                                                 std::string_view path)
{
    SpriteStore& store = SpriteStore::Instance();
    if (const AtlasPointer* known = store.atlases.Find(atlas)) return *known;
    const AtlasPointer loaded = Load<host::SpriteAtlas>(path, atlas);
    store.atlases.Add(atlas, loaded);
    return loaded;
}

Routine GameResource::LoadSpriteAtlasAsync(std::string atlas, std::string path)
{
    SpriteStore& store = SpriteStore::Instance();
    Q7Debug::LogFormat("load sprite atlas {0}", DLogType::Log, atlas);
    if (store.atlases.Contains(atlas)) co_return;
    AtlasPointer loaded;
    const std::string common = Join(path, atlas);
    const std::array<std::string, 2> places{Localized(common), common};
    for (const std::string& place : places) {
        if (loaded) break;
        ZoltProfiler::OnLoadRes(place);
        const auto request = host::Assets::LoadAsync<host::SpriteAtlas>(place);
        const Wait arrival = Wait::Until(request);
        co_yield arrival;
        loaded = request->Get<host::SpriteAtlas>();
    }
    if (!loaded) Q7Debug::LogErrorFormat("Can not find sprite atlas {0}", atlas);
    if (loaded) Upload(*loaded);
    store.atlases.Add(atlas, loaded); // unless another load was faster
}

void GameResource::LoadSpriteAltasAsync(std::string_view atlas, const EventHandler& listener,
                                        std::string_view path)
{
    LoadResource(Join(path, atlas), ActorType::ActorType_SpriteAtlas, -1, listener);
}

void GameResource::KeepSpriteAtlas(const std::shared_ptr<host::Asset>& loaded)
{
    const auto atlas = std::dynamic_pointer_cast<host::SpriteAtlas>(loaded);
    if (atlas) SpriteStore::Instance().atlases[atlas->name] = atlas;
}

void GameResource::UnloadSpriteAtlas(std::string_view atlas)
{
    SpriteStore& store = SpriteStore::Instance();
    Q7Debug::LogFormat("unload sprite atlas {0}", DLogType::Log, atlas);
    if (const AtlasPointer* known = store.atlases.Find(atlas); known && *known) {
        UnloadAsset((*known)->path);
        host::Assets::Unload(*known);
    }
    store.atlases.Remove(atlas);
    ZoltProfiler::OnLoadRes(atlas); // the profiler notes loads and unloads
}

} // namespace zolt
