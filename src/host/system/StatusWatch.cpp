#include "host/system/StatusWatch.h"

#include "base/flow/Clock.h"
#include "host/Host.h"

namespace zolt::host {

StatusWatch::StatusWatch() { Host::OnStage(Host::Stage::Input, bind<&StatusWatch::Update>(this)); }

void StatusWatch::Update()
{
    constexpr double kSecondsBetweenLooks = 5;
    if (m_answer.valid() && m_answer.wait_for(std::chrono::seconds(0)) == std::future_status::ready) {
        const Device seen = m_answer.get();
        thisDevice.batteryLevel = seen.batteryLevel;
        thisDevice.batteryStatus = seen.batteryStatus;
        thisDevice.network = seen.network;
    }
    if (m_answer.valid() || Clock::realtime < m_nextTime) return;
    m_nextTime = Clock::realtime + kSecondsBetweenLooks;
    m_answer = std::async(std::launch::async, [] {
        Device seen;
        seen.DetectStatus();
        return seen;
    });
}

} // namespace zolt::host
