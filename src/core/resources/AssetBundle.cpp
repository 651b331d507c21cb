#include "core/resources/AssetBundle.h"

#include <filesystem>
#include <strings.h>

namespace zolt {

std::shared_ptr<host::Asset> AssetBundle::Read(const std::string& path, const std::type_info& kind) const
{
    return host::Assets::Read({path, m_archive.Read(path).value_or("")}, kind);
}

std::shared_ptr<host::Asset> AssetBundle::LoadAsset(std::string_view name, const std::type_info& kind) const
{
    const std::string wanted(name);
    for (const std::string& path : m_archive.Paths()) {
        const std::string stem = std::filesystem::path(path).stem();
        if (strcasecmp(stem.c_str(), wanted.c_str()) != 0) continue;
        if (auto asset = Read(path, kind)) return asset;
    }
    return nullptr;
}

std::vector<std::shared_ptr<host::Asset>> AssetBundle::LoadAllAssets(const std::type_info& kind) const
{
    std::vector<std::shared_ptr<host::Asset>> assets;
    for (const std::string& path : m_archive.Paths())
        if (auto asset = Read(path, kind)) assets.push_back(std::move(asset));
    return assets;
}

} // namespace zolt
