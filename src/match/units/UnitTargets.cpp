#include "match/units/UnitTargets.h"

#include "core/settings/QualityControllerMgr.h"
#include "feed/model/MatchFacts.h"
#include "match/units/GeUnit.h"
#include "tables/lookup/TableIndexes.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/TargetSelectionTable.h"

namespace zolt {

namespace {

/// The bits for a class of units in the rules of skills and of effects.
struct ClassBits
{
    uint32_t target, effect;
};
constexpr ClassBits kClassBits[] = {
    {BUSP_CLASS_HERO, MODELRES_ISHOWTYPE_HERO},         // hero
    {BUSP_CLASS_NORMAL, MODELRES_ISHOWTYPE_SOLIDER},    // soldier
    {BUSP_PROP_MACHINE, 0},                             // machine
    {BUSP_CLASS_BUILDING, MODELRES_ISHOWTYPE_BUILDING}, // building
    {BUSP_CLASS_YEGUAI, MODELRES_ISHOWTYPE_YEGUAI},     // monster
    {BUSP_CLASS_BOSS, MODELRES_ISHOWTYPE_BOSS},         // boss
    {BUSP_CLASS_BUILDING, 0},                           // shop
};

ClassBits BitsOf(const GeUnit& unit)
{
    return unit.GetClass() < std::size(kClassBits) ? kClassBits[unit.GetClass()] : ClassBits{};
}

bool IsHiddenEnemy(const GeUnit& self, const GeUnit& candidate)
{
    return candidate.GetCamp() != self.GetCamp() &&
           candidate.Sight.IsVisibleToCamp(self.GetCamp()) == kHiddenFromCamp;
}

uint32_t StaticProperties(const GeUnit& unit)
{
    uint32_t found = BitsOf(unit).target;
    if (unit.HasProperty(UNIT_PROPERTY_NONE))
        found |= BUSP_PROP_NONE;
    else if (unit.HasProperty(UNIT_PROPERTY_GUARD))
        found |= BUSP_PROP_GUARD;
    if (unit.HasProperty(UNIT_PROPERTY_YUANGU)) found |= BUSP_PROP_ANCIENT;
    if (unit.GetWeaponType() == UNIT_ATTACKTYPE_SHORTRANGE) found |= BUSP_WEAPON_MELEE;
    if (unit.GetWeaponType() == UNIT_ATTACKTYPE_EJECT) found |= BUSP_WEAPON_MISSILE;
    return found;
}

uint32_t Relation(const GeUnit& self, const GeUnit& unit)
{
    if (self.GetCamp() == -1) return 0;
    if (unit.GetPlayer() == self.GetPlayer()) return BUDP_CAMP_SELF;
    if (unit.GetCamp() == self.GetCamp()) return BUDP_CAMP_ALLY;
    return unit.GetCamp() == SRPC_NEUTRAL_PASSIVE ? BUDP_CAMP_NATURE : BUDP_CAMP_ENEMY;
}

uint32_t DynamicProperties(const GeUnit& self, const GeUnit& unit)
{
    uint32_t found = Relation(self, unit);
    found |= unit.HasFlag(BUF_ISSUMMONPER) || unit.HasFlag(BUF_ISSUMMONTEMP) ? BUDP_SUMMON : BUDP_NOTSUMMON;
    found |= unit.GetID() == self.GetID() ? BUDP_CASTER : BUDP_NOTCASTER;
    if (IsHiddenEnemy(self, unit)) found |= BUDP_INVISIBLE;
    if (!unit.Sight.IsInSightOf(self.GetCamp())) found |= BUDP_VISION_OUTSIGHT;
    if (unit.IsInvincible()) found |= BUDP_INVINCIBLE;
    if (unit.HasUnitCarryFlag(BUCF_ISMAGICIMMUNITY)) found |= BUDP_MAGIC_IMMUNITY;
    if (unit.HasUnitCarryFlag(BUCF_ISPHYSICIMMUNITY) && !self.HasUnitCarryFlag(BUCF_IGNORE_PHYSICIMMUNITY))
        found |= BUDP_PHYSIC_IMMUNITY;
    return found;
}

uint32_t KindBit(const GeUnit& unit)
{
    if (const uint32_t bit = BitsOf(unit).effect) return bit;
    return unit.HasProperty(UNIT_PROPERTY_YUANGU) ? uint32_t{MODELRES_ISHOWTYPE_YUANGU} : 0;
}

uint32_t RelationBit(const GeUnit& unit)
{
    if (unit.GetCamp() == -1) return 0;
    if (unit.IsControlled()) return MODELRES_ISHOWTYPE_SELF;
    return unit.GetCamp() == RaceData().GetSelfCamp() ? MODELRES_ISHOWTYPE_YOUJUN : MODELRES_ISHOWTYPE_DIJUN;
}

uint32_t QualityBit()
{
    switch (QualityControllerMgr::GetGameQuality()) {
    case EGameQuality::Low:
        return MODELRES_ISHOWTYPE_LOWSET;
    case EGameQuality::Medium:
        return MODELRES_ISHOWTYPE_MEDIUMSET;
    case EGameQuality::High:
        return MODELRES_ISHOWTYPE_HIGHSET;
    default:
        return 0;
    }
}

} // namespace

bool CanBeAttack(const GeUnit& candidate, const GeUnit* attacker, bool canAttackSameGroup)
{
    if (!attacker || candidate.IsDeath() || candidate.IsInvincible()) return false;
    if (candidate.GetCamp() == attacker->GetCamp() && !canAttackSameGroup) return false;
    return candidate.Sight.IsVisibleToCamp(attacker->GetCamp()) != kHiddenFromCamp;
}

bool IsTargetUnit(const GeUnit& self, const GeUnit* candidate, TargetProperties allowed)
{
    return candidate && !(StaticProperties(*candidate) & ~allowed.iStaticProcFlag) &&
           !(DynamicProperties(self, *candidate) & ~allowed.iDynaPropFlag);
}

bool IsTargetUnit(const GeUnit& self, const SkillTable* skill, const GeUnit* candidate)
{
    return CheckValidTarget(skill, candidate) && !IsHiddenEnemy(self, *candidate) &&
           IsTargetUnit(self, candidate, TranslateSkillTargetType(skill->uiTargetType));
}

bool IsAutoTargetUnit(const GeUnit& self, const TargetSelectionTable* rule, const GeUnit* candidate)
{
    return rule && IsTargetUnit(self, candidate, TranslateSkillTargetType(rule->uiTargetType));
}

bool CheckValidTarget(const SkillTable* skill, const GeUnit* candidate)
{
    constexpr uint32_t kOnlyForLesserUnits = String2ID("S091");
    return skill && candidate && (skill->uiTypeID != kOnlyForLesserUnits || candidate->Row().iMLevel <= 5);
}

bool IsLowTargetedPriority(const GeUnit& unit)
{
    constexpr uint32_t kUnit = String2ID("U003");
    constexpr int kBuff = String2ID("B021");
    return unit.GetTypeID() == kUnit && std::ranges::any_of(unit.Buffs.GetUnitBuffer(), [](const auto& buff) {
               return buff.iTypeID == kBuff && buff.iRemoveTime > MatchTime() + 1000;
           });
}

bool IsEffectTarget(const GeUnit& unit, uint32_t showFlags)
{
    if (!unit.GetUnitTableData() || !(showFlags & (MODELRES_ISHOWTYPE_NOTCREAT | MODELRES_ISHOWTYPE_CREAT)))
        return true;
    const bool isNamed =
        showFlags & QualityBit() && showFlags & KindBit(unit) && showFlags & RelationBit(unit);
    return showFlags & MODELRES_ISHOWTYPE_NOTCREAT ? !isNamed : isNamed;
}

const ColorEffectInfo* ColorEffectOn(const GeUnit& unit, uint32_t model)
{
    const ColorEffectInfo* effect = GetColorEffect(model);
    return effect && IsEffectTarget(unit, effect->iEffectFlag) ? effect : nullptr;
}

bool AcceptEffect(GeUnit& unit, const ModelResTable& model)
{
    if (const ColorEffectInfo* effect = ColorEffectOn(unit, model.uiID)) {
        uint32_t color = effect->uiColor;
        if (color <= COLOR_RGB_DEFAULT) color = WithAlpha(color, ALPHA_DEFAULT); // written as RRGGBB
        unit.Tint.SetUnitColor(color, 0, effect->iTime, effect->fBrightness);
    }
    return IsEffectTarget(unit, model.uiiShowType);
}

} // namespace zolt
