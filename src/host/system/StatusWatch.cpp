#include "host/system/StatusWatch.h"

#include "base/flow/Clock.h"
#include "base/flow/IsReady.h"
#include "host/Host.h"

namespace zolt::host {

StatusWatch::StatusWatch() { Host::OnStage(Host::Stage::Input, bind<&StatusWatch::Update>(this)); }

void StatusWatch::Update()
{
    constexpr double kSecondsBetweenLooks = 5;
    if (IsReady(m_answer)) {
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
