#pragma once

#include <chrono>
#include <string>

namespace zolt::host {

/// Asks a host for a sign of life and measures the way there and back, beside the frames.
class Ping
{
public:
    /// Of a numeric address. Throws where the system lets nobody ping.
    explicit Ping(const std::string& ip);
    ~Ping();
    Ping(const Ping&) = delete;

    /// True once the host has answered.
    bool IsDone();
    /// -1 before the answer.
    int Milliseconds() const { return m_milliseconds; }

private:
    using Clock = std::chrono::steady_clock;

    int m_socket;
    Clock::time_point m_sent;
    int m_milliseconds = -1;
};

} // namespace zolt::host
