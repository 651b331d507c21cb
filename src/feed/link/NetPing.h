#pragma once

#include "base/Life.h"
#include "base/flow/Routine.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace zolt {

/// A ping that was sent to a host.
class HostPing
{
public:
    /// Null where pings aren't possible.
    static std::unique_ptr<HostPing> Start(const std::string& ip);

    virtual ~HostPing() = default;
    virtual bool IsDone() const = 0;
    virtual int Milliseconds() const = 0;
};

/// Measures the ping times of an address again and again, until a reply is missing.
class NetPing : public Living
{
public:
    /// Keeps the `maxNum` longest and shortest times. The callback gets every time.
    NetPing(std::string ip, int maxNum, std::function<void(float)> callback);

    /// Starts to measure, with so many seconds between two pings.
    void StartPing(float seconds);
    void PingOver();

    void ReceivePing(int milliseconds);
    void AddPingTime(int milliseconds);
    void AddPingCount() { ++m_count; }
    float GetAvgPing() const;
    /// Returns the report at the first call, and an empty text after that.
    std::string ToString();

private:
    Routine Measure(double seconds);

    std::string m_ip;
    std::function<void(float)> m_callback;
    int m_count = 0;
    int m_total = 0;
    std::vector<int> m_longest; // both in descending order
    std::vector<int> m_shortest;
    bool m_isReported = false;
};

} // namespace zolt
