#include "feed/link/NetPing.h"

#include "base/Error.h"
#include "base/flow/CoroutineMgr.h"
#include "base/math/Numbers.h"
#include "base/probe/Samples.h"
#include "core/log/Q7Debug.h"
#include "feed/FeedServices.h"
#include "host/system/Ping.h"

namespace zolt {

std::unique_ptr<HostPing> HostPing::Start(const std::string& ip)
{
    struct RealPing : HostPing
    {
        explicit RealPing(const std::string& address) : ping(address) {}
        bool IsDone() const override { return ping.IsDone(); }
        int Milliseconds() const override { return ping.Milliseconds(); }

        mutable host::Ping ping; // IsDone reads the reply
    };
    try {
        return std::make_unique<RealPing>(ip);
    } catch (const Error& error) {
        Q7Debug::LogWarning(error.what()); // many systems don't allow pings
        return nullptr;
    }
}

namespace {

constexpr double kPatience = 3; // seconds
constexpr double kLook = 0.1;

} // namespace

NetPing::NetPing(std::string ip, int maxNum, std::function<void(float)> callback)
    : m_ip(std::move(ip)), m_callback(std::move(callback)), m_longest(static_cast<size_t>(maxNum)),
      m_shortest(static_cast<size_t>(maxNum))
{
}

void NetPing::StartPing(float seconds)
{
    CoroutineMgr::Instance().Global.StartCoroutine(Measure(seconds), this);
}

void NetPing::PingOver() { CoroutineMgr::Instance().Global.StopAllCoroutines(this); }

Routine NetPing::Measure(double seconds)
{
    for (;;) {
        co_yield Wait::Seconds(seconds);
        const std::unique_ptr<HostPing> ping = FeedServices::Instance().startPing(m_ip);
        if (!ping) co_return;
        double waited = 0;
        while (!ping->IsDone()) {
            co_yield Wait::Seconds(kLook);
            waited += kLook;
            if (waited <= kPatience) continue;
            if (m_callback) m_callback(static_cast<float>(ping->Milliseconds()));
            ReceivePing(static_cast<int>(waited) * 1000);
            co_return;
        }
        if (m_callback) m_callback(static_cast<float>(ping->Milliseconds()));
        ReceivePing(ping->Milliseconds());
    }
}

void NetPing::ReceivePing(int milliseconds)
{
    AddPingCount();
    AddPingTime(milliseconds);
}

void NetPing::AddPingTime(int milliseconds)
{
    m_total += milliseconds;
    CollectSortingValues(milliseconds, true, m_longest);
    CollectSortingValues(milliseconds, false, m_shortest);
}

float NetPing::GetAvgPing() const { return ratio(static_cast<float>(m_total), static_cast<float>(m_count)); }

std::string NetPing::ToString()
{
    if (m_isReported) return {};
    m_isReported = true;
    std::string report = Format("{0}-{1}-{2}-{3}-MaxArray", m_ip, m_count, m_total, GetAvgPing());
    for (const int time : m_longest)
        report += Format("-{0}", time);
    report += "-MinArray";
    for (const int time : m_shortest)
        report += Format("-{0}", time);
    Q7Debug::LogFormat("{0}", DLogType::Log, report);
    return report;
}

} // namespace zolt
