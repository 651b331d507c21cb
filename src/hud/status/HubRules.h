#pragma once

#include <string_view>

namespace zolt {

/// The properties of the match's map that decide what the hub shows.
struct HubMap
{
    bool isRace = false, isStage = false, isBattle = false;
    bool isLegion = false, isWorldBoss = false, isNewPlayer = false, isPeachForest = false;
    bool isGuanDu = false, isArena = false, isEscort = false, isDreamLand = false;

    static HubMap Current();
};

/// The parts that the hub has on a map.
struct HubLayout
{
    bool hasScores = false; // and the match clock; when false, the hub shows a stage's views instead
    bool hasTaskList = false;
    bool hasStageClock = false;
    bool hasHeroDeaths = false;
    bool hasShop = false; // and the gold

    static HubLayout Of(const HubMap& map);
    bool operator==(const HubLayout&) const = default;
};

std::string_view SurrenderTextKey(const HubMap& map, bool isOwnCamp);

// The display of a stage's score
std::string_view GradeMarkOf(int score);
/// The number behind "LCK" in the key of the text that gives the score its colour.
int ScoreTextNumberOf(int score);

} // namespace zolt
