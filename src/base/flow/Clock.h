#pragma once

namespace zolt {

/// The clock of the whole client. The host advances it at the start of each frame, and the times don't change
/// during a frame. Tests may set them.
struct Clock
{
    static inline int frameCount = 0;
    static inline double time = 0;        // seconds, follows the time scale
    static inline double realtime = 0;    // seconds since the start, without the time scale
    static inline float deltaSeconds = 0; // the time that this frame has added
    static inline float realDeltaSeconds = 0;
    static inline float timeScale = 1;

    /// Starts a frame, so many real seconds after the last one.
    static void Advance(double seconds)
    {
        ++frameCount;
        realDeltaSeconds = static_cast<float>(seconds);
        deltaSeconds = static_cast<float>(seconds * timeScale);
        realtime += seconds;
        time += seconds * timeScale;
    }

    static void Reset()
    {
        frameCount = 0;
        time = realtime = 0;
        deltaSeconds = realDeltaSeconds = 0;
        timeScale = 1;
    }
};

} // namespace zolt
