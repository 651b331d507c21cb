#pragma once

#include "core/events/Subscriptions.h"
#include "core/nodes/SingletonMono.h"
#include "core/pools/ObjectPoolConfig.h"

#include <map>
#include <set>
#include <string>
#include <string_view>

namespace zolt {

class GeUnit;

/// Records which models a match takes from pools, and for which hero, and adds them to the map's preload
/// configuration. Stored numbers never decrease. During the match it logs every pool that was missing or too
/// small.
class ObjectPoolStatistic : public SingletonMono<ObjectPoolStatistic>
{
public:
    using Table = OrderedMap<std::string, ObjectPoolConfig::Counts>;

    /// The beginning of the message about a saved file. It is logged as an error, so that it is always seen.
    static constexpr std::string_view kSavedReport = "[预加载工具日志]==================保存预加载文件配置: ";

    /// Starts recording every match.
    static void Start();

    /// Writes the current records into the content. Throws until a match has loaded.
    static void Save();

    /// Whether the end of a match also saves the records, if there are new ones.
    bool savesAtGameOver = false;

    /// Starts with the stored records of the map.
    void OnGameLoad(int map);
    void OnGameOver();
    void OnLateFrame() override;

    void OnUnitAdd(GeUnit& unit);
    void OnHeroTypeIDChanged(int heroLogicId, int heroTypeId);
    /// Records a model, if the unit is a hero.
    void AddModelRes(std::string_view path, int unitLogicId);
    /// Logs a warning when a hero uses an effect that the tables assign to other heroes.
    void OnAddActor(int unitLogicId, std::string_view path) const;
    void OnLoadAudio(uint32_t audioRes, std::string_view state, std::string_view eventName);
    void OnBigShop(uint32_t shopId) { m_config.uBigShopTblID = shopId; }

    /// Removes the assets that the content doesn't have.
    static void DelNotExistResource(Table& config);
    /// The first row of ModelRes with this path, or 0.
    static int GetModelResID(std::string_view path);

private:
    using Heroes = std::set<int>; // logic ids
    using HeroesByPath = std::map<std::string, Heroes, std::less<>>;

    void OnHeroAdd(GeUnit& hero);
    void OnMorph(GeUnit& unit);
    void AddBodyOf(const GeUnit& unit);
    void OnNewHeroTypeID(int heroTypeId, int heroLogicId);

    void SaveWhatIsNew();
    /// Copies the current sizes of the pools into the configuration.
    void CatchInfo();
    void OutputFile();
    void CatchPool(Table& table, const std::string& pool, std::string_view asset, int count);
    void AddConfig(Table& allConfig, std::string_view id, std::string_view assetName, int count);
    std::set<int> TypesThatLoaded(std::string_view asset) const;

    void OnResourceNoCache(const EventData& event);
    void OnResourcePoolNotEnough(const EventData& event);
    /// The event's resource, if it is new in this match and the preloading is over.
    std::optional<std::string> NewNotice(const EventData& event);

    ObjectPoolConfig m_config;
    ObjectPoolConfig m_stored; // the content of the file
    std::string m_mapID;       // empty outside a match
    std::string m_mapName;

    std::map<int, Heroes> m_heroesByUnitType;
    std::map<int, int> m_unitTypesByHero; // the first unit type of each hero
    HeroesByPath m_heroesByModel;         // the heroes that have loaded the model
    HeroesByPath m_heroesByModelInTables; // the heroes whose rows name the model

    std::optional<ObjectPoolConfig::Counts> m_preloaded; // the sizes of the pools, once a match has loaded
    std::set<std::string> m_noCacheRes;
    Subscriptions m_events;
};

} // namespace zolt
