#pragma once

#include "base/Singleton.h"
#include "base/math/Geometry.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string_view>

namespace zolt {

class GeUnit;
struct BeShareUIWindowData;
struct EventPararmsSignalMessage;
struct MapInfoTable;

/// The functions of the floors above that the match scene calls, and the settings that it reads from them.
/// The application fills them in.
struct MatchServices : Singleton<MatchServices>
{
    /// Functions that concern all windows of the match.
    struct
    {
        std::function<void(int map)> onGameLoad = [](int) {};
        std::function<void(int map)> onGameStart = [](int) {};
        std::function<void()> onGameOver = [] {};
        std::function<void()> onBeginReLink = [] {};
        std::function<void()> onEndReLink = [] {};
        std::function<void()> recreateEventSystem = [] {};
        std::function<void(const BeShareUIWindowData&)> showMessage = [](const BeShareUIWindowData&) {};
    } windows;

    /// Shows a number that floats up from the target. The type is a BeShareDamageType.
    std::function<void(GeUnit& attacker, GeUnit& target, int type, int subType, std::string_view text,
                       int shareExp)>
        addPop = [](GeUnit&, GeUnit&, int, int, std::string_view, int) {};

    /// The feed: the lines of text beside the match.
    struct
    {
        std::function<void(std::string_view text)> addText = [](std::string_view) {};
        std::function<void(int hero, std::string_view text)> addHeroText = [](int, std::string_view) {};
        std::function<void(std::string_view player, std::string_view hero, std::string_view skill,
                           float seconds, bool isItem)>
            addCoolDown = [](std::string_view, std::string_view, std::string_view, float, bool) {};
        std::function<void(bool isOwnCamp, std::string_view player, std::string_view hero)>
            addYanMoZhiYanPick = [](bool, std::string_view, std::string_view) {};
    } feed;

    /// The panel that shows the team's signals.
    struct
    {
        std::function<void(const EventPararmsSignalMessage&)> addSignal =
            [](const EventPararmsSignalMessage&) {};
        std::function<void(int hero, std::string_view text)> addText = [](int, std::string_view) {};
    } signals;

    struct
    {
        std::function<void(int unit, std::string_view effect, float seconds)> markUnit =
            [](int, std::string_view, float) {};
        std::function<void(Vector2 point, std::string_view effect, float seconds)> markPoint =
            [](Vector2, std::string_view, float) {};
        /// Stores the library's handle for the vision of a unit on the minimap.
        std::function<void(int unit, void* vision)> setVision = [](int, void*) {};
        std::function<void()> onBeginReLink = [] {};
        std::function<void()> onEndReLink = [] {};
    } minimap;

    /// The fog of war.
    struct
    {
        std::function<void()> init = [] {};
        std::function<void()> release = [] {};
        std::function<bool(int camp, const GeUnit&)> isInSight = [](int, const GeUnit&) { return true; };
    } fog;

    /// The preloading of a match's resources.
    struct
    {
        std::function<void(int map)> start = [](int) {};
        /// Called when the match's scene is loaded: starts the preloading, unless it runs beside the scene's
        /// load.
        std::function<void(int map)> onSceneLoaded = [](int) {};
        std::function<bool()> isFinished = [] { return true; };
        std::function<void(uint32_t hero, uint32_t skin)> addSeat = [](uint32_t, uint32_t) {};
        std::function<void()> forgetSkills = [] {};
        std::function<void()> release = [] {};
        /// Called at the very end of a match.
        std::function<void()> clear = [] {};
    } preload;

    struct
    {
        std::function<void(const MapInfoTable&)> load = [](const MapInfoTable&) {};
        /// The place of the player's unit in the town in metres, or nothing.
        std::function<std::optional<Vector2>()> playerPosition = [] { return std::nullopt; };
    } town;

    /// Settings that the scripts define.
    struct
    {
        float enemyDisappearCheckRadius = 0;
        int attackVoiceCDMinTime = 0;
        int attackVoiceCDMaxTime = 0;
        /// The bits of a hero's state for the pieces of equipment that this type always shows in their
        /// default look.
        std::function<uint32_t(uint32_t unitType)> onlyDefaultPreference = [](uint32_t) { return 0u; };
    } settings;

    /// Switches that the developers' tools set.
    struct
    {
        bool CloseEffect = false;
        bool OpenEffectLevel = true;
        int EffectLevelCount = 12;
        int EffectLevelFPS = 18;
        std::function<void()> reset = [] {};
    } cheats;

    /// The developers' statistics of the models that a match takes from the pools.
    struct
    {
        std::function<void(int map)> onGameLoad = [](int) {};
        std::function<void()> onGameOver = [] {};
        /// Called when an effect of a unit has got its model.
        std::function<void(int unit, std::string_view model)> onEffectActor = [](int, std::string_view) {};
        /// Called when an existing unit has got another body.
        std::function<void(GeUnit&)> onMorph = [](GeUnit&) {};
        bool isPreloadFinished = false;
        bool isLoadingHeroAudio = false;
    } poolStatistics;

    /// The developers' log of slow frames.
    struct
    {
        std::function<void()> onGameStart = [] {};
        std::function<void()> onGameOver = [] {};
    } hotFrames;
};

} // namespace zolt
