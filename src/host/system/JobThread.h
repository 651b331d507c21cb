#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

namespace zolt::host {

/// Runs jobs one after the other on a thread of its own, which starts with the first job. Any thread may call
/// Post. An exception in a job is logged.
class JobThread
{
public:
    /// The name stands in front of logged exceptions.
    explicit JobThread(const char* name) : m_name(name) {}
    ~JobThread() { Stop(); }

    void Post(std::function<void()> job);
    /// Waits until all jobs are done.
    void Flush();
    /// Waits for the running job. Jobs that wait, and those that are posted later, are dropped.
    void Stop();

private:
    void Run();

    const char* m_name;
    std::mutex m_mutex; // guards the members below
    std::condition_variable m_changed;
    std::deque<std::function<void()>> m_jobs;
    bool m_isBusy = false;
    bool m_isStopped = false;
    std::thread m_thread;
};

} // namespace zolt::host
