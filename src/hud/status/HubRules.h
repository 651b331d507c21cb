#pragma once

#include <cstdint>
#include <string_view>

namespace zolt {

/// What the hub asks about the map of a match.
struct HubMap
{
    bool isRace = false, isStage = false, isBattle = false;
    bool isLegion = false, isWorldBoss = false, isNewPlayer = false, isPeachForest = false;
    bool isGuanDu = false, isArena = false, isEscort = false, isDreamLand = false;

    static HubMap Current();
};

/// What the hub has on a map.
struct HubLayout
{
    bool hasScores = false; // with the match clock; else the views of stages are in use
    bool hasTaskList = false;
    bool hasStageClock = false;
    bool hasHeroDeaths = false;
    bool hasShop = false; // with the gold

    static HubLayout Of(const HubMap& map);
    bool operator==(const HubLayout&) const = default;
};

std::string_view SurrenderTextKey(const HubMap& map, bool isOwnCamp);

// The score of a stage
std::string_view GradeMarkOf(int score);
/// The number behind "LCK" in the key of the text that colours it.
int ScoreTextNumberOf(int score);

} // namespace zolt
