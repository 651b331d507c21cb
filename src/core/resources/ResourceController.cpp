#include "core/resources/ResourceController.h"

#include "core/log/Q7Debug.h"
#include "host/store/Files.h"

#include <algorithm>
#include <cctype>
#include <filesystem>
#include <iterator>
#include <sstream>

namespace zolt {

namespace {

constexpr std::string_view kEnding = ".vantor3d";

} // namespace

std::string ResourceController::GetBuildName(std::string_view name)
{
    std::string package(name);
    std::ranges::transform(package, package.begin(), [](unsigned char c) { return std::tolower(c); });
    return package.find(kEnding) == package.npos ? package.append(kEnding) : package;
}

std::string ResourceController::GetAssetBuildName(std::string_view name)
{
    std::string asset(name.substr(name.rfind('/') + 1));
    for (size_t at = 0; (at = asset.find(kEnding)) != asset.npos;)
        asset.erase(at, kEnding.size());
    return asset;
}

void ResourceController::OnCreate()
{
    const std::string folder =
        std::filesystem::path(ResourcesUtility::Instance().DataPath).parent_path().filename();
    const std::string file = ResourcesUtility::Instance().DataPath + folder;
    if (!host::Files::Exists(file)) return;

    const AssetBundle manifest(host::Files::Read(file));
    const auto text = std::dynamic_pointer_cast<host::TextAsset>(
        manifest.LoadAsset("AssetBundleManifest", typeid(host::TextAsset)));
    std::istringstream lines(need(text.get(), "the manifest of the packages").bytes);
    for (std::string line; std::getline(lines, line);) {
        std::istringstream words(line);
        std::string package;
        words >> package;
        m_dependencies[package] = Names(std::istream_iterator<std::string>(words), {});
    }
}

ResourceController::Names ResourceController::PackagesOf(std::string_view name) const
{
    Names packages{GetBuildName(name)};
    if (const Names* needed = m_dependencies.Find(packages.front()))
        packages.insert(packages.end(), needed->begin(), needed->end());
    return packages;
}

std::shared_ptr<AssetBundle> ResourceController::Open(const std::string& package)
{
    if (const auto* known = m_bundles.Find(package)) return *known;
    const std::string file = host::Files::Inside(ResourcesUtility::Instance().DataPath, package);
    if (!host::Files::Exists(file)) {
        Q7Debug::LogErrorFormat("AssetBundle {0} Not Found", file);
        return nullptr;
    }
    const auto bundle = std::make_shared<AssetBundle>(host::Files::Read(file));
    m_bundles.Add(package, bundle);
    return bundle;
}

std::shared_ptr<AssetBundle> ResourceController::LoadAssetBundle(std::string_view name)
{
    const Names packages = PackagesOf(name);
    const auto bundle = Open(packages.front());
    if (bundle)
        std::for_each(packages.begin() + 1, packages.end(), [this](const auto& needed) { Open(needed); });
    return bundle;
}

Routine ResourceController::LoadInSteps(Names packages)
{
    for (const std::string& package : packages) {
        co_yield Wait::EndOfFrame();
        if (!Open(package)) co_return;
    }
}

void ResourceController::StartLoadAssetBundle(std::string_view name)
{
    StartCoroutine(LoadInSteps(PackagesOf(name)));
}

bool ResourceController::UnloadAssetBundle(std::string_view name, bool unloadDepends)
{
    const Names packages = PackagesOf(name);
    const bool isLoaded = m_bundles.Remove(packages.front());
    if (isLoaded && unloadDepends)
        for (const std::string& package : packages)
            m_bundles.Remove(package);
    return isLoaded;
}

std::shared_ptr<host::Asset> ResourceController::LoadAsset(std::string_view name, const std::type_info& kind)
{
    const std::string assetName = GetAssetBuildName(name);
    const auto bundle = LoadAssetBundle(name);
    const auto asset = bundle ? bundle->LoadAsset(assetName, kind) : nullptr;
    if (!asset)
        Q7Debug::LogErrorFormat("Load Asset {0} Failed From Bundle {1}{2}", assetName, GetBuildName(name),
                                bundle ? " (Asset Not Found)" : "");
    return asset;
}

std::vector<std::shared_ptr<host::Asset>> ResourceController::LoadAllAsset(std::string_view name,
                                                                           const std::type_info& kind)
{
    const auto bundle = LoadAssetBundle(name);
    return bundle ? bundle->LoadAllAssets(kind) : std::vector<std::shared_ptr<host::Asset>>();
}

Routine ResourceController::Load(std::shared_ptr<AssetLoader> loader, std::string name,
                                 const std::type_info* kind)
{
    const Wait packages = LoadInSteps(PackagesOf(name));
    co_yield packages;
    guarded("AssetLoader", [&] { loader->Asset = LoadAsset(name, *kind); });
    loader->Done = true;
}

std::shared_ptr<AssetLoader> ResourceController::LoadAssetAsync(std::string_view name,
                                                                const std::type_info& kind)
{
    auto loader = std::make_shared<AssetLoader>();
    StartCoroutine(Load(loader, std::string(name), &kind));
    return loader;
}

} // namespace zolt
