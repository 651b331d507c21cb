#pragma once

#include <algorithm>
#include <chrono>
#include <cstdlib>

namespace zolt::host {

/// For how many refreshes of the display each frame is shown: on a usual display as many as a frame lasts, so
/// that all frames are visible equally long. Others get one: on a fast display a refresh more or less is
/// hardly visible, and XWayland, which counts only 60 a second, would halve the frame rate. Both rates are
/// per second; an unknown display rate is 0.
inline int SwapInterval(int displayRate, int frameRate)
{
    const bool isUsual = std::abs(displayRate - 60) <= 1; // 59 stands for 59.94
    return isUsual ? std::max(60 / frameRate, 1) : 1;
}

/// Computes when frames are due. It keeps a regular beat, so that waking up late or waiting for the display
/// costs no frames. After a frame that took far too long, a new beat starts, without an attempt to catch up.
class FramePacer
{
public:
    using Time = std::chrono::steady_clock::time_point;

    explicit FramePacer(Time start) : m_due(start) {}

    /// When the next frame should begin; this time may have passed already.
    Time Next(Time now, std::chrono::duration<double> frameLength)
    {
        const auto length = std::chrono::duration_cast<Time::duration>(frameLength);
        m_due += length;
        if (now > m_due + length) m_due = now;
        return m_due;
    }

private:
    Time m_due;
};

} // namespace zolt::host
