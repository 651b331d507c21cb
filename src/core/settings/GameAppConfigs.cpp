#include "core/settings/GameAppConfigs.h"

#include "core/files/JsonFields.h"
#include "host/store/Assets.h"
#include "host/store/Files.h"
#include "host/system/Device.h"

#include <filesystem>

namespace zolt {

std::string GameAppRuntimeConfigsData::gameVersion() const
{
    switch (host::thisDevice.platform) {
    case host::Platform::Android:
        return androidGameVersion;
    case host::Platform::IPhone:
        return iosGameVersion;
    default:
        return "0.0.0.0";
    }
}

std::string GameAppRuntimeConfigsData::fullVersion() const
{
    return Format("{0}.{1}", gameVersion(), lbVersion);
}

template<class Data>
void GameAppFile<Data>::Init()
{
    const std::string name = std::filesystem::path(Data::kFile).stem();
    const auto file = host::Assets::Load<host::TextAsset>(name);
    host::Assets::Unload(file); // the next call reads what Save has written meanwhile
    Instance() = file ? ReadJson<Data>(*file) : Data();
}

template<class Data>
void GameAppFile<Data>::Save()
{
    host::Files::Write(Format("{0}/Resources/{1}", host::Files::data, Data::kFile), WriteJson(Instance()));
}

template class GameAppFile<GameAppRuntimeConfigsData>;
template class GameAppFile<GameAppRegionData>;
template class GameAppFile<GameAppConfigData>;

} // namespace zolt
