#pragma once

#include "core/events/Subscriptions.h"
#include "core/nodes/SingletonMono.h"
#include "core/pools/ObjectPoolConfig.h"

#include <map>
#include <set>
#include <string>

namespace zolt {

class GeUnit;

/// Records what a match takes from pools, and for which hero, on top of the map's preload
/// configuration. What is stored never shrinks. While the match runs it tells of every pool that was
/// missing or too small.
class ObjectPoolStatistic : public SingletonMono<ObjectPoolStatistic>
{
public:
    using Table = OrderedMap<std::string, ObjectPoolConfig::Counts>;

    /// From now on every match is recorded.
    static void Start();

    /// Writes what is recorded so far into the content. Throws outside a match.
    static void Save();

    /// The end of a match saves it too, when it has added anything.
    bool savesAtGameOver = false;

    /// Goes on from what is stored for the map.
    void OnGameLoad(int map);
    void OnGameOver();
    void OnLateFrame() override;

    void OnUnitAdd(GeUnit& unit);
    void OnHeroTypeIDChanged(int iHeroLogicID, int iHeroTypeID);
    /// Counts for heroes only.
    void AddModelRes(std::string_view path, int iUnitLogicID);
    /// Warns of a hero's effect that the tables give to other heroes.
    void OnAddActor(int iUnitLogicID, std::string_view szModelResPath) const;
    void OnLoadAudio(uint32_t uAudioRes, std::string_view state, std::string_view eventName);
    void OnBigShop(uint32_t uBigShopTblID) { m_config.uBigShopTblID = uBigShopTblID; }

    /// Drops the assets that the content doesn't have.
    static void DelNotExistResource(Table& config);
    /// The first row of ModelRes with this path, or 0.
    static int GetModelResID(std::string_view path);

private:
    using Heroes = std::set<int>; // logic ids
    using HeroesByPath = std::map<std::string, Heroes, std::less<>>;

    void OnHeroAdd(GeUnit& hero);
    void OnMorph(GeUnit& unit);
    void AddBodyOf(const GeUnit& unit);
    void OnNewHeroTypeID(int iHeroTypeID, int iHeroLogicID);

    void SaveWhatIsNew();
    /// Takes the sizes that the pools have now into the configuration.
    void CatchInfo();
    void OutputFile();
    void CatchPool(Table& table, const std::string& pool, std::string_view asset, int count);
    void AddConfig(Table& allConfig, std::string_view id, std::string_view assetName, int count);
    std::set<int> TypesThatLoaded(std::string_view asset) const;

    void OnResourceNoCache(const EventData& event);
    void OnResourcePoolNotEnough(const EventData& event);
    /// The event's resource, once a match and only after the preloading.
    std::optional<std::string> NewNotice(const EventData& event);

    ObjectPoolConfig m_config;
    ObjectPoolConfig m_stored; // as the file has it
    std::string m_szMapID;     // empty outside a match
    std::string m_szMapName;

    std::map<int, Heroes> m_heroesByUnitType;
    std::map<int, int> m_unitTypesByHero; // a hero's first type
    HeroesByPath m_heroesByModel;         // who has loaded it
    HeroesByPath m_heroesByModelInTables; // whose rows name it

    std::optional<ObjectPoolConfig::Counts> m_preloaded; // the pools as the preloading left them
    std::set<std::string> m_noCacheRes;
    Subscriptions m_events;
};

} // namespace zolt
