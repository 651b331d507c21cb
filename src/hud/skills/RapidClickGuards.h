#pragma once

#include "hud/buttons/FrequentClick.h"
#include "hud/buttons/SkillPositions.h"

namespace zolt {

/// Counts the clicks on each skill and item.
class RapidClickGuards : public Living
{
public:
    void InitFrequentClick();
    void DeInit();

    /// Called after a successful cast: resets the count, because those clicks had a purpose.
    void OnClickCheckCondition(AttackFromType type, int logicIndex);
    void OnHaveUnitInArea(bool isHave);

    FrequentClick& At(int dataSlot) { return m_guards.at(static_cast<size_t>(dataSlot)); }

private:
    std::array<FrequentClick, 2 * MaxSkillNum> m_guards; // by DataSlot
};

} // namespace zolt
