#pragma once

#include "hud/buttons/CooldownMasks.h"
#include "match/registry/MatchUnits.h"

namespace zolt {

/// Counts down to the hero's return, or stops where that lies in the past.
inline void ShowRespawn(UICDMask& mask, const GeUnit& hero)
{
    mask.StopCD();
    mask.SetCDTime(hero.GetDeathEndTime(), hero.GetDeathBeginTime());
    mask.ContinueCD(MatchTime());
}

} // namespace zolt
