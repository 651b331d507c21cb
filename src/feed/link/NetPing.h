#pragma once

#include "base/Life.h"
#include "base/flow/Routine.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace zolt {

/// A ping on its way to a host.
class HostPing
{
public:
    /// Null where pings aren't possible.
    static std::unique_ptr<HostPing> Start(const std::string& ip);

    virtual ~HostPing() = default;
    virtual bool IsDone() const = 0;
    virtual int Milliseconds() const = 0;
};

/// Measures how long the way to an address takes, again and again, until it doesn't answer.
class NetPing : public Living
{
public:
    /// Keeps so many of the longest and of the shortest times. The callback hears every time.
    NetPing(std::string ip, int maxNum, std::function<void(float)> callback);

    /// With so many seconds between two pings.
    void StartPing(float seconds);
    void PingOver();

    void ReceivePing(int milliseconds);
    void AddPingTime(int milliseconds);
    void AddPingCount() { ++m_count; }
    float GetAvgPing() const;
    /// The report, once; after that it is empty.
    std::string ToString();

private:
    Routine Measure(double seconds);

    std::string m_ip;
    std::function<void(float)> m_callback;
    int m_count = 0;
    int m_total = 0;
    std::vector<int> m_longest; // both fall from the first to the last
    std::vector<int> m_shortest;
    bool m_isReported = false;
};

} // namespace zolt
