/*
 * Runs the camera's zoom as a frame timer that first waits out a delay and then moves the distance
 * step by step to a target. Read must come first, since it decides whether ZoomOut and Return do
 * anything.
 */
#include "controls/operates/CastZoom.h"

#include "base/Log.h"
#include "match/camera/FeGamera.h"
#include "tables/rows/TargetSelectionTable.h"

namespace zolt {

void CastZoom::Read(const TargetSelectionTable* rule)
{
    m_isValid = rule && rule->iCameraChange.At(0) >= 1;
    if (!m_isValid) return;

    const RowArray<int32_t>& values = rule->iCameraChange;
    const auto read = [&](int index, int fallback) { return static_cast<float>(values.At(index, fallback)); };
    // Levels without a value use the first one, so a row with only 18 gives 18 for all four.
    for (int level = 0; level < std::ssize(m_heights); ++level)
        m_heights[static_cast<size_t>(level)] = read(level, values[0]);
    m_delay = read(4, -1);
    m_speedUp = read(5, 20);
    m_speedDown = read(6, -30);
    m_delayCancel = read(7, -1) < 0 ? m_delay : read(7, -1);
}

void CastZoom::ZoomOut(int levelIndex)
{
    if (!m_isValid) return;
    const float height = m_heights[static_cast<size_t>(std::clamp(levelIndex, 0, 3))];
    m_delayLeft = 0;
    m_timer = Timer::RunFrame([this, height](float milliseconds) { Tick(milliseconds, height, true); });
}

void CastZoom::Return(bool wasCast)
{
    if (!m_isValid) return;
    // A delay of zero or less, such as the default -1, starts the return on the first tick.
    m_delayLeft = wasCast ? m_delay : m_delayCancel;
    m_timer = Timer::RunFrame(
        [this](float milliseconds) { Tick(milliseconds, FeGamera::Instance().DefaultDistance, false); });
}

void CastZoom::Stop()
{
    m_isValid = false;
    m_timer.Cancel();
}

void CastZoom::Tick(float milliseconds, float target, bool isOutward)
{
    if (m_delayLeft > 0) {
        m_delayLeft -= milliseconds;
        return;
    }
    FeGamera& camera = FeGamera::Instance();
    // The clamp below ends on the target itself, so this exact comparison can stop the timer. At
    // 20 metres a second, a frame of 16 ms moves 0.32 metres.
    if (camera.CurDistance == target) return m_timer.Cancel();

    const float next = camera.CurDistance + milliseconds / 1000 * (isOutward ? m_speedUp : m_speedDown);
    const float height = isOutward ? std::min(next, target) : std::max(next, target);
    if (guarded("CastZoom", [&] { camera.SetCameraHeight(height, false, false); })) return;
    // After a failure the zoom stays off until the next Read, and the camera gets its default
    // distance.
    Stop();
    camera.SetCameraHeight(camera.DefaultDistance, false, false);
}

} // namespace zolt
