#include "controls/targets/TargetMark.h"

#include "match/registry/MatchUnits.h"

namespace zolt {

void TargetMark::Select(GeUnit* unit)
{
    GeUnit* previous = FindUnit(std::exchange(m_selected, unit ? unit->GetID() : 0));
    if (previous && previous != unit) previous->TouchUnSelected(UNIT_SELECTED_SKILLTARGET);
    if (unit) unit->TouchSelected(UNIT_SELECTED_SKILLTARGET);
}

} // namespace zolt
