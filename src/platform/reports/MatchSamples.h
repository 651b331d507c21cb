#pragma once

#include <array>
#include <cstdint>
#include <optional>

/// The calculations for the statistics. Delays and times are milliseconds.
namespace zolt {

/// Count, sum, minimum and maximum of some samples.
struct Tally
{
    int min = 9999; // initial value, until a sample is lower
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
    int max; // includes the samples of every update
    int slowSeconds;
    int maxOfSeconds;
};

/// Measures the delay during two minutes that start with a slow second. Returns a report when they are over
/// and at least six slow seconds have been counted.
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
