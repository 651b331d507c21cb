#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

namespace zolt::host {

/// Runs jobs one after the other on a thread of its own, which starts with the first job. Any thread may
/// post. What a job throws is logged.
class JobThread
{
public:
    /// The name stands in front of failures.
    explicit JobThread(const char* name) : m_name(name) {}
    ~JobThread() { Stop(); }

    void Post(std::function<void()> job);
    /// Waits until no job is left.
    void Flush();
    /// Waits for the running job; those behind it, and those that are posted later, are dropped.
    void Stop();

private:
    void Run();

    const char* m_name;
    std::mutex m_mutex; // guards what follows
    std::condition_variable m_changed;
    std::deque<std::function<void()>> m_jobs;
    bool m_isBusy = false;
    bool m_isStopped = false;
    std::thread m_thread;
};

} // namespace zolt::host
