#pragma once

#include "base/containers/OrderedMap.h"
#include "core/nodes/SingletonMono.h"
#include "core/resources/AssetBundle.h"

#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace zolt {

/// A resource from a package that is being loaded.
class AssetLoader : public Awaiter
{
public:
    bool IsDone() const override { return Done; }

    bool Done = false;
    std::shared_ptr<host::Asset> Asset; // null when it failed
};

/// The folder of the packages. Set it before the controller is created.
struct ResourcesUtility : Singleton<ResourcesUtility>
{
    std::string DataPath; // with a "/" at the end
};

/// Loads resources from packages in a folder of the device, each with the packages that it depends on. A
/// resource is named by its package: "UI/Main" is "main" in the package "ui/main.vantor3d". The dependencies
/// are in the package with the folder's own name, as the text "AssetBundleManifest": each line has a package
/// and, behind blanks, all packages that it needs.
class ResourceController : public engine::Singleton<ResourceController>
{
public:
    void OnCreate() override;

    /// Null when there is no such package.
    std::shared_ptr<AssetBundle> LoadAssetBundle(std::string_view name);
    /// Loads one package a frame.
    void StartLoadAssetBundle(std::string_view name);
    /// False when the package isn't loaded. Resources that are still in use stay.
    bool UnloadAssetBundle(std::string_view name, bool unloadDepends);

    std::shared_ptr<host::Asset> LoadAsset(std::string_view name,
                                           const std::type_info& kind = typeid(host::Asset));
    std::vector<std::shared_ptr<host::Asset>> LoadAllAsset(std::string_view name,
                                                           const std::type_info& kind = typeid(host::Asset));
    std::shared_ptr<AssetLoader> LoadAssetAsync(std::string_view name,
                                                const std::type_info& kind = typeid(host::Asset));

    static std::string GetBuildName(std::string_view name);
    static std::string GetAssetBuildName(std::string_view name);

private:
    using Names = std::vector<std::string>;

    Routine LoadInSteps(Names packages);
    Routine Load(std::shared_ptr<AssetLoader> loader, std::string name, const std::type_info* kind);

    /// The package itself and all that it needs.
    Names PackagesOf(std::string_view name) const;
    std::shared_ptr<AssetBundle> Open(const std::string& package);

    OrderedMap<std::string, std::shared_ptr<AssetBundle>> m_bundles;
    OrderedMap<std::string, Names> m_dependencies;
};

} // namespace zolt
