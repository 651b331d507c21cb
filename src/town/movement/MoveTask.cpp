#include "town/movement/MoveTask.h"

#include "base/Log.h"
#include "town/movement/Steps.h"

namespace zolt {

MoveTask::MoveTask(UnitBase& unit, std::span<const Vector2> points, StateChangeCallBack callback)
    : m_targetUnit(unit.shared_from_this()), m_naviPoints{unit.Place()},
      m_stateChangeCallback(std::move(callback))
{
    m_naviPoints.insert(m_naviPoints.end(), points.begin(), points.end());
}

void MoveTask::Execute(float milliseconds)
{
    constexpr float kThere = 0.01f;
    if (m_state != MOVING) return;
    UnitBase& unit = *m_targetUnit;
    const float seconds = milliseconds / 1000;
    const Vector2 waypoint = m_naviPoints[m_curIndex];
    const Vector2 next = StepTowards(unit.Place(), waypoint, unit.GetMoveSpeed() * seconds);
    unit.SetUnitActionForceWithRider(BAN_walk, 1, UnitBase::kBlendTime, true);
    unit.Loop(BAN_walk); // for a pet, which ignores the line above, and stands when its owner stops
    unit.TurnAlong(waypoint - unit.Place(), kRotateSpeed * seconds);
    unit.SetPlace(next);
    if (Distance(next, waypoint) > kThere || ++m_curIndex < m_naviPoints.size()) return;
    unit.Loop(BAN_stand);
    SetState(ARRIVED);
}

void MoveTask::TurnToDirection(Vector3 direction, float seconds)
{
    if (direction != UnitBase::kNoDirection)
        m_targetUnit->TurnAlong({direction.x, direction.z}, kRotateSpeed * seconds);
}

void MoveTask::SetState(MoveTaskSate state)
{
    m_state = state;
    guarded("callback of a navigation", [&] { m_stateChangeCallback(state); });
}

} // namespace zolt
