#pragma once

#include "base/Life.h"

#include <cstdint>
#include <span>
#include <vector>

namespace zolt::host {

/// Sound that is made while it plays, such as a film's. Its owner writes a few frames ahead of what is to be
/// heard; it ends at once with its owner. It belongs to no bus. Main thread only.
class SampleStream : public Living
{
public:
    /// One channel or two.
    SampleStream(int samplesPerSecond, int channelCount);
    SampleStream(const SampleStream&) = delete;

    /// Behind what was written before; two channels alternate. Where nothing is heard they are dropped.
    void Write(std::span<const int16_t> samples);

    const int rate;
    const int channels;
    float volume = 1;
    bool isPaused = false;

private:
    friend class Speakers;

    std::vector<int16_t> m_unsent;
};

} // namespace zolt::host
