#include "host/system/JobThread.h"

#include "base/Log.h"

namespace zolt::host {

void JobThread::Post(std::function<void()> job)
{
    const std::lock_guard lock(m_mutex);
    if (m_isStopped) return;
    if (!m_thread.joinable()) m_thread = std::thread(&JobThread::Run, this);
    m_jobs.push_back(std::move(job)); // only with a thread, or else Flush would wait for ever
    m_changed.notify_all();
}

void JobThread::Flush()
{
    std::unique_lock lock(m_mutex);
    m_changed.wait(lock, [this] { return m_isStopped || (m_jobs.empty() && !m_isBusy); });
}

void JobThread::Stop()
{
    {
        const std::lock_guard lock(m_mutex);
        m_isStopped = true;
        m_changed.notify_all();
    }
    if (m_thread.joinable()) m_thread.join();
    m_jobs.clear();
}

void JobThread::Run()
{
    std::unique_lock lock(m_mutex);
    for (;;) {
        m_changed.wait(lock, [this] { return m_isStopped || !m_jobs.empty(); });
        if (m_isStopped) return;
        std::function<void()> job = std::move(m_jobs.front());
        m_jobs.pop_front();
        m_isBusy = true;
        lock.unlock();
        guarded(m_name, job);
        job = nullptr;
        lock.lock();
        m_isBusy = false;
        m_changed.notify_all();
    }
}

} // namespace zolt::host
