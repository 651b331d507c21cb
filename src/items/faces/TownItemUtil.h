#pragma once

#include "base/Singleton.h"
#include "base/math/Geometry.h"
#include "items/rules/ItemRules.h"

namespace zolt {

/// The item rules of the run, built after the login.
class TownItemUtil : public ItemRules, public Singleton<TownItemUtil>
{
public:
    void Init() { Build(); }

    int GetOutwardItemPos(uint32_t item) const { return PositionOf(item, m_aiOutwardItemPos); }
    /// The values by kind. If two slots have the same kind, the later one counts.
    OrderedMap<int32_t, float> GetProperty(uint32_t item, uint32_t level, uint32_t tally) const;
    /// Pairs of kind and value, rounded to three decimal places.
    std::vector<Vector2> GetPropertyList(uint32_t item, uint32_t level, uint32_t tally) const;

    auto& GetTownItemEquipScore() { return m_afTownItemEquipScore; }
    auto& GetTownItemFightScoreSkill() { return m_akTownItemFightScoreSkill; }
};

} // namespace zolt
