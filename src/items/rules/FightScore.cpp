#include "items/rules/FightScore.h"

#include "core/log/Q7Debug.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/SkillTable.h"

#include <algorithm>

namespace zolt {

namespace {

/// The factors of a kind. A value is multiplied by the first one, then by the second.
struct Weight
{
    ItemDataKind kind;
    float first, second;
};

constexpr Weight kWeights[] = {
    {TOWNITEM_DATAA_MAXHP, 1, 0.3f},
    {TOWNITEM_DATAA_MAXMP, 1, 0.3f},
    {TOWNITEM_DATAA_HUIFUHP, 1, 15},
    {TOWNITEM_DATAA_HUIFUMP, 1, 15},
    {TOWNITEM_DATAA_AMOR, 1, 8},
    {TOWNITEM_DATAA_WUSHIAMOR, 1, 50},
    {TOWNITEM_DATAA_MAGICAMORPER, 100, 12},
    {TOWNITEM_DATAA_WUSHIMAGICAMORPER, 100, 22},
    {TOWNITEM_DATAA_ATTACK, 1, 4},
    {TOWNITEM_DATAA_BASEATTACKPER, 20, 100},
    {TOWNITEM_DATAA_ATTACKPER, 100, 40},
    {TOWNITEM_DATAA_ATTACKSPEEDPER, 100, 3.5f},
    {TOWNITEM_DATAA_FASHANGPER, 100, 10},
    {TOWNITEM_DATAA_FASHUBAOJI, 100, 14},
    {TOWNITEM_DATAA_SPEED, 1, 2},
    {TOWNITEM_DATAA_XIXUEPER, 100, 8},
    {TOWNITEM_DATAA_DECMP, 100, 15},
    {TOWNITEM_DATAA_DECD, 100, 30},
    {TOWNITEM_DATAA_ALLPRI, 1, 20},
    {TOWNITEM_DATAA_STR, 1, 10},
    {TOWNITEM_DATAA_AGI, 1, 10},
    {TOWNITEM_DATAA_INT, 1, 10},
    {TOWNITEM_DATAA_PRIMARY, 1, 12},
    {TOWNITEM_DATAA_ADDPVPSCORE, 100, 20},
    {TOWNITEM_DATAA_ADDMONEY, 100, 20},
    {TOWNITEM_DATAA_ADDSCORE, 100, 8},
};
static_assert(std::ranges::is_sorted(kWeights, {}, &Weight::kind));

} // namespace

float GetAttributeFightScore(ItemDataKind kind, float value)
{
    const auto weight = std::ranges::lower_bound(kWeights, kind, {}, &Weight::kind);
    return weight != std::end(kWeights) && weight->kind == kind ? value * weight->first * weight->second : 0;
}

float FightScoreOf(const ItemProperties& properties)
{
    float score = 0;
    for (const auto& [kind, value] : properties)
        score += GetAttributeFightScore(kind, value);
    return score;
}

float GetEquipPureFightScore(const TownItemRes* item)
{
    if (!item || !item->HasFightScore()) return 0;
    float score = 0;
    for (size_t slot = 0; slot < TownItemRes::kSlots; ++slot)
        if (item->afValue[slot] != 0)
            score += GetAttributeFightScore(item->aeData[slot], item->afValue[slot]);
    return score;
}

float GetEquipPureFightScore(const TigerShapedRes* tally)
{
    return tally ? FightScoreOf(tally->kPropertyResult) : 0;
}

float GetPetFightScore(const PetRes* pet) { return pet ? FightScoreOf(pet->kPropertyResult) : 0; }

std::vector<std::pair<int, int>> GetTownItemSkillDataInFightScore(const TownItemRes* item)
{
    std::vector<std::pair<int, int>> skills;
    if (!item || !item->HasFightScore()) return skills;
    for (const ItemSkill& skill : item->skills)
        skills.emplace_back(skill.id, skill.level);
    return skills;
}

float GetSkillEquipScore(uint32_t skill, int level)
{
    const SkillTable* row = SkillEquipTableMgr::Get().GetTable(skill);
    if (!row) row = GetSkillTable(skill);
    if (row) return static_cast<float>(row->iEquipScore.At(int64_t(level) - 1));
    Q7Debug::LogError(Format("技能表和装备技能表都没有配置此装备携带的技能，请检查配置，技能ID：{0}", skill));
    return 0;
}

} // namespace zolt
