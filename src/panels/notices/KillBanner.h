#pragma once

#include "panels/notices/KillLines.h"

#include <optional>

namespace zolt {

/// The pictures with which a kill is announced.
struct KillBanner
{
    int text = 1;          // the number of the sprite "jisha-"
    int ribbon = 1;        // the number of the sprite "setankuang-"
    bool isSingle = false; // only the killer is shown
    bool operator==(const KillBanner&) const = default;
};

/// Returns nothing for a kill that isn't announced.
std::optional<KillBanner> ChooseKillBanner(const BeShareKillHeroData& kill, const KillFacts& facts);

struct PopKillScoreData
{
    int mSelfScore = 0;
    int mEnemyScore = 0;
};

/// Whether a camp has just made the first kill of the match, or a kill whose number is a multiple of five or
/// at least 45.
bool IsScorePass(PopKillScoreData before, PopKillScoreData now);

} // namespace zolt
