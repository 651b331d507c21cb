#pragma once

#include <cstdint>
#include <functional>
#include <stop_token>
#include <string>
#include <vector>

namespace zolt::host {

struct VideoPicture
{
    double time = 0; // seconds from the start
    int width = 0;
    int height = 0;
    std::vector<uint8_t> pixels; // RGBA, the lowest row first
};

struct VideoSound
{
    static constexpr int kRate = 48000;
    static constexpr int kChannels = 2;

    double time = 0;
    std::vector<int16_t> samples;
};

/// Decodes a file or an http(s) address from start to end on the calling thread, and passes each picture and
/// piece of sound to its handler. Ends early when a stop is requested. Throws when something can't be opened,
/// read or decoded.
void DecodeVideo(const std::string& url, std::stop_token stop,
                 const std::function<void(VideoPicture)>& onPicture,
                 const std::function<void(VideoSound)>& onSound);

} // namespace zolt::host
