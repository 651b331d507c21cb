#include "tables/TableServices.h"

#include "host/store/Assets.h"

namespace zolt {

std::optional<std::string> ReadTableAsset(const std::string& path)
{
    const auto asset = host::Assets::Load<host::TextAsset>(path);
    if (!asset) return std::nullopt;
    host::Assets::Unload(asset); // a table is read once
    return asset->bytes;
}

} // namespace zolt
