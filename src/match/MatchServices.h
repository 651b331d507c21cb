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

/// What the scene of a match tells the floors above, and asks of them. The application fills it in.
struct MatchServices : Singleton<MatchServices>
{
    /// The windows of the match as a whole.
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

    /// A number that floats up from a unit. The type is a BeShareDamageType.
    std::function<void(GeUnit& attacker, GeUnit& target, int type, int subType, std::string_view text,
                       int shareExp)>
        addPop = [](GeUnit&, GeUnit&, int, int, std::string_view, int) {};

    /// The lines of text beside the match.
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

    /// The panel that shows what the team signals.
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
        /// The library's handle for what a point of the minimap sees.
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

    /// What is prepared before a match, beside its scene.
    struct
    {
        std::function<void(int map)> start = [](int) {};
        /// Once the scene is there: starts the preloading, where it doesn't run beside the scene's load.
        std::function<void(int map)> onSceneLoaded = [](int) {};
        std::function<bool()> isFinished = [] { return true; };
        std::function<void(uint32_t hero, uint32_t skin)> addSeat = [](uint32_t, uint32_t) {};
        std::function<void()> forgetSkills = [] {};
        std::function<void()> release = [] {};
        /// Last of all when a match is over.
        std::function<void()> clear = [] {};
    } preload;

    struct
    {
        std::function<void(const MapInfoTable&)> load = [](const MapInfoTable&) {};
        /// Where the player's unit stands on the ground, if there is one.
        std::function<std::optional<Vector2>()> playerPosition = [] { return std::nullopt; };
    } town;

    /// Settings that the scripts define.
    struct
    {
        float enemyDisappearCheckRadius = 0;
        int attackVoiceCDMinTime = 0;
        int attackVoiceCDMaxTime = 0;
        /// The bits of a hero's state for the equipment that its type always shows as it comes.
        std::function<uint32_t(uint32_t unitType)> onlyDefaultPreference = [](uint32_t) { return 0u; };
    } settings;

    /// Switches of the developers' tools, which read and write them here.
    struct
    {
        bool CloseEffect = false;
        bool OpenEffectLevel = true;
        int EffectLevelCount = 12;
        int EffectLevelFPS = 18;
        std::function<void()> reset = [] {};
    } cheats;

    /// The developers' record of what a match takes from pools.
    struct
    {
        std::function<void(int map)> onGameLoad = [](int) {};
        std::function<void()> onGameOver = [] {};
        /// An effect of a unit has got its model.
        std::function<void(int unit, std::string_view model)> onEffectActor = [](int, std::string_view) {};
        /// A unit that is known already has got another body.
        std::function<void(GeUnit&)> onMorph = [](GeUnit&) {};
        bool isPreloadFinished = false;
        bool isLoadingHeroAudio = false;
    } poolStatistics;

    /// The developers' record of slow frames.
    struct
    {
        std::function<void()> onGameStart = [] {};
        std::function<void()> onGameOver = [] {};
    } hotFrames;
};

} // namespace zolt
