#pragma once

#include "base/Singleton.h"

#include <string>

namespace zolt {

/// The versions of the client.
struct GameAppRuntimeConfigsData
{
    static constexpr bool kStaysInPlace = true;
    static constexpr const char* kFile = "GameAppRuntimeConfig.json";

    std::string bundleVersion;
    int lbVersion = 0;
    std::string iosGameVersion;
    std::string androidGameVersion;

    std::string gameVersion() const;
    /// The version with the number of the build behind it.
    std::string fullVersion() const;

    template<class Visit>
    void VisitFields(Visit visit)
    {
        visit("bundleVersion", bundleVersion);
        visit("lbVersion", lbVersion);
        visit("iosGameVersion", iosGameVersion);
        visit("androidGameVersion", androidGameVersion);
    }
};

/// The region and group in which the client logs in.
struct GameAppRegionData
{
    static constexpr bool kStaysInPlace = true;
    static constexpr const char* kFile = "GameAppRegion.json";
    static constexpr int kRegionWithoutReports = 7;

    int Login_Region = 0;
    int Login_Group = 0;

    /// Whether failures are reported to the developers.
    bool ReportsFailures() const { return Login_Region != kRegionWithoutReports; }

    template<class Visit>
    void VisitFields(Visit visit)
    {
        visit("Login_Region", Login_Region);
        visit("Login_Group", Login_Group);
    }
};

/// Switches for statistics and automatic tests.
struct GameAppConfigData
{
    static constexpr bool kStaysInPlace = true;
    static constexpr const char* kFile = "GameAppConfig.txt";

    bool GameResourceStatistic = false; // no preloading, so that a match shows what it needs
    bool NotifyResourcesNotInPool = false;
    bool AutoBattle = false;
    bool AutoBattleLocal = false;
    int RaceCountForMemLeak = 0;
    std::string StatisticMap;
    bool CanSelectIP = false;
    std::string StatisticHero;

    template<class Visit>
    void VisitFields(Visit visit)
    {
        visit("GameResourceStatistic", GameResourceStatistic);
        visit("NotifyResourcesNotInPool", NotifyResourcesNotInPool);
        visit("AutoBattle", AutoBattle);
        visit("AutoBattleLocal", AutoBattleLocal);
        visit("RaceCountForMemLeak", RaceCountForMemLeak);
        visit("StatisticMap", StatisticMap);
        visit("CanSelectIP", CanSelectIP);
        visit("StatisticHero", StatisticHero);
    }
};

/// A configuration file that ships with the client. It has the defaults until Init is called.
template<class Data>
class GameAppFile
{
public:
    /// Reads the file. A missing file gives the defaults, a broken one throws.
    static void Init();
    /// Writes the file back into the content.
    static void Save();
    static Data& Instance() { return Loaded::Instance().data; }

private:
    struct Loaded : Singleton<Loaded>
    {
        Data data;
    };
};

using GameAppRuntimeConfigs = GameAppFile<GameAppRuntimeConfigsData>;
using GameAppRegion = GameAppFile<GameAppRegionData>;
using GameAppConfig = GameAppFile<GameAppConfigData>;

} // namespace zolt
