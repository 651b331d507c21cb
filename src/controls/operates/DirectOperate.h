#pragma once

#include "controls/operates/MiaoBianBaseOperate.h"

/// The operates of skills that aren't aimed. They cast on release, and ignore further presses while the
/// button is held.
namespace zolt {

/// Shows the skill's area around the hero.
class DirectOperate : public MiaoBianBaseOperate
{
public:
    void OnTouchBegin(int operateIndex, AttackFromType attackFromType) override;
    void OnTouchEnd() override;
    void Update() override;
    void Reset() override;
};

/// Switches a skill on or off.
class SwitchOperate : public MiaoBianBaseOperate
{
public:
    void OnTouchBegin(int operateIndex, AttackFromType attackFromType) override;
    void OnTouchEnd() override;
    /// Switching off is free.
    bool IsOperateNeedMana(int logicIndex) const override;
};

} // namespace zolt
