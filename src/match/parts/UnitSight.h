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

/// Whether a unit is seen, and what it sees.
class UnitSight
{
public:
    explicit UnitSight(GeUnit& unit) : m_unit(&unit) {}

    bool IsShown() const { return m_isShown; }
    CampVisibility IsVisibleToCamp(int camp) const;
    /// By the library's vision, at the shown position.
    bool IsInSightOf(int camp) const;
    /// The same, but the local camp always sees its own.
    bool IsInLocalSight() const;

    /// Looks again how the local camp sees it: at once when it has moved, else every 301 ms.
    void UpdateWithContext(const UnitUpdateContext& context, bool isForced);
    /// Shows or hides it by the last look.
    void UpdateVisibleWithContext(const UnitUpdateContext& context, bool force);

    int GetUnitVisionRadius() const;
    /// Tells the library where it looks from.
    void UpdateVision();
    void ReleaseVision();
    void* GetVision() const { return m_vision; }
    void SetVision(void* vision) { m_vision = vision; }

private:
    uint32_t DecideMarks(const UnitUpdateContext& context) const;
    void NoteDisappearance() const;

    GeUnit* m_unit;
    bool m_isShown = true;
    CampVisibility m_lastIsVisibleToCamp = kHiddenFromCamp;
    int m_lastUpdateVisibleTime = 0;
    void* m_vision = nullptr; // the library's
    int m_visionCamp = 0;     // for which it was made
};

} // namespace zolt
