/*
 * Reads a map's pool settings from a text asset and writes them back as JSON.
 */
#include "engine/core/pools/ObjectPoolConfig.h"

#include "engine/core/files/JsonFields.h"
#include "host/store/Assets.h"
#include "host/store/Files.h"

namespace zolt {

ObjectPoolConfig ObjectPoolConfig::Load(std::string_view map)
{
    const auto file = host::Assets::Load<host::TextAsset>(Format("ObjectPoolConfig/{0}", map));
    // Without a file, or with an empty one, the map simply gets the default settings; ReadJson
    // would throw on empty text.
    return file && !file->Text().empty() ? ReadJson<ObjectPoolConfig>(*file) : ObjectPoolConfig();
}

void ObjectPoolConfig::Save(std::string_view map)
{
    host::Files::Write(Format("{0}/Resources/ObjectPoolConfig/{1}.txt", host::Files::data, map),
                       WriteJson(*this));
}

} // namespace zolt
