#pragma once

#include "controls/operates/MiaoBianBaseOperate.h"

namespace zolt {

/// Casts at one unit: the auto target after a tap, the one in the stick's direction after a drag.
class PToPDoubleStickOperate : public MiaoBianBaseOperate
{
public:
    void OnTouchBegin(int operateIndex, AttackFromType attackFromType) override;
    void OnTouchEnd() override;
    void Update() override;
    void Reset() override;

private:
    const GeUnit* FinalTarget();

    int m_unitID = 0; // the unit chosen with the stick
};

} // namespace zolt
