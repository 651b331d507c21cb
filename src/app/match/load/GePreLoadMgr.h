#pragma once

#include "base/Singleton.h"
#include "base/flow/Routine.h"
#include "core/pools/ObjectPoolConfig.h"

#include <functional>
#include <set>

namespace zolt {

struct SePtlEquipItem;

/// Hears how far a routine has come, from 0 to 1.
using Progress = std::function<void(float)>;

/// A line of the log with the real time as its last argument.
void LogLoadTime(std::string_view format);

/// Decides what a match loads before its first frame: pools of models, sound banks and portraits, by the
/// map's configuration and the heroes of the seats. The routines spread the work over frames, and go on
/// after an entry that fails. The portraits are kept in MatchSprites.
class GePreLoadMgr : public Singleton<GePreLoadMgr>
{
public:
    /// Reads the configuration that stands in for the models which a map's own lacks.
    void Init();
    /// By the map's four characters. A broken one is logged, and the last one stays.
    void LoadObjectPoolConfigForRace(const std::string& map);
    const ObjectPoolConfig& PreloadConfig() const { return m_config; }

    // A hero and a skin for each seat of the coming match
    std::vector<uint32_t> akHeroList;
    std::vector<uint32_t> akSkinList;

    Routine PreLoadSceneAsync(std::string mapPath, Progress progress);
    Routine PreloadHeroAsync(Progress progress);
    /// The entries of the configuration under these keys: a map's path, or a hero's type in decimal.
    Routine PreloadAsync(std::vector<std::string> keys, Progress progress);
    Routine PreloadBigShopAsync(Progress progress);

    /// When a match is over.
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
    std::string m_szPreloadMapName; // the scene under which pools are entered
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
