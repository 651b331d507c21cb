#pragma once

#include "base/Singleton.h"
#include "items/rules/EquipScore.h"

namespace zolt {

/// Scripts list what a player owns here, then ask for its score.
class SeTableUtil : public Singleton<SeTableUtil>
{
public:
    SePtlItem LuaSetStruct() const { return {}; }
    /// Adds an item. It drops the skills and wash properties, so these come after the last item.
    void GetLuaStruct(bool isFirst, const SePtlItem& item);
    void AddSkillInfo(uint32_t skill, int level) { skillDictionary[skill].push_back(level); }
    /// Throws for a kind that has one already.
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
