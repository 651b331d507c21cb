#pragma once

#include "panels/notices/KillLines.h"

#include <optional>

namespace zolt {

/// How a kill is announced.
struct KillBanner
{
    int text = 1;          // the number of the sprite "jisha-"
    int ribbon = 1;        // of "setankuang-"
    bool isSingle = false; // only the killer is shown
    bool operator==(const KillBanner&) const = default;
};

/// Null for a kill that isn't announced.
std::optional<KillBanner> ChooseKillBanner(const BeShareKillHeroData& kill, const KillFacts& facts);

struct PopKillScoreData
{
    int selfScore = 0;
    int enemyScore = 0;
};

/// Whether a camp has just made the first kill, a fifth one, or one of the last.
bool IsScorePass(PopKillScoreData before, PopKillScoreData now);

} // namespace zolt
