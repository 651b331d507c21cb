#include "panels/notices/KillBanner.h"

#include "feed/records/ShowRecords.h"
#include "tables/rows/UnitTable.h"

#include <algorithm>

namespace zolt {

namespace {

int CountUpToTen(int count) { return count < 0 ? 10 : std::min(count, 10); }

KillBanner HeroKillBanner(const BeShareKillHeroData& kill)
{
    if (const int streak = CountUpToTen(kill.iAttackerContinueKill))
        return {9 + streak, std::clamp(streak - 1, 1, 4)};
    const int text = std::max(CountUpToTen(kill.iComboKill) - 1, 1);
    return {text, std::min(text, 4)};
}

KillBanner BannerOfKind(const BeShareKillHeroData& kill, bool isBuilding, bool isDenied)
{
    switch (kill.eType) {
    case BKT_FirstBlood:
        return {.text = 20};
    case BKT_KillHero:
        return HeroKillBanner(kill);
    case BKT_TuanMie:
        return {.text = 23, .isSingle = true};
    case BKT_Building:
        if (!isBuilding) return {};
        return {.text = isDenied ? 26 : 25};
    case BKT_ZHONGJIE:
        return {.text = 21};
    default:
        return {};
    }
}

} // namespace

std::optional<KillBanner> ChooseKillBanner(const BeShareKillHeroData& kill, const KillFacts& facts)
{
    if (kill.eType == BKT_TuanMie && facts.attacker.camp != facts.ownCamp) return std::nullopt;

    const bool isBuilding = facts.victim.unitClass == UNIT_CLASSTYPE_BUILDING;
    const bool isDenied = facts.attacker.camp == facts.victim.camp;
    KillBanner banner = BannerOfKind(kill, isBuilding, isDenied);
    if (isDenied && !isBuilding) banner = {.isSingle = banner.isSingle};
    if (kill.iAttackerID == kill.iDeathID) banner = {.text = 22, .isSingle = true};
    if (facts.victim.unitClass == UNIT_CLASSTYPE_BOSS) banner = {.isSingle = banner.isSingle};
    return banner;
}

bool IsScorePass(PopKillScoreData before, PopKillScoreData now)
{
    const bool isFirstKill = before.mSelfScore == 0 && before.mEnemyScore == 0;
    const auto passes = [&](int old, int score) {
        return score > old && score >= 1 && ((score == 1 && isFirstKill) || score % 5 == 0 || score >= 45);
    };
    return passes(before.mSelfScore, now.mSelfScore) || passes(before.mEnemyScore, now.mEnemyScore);
}

} // namespace zolt
