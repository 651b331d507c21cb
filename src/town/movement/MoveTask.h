#pragma once

#include "town/units/UnitBase.h"

#include <span>

namespace zolt {

/// Walks a unit from point to point.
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

    static constexpr float m_fRotateSpeed = 300; // degrees a second, whatever the unit's own is

    MoveTask(UnitBase& unit, std::span<const Vector2> points, StateChangeCallBack callback);

    /// Tells the callback that it moves or, without points, that it has arrived.
    void Begin() { SetState(m_NaviPoints.size() > 1 ? MOVING : ARRIVED); }
    void Execute(float milliseconds);
    void TurnToDirection(Vector3 direction, float seconds);
    void Cancel() { SetState(CANCEL); }

    UnitBase& TargetUnit() const { return *m_kTargetUnit; }
    /// The first is where the unit set out.
    const std::vector<Vector2>& NaviPoints() const { return m_NaviPoints; }
    MoveTaskSate State() const { return m_eState; }

private:
    void SetState(MoveTaskSate state);

    std::shared_ptr<UnitBase> m_kTargetUnit;
    std::vector<Vector2> m_NaviPoints;
    size_t m_iCurIndex = 1;
    MoveTaskSate m_eState = DEFAULT;
    StateChangeCallBack m_StateChangeCallback;
};

} // namespace zolt
