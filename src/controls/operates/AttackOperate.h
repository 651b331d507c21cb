#pragma once

#include "controls/operates/MiaoBianBaseOperate.h"

namespace zolt {

/// The operate of the attack buttons. A press attacks at once; a drag selects the enemy in its direction, and
/// the release attacks that enemy.
class AttackOperate : public MiaoBianBaseOperate
{
public:
    void OnTouchBegin(int operateIndex, AttackFromType attackFromType) override;
    void OnTouchMove() override;
    void OnTouchEnd() override;
    void Update() override;
    void Reset() override;

private:
    enum class State
    {
        Idle,
        Pressed,
        BeginsToAim,
        Aiming
    };

    void AttackScheduleHandler();
    bool IsAttacking(const GeUnit& self, int target) const;
    void ShowReach(const GeUnit& self) const;
    void AttackJoyStickAngleSelectTarget(const GeUnit& self);

    State m_state = State::Idle;
    int m_lastAttackUnitID = -1;
    int m_firstLockUnitID = -1;
};

} // namespace zolt
