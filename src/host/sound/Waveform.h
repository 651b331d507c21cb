#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace zolt::host {

/// A sound as samples. Those of two channels alternate.
struct Waveform
{
    int rate = 0; // samples a second in each channel
    int channels = 1;
    std::vector<int16_t> samples;

    double Seconds() const { return static_cast<double>(samples.size()) / (rate * channels); }
    /// Only a sound of one channel can come from a direction.
    void MixToMono();
};

/// Reads a WAV or Ogg Vorbis file of one or two channels and up to ten minutes. Throws an Error with the
/// file's name.
Waveform ReadSoundFile(const std::string& path);

} // namespace zolt::host
