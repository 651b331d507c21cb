#pragma once

#include "hud/buttons/FrequentClick.h"
#include "hud/buttons/SkillPositions.h"

namespace zolt {

/// A counter of clicks for each skill and each item.
class RapidClickGuards : public Living
{
public:
    void InitFrequentClick();
    void DeInit();

    /// A cast went through, so its clicks were in earnest.
    void OnClickCheckCondition(AttackFromType type, int logicIndex);
    void OnHaveUnitInArea(bool isHave);

    FrequentClick& At(int dataSlot) { return m_guards.at(static_cast<size_t>(dataSlot)); }

private:
    std::array<FrequentClick, 2 * MaxSkillNum> m_guards; // by DataSlot
};

} // namespace zolt
