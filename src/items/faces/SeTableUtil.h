#pragma once

#include "base/Singleton.h"
#include "items/rules/EquipScore.h"

namespace zolt {

/// For scripts, which list a player's items, skills and pet properties here and then read their score.
class SeTableUtil : public Singleton<SeTableUtil>
{
public:
    SePtlItem LuaSetStruct() const { return {}; }
    /// Adds an item, and removes the skills and wash properties. So add these after the last item.
    void GetLuaStruct(bool isFirst, const SePtlItem& item);
    void AddSkillInfo(uint32_t skill, int level) { skillDictionary[skill].push_back(level); }
    /// Throws if the kind already has a value.
    void AddPetWashProperty(uint32_t washKind, float value);

    float CalcPetWashPropertyEquipValue() const;
    float CalculateOtherSkillEquipScore() const;
    SeEquipScore GetScore(int level) const { return CalcEquipScore(luaList, level); }
    SeEquipScore CalcEquipScore(const std::vector<SePtlItem>& items, int level) const;

    std::vector<SePtlItem> luaList;
    OrderedMap<uint32_t, std::vector<int>> skillDictionary; // levels by skill
    ItemProperties petWashPropertyDic;
};

} // namespace zolt
