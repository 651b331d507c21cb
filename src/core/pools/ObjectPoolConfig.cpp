#include "core/pools/ObjectPoolConfig.h"

#include "core/files/JsonFields.h"
#include "host/store/Assets.h"
#include "host/store/Files.h"

namespace zolt {

ObjectPoolConfig ObjectPoolConfig::Load(std::string_view map)
{
    const auto file = host::Assets::Load<host::TextAsset>(Format("ObjectPoolConfig/{0}", map));
    return file && !file->Text().empty() ? ReadJson<ObjectPoolConfig>(*file) : ObjectPoolConfig();
}

std::string ObjectPoolConfig::Save(std::string_view map)
{
    const std::string path = Format("{0}/Resources/ObjectPoolConfig/{1}.txt", host::Files::data, map);
    host::Files::Write(path, ToJson());
    return path;
}

std::string ObjectPoolConfig::ToJson() { return WriteJson(*this); }

} // namespace zolt
