#pragma once

#include "base/HandlerList.h"
#include "base/Singleton.h"

#include <cstdint>
#include <vector>

namespace zolt {

/// Measures the frame rate, up to 60, as the mean of sampled frames that together took a tenth of a second of
/// the game's time.
class FPS : public Singleton<FPS>
{
public:
    /// Starts a new interval. The last result stays until its end.
    void Init();
    /// Adds the latest frame.
    void Update();

    int mFps() const { return m_fps; }
    /// The rates from which the latest result was computed.
    const std::vector<uint8_t>& aFPSHistory() const { return m_history; }

    HandlerList<> OnFPSEvent;         // after each result
    HandlerList<> OnPerframeFPSEvent; // after each sample

private:
    int m_fps = 0;
    float m_sum = 0;
    float m_timeLeft = 0;
    std::vector<uint8_t> m_samples;
    std::vector<uint8_t> m_history;
};

} // namespace zolt
