#pragma once

#include "match/effects/IndicatorMgr.h"
#include "match/units/UnitContexts.h"

#include <string_view>

namespace zolt {

constexpr int UNIT_SELECTED_ATTACKTARGET = 1;
constexpr int UNIT_SELECTED_SKILLTARGET = 2;
constexpr int UNIT_SELECTED_FORCETARGET = 4;
constexpr int UNIT_SELECTED_ALL = 7;

/// What is drawn around a unit: the marks of a target, a tower's reach, and lines to other units.
class UnitMarks
{
public:
    explicit UnitMarks(GeUnit& unit) : m_unit(&unit) {}

    bool IsSelected() const { return m_touchBits != 0; }
    void TouchSelected(int marks);
    void TouchUnSelected(int marks);

    /// An enemy tower shows its reach to the controlled unit: red for a second after a shot, else white.
    void UpdateTowerCircleWithContext(const UnitUpdateContext& context, int milliseconds);
    void ShowTowerCircle(float x, float y, float radius, std::string_view color);
    void HideTowerCircle() { m_pkSelectedCircle.Hide(); }
    const IndicatorObject& TowerCircle() const { return m_pkSelectedCircle; }

    void UpdateTowerLine(const UnitUpdateContext& context);
    void ShowTowerLine();
    void HideTowerLine();
    void ShowLockLine(int target);
    void HideLockLine();
    /// A relink has dropped all lines.
    void ForgetLines() { m_iTowerChainEffectID = m_iLockChainEffectID = 0; }

    void Clear();

private:
    GeUnit* m_unit;
    int m_touchBits = 0;
    IndicatorObject m_pkSelectedCircle;
    int m_iLastUpdateTime = 0;
    int m_iLastDamageTime = 0;
    int m_iTowerChainEffectID = 0;
    int m_iLineCurTime = 0;
    int m_iLineExitTime = 0;
    int m_iLockChainEffectID = 0;
};

} // namespace zolt
