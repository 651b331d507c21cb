#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>

/// The arithmetic of the statistics. Delays and times are milliseconds.
namespace zolt {

/// Count, sum and bounds of some samples.
struct Tally
{
    int min = 9999; // until a sample is lower
    int max = 0;
    int count = 0;
    int64_t sum = 0;

    void Add(int sample);
    int Average(int withoutSamples = 0) const
    {
        return count ? static_cast<int>(sum / count) : withoutSamples;
    }
};

/// The ten highest and the ten lowest samples.
struct Extremes
{
    std::array<int, 10> highest = {};
    std::array<int, 10> lowest = {};

    void Add(int sample);
};

/// The frame rates of a minute.
struct FpsWindow
{
    static constexpr int kLength = 60000;
    static constexpr int kLowSamplesToReport = 10;

    Tally samples = {.min = 99999};
    int lowSamples = 0;
    int startTime = 0;
};

struct DelayReport
{
    int average;
    int min;
    int max; // of the samples of every pass too
    int slowSeconds;
    int maxOfSeconds;
};

/// Opens with a slow second, sums up the two minutes that follow, and closes with a report as soon as these
/// are over and it has seen six slow seconds.
class DelayWindow
{
public:
    void AddPass(int delay);
    std::optional<DelayReport> AddSecond(int delay, int matchTime);

private:
    std::optional<int> m_startTime;
    int m_slowSeconds = 0;
    int m_max = 0;
    Tally m_measured; // the seconds with a delay above 0, since the last report
    Tally m_inWindow;
};

} // namespace zolt
