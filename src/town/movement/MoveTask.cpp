#include "town/movement/MoveTask.h"

#include "base/Log.h"
#include "town/movement/Steps.h"

namespace zolt {

MoveTask::MoveTask(UnitBase& unit, std::span<const Vector2> points, StateChangeCallBack callback)
    : m_kTargetUnit(unit.shared_from_this()), m_NaviPoints{unit.Place()},
      m_StateChangeCallback(std::move(callback))
{
    m_NaviPoints.insert(m_NaviPoints.end(), points.begin(), points.end());
}

void MoveTask::Execute(float milliseconds)
{
    constexpr float kThere = 0.01f;
    if (m_eState != MOVING) return;
    UnitBase& unit = *m_kTargetUnit;
    const float seconds = milliseconds / 1000;
    const Vector2 waypoint = m_NaviPoints[m_iCurIndex];
    const Vector2 next = StepTowards(unit.Place(), waypoint, unit.GetMoveSpeed() * seconds);
    unit.SetUnitActionForceWithRider(BAN_walk, 1, UnitBase::kBlendTime, true);
    unit.TurnAlong(waypoint - unit.Place(), m_fRotateSpeed * seconds);
    unit.SetPlace(next);
    if (Distance(next, waypoint) > kThere || ++m_iCurIndex < m_NaviPoints.size()) return;
    unit.Loop(BAN_stand);
    SetState(ARRIVED);
}

void MoveTask::TurnToDirection(Vector3 direction, float seconds)
{
    if (direction != UnitBase::kNoDirection)
        m_kTargetUnit->TurnAlong({direction.x, direction.z}, m_fRotateSpeed * seconds);
}

void MoveTask::SetState(MoveTaskSate state)
{
    m_eState = state;
    guarded("callback of a navigation", [&] { m_StateChangeCallback(state); });
}

} // namespace zolt
