#pragma once

#include "base/flow/Timer.h"

#include <array>

namespace zolt {

struct TargetSelectionTable;

/// Moves the camera further away while a skill is aimed, and back some time after the release.
class CastZoom
{
public:
    /// Reads the settings of a rule. A rule without a zoom, or null, switches the zoom off.
    void Read(const TargetSelectionTable* rule);

    /// Moves the camera to the distance for a level of the skill, counted from 0.
    void ZoomOut(int levelIndex);
    void Return(bool wasCast);
    void Stop();

private:
    void Tick(float milliseconds, float target, bool isOutward);

    bool m_isValid = false;
    std::array<float, 4> m_heights{};        // metres
    float m_speedUp = 20, m_speedDown = -30; // metres a second
    float m_delay = -1, m_delayCancel = -1;  // milliseconds
    float m_delayLeft = -1;
    TimerSlot m_timer;
};

} // namespace zolt
