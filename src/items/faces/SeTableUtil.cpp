#include "items/faces/SeTableUtil.h"

#include "items/faces/TownItemUtil.h"
#include "items/rules/FightScore.h"

namespace zolt {

namespace {

/// The kinds by E_PETWASHTABLE_WASHPROPERTYDATA1.
constexpr ItemDataKind kWashKinds[] = {
    TOWNITEM_DATAA_NONE,      TOWNITEM_DATAA_PRIMARY,    TOWNITEM_DATAA_ALLPRI,
    TOWNITEM_DATAA_ATTACK,    TOWNITEM_DATAA_FASHANGPER, TOWNITEM_DATAA_WUSHIMAGICAMORPER,
    TOWNITEM_DATAA_WUSHIAMOR, TOWNITEM_DATAA_MAXHP,      TOWNITEM_DATAA_STR,
    TOWNITEM_DATAA_AGI,       TOWNITEM_DATAA_INT,        TOWNITEM_DATAA_HUIFUHP,
    TOWNITEM_DATAA_MAXMP,     TOWNITEM_DATAA_HUIFUMP};

} // namespace

void SeTableUtil::GetLuaStruct(bool isFirst, const SePtlItem& item)
{
    const SePtlItem copy = item; // the item may be in the list itself
    if (isFirst) luaList.clear();
    luaList.push_back(copy);
    skillDictionary.Clear();
    petWashPropertyDic.Clear();
}

void SeTableUtil::AddPetWashProperty(uint32_t washKind, float value)
{
    AddNew(petWashPropertyDic, washKind < std::size(kWashKinds) ? kWashKinds[washKind] : TOWNITEM_DATAA_NONE,
           value);
}

float SeTableUtil::CalcPetWashPropertyEquipValue() const { return FightScoreOf(petWashPropertyDic); }

float SeTableUtil::CalculateOtherSkillEquipScore() const
{
    float score = 0;
    for (const auto& [skill, levels] : skillDictionary)
        for (const int level : levels)
            score += GetSkillEquipScore(skill, level);
    return score;
}

SeEquipScore SeTableUtil::CalcEquipScore(const std::vector<SePtlItem>& items, int level) const
{
    const TownItemUtil& rules = TownItemUtil::Instance();
    return EquipScoreOf({rules, rules.m_aiOutwardItemPos, items, CalcPetWashPropertyEquipValue(),
                         CalculateOtherSkillEquipScore()},
                        level);
}

} // namespace zolt
