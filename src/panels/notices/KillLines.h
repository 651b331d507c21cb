#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace zolt {

struct BeShareKillHeroData;

/// One side of a kill.
struct Fighter
{
    int camp = 0;
    uint32_t type = 0;
    uint32_t unitClass = 0; // E_UNITTABLE_CLASSTYPE
    bool hasBossProperty = false;
    std::string playerName = {}, unitName = {};
};

/// The facts about a kill that its record doesn't have.
struct KillFacts
{
    Fighter attacker, victim;
    int ownCamp = 0;
    uint32_t map = 0;
    bool isYuLeMap = false, isGuanDuMap = false;
};

/// The lines of the feed for a kill: up to three.
std::vector<std::string> KillLines(const BeShareKillHeroData& kill, const KillFacts& facts);

/// The texts for the killer's streak, which may be empty, and for a multiple kill. GetActionString returns
/// the first of them that isn't empty.
std::string GetAttackerContinueKill(const BeShareKillHeroData& data);
std::string GetComboKillString(const BeShareKillHeroData& data);
std::string GetActionString(const BeShareKillHeroData& data);

} // namespace zolt
