#pragma once

namespace zolt {

/// The one clock of the client. The host advances it at the start of each frame, and every value
/// stays the same for the whole frame. Tests set what they like.
struct Clock
{
    static inline int frameCount = 0;
    static inline double time = 0;        // seconds, follows the time scale
    static inline double realtime = 0;    // seconds since the start, whatever the time scale
    static inline float deltaSeconds = 0; // what this frame added to time
    static inline float realDeltaSeconds = 0;
    static inline float timeScale = 1;

    /// Begins a frame that comes so many real seconds after the one before.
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
