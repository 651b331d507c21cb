#pragma once

#include "core/events/Subscriptions.h"
#include "host/art/Texture.h"
#include "host/scene/Node.h"

namespace zolt {

/// Chooses the scene's light maps by the game's quality: from its own lists, or from the folders below
/// "Scene/LightMap/".
class SwitchLightMap : public host::Component
{
public:
    enum class LightMapResolution
    {
        LOW,
        HEIGHT
    };
    enum class SearchPath
    {
        CurrentSceneDir,
        LightMapDir,
        ReplaceDir,
        ReplaceLightMapDir
    };

    static void Describe(host::ComponentType& type);

    std::vector<std::shared_ptr<host::Texture>> LowResolutionLightmapColor;
    std::vector<std::shared_ptr<host::Texture>> HeightResolutionLightmapColor;
    bool replace = true; // when closed, uses the light maps of the folder "replaceMap", else empty ones

    void UpdateQualityLevel();
    // These two also switch the lights of the node's QualityController. Without one they do nothing.
    void OpenLightMap() { SwitchWithLights(false); }
    void CloseLightMap() { SwitchWithLights(true); }

    void SwitchLigthMap(LightMapResolution resolution) const;
    void LoadLightMap() const { SearchLightMap(SearchPath::CurrentSceneDir); }
    void CloseLightMaps() const;
    /// Textures are named "<set>_..._<light, dir or shadowmask>".
    static void SearchLightMap(SearchPath searchPath);
    static std::string GetLightmapDirectory(SearchPath searchPath);

    void OnCreate() override;

private:
    void Choose(bool isHigh) const;
    void SwitchWithLights(bool isHigh);

    Subscriptions m_events;
};

} // namespace zolt
