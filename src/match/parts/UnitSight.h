#pragma once

#include "match/units/UnitContexts.h"

#include <cstdint>

namespace zolt {

/// How a camp sees a unit.
enum CampVisibility : int32_t
{
    kHiddenFromCamp,
    kVisibleToCamp,
    kTransparentToCamp,
    kHalfTransparentToCamp
};

/// Whether a unit is seen, and what the unit sees.
class UnitSight
{
public:
    explicit UnitSight(GeUnit& unit) : m_unit(&unit) {}

    bool IsShown() const { return m_isShown; }
    CampVisibility IsVisibleToCamp(int camp) const;
    /// Returns whether the camp sees the place where the unit is shown. The library decides it.
    bool IsInSightOf(int camp) const;
    /// The same for the local camp, which always sees its own units.
    bool IsInLocalSight() const;

    /// Decides again how the local camp sees the unit: at once when the unit has moved, else every 301 ms.
    void UpdateWithContext(const UnitUpdateContext& context, bool isForced);
    /// Shows or hides the unit by the last decision.
    void UpdateVisibleWithContext(const UnitUpdateContext& context, bool force);

    int GetUnitVisionRadius() const;
    /// Sends the unit's place to the library, for what its camp sees.
    void UpdateVision();
    void ReleaseVision();
    void* GetVision() const { return m_vision; }
    void SetVision(void* vision) { m_vision = vision; }

private:
    uint32_t DecideMarks(const UnitUpdateContext& context) const;
    void NoteDisappearance() const;
    void MarkTargetAgain() const;

    GeUnit* m_unit;
    bool m_isShown = true;
    CampVisibility m_lastIsVisibleToCamp = kHiddenFromCamp;
    int m_lastUpdateVisibleTime = 0;
    void* m_vision = nullptr; // the library's handle
    int m_visionCamp = 0;     // the camp for which m_vision was made
};

} // namespace zolt
