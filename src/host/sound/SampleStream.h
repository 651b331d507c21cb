#pragma once

#include "base/Life.h"

#include <cstdint>
#include <span>
#include <vector>

namespace zolt::host {

/// Sound that is produced while it plays, such as a film's. The owner writes the samples kLead before they
/// are heard. The sound stops when this object is destroyed. It belongs to no bus. Main thread only.
class SampleStream : public Living
{
public:
    static constexpr double kLead = 0.2; // seconds

    /// channelCount is 1 or 2.
    SampleStream(int samplesPerSecond, int channelCount);
    SampleStream(const SampleStream&) = delete;

    /// Appends samples; with two channels they alternate. They are dropped while no Speakers exist.
    void Write(std::span<const int16_t> samples);

    const int rate;
    const int channels;

private:
    friend class Speakers;

    /// Drops the samples that should have been heard by now, and leaves those that were written in advance.
    void Miss();

    std::vector<int16_t> m_unsent;
};

} // namespace zolt::host
