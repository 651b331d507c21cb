#pragma once

#include "base/Singleton.h"
#include "base/flow/Routine.h"
#include "core/pools/ObjectPoolConfig.h"

#include <functional>
#include <set>

namespace zolt {

struct SePtlEquipItem;

/// Called with the progress of a routine, from 0 to 1.
using Progress = std::function<void(float)>;

/// Writes a line to the log, with the real time as its last argument.
void LogLoadTime(std::string_view format);

/// Loads what a match needs before its first frame: pools of models, sound banks and portraits, as the map's
/// configuration and the heroes of the seats need. The routines spread the work over several frames, and
/// continue after an entry that fails. MatchSprites has the portraits.
class GePreLoadMgr : public Singleton<GePreLoadMgr>
{
public:
    /// Reads the default configuration, for models that aren't in a map's own.
    void Init();
    /// Loads the configuration of a map, which is given by its four characters. If it is invalid, an error is
    /// logged and the last one stays.
    void LoadObjectPoolConfigForRace(const std::string& map);
    const ObjectPoolConfig& PreloadConfig() const { return m_config; }

    // A hero and a skin for each seat of the coming match
    std::vector<uint32_t> akHeroList;
    std::vector<uint32_t> akSkinList;

    Routine PreLoadSceneAsync(std::string mapPath, Progress progress);
    Routine PreloadHeroAsync(Progress progress);
    /// Loads the entries of the configuration with these keys: a map's path, or a hero's type in decimal.
    Routine PreloadAsync(std::vector<std::string> keys, Progress progress);
    Routine PreloadBigShopAsync(Progress progress);

    /// Called when a match is over.
    void Release();

private:
    void AddModelPools(const std::string& key) const;
    void PreloadItem(std::string_view item) const;
    Routine OnPreLoadHeadImageRes() const;
    void OnPreLoadAudioHero() const;
    void OnPreLoadHeroEquipItems() const;
    void PreLoadHeroEquipItem(const SePtlEquipItem& item) const;
    void PreloadResources(const std::vector<int>& models, const std::vector<int>& sounds) const;

    ObjectPoolConfig m_config;
    ObjectPoolConfig m_defaultConfig;
    std::string m_preloadMapName; // the scene for which pools are registered
};

/// Loads the models and sounds of a skill when a seat gets it, once a match.
class PreloadSkill : public Singleton<PreloadSkill>
{
public:
    void Preload(int skill);
    void Clear() { m_preloadedSkills.clear(); }

private:
    std::set<int> m_preloadedSkills;
};

} // namespace zolt
