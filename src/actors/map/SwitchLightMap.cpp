#include "actors/map/SwitchLightMap.h"

#include "base/text/Texts.h"
#include "core/events/Events.h"
#include "core/log/Q7Debug.h"
#include "core/settings/QualityController.h"
#include "feed/model/MatchFacts.h"
#include "host/draw/Camera.h"
#include "host/draw/Light.h"
#include "host/scene/Scene.h"
#include "host/store/Assets.h"
#include "host/store/Files.h"
#include "tables/rows/MapInfoTable.h"

#include <filesystem>
#include <set>

namespace zolt {

namespace {

std::vector<host::LightMap>& SceneLightMaps() { return host::Surroundings::lightMaps; }

std::set<std::string> NamesIn(const std::string& folder)
{
    std::set<std::string> names;
    std::error_code isMissing;
    for (const auto& file :
         std::filesystem::directory_iterator(host::Files::data + "/Resources/" + folder, isMissing))
        names.insert(file.path().stem().string());
    return names;
}

} // namespace

void SwitchLightMap::Describe(host::ComponentType& type)
{
    type.Add<&SwitchLightMap::LowResolutionLightmapColor>("LowResolutionLightmapColor");
    type.Add<&SwitchLightMap::HeightResolutionLightmapColor>("HeightResolutionLightmapColor");
    type.Add<&SwitchLightMap::replace>("replace");
}

void SwitchLightMap::OnCreate()
{
    m_events.Add(events::UpdateQualityLevel, bind<&SwitchLightMap::UpdateQualityLevel>(this));
}

void SwitchLightMap::UpdateQualityLevel()
{
    const EGameQuality quality = QualityControllerMgr::GetGameQuality();
    Choose(quality == EGameQuality::High);
    if (host::Camera* camera = host::Camera::Main()) camera->isSmooth = quality != EGameQuality::Low;
}

void SwitchLightMap::SwitchWithLights(bool isHigh)
{
    QualityController* controller = Owner().Get<QualityController>();
    if (!controller) return;
    controller->UpdateQualityLight(isHigh);
    Choose(isHigh);
}

void SwitchLightMap::Choose(bool isHigh) const
{
    if (!HeightResolutionLightmapColor.empty())
        SwitchLigthMap(isHigh ? LightMapResolution::HEIGHT : LightMapResolution::LOW);
    else if (isHigh)
        CloseLightMaps();
    else
        LoadLightMap();
}

void SwitchLightMap::SwitchLigthMap(LightMapResolution resolution) const
{
    SceneLightMaps().clear();
    for (const auto& color : resolution == LightMapResolution::HEIGHT ? HeightResolutionLightmapColor
                                                                      : LowResolutionLightmapColor)
        SceneLightMaps().push_back({color, nullptr, nullptr});
}

void SwitchLightMap::CloseLightMaps() const
{
    if (replace)
        SearchLightMap(SearchPath::ReplaceDir);
    else
        std::ranges::fill(SceneLightMaps(), host::LightMap());
}

void SwitchLightMap::SearchLightMap(SearchPath searchPath)
{
    const std::string folder = GetLightmapDirectory(searchPath);
    Q7Debug::Log("光照贴图路径" + folder);

    OrderedMap<std::string, host::LightMap> sets;
    for (const std::string& name : NamesIn(folder)) {
        const auto texture = host::Assets::Load<host::Texture>(folder + "/" + name);
        if (!texture) continue;
        const auto parts = Split(name, '_');
        host::LightMap& set = sets[parts.front()];
        if (parts.back() == "light") set.color = texture;
        if (parts.back() == "dir") set.direction = texture;
        if (parts.back() == "shadowmask") set.shadowMask = texture;
    }
    SceneLightMaps().clear();
    for (const auto& [key, set] : sets)
        SceneLightMaps().push_back(set);
}

std::string SwitchLightMap::GetLightmapDirectory(SearchPath searchPath)
{
    if (searchPath == SearchPath::ReplaceDir || searchPath == SearchPath::ReplaceLightMapDir)
        return "Scene/LightMap/replaceMap/";
    const MapInfoTable* map = RaceData().GetMapInfoRes();
    return Format("Scene/LightMap/{0}/lowLightMap",
                  map ? std::string_view(map->kPath) : host::Scenes::Active().Name());
}

} // namespace zolt
