#include "controls/targets/AutoTarget.h"

#include "base/math/Numbers.h"
#include "base/text/Ids.h"
#include "controls/targets/Directions.h"
#include "feed/model/MatchFacts.h"
#include "match/registry/MatchUnits.h"
#include "match/units/UnitTargets.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableIndexes.h"
#include "tables/rows/AITable.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/TargetSelectionTable.h"
#include "ui/windows/UIConfig.h"

#include <optional>

namespace zolt {

namespace {

struct ClassRule
{
    uint32_t TargetSelectionTable::* selection;
    int score;
};

constexpr ClassRule kClasses[] = {
    {&TargetSelectionTable::uiHeroSelection, 300},    // hero
    {&TargetSelectionTable::uiSoldierSelection, 100}, // soldier
    {&TargetSelectionTable::uiSoldierSelection, 100}, // machine
    {&TargetSelectionTable::uiMonsterSelection, 0},   // building
    {&TargetSelectionTable::uiMonsterSelection, 0},   // monster
    {&TargetSelectionTable::uiBossSelection, 200},    // boss
};

struct Cone
{
    uint32_t bit;
    float degrees;
    int score;
};

constexpr Cone kCones[] = {{TARGETSELECTION_HEROSELECTION_WITHIN90, 90, 100},
                           {TARGETSELECTION_HEROSELECTION_WITHIN120, 120, 80},
                           {TARGETSELECTION_HEROSELECTION_WITHIN180, 180, 60}};
constexpr int kAllAroundScore = 40, kOutOfRangeScore = -10, kBuffScore = 1000, kCampScore = 800;

/// The score of the first cone that contains the direction, or nothing.
std::optional<int> ConeScore(uint32_t selection, float face, float direction)
{
    for (const Cone& cone : kCones)
        if (selection & cone.bit && IsInAngle(face, direction, cone.degrees)) return cone.score;
    if (selection & TARGETSELECTION_HEROSELECTION_WITHIN360) return kAllAroundScore;
    return std::nullopt;
}

int BuffScore(const GeUnit& unit, const RowArray<int32_t>& buffs)
{
    if (unit.Buffs.GetUnitBuffer().empty()) return 0;
    return std::ranges::any_of(buffs, [&](int buff) { return unit.Buffs.HasBuffer(buff); }) ? kBuffScore : 0;
}

int CampScore(const TargetSearch& search, const GeUnit& unit)
{
    uint32_t sides = unit.GetCamp() == search.self.GetCamp() ? TARGETSELECTION_SKILLTARGETPOSTYPE_YOUJUN
                                                             : TARGETSELECTION_SKILLTARGETPOSTYPE_DIJUN;
    if (&unit == &search.self) sides |= TARGETSELECTION_SKILLTARGETPOSTYPE_SELF;
    return search.rule.uiSkillTargetPosType & sides ? kCampScore : 0;
}

struct Candidate
{
    GeUnit* unit = nullptr;
    int score = 0;
    uint32_t selection = 0;
    float squaredDistance = 0;

    TieValues Values() const
    {
        return {unit->GetCurHp(), unit->GetMaxHp(), unit->GetHPPercent(), unit->GetMPPercent(),
                squaredDistance};
    }
};

/// The unit with its score, or nothing if it can't be the target.
std::optional<Candidate> Judge(const TargetSearch& search, GeUnit& unit)
{
    const Vector2 way = unit.GetPosition() - search.self.GetPosition();
    const float distance = Dot(way, way);
    if (search.extendedRange > 0 && distance > search.extendedRange * search.extendedRange)
        return std::nullopt;
    if (unit.HasClientFlag(BUCF_ISNOSELECT) || unit.IsDead() || unit.GetClass() >= std::size(kClasses))
        return std::nullopt;

    const ClassRule& kind = kClasses[unit.GetClass()];
    const uint32_t selection = search.rule.*kind.selection;
    const std::optional<int> cone = ConeScore(selection, search.self.GetFace(), AngleOf(way));
    if (!cone) return std::nullopt;

    const int range = distance <= search.inRange * search.inRange ? 0 : kOutOfRangeScore;
    const int buffs =
        BuffScore(unit, search.rule.iFirstBufferID) - BuffScore(unit, search.rule.iLastBufferID);
    return Candidate{&unit, kind.score + *cone + range + buffs + CampScore(search, unit), selection,
                     distance};
}

bool Beats(const Candidate& candidate, const Candidate& best, float firstRange)
{
    if (!best.unit) return true;
    if (candidate.score != best.score) return candidate.score > best.score;
    if (IsLowTargetedPriority(*best.unit)) return true;
    return !IsLowTargetedPriority(*candidate.unit) &&
           WinsTie(candidate.selection, candidate.Values(), best.Values(), firstRange);
}

/// Whether to cast at nobody: a skill that can hit heroes isn't used on others while an enemy hero is near,
/// or was a moment ago.
bool WaitsForHero(const TargetSearch& search, std::span<GeUnit* const> units)
{
    if (!(search.rule.uiSkillTargetPosType & TARGETSELECTION_SKILLTARGETPOSTYPE_DISAPPEARCHECK)) return false;
    if (!search.skill || !(search.skill->uiTargetType & SKILL_TARGETTYPE_HERO)) return false;

    const float radius = static_cast<float>(UIConfig::Instance().EnemyDisappearCheckRadius);
    const auto isEnemyHeroNear = [&](const GeUnit* unit) {
        return unit->IsHero() && unit->GetCamp() != search.self.GetCamp() &&
               unit->SquaredDistanceTo(search.self) <= radius * radius;
    };
    return std::ranges::any_of(units, isEnemyHeroNear) || !RaceData().IsEnemyDisappearLongTime();
}

} // namespace

GeUnit* ChooseAutoTarget(const TargetSearch& search, std::span<GeUnit* const> units)
{
    GeUnit* locked = FindUnit(RaceData().GetTargetUnitID(true));
    if (locked && locked->IsHero() && IsAutoTargetUnit(search.self, &search.rule, locked)) return locked;

    const float firstRange = GetExtraConfig(&search.rule, "firstRange", search.self.GetAttackRange());
    Candidate best;
    for (GeUnit* unit : units) {
        // The slowest test comes last, because it calls the library for the camp's sight.
        const std::optional<Candidate> candidate = Judge(search, *unit);
        if (candidate && Beats(*candidate, best, firstRange) &&
            IsAutoTargetUnit(search.self, &search.rule, unit))
            best = *candidate;
    }
    return best.unit && !best.unit->IsHero() && WaitsForHero(search, units) ? nullptr : best.unit;
}

bool WinsTie(uint32_t selection, const TieValues& unit, const TieValues& best, float firstRange)
{
    const bool isNearer = unit.squaredDistance < best.squaredDistance;
    const auto isLess = [isNearer](float a, float b) {
        return a < b || (isNearer && std::abs(a - b) < 0.01f);
    };

    if (selection & TARGETSELECTION_HEROSELECTION_MINCURHP) return isLess(unit.hp, best.hp);
    if (selection & TARGETSELECTION_HEROSELECTION_MAXCURHP) return isLess(best.hp, unit.hp);
    if (selection & TARGETSELECTION_HEROSELECTION_MINCURHPPER) return isLess(unit.hpShare, best.hpShare);
    if (selection & TARGETSELECTION_HEROSELECTION_MINDISTANCE) return isNearer;
    if (selection & TARGETSELECTION_HEROSELECTION_MAXMAXHP) return isLess(best.maxHp, unit.maxHp);
    if (selection & TARGETSELECTION_HEROSELECTION_MINMAXHP) return isLess(unit.maxHp, best.maxHp);
    if (selection & TARGETSELECTION_HEROSELECTION_MINCURMPPER) return isLess(unit.mpShare, best.mpShare);

    if (selection & TARGETSELECTION_HEROSELECTION_HPPER50FIRST) {
        if (unit.hpShare < 0.5f) return isLess(unit.hpShare, best.hpShare);
        if (best.hpShare < 0.5f) return false;
        return isNearer ||
               (unit.hpShare < best.hpShare && std::abs(unit.squaredDistance - best.squaredDistance) < 20);
    }
    if (selection & TARGETSELECTION_HEROSELECTION_ATTACKRANGEFIRST) {
        const bool isInside = unit.squaredDistance < firstRange * firstRange;
        const bool isBestInside = best.squaredDistance <= firstRange * firstRange;
        return isInside == isBestInside ? isLess(unit.hpShare, best.hpShare) : isInside;
    }
    return false;
}

int CalculateEnmityPoint(const GeUnit& self, GeUnit& target)
{
    const AITable* weights = AITableMgr::Get().GetTable(String2ID("AI01"));
    if (!weights || target.GetCamp() == self.GetCamp()) return 0;

    const auto [weight, woundWeight] = [&]() -> std::pair<float, float> {
        switch (target.AIGetType()) {
        case BUAT_HERO:
            return {weights->fEPHero, 250};
        case BUAT_TOWER:
            return {weights->fEPBuilding, 150};
        case BUAT_SOLDIER:
            return {weights->fEPSoldier, 50};
        case BUAT_MONSTER:
            return {weights->fEPMonster, 50};
        default:
            return {5, 50};
        }
    }();
    const float wounds = self.Row().uiClassType == UNIT_CLASSTYPE_HERO ? 1 - target.GetHPPercent() : 0;
    const float distance = Distance(self.GetPosition(), target.GetPosition());
    const float beyondReach = std::max(distance - (self.GetAttackRange() + 120), 0.0f);
    const float nearness = 2000 - 50 * std::min(distance / 1000, 1.0f) - beyondReach;
    return toInt(weight + woundWeight * wounds * wounds + std::max(nearness, 0.0f));
}

} // namespace zolt
