#pragma once

#include <algorithm>
#include <chrono>
#include <cstdlib>

namespace zolt::host {

/// After how many pictures of the display the next frame is shown: as many as a frame lasts where that is a
/// whole number, so that all frames are seen equally long. Rates are a second's, 0 where it isn't known.
inline int SwapInterval(int displayRate, int frameRate)
{
    const int pictures = (displayRate + frameRate / 2) / frameRate;
    const bool isMultiple = std::abs(displayRate - pictures * frameRate) <= 1; // 59 stands for 59.94
    return isMultiple ? std::max(pictures, 1) : 1;
}

/// Says when frames are due. It keeps a beat, so that waking late or waiting for the display costs no frames;
/// after a frame that took far too long it begins anew, and doesn't hurry.
class FramePacer
{
public:
    using Time = std::chrono::steady_clock::time_point;

    explicit FramePacer(Time start) : m_due(start) {}

    /// When the next frame is to begin; that may have passed.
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
