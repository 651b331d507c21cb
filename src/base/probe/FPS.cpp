#include "base/probe/FPS.h"

#include "base/flow/Clock.h"
#include "base/math/Numbers.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr float kInterval = 0.1f;
constexpr float kHighest = 60;

} // namespace

void FPS::Init()
{
    m_sum = 0;
    m_timeLeft = kInterval;
    m_samples.clear();
}

void FPS::Update()
{
    const float rate = Clock::timeScale / Clock::deltaSeconds; // not a number while time stands still
    m_timeLeft -= Clock::deltaSeconds;
    m_sum += rate;
    m_samples.push_back(toInt<uint8_t>(rate));
    if (!(m_timeLeft > 0)) {
        m_fps = toInt<int>(std::min(m_sum / static_cast<float>(m_samples.size()), kHighest));
        m_history = m_samples;
        Init();
        OnFPSEvent();
    }
    OnPerframeFPSEvent();
}

} // namespace zolt
