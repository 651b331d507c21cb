#include "platform/reports/MatchSamples.h"

#include "base/probe/Samples.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr int kSlowDelay = 151;
constexpr int kDelayWindowLength = 120000;
constexpr int kPingOverCount = 5;

} // namespace

void Tally::Add(int sample)
{
    min = std::min(min, sample);
    max = std::max(max, sample);
    ++count;
    sum += sample;
}

void Extremes::Add(int sample)
{
    CollectSortingValues(sample, true, highest);
    CollectSortingValues(sample, false, lowest);
}

void DelayWindow::AddPass(int delay) { m_max = std::max(m_max, delay); }

std::optional<DelayReport> DelayWindow::AddSecond(int delay, int matchTime)
{
    AddPass(delay);
    if (delay > 0) m_measured.Add(delay);
    if (delay >= kSlowDelay) {
        ++m_slowSeconds;
        if (!m_startTime) m_startTime = matchTime;
    }
    if (!m_startTime) return std::nullopt;
    if (matchTime - *m_startTime <= kDelayWindowLength) {
        m_inWindow.Add(delay);
        return std::nullopt;
    }
    if (m_slowSeconds <= kPingOverCount) return std::nullopt;

    const DelayReport report{m_inWindow.Average(), m_measured.min, m_max, m_slowSeconds, m_measured.max};
    *this = {};
    return report;
}

} // namespace zolt
