#pragma once

#include <chrono>

namespace zolt::host {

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
