#include "hud/status/HubRules.h"

#include "feed/model/MatchFacts.h"

namespace zolt {

namespace {

constexpr int kScorePerLevel = 2000;
constexpr std::string_view kGradeMarks[] = {"3", "2", "1", "0", "4", "5"};

} // namespace

HubMap HubMap::Current()
{
    const GeRaceData& race = RaceData();
    return {
        .isRace = race.IsRaceMap(),
        .isStage = race.IsGuanQiaMap(),
        .isBattle = race.IsZhanChangMap(),
        .isLegion = race.IsJunTuanChuZhengMap(),
        .isWorldBoss = race.IsWorldBossMap(),
        .isNewPlayer = race.IsNewPlayerMap(),
        .isPeachForest = race.IsPeachForrestMap(),
        .isGuanDu = race.IsGuanDuMap(),
        .isArena = race.IsLeiTaiMap(),
        .isEscort = race.IsYaBiaoMap(),
        .isDreamLand = race.IsNightDreamLandMap(),
    };
}

HubLayout HubLayout::Of(const HubMap& map)
{
    const bool hasScores = map.isLegion || !(map.isStage || map.isBattle);
    return {.hasScores = hasScores,
            .hasTaskList = !hasScores && map.isStage && !map.isWorldBoss && !map.isNewPlayer,
            .hasStageClock = map.isStage,
            .hasHeroDeaths = (map.isRace || map.isPeachForest) && !map.isGuanDu,
            .hasShop = !map.isArena && !map.isEscort};
}

std::string_view SurrenderTextKey(const HubMap& map, bool isOwnCamp)
{
    if (map.isGuanDu) return isOwnCamp ? "N0084" : "N0085";
    if (map.isDreamLand) return "N0086";
    return isOwnCamp ? "N0082" : "N0083";
}

std::string_view GradeMarkOf(int score)
{
    return score < 0 ? "" : kGradeMarks[std::min(score / kScorePerLevel, 5)];
}

int ScoreTextNumberOf(int score) { return std::clamp(62 + score / kScorePerLevel, 62, 66); }

} // namespace zolt
