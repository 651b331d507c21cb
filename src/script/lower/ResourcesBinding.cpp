// Resources, files and pools for scripts.
#include "core/files/FeFile.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/resources/GameResource.h"
#include "host/art/Material.h"
#include "host/scene/Template.h"
#include "script/LuaManage.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptBytes.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

namespace {

std::shared_ptr<host::Material> MakeMaterial(std::string_view shader)
{
    return std::make_shared<host::Material>(shader);
}

template<class T>
void SetValue(host::Material& material, std::string_view property, T value)
{
    material.Set(property, std::move(value));
}

/// The first of a name stays.
void SetSprites(host::SpriteAtlas& atlas, const std::vector<std::shared_ptr<host::Sprite>>& sprites)
{
    for (const auto& sprite : sprites)
        if (sprite) atlas.sprites.Add(sprite->name, sprite);
}

void BindAssets(LuaMachine& lua)
{
    using namespace host;
    Class<Asset>(lua, "Asset").Members<&Asset::name>();
    Class<Texture, Asset>(lua, "Texture")
        .Property<&Texture::Width>("width")
        .Property<&Texture::Height>("height");
    Class<RenderTexture, Texture>(lua, "RenderTexture");
    Class<Sprite, Asset>(lua, "Sprite").Members<&Sprite::texture, &Sprite::rect>();
    Class<SpriteAtlas, Asset>(lua, "ZoltSpriteAtlas");
    Class<SpriteAtlas>(lua, "SpriteAtlas")
        .Member<&SpriteAtlas::Find>("GetSprite")
        .Member<&SpriteAtlas::sprites>("AllSprites")
        .Members<&SetSprites>();
    Class<Material, Asset>(lua, "Material")
        .Property<&Material::GetColor, &Material::SetColor>("color")
        .Property<&Material::GetMainTexture, &Material::SetMainTexture>("mainTexture")
        .Property<&Material::ShaderName, &Material::SetShader>("shader")
        .Members<&Material::HasProperty, &Material::SetKeyword, &Material::renderQueue>()
        .Member<&MakeMaterial>("Create")
        .Member<&SetValue<float>>("SetFloat")
        .Member<&SetValue<int>>("SetInt")
        .Member<&SetValue<Color>>("SetColor")
        .Member<&SetValue<std::shared_ptr<Texture>>>("SetTexture");
    Class<Template, Asset>(lua, "Template").Property<&Template::Root>("root");
    Class<TextAsset, Asset>(lua, "TextAsset").Members<&TextAsset::bytes>().Property<&TextAsset::Text>("text");
}

void BindLoadedFiles(LuaMachine& lua)
{
    using Content = EngineLoadData;
    Class<Content>(lua, "QEngine.EngineLoadData")
        .Property<&Content::Bytes>("bytes")
        .Property<&Content::Text>("text")
        .Members<&Content::CreateForTextAsset, &Content::CreateForFile>();
    using File = ConfigLoadParameter;
    Class<File>(lua, "QEngine.ConfigLoadParameter")
        .Constructors<File()>()
        .Members<&File::strBundleName, &File::strFileName, &File::Content>();
}

/// Scripts tell where resources lie, but there is only one store.
void Init() {}

/// A path, for which scripts may pass nil.
using Path = std::optional<std::string_view>;

/// Scripts name a package before the path. There is one store for all resources, whatever they say.
template<auto Function>
struct WithPackage;
template<class Result, class... Parameters, Result (*Function)(std::string_view, Parameters...)>
struct WithPackage<Function>
{
    static Result Call(const GameResource&, Path, Path path, Parameters... parameters)
    {
        return Function(path.value_or(""), std::forward<Parameters>(parameters)...);
    }
};

std::optional<ConfigLoadParameter> LoadConfigFile(Path package, Path path)
{
    const std::string file(path.value_or(""));
    const auto asset = GameResource::LoadConfigFile(file);
    if (!asset) return std::nullopt;
    return ConfigLoadParameter{std::optional<std::string>(package), file,
                               EngineLoadData::CreateForTextAsset(asset)};
}

void LoadConfigFileAsync(Path package, Path path, const GameResource::EventHandler& listener)
{
    GameResource::LoadConfigFileAsync(path.value_or(""), listener, package.value_or(""));
}

bool IsValidPath(Path path) { return GameResource::IsValidPath(path.value_or("")); }

/// A type that scripts name behind these changes nothing.
std::shared_ptr<host::Asset> Load(Path path, Path name)
{
    return GameResource::Load<host::Asset>(path.value_or(""), name.value_or(""));
}

std::shared_ptr<host::TextAsset> LoadTextAsset(Path path)
{
    return GameResource::LoadTextAsset(path.value_or(""));
}

std::shared_ptr<host::Sprite> LoadSprite(Path atlas, Path sprite)
{
    return GameResource::LoadSprite(atlas.value_or(""), sprite.value_or(""));
}

void LoadSpriteAsync(Path path, const GameResource::EventHandler& listener)
{
    GameResource::LoadSpriteAsync(path.value_or(""), listener);
}

void UnloadByName(const GameResource&, std::string_view name) { GameResource::UnloadAsset(name); }
void UnloadAsset(const GameResource&, const std::shared_ptr<host::Asset>& asset)
{
    host::Assets::Unload(asset);
}

enum class LoadSceneMode
{
    Single,
    Additive
};

/// The last listener gets the data of the event SceneLoadEnd.
void LoadSceneAsync(std::string_view scene, LoadSceneMode mode, const GameResource::EventHandler& onUpdate,
                    const Handler<const SceneLoadEventData&>& onOk)
{
    GameResource::LoadSceneAsync(scene, mode == LoadSceneMode::Additive, onUpdate,
                                 [onOk](const EventData& end) { onOk(*end.Get<SceneLoadEventData>()); });
}

host::Node* GetCachedGameObject(std::string_view path)
{
    const auto cached = std::dynamic_pointer_cast<host::Template>(GameResource::GetCachedResource(path));
    return cached ? &cached->Root() : nullptr;
}

void BindGameResource(LuaMachine& lua)
{
    Class<ActorType>(lua, "QEngine.ActorType")
        .Members<ActorType::ActorType_PreFab, ActorType::ActorType_Material, ActorType::ActorType_Texture,
                 ActorType::ActorType_TimeLine, ActorType::ActorType_Shader, ActorType::ActorType_SpriteAtlas,
                 ActorType::ActorType_Sprite>();
    Class<LoadExist>(lua, "QEngine.LoadExist")
        .Members<&LoadExist::actorType, &LoadExist::strName, &LoadExist::obj, &LoadExist::Index>();
    Class<LoadSceneMode>(lua, "LoadSceneMode").Members<LoadSceneMode::Single, LoadSceneMode::Additive>();

    using Resource = GameResource;
    Class<Resource>(lua, "QEngine.GameResource")
        .Members<&GetInstance<Resource>, &Resource::DEFAULT_LOCALIZE, &Resource::ATLAS_COMMON,
                 &Resource::ATLAS_LOGIN, &Resource::ATLAS_TOWN, &Resource::ATLAS_RACE,
                 &Resource::ATLAS_RACE_SKILLICON_BUFF, &Resource::ATLAS_SHOP_ICON,
                 &Resource::ATLAS_Achievement_ICON, &Resource::ATLAS_Hero_ICON, &Resource::AtlasBigHead>()
        .Member<&Resource::kAtlasPath>("DefaultSpriteAtlasAssetbundlePath")
        .Member<&WithPackage<&Resource::LoadResource>::Call>("LoadResource")
        .Member<&WithPackage<&Resource::LoadResourcePool>::Call>("LoadResourcePool")
        .Member<&WithPackage<&Resource::LoadResourceSynchronize>::Call>("LoadResourceSynchronize")
        .Member<&WithPackage<&LoadSceneAsync>::Call>("LoadSceneAsync")
        .Overloads<&UnloadAsset, &UnloadByName>()
        .Methods<&Init, &LoadConfigFile, &LoadConfigFileAsync, &Load, &LoadTextAsset, &IsValidPath,
                 &Resource::GetCachedResource, &GetCachedGameObject, &Resource::UnloadAllAsset,
                 &Resource::Clear>()
        .Member<&UnloadByName>("UnloadAssets")
        .Method<&GCAll>("ForceUnloadResourcesAndMemoryGC")
        .Methods<&LoadSprite, &LoadSpriteAsync, &Resource::GetWhiteSprite, &Resource::UnloadSpriteAtlas>()
        .Method<&Resource::LoadSpriteAtlas>("LoadSpriteAtlas", Resource::kAtlasPath)
        .Method<&Resource::LoadSpriteAtlasAsync>("LoadSpriteAtlasAsync", Resource::kAtlasPath)
        .Method<&Resource::LoadSpriteAltasAsync>("LoadSpriteAltasAsync", Resource::kAtlasPath);
}

// Here the path stands before the package.
std::optional<ConfigLoadParameter> OpenConfigFile(Path path, Path package)
{
    return LoadConfigFile(package, path);
}
void OpenConfigFileAsync(Path path, Path package, const GameResource::EventHandler& listener)
{
    LoadConfigFileAsync(package, path, listener);
}

bool WriteByteToFile(int handle, const ScriptBytes& bytes) { return FeFile::WriteByteToFile(handle, bytes); }

void BindFeFile(LuaMachine& lua)
{
    Class<FeFile>(lua, "QEngine.FeFile")
        .Members<&GetInstance<FeFile>>()
        .Methods<&Init, &OpenConfigFile, &OpenConfigFileAsync, &FeFile::OpenExternalFile,
                 &FeFile::GetWritablePath, &FeFile::CreateFile, &WriteByteToFile, &FeFile::CloseFile>();
}

// Scripts that hold a pool needn't know where it keeps its copies.

host::Node* NextAvailableObject(GameObjectPool& pool)
{
    return pool.NextAvailableObject(ObjectPoolManager::Instance().PoolRootObject());
}
void ReturnObjectToPool(GameObjectPool& pool, std::string_view name, host::Node& node)
{
    pool.ReturnObjectToPool(name, node, ObjectPoolManager::Instance().PoolRootObject());
}

void BindPools(LuaMachine& lua)
{
    Class<GameObjectPool>(lua, "QEngine.GameObjectPool")
        .Members<&NextAvailableObject, &ReturnObjectToPool, &GameObjectPool::MAXCAPACITY,
                 &GameObjectPool::Dispose>();
    using Pools = ObjectPoolManager;
    Class<Pools, host::Component>(lua, "QEngine.ObjectPoolManager")
        .Properties<&Pools::Instance, &Pools::PoolRootObject, &Pools::AvailablePool>()
        .Members<&Pools::CreatePool, &Pools::HasPool, &Pools::GetPool, &Pools::Get, &Pools::Release,
                 &Pools::ReleaseAllObjects, &Pools::DisposePool>();
}

} // namespace

void BindResources(LuaMachine& lua)
{
    BindAssets(lua);
    BindLoadedFiles(lua);
    BindPictures(lua);
    BindGameResource(lua);
    BindFeFile(lua);
    BindPools(lua);
}

} // namespace zolt
