#pragma once

#include "base/flow/Timer.h"
#include "controls/sticks/GameJoyUI.h"

#include <limits>
#include <vector>

namespace zolt {

class GeUnit;

/// The stick of the test map, which has no skill buttons: while the hero stands, it casts the first skill
/// towards the nearest target, twice a second.
class GameJoyUITest : public GameJoyUI
{
public:
    static constexpr int kAtCaster = std::numeric_limits<int>::max();
    static constexpr float kCastRange = std::numeric_limits<float>::max();

    void OnInit() override;
    void OnFinialize() override { m_timer.Cancel(); }

    /// The targets of a slot's skill in a circle. The list is valid until the next frame of the match.
    const std::vector<GeUnit*>& GetAreaUnits(int slot, int x = kAtCaster, int y = kAtCaster,
                                             float radius = kCastRange);

private:
    void CastWhenDue(float milliseconds);

    std::vector<GeUnit*> m_units;
    TimerSlot m_timer;
    int m_sendStep = 0; // the match time of the last try
};

} // namespace zolt
