#include "native/world/Powers.h"

#include "native/world/SkillValues.h"
#include "native/world/World.h"

#include <algorithm>

namespace zolt::native {

namespace {

constexpr float kCriticalChance = 0.1f; // only heroes have one

void Change(Powers& powers, uint32_t kind, float value)
{
    switch (kind) {
    case SKILL_DATACONTENTA_MAXHP:
        powers.life += value;
        break;
    case SKILL_DATACONTENTA_MAXMP:
        powers.mana += value;
        break;
    case SKILL_DATACONTENTA_HUIFUHP:
        powers.lifeGain += value;
        break;
    case SKILL_DATACONTENTA_HUIFUMP:
        powers.manaGain += value;
        break;
    case SKILL_DATACONTENTA_AMOR:
        powers.armor += value;
        break;
    case SKILL_DATACONTENTA_MAGICAMOR:
        powers.resistance += value;
        break;
    case SKILL_DATACONTENTA_BAOJIVALUE:
        powers.criticalChance += value;
        break;
    case SKILL_DATACONTENTA_XIXUEPER:
        powers.lifeSteal += value;
        break;
    case SKILL_DATACONTENTA_ALLPRI:
        powers.attributes += value;
        powers.life += 20 * value;
        powers.mana += 15 * value;
        [[fallthrough]];
    case SKILL_DATACONTENTA_ATTACK:
        powers.leastDamage += value;
        powers.mostDamage += value;
        break;
    case SKILL_DATACONTENTA_FASHANGPER:
        powers.spellGain += value;
        break;
    case SKILL_DATACONTENTA_ATTACKSPEEDPER:
        powers.haste += value;
        break;
    case SKILL_DATACONTENTA_BASESPEEDPER:
        powers.speed *= std::max(1 + value, 0.1f);
        break;
    case SKILL_DATACONTENTA_SPEED:
        powers.speed += value;
        break;
    default:
        break;
    }
}

} // namespace

void UpdatePowers(const World& world, Unit& unit)
{
    const UnitTable& row = *unit.row;
    const float steps = static_cast<float>(unit.level - 1);
    const float primary = steps * (row.uiPrimary == UNIT_PRIMARY_STR   ? row.fPlusSTR
                                   : row.uiPrimary == UNIT_PRIMARY_AGI ? row.fPlusAGI
                                                                       : row.fPlusINT);
    Powers powers{
        .life = (row.fOrgMaxHP + steps * row.fPlusMaxHP) * unit.growth,
        .lifeGain = row.fOrgDayRegenHP,
        .mana = row.fOrgMaxMP + steps * row.fPlusINT * 15,
        .manaGain = row.fOrgRegenMP,
        .leastDamage = (row.fOrgMinDamage + primary) * unit.growth,
        .mostDamage = (row.fOrgMaxDamage + primary) * unit.growth,
        .armor = row.fOrgArmor,
        .speed = row.fOrgMoveSpeed,
        .attackInterval = static_cast<float>(std::max(row.iOrgAttackCD, 10 * kFrame)),
        .criticalChance = unit.Is(UNIT_CLASSTYPE_HERO) ? kCriticalChance : 0,
    };
    for (const Unit::Change& change : unit.changes)
        Change(powers, change.kind, change.value);
    if (const Player* player = world.PlayerOf(unit)) {
        const auto add = [&](const SkillTable* skill, int level, bool isOn = false) {
            if (!skill || level == 0 || (!isOn && skill->uiOperateType > SKILL_OPERATETYPE_BEIDONGSHIFA))
                return;
            for (const SkillValue value : ValuesOf(*skill, level))
                Change(powers, value.kind, value.value);
        };
        for (const Skill& skill : player->skills)
            add(skill.row, skill.level, skill.switchBuff != 0);
        add(player->wish, 1);
        for (const ItemTable* item : player->items) {
            if (!item) continue;
            for (const int32_t skill : item->iItemSkill)
                add(world.rows.skill(static_cast<uint32_t>(skill)), 1);
        }
    }

    powers.speed = std::max(std::round(powers.speed), 0.0f);
    powers.attackInterval /= std::max(1 + powers.haste, 0.1f);
    const auto shareOf = [](float value, float most) { return most > 0 ? value / most : 1; };
    unit.life += shareOf(unit.life, unit.powers.life) * (powers.life - unit.powers.life);
    unit.mana += shareOf(unit.mana, unit.powers.mana) * (powers.mana - unit.powers.mana);
    unit.powers = powers;
}

} // namespace zolt::native
