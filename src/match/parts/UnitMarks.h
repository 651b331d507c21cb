#pragma once

#include "match/effects/IndicatorMgr.h"
#include "match/units/UnitContexts.h"

#include <string_view>

namespace zolt {

constexpr int UNIT_SELECTED_ATTACKTARGET = 1;
constexpr int UNIT_SELECTED_SKILLTARGET = 2;
constexpr int UNIT_SELECTED_FORCETARGET = 4;
constexpr int UNIT_SELECTED_ALL = 7;

/// The marks around a unit: those of a target, a tower's range, and lines to other units.
class UnitMarks
{
public:
    explicit UnitMarks(GeUnit& unit) : m_unit(&unit) {}

    bool IsSelected() const { return m_touchBits != 0; }
    int Selection() const { return m_touchBits; }
    void TouchSelected(int marks);
    void TouchUnSelected(int marks);
    /// Lets the line to a locked target begin at the unit that the player controls now.
    void UpdateLockLine();

    /// Shows the range of an enemy tower near the controlled unit: red for a while after a shot at the local
    /// hero, else white.
    void UpdateTowerCircleWithContext(const UnitUpdateContext& context, int milliseconds);
    void ShowTowerCircle(float x, float y, float radius, std::string_view color);
    void HideTowerCircle() { m_selectedCircle.Hide(); }
    const IndicatorObject& TowerCircle() const { return m_selectedCircle; }

    void UpdateTowerLine(const UnitUpdateContext& context);
    void ShowTowerLine();
    void HideTowerLine();
    void ShowLockLine(int target);
    void HideLockLine();
    /// Called after a relink, which has removed all lines.
    void ForgetLines() { m_towerChainEffectID = m_lockChainEffectID = 0; }

    void Clear();

private:
    void LockFrom(GeUnit* unit);

    GeUnit* m_unit;
    int m_touchBits = 0;
    int m_lockedBy = 0; // the unit with the lock line to this one
    IndicatorObject m_selectedCircle;
    int m_lastUpdateTime = 0;
    int m_lastDamageTime = 0;
    int m_towerChainEffectID = 0;
    int m_lineCurTime = 0;
    int m_lineExitTime = 0;
    int m_lockChainEffectID = 0;
};

} // namespace zolt
