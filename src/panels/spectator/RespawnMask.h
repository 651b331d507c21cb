#pragma once

#include "hud/buttons/CooldownMasks.h"
#include "match/registry/MatchUnits.h"

namespace zolt {

/// Counts down to the hero's respawn, or stops the mask if that time has passed.
inline void ShowRespawn(UICDMask& mask, const GeUnit& hero)
{
    mask.StopCD();
    mask.SetCDTime(hero.GetDeathEndTime(), hero.GetDeathBeginTime());
    mask.ContinueCD(MatchTime());
}

} // namespace zolt
