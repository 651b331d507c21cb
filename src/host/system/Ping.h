#pragma once

#include <chrono>
#include <string>

namespace zolt::host {

/// Sends a ping to a host and measures the time until its reply, without blocking.
class Ping
{
public:
    /// Takes a numeric address. Throws where the system doesn't allow pings.
    explicit Ping(const std::string& ip);
    ~Ping();
    Ping(const Ping&) = delete;

    /// True when the reply has arrived.
    bool IsDone();
    /// -1 until the reply has arrived.
    int Milliseconds() const { return m_milliseconds; }

private:
    using Clock = std::chrono::steady_clock;

    int m_socket;
    Clock::time_point m_sent;
    int m_milliseconds = -1;
};

} // namespace zolt::host
