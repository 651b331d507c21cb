#include "panels/notices/KillLines.h"

#include "base/text/Format.h"
#include "base/text/IdSets.h"
#include "base/text/Ids.h"
#include "feed/records/ShowRecords.h"
#include "panels/kit/PanelTexts.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/UIUtility.h"

namespace zolt {

namespace {

std::string White(std::string_view text) { return Format(kWhiteFormat, text); }
bool IsHero(const Fighter& fighter) { return fighter.unitClass == UNIT_CLASSTYPE_HERO; }
bool IsBossMonster(const Fighter& fighter)
{
    return fighter.unitClass == UNIT_CLASSTYPE_MONST && fighter.hasBossProperty;
}
bool IsOwn(const Fighter& fighter, const KillFacts& facts) { return fighter.camp == facts.ownCamp; }
int AttackerNation(const KillFacts& facts) { return facts.attacker.camp == 1 ? 3 : 1; }

bool IsStructureKill(const KillFacts& facts)
{
    const Fighter& victim = facts.victim;
    return victim.unitClass == UNIT_CLASSTYPE_BUILDING || victim.unitClass == UNIT_CLASSTYPE_BOSS ||
           (IsBossMonster(victim) && IsHero(facts.attacker));
}

std::string StructureLine(const KillFacts& facts)
{
    const Fighter &attacker = facts.attacker, &victim = facts.victim;
    return PlayerLabel(attacker.playerName, attacker.unitName, IsOwn(attacker, facts)) +
           White(GetText(victim.unitClass == UNIT_CLASSTYPE_BUILDING ? "T0012" : "T0013")) +
           Format(CampFormat(IsOwn(victim, facts)), UnitLabel(victim.unitName));
}

/// The announcement when a special unit of the map is killed.
std::string MapAnnouncement(const KillFacts& facts)
{
    const Fighter& attacker = facts.attacker;
    const std::string_view color = CampColor(IsOwn(attacker, facts));
    const auto withAttacker = [&](std::string_view key, const std::string& country) {
        return Format(GetText(key), color, HarmlessName(attacker.playerName), attacker.unitName, color,
                      country);
    };
    if (facts.isYuLeMap && facts.victim.type == String2ID("C023"))
        return withAttacker("T0099", UIUtility::GetUnitCountryName(AttackerNation(facts)));
    if (!facts.isGuanDuMap) return {};

    const std::string country = UIUtility::GetUnitCountryName_GuanDu(AttackerNation(facts));
    switch (facts.victim.type) {
    case String2ID("C051"):
        return Format(GetText("T0103"), color, country);
    case String2ID("C052"):
        return Format(GetText("T0104"), color, country);
    case String2ID("C053"):
        return withAttacker("T0105", country);
    default:
        return {};
    }
}

std::string HeroLine(const BeShareKillHeroData& kill, const KillFacts& facts)
{
    const auto label = [&](const Fighter& fighter) {
        return PlayerLabel(IsHero(fighter) ? fighter.playerName : "", fighter.unitName,
                           IsOwn(fighter, facts));
    };
    const std::string attacker = label(facts.attacker), victim = label(facts.victim);
    const std::string action = GetActionString(kill);
    switch (kill.eType) {
    case BKT_FirstBlood:
        return attacker + White(GetText("T0014")) + victim;
    case BKT_KillHero:
        return action.empty() || IsBossMonster(facts.victim) ? "" : attacker + White(action) + victim;
    case BKT_TuanMie:
        return IsOwn(facts.attacker, facts) ? White(GetText("T0028")) : "";
    case BKT_ZHONGJIE:
        return Format(GetText("T0090"), attacker, victim, Format(kPurpleFormat, action));
    default:
        return {};
    }
}

std::string CampStreakLine(const BeShareKillHeroData& kill, const KillFacts& facts)
{
    const int streak = kill.iAttackerGroupComboKill, camp = facts.attacker.camp;
    const bool isMilestone = streak == 5 || (streak >= 6 && streak % 3 == 0);
    if (kill.eType != BKT_KillHero || IsBossMonster(facts.victim) || !isMilestone) return {};
    if (camp != 1 && camp != 2) return {};

    std::string_view campName;
    if (IsOneOf(facts.map, {"M003", "M005", "M008", "M010", "M011"}))
        campName = camp == 1 ? "T0111" : "T0112";
    if (IsOneOf(facts.map, {"M004", "M006", "M009", "MZ04"})) campName = camp == 1 ? "T0113" : "T0114";
    if (campName.empty()) return {};
    return Format(CampFormat(IsOwn(facts.attacker, facts)), GetText(campName)) + Format(GetText("T0115"));
}

} // namespace

std::vector<std::string> KillLines(const BeShareKillHeroData& kill, const KillFacts& facts)
{
    if (facts.attacker.camp == facts.victim.camp) return {};

    std::vector<std::string> lines;
    if (IsStructureKill(facts))
        lines = {StructureLine(facts), MapAnnouncement(facts)};
    else
        lines = {HeroLine(kill, facts), CampStreakLine(kill, facts)};
    std::erase(lines, "");
    if (facts.victim.type == String2ID("C053"))
        lines.push_back(
            Format(GetText("T0108"), UIUtility::GetUnitCountryName_GuanDu(AttackerNation(facts))));
    return lines;
}

std::string GetAttackerContinueKill(const BeShareKillHeroData& data)
{
    constexpr std::string_view kFromOne[] = {"T0024", "T0025", "T0026", "T0027", "T0041",
                                             "T0042", "T0043", "T0044", "T0045"};
    const int streak = data.iAttackerContinueKill;
    if (streak == 0) return {};
    return GetText(streak >= 1 && streak <= 9 ? kFromOne[streak - 1] : "T0046");
}

std::string GetComboKillString(const BeShareKillHeroData& data)
{
    constexpr std::string_view kFromZero[] = {"T0015", "T0015", "T0015", "T0016", "T0017",
                                              "T0018", "T0019", "T0020", "T0021", "T0022"};
    const int combo = data.iComboKill;
    return GetText(combo >= 0 && combo <= 9 ? kFromZero[combo] : "T0023");
}

std::string GetActionString(const BeShareKillHeroData& data)
{
    const std::string streak = GetAttackerContinueKill(data);
    return streak.empty() ? GetComboKillString(data) : streak;
}

} // namespace zolt
