/*
 * Loads and saves the pool settings of a map as JSON text named after it.
 */
#include "engine/core/ObjectPoolConfig.h"

#include "engine/core/JsonFields.h"
#include "host/Assets.h"
#include "host/Files.h"

namespace zolt {

ObjectPoolConfig ObjectPoolConfig::Load(std::string_view map)
{
    const auto file = host::Assets::Load<host::TextAsset>(Format("ObjectPoolConfig/{0}", map));
    // A missing or empty file gives the defaults, but malformed JSON throws a FormatError.
    return file && !file->Text().empty() ? ReadJson<ObjectPoolConfig>(*file) : ObjectPoolConfig();
}

void ObjectPoolConfig::Save(std::string_view map)
{
    host::Files::Write(Format("{0}/Resources/ObjectPoolConfig/{1}.txt", host::Files::data, map),
                       WriteJson(*this));
}

} // namespace zolt
