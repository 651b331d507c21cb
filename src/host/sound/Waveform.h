#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace zolt::host {

/// A sound as samples; those of two channels alternate.
struct Waveform
{
    int rate = 0; // samples a second and channel
    int channels = 1;
    std::vector<int16_t> samples;

    double Seconds() const { return static_cast<double>(samples.size()) / (rate * channels); }
    /// Only a sound of one channel can come from a direction.
    void MixToMono();
};

/// A WAV or Ogg Vorbis file of one or two channels. Throws an Error that names the file.
Waveform ReadSoundFile(const std::string& path);

} // namespace zolt::host
