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

/// What a kill's record doesn't say.
struct KillFacts
{
    Fighter attacker, victim;
    int ownCamp = 0;
    uint32_t map = 0;
    bool isYuLeMap = false, isGuanDuMap = false;
};

/// The lines of the feed that tell of a kill: none to four.
std::vector<std::string> KillLines(const BeShareKillHeroData& kill, const KillFacts& facts);

/// The wording of the killer's streak, which may be empty; of the multiple kill; the first of them that there
/// is.
std::string GetAttackerContinueKill(const BeShareKillHeroData& kData);
std::string GetComboKillString(const BeShareKillHeroData& kData);
std::string GetActionString(const BeShareKillHeroData& kData);

} // namespace zolt
