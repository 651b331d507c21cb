#pragma once

#include "match/scene/registry/MatchUnits.h"
#include "ui/hud/buttons/CooldownMasks.h"

namespace zolt {

/// Counts down to the hero's return, or stops where that lies in the past.
inline void ShowRespawn(UICDMask& mask, const GeUnit& hero)
{
    mask.StopCD();
    mask.SetCDTime(hero.GetDeathEndTime(), hero.GetDeathBeginTime());
    mask.ContinueCD(MatchTime());
}

} // namespace zolt
