// Handles the records of kills and of damage.

#include "base/math/Numbers.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "core/settings/QualityControllerMgr.h"
#include "feed/model/MatchFacts.h"
#include "match/MatchServices.h"
#include "match/dispatch/HeroShowDpsManage.h"
#include "match/dispatch/RecordHandlers.h"
#include "match/effects/GeEffectMgr.h"
#include "match/registry/MatchUnits.h"
#include "platform/reports/OvraMgr.h"

#include <charconv>

namespace zolt {

namespace {

constexpr uint32_t kPracticeDummy = String2ID("Z005");
constexpr int kKillEffectTime = 3;

void MeterDamage(const GeUnit& attacker, const GeUnit& target, float damage)
{
    const GeRaceData& race = RaceData();
    if (target.GetTypeID() != kPracticeDummy || !race.IsShowHeroMap() || race.GetSelfUnit() != &attacker)
        return;
    HeroShowDpsManage::Instance().UpdateDamage(target.GetID(), std::abs(static_cast<float>(toInt(damage))));
}

void PopNumber(GeUnit& attacker, GeUnit& target, const BeShareDamageData& damage)
{
    const int type = damage.eType;
    const bool isGain = type == BSDT_GOLDEN || type == BSDT_ADD_LIFE;
    if (!isGain && type != BSDT_DENY && attacker.GetCamp() == target.GetCamp()) return;

    char text[16] = {isGain ? '+' : '-'};
    char* const digits = type == BSDT_CRITILE ? text : text + 1;
    const char* const end = std::to_chars(digits, std::end(text), toInt(damage.fValue)).ptr;
    MatchServices::Instance().addPop(attacker, target, type, damage.iDamageType, std::string_view(text, end),
                                     type == BSDT_ADD_LIFE ? 0 : damage.iShareExp);
}

} // namespace

void LogicUpdateKillHeroInfo(const BeShareKillHeroData& kill)
{
    const GeUnit* slain = FindUnit(kill.iDeathID);
    if (!slain) return;
    if (slain->IsHero()) {
        const GeRaceData& race = RaceData();
        const int effect = race.GetKillEffect(race.GetPlayerSeatByID(kill.iAttackerID));
        GeEffectMgr::Instance().AddClientEffect(kKillEffectTime, effect, 0, slain->GetX(), slain->GetY(),
                                                slain->GetCamp());
    }
    if (!slain->IsHero() && !slain->IsBuilding() && !slain->IsBoss() && !slain->HasBossProperty()) return;
    Raise(events::AddKillEffectkData, kill);
    if (kill.eType == BKT_FirstBlood)
        OvraMgr::Instance().kOvraNewbieMap5v5.AddPhase(OvraNewbieMap5v5Phase::Phase2);
}

bool LogicUpdateDamageInfo(const BeShareDamageData& damage)
{
    if (damage.eType != BSDT_GOLDEN && QualityControllerMgr::GetGameQuality() == EGameQuality::VeryLow)
        return true;
    GeUnit* attacker = FindUnit(damage.iAttackerID);
    GeUnit* target = FindUnit(damage.iUnitID);
    if (!attacker || !target) return true;
    if (!attacker->GetUnitTableData() || !target->GetUnitTableData()) {
        Q7Debug::Log(attacker->GetUnitTableData() ? "defenceTable is null" : "unitTable is null");
        return false;
    }
    MeterDamage(*attacker, *target, damage.fValue);
    PopNumber(*attacker, *target, damage);
    return true;
}

} // namespace zolt
