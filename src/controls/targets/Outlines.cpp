#include "controls/targets/Outlines.h"

#include "match/registry/MatchUnits.h"

namespace zolt {

void Outlines::Keep(std::span<GeUnit* const> units, bool addsNew)
{
    constexpr int kUnmarked = 0, kKnown = 1, kChosen = 2;

    for (GeUnit* unit : units)
        unit->iVisitMark = kChosen;
    std::erase_if(m_ids, [](int id) {
        GeUnit* unit = FindUnit(id);
        if (!unit || unit->iVisitMark != kChosen) return true;
        unit->iVisitMark = kKnown;
        return false;
    });
    for (GeUnit* unit : units)
        if (std::exchange(unit->iVisitMark, kUnmarked) == kChosen && addsNew) m_ids.push_back(unit->GetID());
}

void Outlines::Select(GeUnit* unit)
{
    GeUnit* previous = FindUnit(std::exchange(m_selected, unit ? unit->GetID() : 0));
    if (previous && previous != unit) previous->TouchUnSelected(UNIT_SELECTED_SKILLTARGET);
    if (unit) unit->TouchSelected(UNIT_SELECTED_SKILLTARGET);
}

void Outlines::Clear()
{
    m_ids.clear();
    Select(nullptr);
}

} // namespace zolt
