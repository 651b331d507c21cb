#pragma once

#include "core/files/ZipArchive.h"
#include "host/store/Assets.h"

#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace zolt {

/// A package of resources: a zip archive whose files have the formats of the resource store.
class AssetBundle
{
public:
    explicit AssetBundle(std::string bytes) : m_archive(std::move(bytes)) {}

    /// Finds a resource by its name without path and ending, ignoring case. Null when there is none of this
    /// kind.
    std::shared_ptr<host::Asset> LoadAsset(std::string_view name, const std::type_info& kind) const;
    std::vector<std::shared_ptr<host::Asset>> LoadAllAssets(const std::type_info& kind) const;

private:
    std::shared_ptr<host::Asset> Read(const std::string& path, const std::type_info& kind) const;

    ZipArchive m_archive;
};

} // namespace zolt
