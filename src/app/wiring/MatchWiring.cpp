// Connects the scene of a match with the floors below that read from it, and with the floors above that it
// calls.

#include "actors/ActorsServices.h"
#include "app/match/load/GePreLoadMgr.h"
#include "app/match/load/RaceLoadMgr.h"
#include "app/scripts/Launch.h"
#include "app/scripts/UtilForLua.h"
#include "app/wiring/Wiring.h"
#include "feed/FeedServices.h"
#include "feed/model/MatchFacts.h"
#include "match/MatchBinding.h"
#include "match/MatchServices.h"
#include "match/camera/FeGamera.h"
#include "match/dispatch/GeMain.h"
#include "match/map/GeMapMgr.h"
#include "match/registry/GeUnitMgr.h"
#include "match/sounds/MatchSounds.h"
#include "platform/PlatformServices.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

void AnswerLowerFloors()
{
    // This is the address of the singleton, taken once. The functions below ask for their instance
    // at each call instead.
    FeedServices::Instance().scene = &GeMain::Instance();
    FeedServices::Instance().preloadSkill = [](int skill) { PreloadSkill::Instance().Preload(skill); };
    // There are three answers: nothing for an actor without a unit, otherwise true or false for
    // what the player's own camp sees. A caller must not take the empty answer for "out of sight".
    ActorsServices::Instance().isUnitInSight = [](int actor) -> std::optional<bool> {
        const GeUnit* unit = GeUnitMgr::Instance().GetUnitByActorID(actor);
        if (!unit) return std::nullopt;
        // ConnectFog in HudWiring.cpp supplies this function, so WireHud must have run before the
        // question is asked.
        return MatchServices::Instance().fog.isInSight(RaceData().GetSelfCamp(), *unit);
    };
    PlatformServices& platform = PlatformServices::Instance();
    platform.cameraFocus = [] { return FeGamera::Instance().GetFoucsPos(); };
    platform.mapRow = [] { return GeMapMgr::Instance().kMapInfoTableData(); };
    platform.mapTypeId = [] { return GeMapMgr::Instance().iMapTypeID(); };
}

/// Copies the scripts' settings, which are defined long before a match is loaded.
void TakeSettings()
{
    // These values are snapshots: a setting that a script changes during a match takes effect when
    // the next one is loaded.
    const UIConfig& config = UIConfig::Instance();
    auto& settings = MatchServices::Instance().settings;
    settings.enemyDisappearCheckRadius = static_cast<float>(config.EnemyDisappearCheckRadius);
    settings.attackVoiceCDMinTime = config.AttackVoiceCDMinTime;
    settings.attackVoiceCDMaxTime = config.AttackVoiceCDMaxTime;
    // This setting stays a function and isn't copied, so it reads the script table at the time of
    // the call.
    settings.onlyDefaultPreference = [](uint32_t unitType) {
        const ScriptTable& states = UIConfig::Instance().OnlyUseDefaultPrefernceIDList;
        // A missing table and a missing entry both give 0. If the table holds 1 for unit type 7,
        // the result is 1 for 7 and 0 for a type that isn't listed.
        return states ? states.Get<std::optional<uint32_t>>(unitType).value_or(0) : 0;
    };
}

void ConnectWindows()
{
    auto& windows = MatchServices::Instance().windows;
    windows.onGameLoad = [](int map) {
        // The settings are taken before the windows hear of the load, so that whatever OnGameLoad
        // sets off already finds the values for this match.
        TakeSettings();
        UIManager::Instance().OnGameLoad(map);
    };
    windows.onGameStart = [](int map) { UIManager::Instance().OnGameStart(map); };
    // The service has no map number to pass on, unlike onGameLoad and onGameStart, so the manager
    // gets a fixed 0.
    windows.onGameOver = [] { UIManager::Instance().OnGameOver(0); };
    windows.onBeginReLink = [] { UIManager::Instance().OnBeginReLink(); };
    windows.onEndReLink = [] { UIManager::Instance().OnEndReLink(); };
    windows.recreateEventSystem = [] { UIManager::Instance().RecreateEventSystem(); };
    windows.showMessage = [](BeShareUIWindowData message) {
        UIManager::Instance().AddNewWindowData(message);
    };
}

void ConnectPreloading()
{
    auto& preload = MatchServices::Instance().preload;
    preload.start = [](int map) { RaceLoadMgr::Instance().StartLoad(map); };
    preload.onSceneLoaded = [](int map) {
        // With the new preload method this does nothing, and the loading is left to preload.start.
        // The other way of loading begins only once the scene is there.
        if (!RaceLoadMgr::Instance().UseNewPreloadMethod) RaceLoadMgr::Instance().StartLoadForEditor(map);
    };
    preload.isFinished = [] { return RaceLoadMgr::Instance().IsPreloadFinished(); };
    // Both lists grow together, so the same index means the same seat. With both empty, adding
    // hero 7 with skin 2 puts 7 and 2 at index 0. Code that changes one list has to change the
    // other too.
    preload.addSeat = [](uint32_t hero, uint32_t skin) {
        GePreLoadMgr::Instance().akHeroList.push_back(hero);
        GePreLoadMgr::Instance().akSkinList.push_back(skin);
    };
    // Empties the same PreloadSkill that the feed fills through preloadSkill above.
    preload.forgetSkills = [] { PreloadSkill::Instance().Clear(); };
    preload.release = [] { GePreLoadMgr::Instance().Release(); };
    preload.clear = [] { RaceLoadMgr::Instance().Clear(); };
}

} // namespace

void WireMatch(LuaMachine& lua)
{
    // The first three calls connect services and run before the components are registered and the
    // classes are bound, so neither can meet an unconnected service of this file.
    AnswerLowerFloors();
    ConnectWindows();
    ConnectPreloading();
    MatchSounds::Instance(); // creates the announcer, so that it gets events from now on
    RegisterSceneComponents();
    // The loop needs the four functions to have the same type, so a binding function with another
    // signature has to be called on its own.
    for (const auto bind : {BindMatch, BindRaceLoadMgr, BindUtilForLua, BindLaunch})
        bind(lua);
}

} // namespace zolt
