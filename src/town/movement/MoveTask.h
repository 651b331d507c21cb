#pragma once

#include "town/units/UnitBase.h"

#include <span>

namespace zolt {

/// Moves a unit from point to point.
class MoveTask
{
public:
    enum MoveTaskSate : int32_t
    {
        DEFAULT,
        MOVING,
        ARRIVED,
        CANCEL
    };
    using StateChangeCallBack = Handler<MoveTaskSate>;

    static constexpr float kRotateSpeed = 300; // degrees a second, independent of the unit's own

    MoveTask(UnitBase& unit, std::span<const Vector2> points, StateChangeCallBack callback);

    /// Starts the task, and calls the callback with MOVING or, without points, with ARRIVED.
    void Begin() { SetState(m_naviPoints.size() > 1 ? MOVING : ARRIVED); }
    void Execute(float milliseconds);
    void TurnToDirection(Vector3 direction, float seconds);
    void Cancel() { SetState(CANCEL); }

    UnitBase& TargetUnit() const { return *m_targetUnit; }
    /// The first point is the one at which the unit started.
    const std::vector<Vector2>& NaviPoints() const { return m_naviPoints; }
    MoveTaskSate State() const { return m_state; }

private:
    void SetState(MoveTaskSate state);

    std::shared_ptr<UnitBase> m_targetUnit;
    std::vector<Vector2> m_naviPoints;
    size_t m_curIndex = 1;
    MoveTaskSate m_state = DEFAULT;
    StateChangeCallBack m_stateChangeCallback;
};

} // namespace zolt
